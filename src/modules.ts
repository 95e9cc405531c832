/** All controllers and models. They exist only if somebody imports them, and each feature counts. */
import './mod/ad/AdController';
import './mod/ad/AdModel';
import './mod/login/LoginModel';
import './mod/role/RoleModel';
import './sdk/ChannelSDKClr';
