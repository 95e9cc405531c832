/** All controllers and models. They exist only if somebody imports them, and each feature counts. */
import './mod/activity/ActivityModel';
import './mod/ad/AdController';
import './mod/ad/AdModel';
import './mod/chat/ChatController';
import './mod/load/LoadModel';
import './mod/login/ConnectController';
import './mod/login/LoginController';
import './mod/login/LoginModel';
import './mod/main/MainModel';
import './mod/mod/ModController';
import './mod/mod/ModModel';
import './mod/mod/ModRPModel';
import './mod/notice/NoticeController';
import './mod/notice/NoticeModel';
import './mod/role/RoleController';
import './mod/role/RoleModel';
import './sdk/ChannelSDKClr';
