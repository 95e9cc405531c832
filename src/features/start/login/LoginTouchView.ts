import { register } from '../../../../engine';
import { ChannelSDKClr } from '../../../platform/sdk/ChannelSDKClr';
import { BaseView } from '../../../ui/BaseView';

/** Covers the launcher while the channel's SDK logs in. A tap tries again. */
export class LoginTouchView extends BaseView {
  override start(): void {
    this.node.onTouch('end', this.click, this);
  }

  click(): void {
    if (ChannelSDKClr.logged) this.close();
    else ChannelSDKClr.login();
  }
}

register({ LoginTouchView });
