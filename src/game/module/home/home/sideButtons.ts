import { AvatarUtil } from '@/common/AvatarUtil';
import { AvatarConfig } from '@/common/config/AvatarConfig';
import { SettingIds } from '@/common/config/SettingIds';
import { enter } from '@/common/gates';
import { homeButtons } from '@/common/hubs/homeButtons';
import { jyan_mc_tx } from '@/framework/effects/descriptors';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { applyFunc } from '@/framework/module/applyFunc';
import { byItself } from '@/framework/module/byItself';
import { services } from '@/framework/services';
import { FireEventType } from '@/platform/FireEventType';
import { FunctionID } from '@/platform/FunctionID';
import { platform } from '@/platform/platforms';

const has = (feature: number) => services.hasFeature(feature);
/** A store reviews the game, and sees it without what costs or leads elsewhere. */
const isReview = (...features: number[]) => features.some(has);
const { IOS_EXAMINE_VERIFY_SERVER, XUNLU_EXAMINE_VERIFY_SERVER, WEIXIN_EXAMINE_VERIFY_SERVER } = FunctionID;

/** Files the buttons beside the icons that belong to no module of their own. */
export function fileSideButtons(): void {
  // What cultivation is about; the help screen can hide it for good.
  homeButtons.set('helpBtn', {
    isShown: () =>
      !isReview(IOS_EXAMINE_VERIFY_SERVER, XUNLU_EXAMINE_VERIFY_SERVER, WEIXIN_EXAMINE_VERIFY_SERVER) &&
      !services.hasSetting(SettingIds.helpIcon),
    tap: () => {
      // A look at it can be a task of the main quest.
      void byItself(() => applyFunc(ProtoType.ACHIEVE_YUJIAN_REQ));
      enter(ViewConst.Help);
    },
  });
  // Beginners find out from where experience comes.
  homeButtons.set('addBtn', {
    isShown: () =>
      !isReview(XUNLU_EXAMINE_VERIFY_SERVER, WEIXIN_EXAMINE_VERIFY_SERVER) &&
      !AvatarUtil.getIsLvEnough(AvatarConfig.getInitValue('culSpeedLv') ?? 0),
    tap: () => enter(ViewConst.ResourceDetailView),
  });
  homeButtons.set('oppoBtn', {
    glow: { ...jyan_mc_tx, conWidth: 100, conHeight: 100 },
    isShown: () => has(FunctionID.OPPO_DESKTOP),
    tap: () => void platform.fireEvent(FireEventType.OPPO_DESKTOP),
  });
  homeButtons.set('ttKefuBtn', {
    isShown: () => has(FunctionID.TT_KEFU),
    tap: () => void platform.fireEvent(FireEventType.TT_KEFU),
  });
}
