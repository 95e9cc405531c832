/** All controllers and models. They exist only if somebody imports them, and each feature counts. */
import './mod/ad/AdController';
import './mod/ad/AdModel';
import './mod/login/ConnectController';
import './mod/login/LoginController';
import './mod/login/LoginModel';
import './mod/main/MainModel';
import './mod/role/RoleController';
import './mod/role/RoleModel';
import './sdk/ChannelSDKClr';
