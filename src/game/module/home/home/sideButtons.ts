import { AvatarUtil } from '@/common/AvatarUtil';
import { AvatarConfig } from '@/common/config/AvatarConfig';
import { SettingIds } from '@/common/config/SettingIds';
import { enter } from '@/common/gates';
import { App } from '@/framework/App';
import { type EffectDescriptor, jyan_mc_tx, lengBtnEff } from '@/framework/effects/descriptors';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { applyFunc } from '@/framework/module/applyFunc';
import { services } from '@/framework/services';
import { FireEventType } from '@/platform/FireEventType';
import { FunctionID } from '@/platform/FunctionID';
import { platform } from '@/platform/platforms';

export interface SideButton {
  /** The light that it wears for as long as it shows. */
  glow?: EffectDescriptor;
  isShown?(): boolean;
  tap(): void;
}

const has = (feature: number) => services.hasFeature(feature);
/** A store reviews the game, and sees it without what costs or leads elsewhere. */
const isReview = (...features: number[]) => features.some(has);
const { IOS_EXAMINE_VERIFY_SERVER, XUNLU_EXAMINE_VERIFY_SERVER, WEIXIN_EXAMINE_VERIFY_SERVER } = FunctionID;

/** The buttons beside the icon list, by the names of their parts: most show on some channels or to some players only. */
export const sideButtons = {
  /** What cultivation is about; the help screen can hide it for good. */
  helpBtn: {
    isShown: () =>
      !isReview(IOS_EXAMINE_VERIFY_SERVER, XUNLU_EXAMINE_VERIFY_SERVER, WEIXIN_EXAMINE_VERIFY_SERVER) &&
      !services.hasSetting(SettingIds.helpIcon),
    tap: () => {
      // A look at it can be a task of the main quest.
      applyFunc(ProtoType.ACHIEVE_YUJIAN_REQ);
      enter(ViewConst.Help);
    },
  },
  /** Beginners find out from where experience comes. */
  addBtn: {
    isShown: () =>
      !isReview(XUNLU_EXAMINE_VERIFY_SERVER, WEIXIN_EXAMINE_VERIFY_SERVER) &&
      !AvatarUtil.getIsLvEnough(AvatarConfig.getInitValue('culSpeedLv') ?? 0),
    tap: () => enter(ViewConst.ResourceDetailView),
  },
  playerBtn: { tap: () => enter(ViewConst.ArenaView) },
  videoBtn: {
    isShown: () => {
      const event = App.ControllerManager.getControllerModel(ControllerConst.VideoReward);
      return event.isListed() && event.getNum() > 0;
    },
    tap: () => enter(ViewConst.VideoRewardView),
  },
  /** Perks for players who come by a mini program; inside of it the channel's own switch is off. */
  qqBtn: {
    glow: { ...lengBtnEff, conWidth: 105, conHeight: 92 },
    isShown: () =>
      [FunctionID.QQ_PROGRAM_ENTER, FunctionID.MT_PROGRAM_ENTER, FunctionID.HUAWEI_PROGRAM_ENTER].some(
        (feature) => !has(feature),
      ) && App.ControllerManager.getControllerModel(ControllerConst.QQProgram).getList().length > 0,
    tap: () => enter(ViewConst.QQProgramMainView),
  },
  oppoBtn: {
    glow: { ...jyan_mc_tx, conWidth: 100, conHeight: 100 },
    isShown: () => has(FunctionID.OPPO_DESKTOP),
    tap: () => void platform.fireEvent(FireEventType.OPPO_DESKTOP),
  },
  ttKefuBtn: {
    isShown: () => has(FunctionID.TT_KEFU),
    tap: () => void platform.fireEvent(FireEventType.TT_KEFU),
  },
} as const satisfies Record<string, SideButton>;
