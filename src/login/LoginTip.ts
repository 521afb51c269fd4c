import { skinned } from '@/engine/ui/Component';
import { formatTextFlow } from '@/framework/helpers/format';
import { loginState } from '@/framework/loginState';
import { LoginStageView } from './LoginStageView';
import { LoginUtil } from './LoginUtil';

/**
 * Says what the player must know. Without flags something has stopped the start: a tap tries again, anywhere when
 * the text says so, else on the button. With `closes` the tip only goes away. With `asks` it is a question, and emits
 * `confirm` when the player agrees.
 */
export class LoginTip extends skinned(LoginStageView, 'LoginTipSkin') {
  /** Why a session was ended must not be covered by the failures that follow from it. */
  override readonly stays: boolean;

  constructor(text: string, closes = false, withButton = false, asks = false) {
    super();
    const { isERROR102, isERROR476 } = loginState.accountData;
    this.stays = Boolean(isERROR102 || isERROR476);
    this.contLb.textFlow = formatTextFlow(text);
    const anywhere = !withButton && text.includes('点击任意');
    this.buttonGp.visible = this.buttonGp.includeInLayout = !anywhere;
    this.cancelBtn.visible = this.cancelBtn.includeInLayout = asks;
    this.cancelBtn.label = LoginUtil.tr(38);
    this.okBtn.label = LoginUtil.tr(44);
    const leave = () => {
      LoginUtil.closeView('LoginTip');
      if (asks) this.emit('confirm');
      else if (!closes) LoginUtil.retry();
    };
    this.tap(anywhere ? this : this.okBtn, leave);
    this.tap(this.cancelBtn, () => LoginUtil.closeView('LoginTip'));
  }
}
