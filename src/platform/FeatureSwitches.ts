import { CHANNEL, noteRead } from '@/framework/module/hearing';
import { services } from '@/framework/services';
import type { Feature } from './ChannelSettings';
import { FunctionID } from './FunctionID';

/** The features that no channel has unless its adapter switches them on. */
const STARTS_OFF: readonly number[] = [
  FunctionID.DISABLE_FIGHT_TEST,
  FunctionID.LOGIN_RANDOM_IMG,
  FunctionID.IOS_EXAMINE_VERIFY_SERVER,
  FunctionID.AUTHORIZATION,
  FunctionID.WEIXIN_EXAMINE_VERIFY_SERVER,
  FunctionID.WEIXIN_NO_SHOW_BEFORE_LV8,
  FunctionID.SHARE,
  FunctionID.ERROR102,
  FunctionID.EXAMINE_PAY,
  FunctionID.LOGIN_AUTHORIZATION,
  FunctionID.LOADING_GIF,
  FunctionID.XUNLU_EXAMINE_VERIFY_SERVER,
  FunctionID.SHOWUSERAGREE,
  FunctionID.GET_BOX_LIST,
  FunctionID.TIPS_AGE,
  FunctionID.SHARETOFRIEND,
  FunctionID.QQ_ACTIVITY_CTRL,
  FunctionID.OPPO_DESKTOP,
  FunctionID.SHOWUSERAGREE_BTN,
  FunctionID.TT_KEFU,
  FunctionID.SERVICE_BTN,
  FunctionID.TT_VEDIO,
  FunctionID.XL_SERVICE,
  FunctionID.QQ_CHECK_WORLD,
  FunctionID.BLUE_ICON_SHOW,
  FunctionID.IS_INVITE,
  FunctionID.IS_NEW_USER,
  FunctionID.SEND_OPENID,
  FunctionID.CHECK_WORD,
  FunctionID.USER_POPUP,
  FunctionID.IS_ATTENTION,
  FunctionID.QQ_SPRING_ACT,
  FunctionID.SEND_UID,
  FunctionID.TIPS_SIX_AGE,
  FunctionID.LOGOUT_BTN,
];

/** The features of the game that depend on the channel. One that nobody has switched off is on. */
export class FeatureSwitches {
  /** The features that are off, as ids of `FunctionID`. */
  disableArray: number[] = [...STARTS_OFF];

  /** Whether a feature is on, by its id in `FunctionID`. */
  enableFunc(id: number): boolean {
    noteRead(CHANNEL);
    return !this.disableArray.includes(id);
  }

  /** Switches features on. */
  spliceArr(...ids: number[]): void {
    this.disableArray = this.disableArray.filter((id) => !ids.includes(id));
  }

  /** Hosts answer when they like: screens that are open by then follow. */
  switchFeature(name: Feature, on: boolean): void {
    const id = FunctionID[name];
    const isChange = on === this.disableArray.includes(id);
    this.spliceArr(id);
    if (!on) this.disableArray.push(id);
    if (isChange) services.featureSwitched();
  }
}
