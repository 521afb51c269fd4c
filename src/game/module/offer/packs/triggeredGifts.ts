/*
 * Keeps the list of gifts that the server has switched on and drives their popup and home screen
 * button. `taken` first tells of a purchase, then hands the named products to `takeShown`, which
 * starts their clocks in `own`. `show` reads the same clocks, so the button goes when the last
 * gift runs out.
 */
import { ActivityIds } from '@/common/activity/ActivityIds';
import { activity } from '@/common/activity/activity';
import { registerComponents } from '@/engine/ui/registry';
import { ProtoType } from '@/framework/ids/ProtoType';
import { tellDelivery } from './delivery';
import type { LiveGifts } from './liveGifts';
import { getCd, getGiftList, liveOptions, takeShown, triggeredState } from './liveGifts';
import { XzslActConfig } from './XzslActConfig';
import { XzslActView } from './XzslActView';
import { XzslTabItem } from './XzslTabItem';

registerComponents('packs', { XzslTabItem });

const own: LiveGifts = { show: [], times: {} };

/** Gifts that the server switches on for a short time. The popup opens by itself when it does. */
export const triggeredGifts = activity({
  name: 'XzslAct',
  ids: [ActivityIds.XZSLACT],
  configs: [XzslActConfig],
  popups: { XzslActView },
  state: triggeredState,
  own,
  gains: () => false,
  // Any message but the answer to loading counts as a trigger, which lets a gift that has run out
  // begin anew.
  taken: (event, { bom, ob, show }, messageId) => {
    if (bom || ob) tellDelivery(event.state.bom, ob, 9130);
    if (!Array.isArray(show) || !show.length) return;
    takeShown(event.own, show, messageId !== ProtoType.ACTIVITY_LOADOPERATE_RES);
  },
  // The button counts down to the option that ends first: 90 and 40 seconds give 40. With no gifts
  // `count` is 0 and stands in for the time, since `Math.min()` of nothing is Infinity.
  show: ({ own }) => {
    const times = liveOptions(own).map(({ pid }) => getCd(own, pid));
    const count = getGiftList(own).length;
    return {
      isShow: count > 0,
      cd: count && Math.min(...times),
      showEff: count > 1,
      showCount: count > 1 ? count : 0,
    };
  },
});
