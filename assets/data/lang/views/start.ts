/*
 * Words the way into the game in Chinese and English: loading and checking files, updating,
 * logging in, choosing a server and connecting. Failures along that way have messages of their
 * own, which mostly ask the player to try again, update or contact support.
 */
import type { ViewTexts } from '../Text';

/**
 * In the progress texts only %s is a placeholder; the percent sign after it is meant to be seen,
 * so 40 gives "Getting ready 40%". Reading the files has two entries, one with progress and one
 * without. Keys are case-sensitive, so the capital U in the update entries belongs to the name and
 * has to be written the same way wherever they are looked up.
 */
export const start = {
  ui_launcher_load_pro: ['初始化游戏数据%s%', 'Getting ready %s%'],
  ui_verify_asset: ['读取游戏资源', 'Reading game files'],
  ui_verify_asset_fmt: ['读取游戏资源%s%', 'Reading game files %s%'],
  ui_verify_version: ['正在检查版本…', 'Checking the version...'],
  ui_manifest_new: ['发现新的数据…', 'New content found...'],
  ui_manifest_newest: ['游戏初始化完成…', 'All set...'],
  ui_huanbao: [
    '您的游戏版本太老了，请更新后再进行游戏!',
    'Your version is too old. Please update the game first!',
  ],
  ui_ios_load_tip: ['正在加载中，本过程不消耗流量', "Loading. This doesn't use any data."],
  ui_upgrade_completed: ['冒险即将开始…', 'The adventure begins...'],
  ui_Update_tips1: ['更新提示', 'Update ready'],
  ui_Update_tips2: [
    '新版本已准备好，请重启游戏。',
    'A new version is ready. Restart the game now.',
  ],
  ui_Update_error1: ['更新失败', 'Update failed'],
  ui_Update_error2: [
    '更新出现异常，请稍后重试。',
    "The update didn't work. Please try again later.",
  ],
  ui_login_account: ['正在登陆账号…', 'Logging in...'],
  ui_login_account_null: ['请输入任意账号', 'Please enter an account name'],
  ui_login_auth: ['登录验证中…', 'Checking your account...'],
  ui_login_connected: ['连接成功', 'Connected'],
  ui_login_fail: ['登录出现异常，请您重新尝试', "The login didn't work. Please try again."],
  ui_login_srv_error: [
    '获取服务器列表失败，请重试！',
    "Couldn't get the server list. Please try again.",
  ],
  ui_baninfo_tip: ['账号已被封禁，请联系客服！', 'This account is locked. Please contact support.'],
  ui_connect_server: ['正在连接服务器…', 'Connecting...'],
  ui_enter_game: ['正在进入游戏…', 'Entering the garden...'],
  ui_reconnect_tip: ['请耐心等待', 'One moment, please'],
  ui_account_switch: [
    '您的账号重复登录已被踢下线！',
    'Your account was used to log in somewhere else.',
  ],
  ui_not_server: ['角色账号异常', 'Something is wrong with your account data'],
  ui_server_state0: ['游戏正在维护中…', 'Maintenance in the garden. Back soon!'],
  ui_select_srv: ['选择服务器', 'Choose a server'],
  ui_current: ['已选', 'chosen'],
  ui_input_account: ['输入任意账号', 'Enter any account name'],
  ui_start_game: ['开始游戏', 'Play'],
} satisfies ViewTexts;
