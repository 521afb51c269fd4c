/*
 * Builds the content of the popup that sells the privilege, from the product in the config and the
 * extra rewards of the whole season. Once `up` is 1, a finished action takes the place of the
 * purchase.
 */
import { ActivityUtil } from '@/common/activity/ActivityUtil';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { tr, trRich } from '@/framework/tr';
import { buyAction, doneAction } from '@/game/module/offer/shared/actions';
import type { OfferContent } from '@/game/module/offer/shared/OfferPanel';
import { offerPopup } from '@/game/module/offer/shared/offerScreens';
import type { PassEvent } from './passRules';
import { getMaxLevel, getRewardArr } from './passRules';
import { VolumeActConfig } from './VolumeActConfig';

/** All that the privilege gives in a season, and its price. */
export const VolumeActBuyPrivView = offerPopup(({ id, state }: PassEvent, screen): OfferContent => {
  const buy = buyAction(VolumeActConfig.getGoodsId(), undefined, () => ActivityUtil.isOnSale(id));
  // The popup closes before the purchase starts. Just `tap` is replaced below; the rest of `buy`
  // is kept as it came.
  const tap = () => {
    screen.closeSelf();
    buy.tap();
  };
  // The reward counts from level 0 up to the highest, so levels that the player has already passed
  // are in the sum too.
  return {
    title: tr(12091),
    banner: 'xxc_img_banner5_jpg',
    lines: [trRich(12085, VolumeActConfig.getGiveExp().v), 12086],
    reward: strToCommIconRenderData(getRewardArr(state, 0, getMaxLevel(state), ['exaward'])),
    action: state.up === 1 ? doneAction(10150) : { ...buy, tap },
  };
});
