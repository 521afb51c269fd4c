/*
 * Describes the whole anniversary event in one record and hands it to `holiday`. Five of the tabs
 * come ready-made from `anniversaryTabs`; the exchange, gift and hunt tabs are written out here
 * with their pages, requests and popups. Tabs and rules meet in the event's state: `missions` and
 * `um` both feed the missions that the mission tab lists, and `stores` is what the outfit shop
 * reads. Each `body` turns the positional arguments of a request into its named fields, so callers
 * have to keep that order.
 */
import { ActivityIds } from '@/common/activity/ActivityIds';
import { panelPage } from '@/common/pages/panelScreens';
import { type RowsContent, RowsPanel } from '@/common/pages/RowsPanel';
import { registerComponents } from '@/engine/ui/registry';
import { App } from '@/framework/App';
import type { Numeric } from '@/framework/helpers/rewards';
import { ViewConst } from '@/framework/ids/ViewConst';
import { patchById, set } from '@/framework/module/rules';
import { FULL_PAGE } from '@/game/module/festival/shared/holiday/HolidayRecord';
import { holiday } from '@/game/module/festival/shared/holiday/holiday';
import { AnniversaryConfig } from './AnniversaryConfig';
import { type AnniversaryEvent, anniversaryOwn, anniversaryState } from './AnniversaryEvent';
import { exchangeList } from './AnniversaryExchangeItem';
import { AnniversaryExchangeSelectView } from './AnniversaryExchangeSelectView';
import { AnniversaryGiftItem } from './AnniversaryGiftItem';
import { AnniversaryGiftShowView } from './AnniversaryGiftShowView';
import { AnniversaryGiftView } from './AnniversaryGiftView';
import { AnniversaryHuntBuyView } from './AnniversaryHuntBuyView';
import { AnniversaryHuntItem } from './AnniversaryHuntItem';
import { AnniversaryHuntPassView } from './AnniversaryHuntPassView';
import { AnniversaryHuntRankRewardView } from './AnniversaryHuntRankRewardView';
import { AnniversaryHuntView } from './AnniversaryHuntView';
import { AnniversaryMainView } from './AnniversaryMainView';
import { AnniversaryTipsView } from './AnniversaryTipsView';
import { blessTab, luckTab, missionTab, outwardTab, signInTab } from './anniversaryTabs';
import { type ExchangeData, exchangesOf } from './exchangeRules';
import { isHuntRed } from './huntRules';

// Runs when this module is first imported, before the record below is built.
registerComponents('anniversary', { AnniversaryGiftItem, AnniversaryHuntItem });

/** The splash shows once while the client runs, whatever becomes of the model. */
let hasGreeted = false;

/**
 * The flag lives in the module and not in the event, so a rebuilt event finds it still set and the
 * splash stays closed.
 */
function greets(): void {
  if (!hasGreeted) App.ViewManager.open(ViewConst.AnniversaryTipsView);
  // Set only after the view was asked for: if opening throws, the flag stays false and the next
  // call tries again.
  hasGreeted = true;
}

/** The game's birthday, in eight pages. While it runs the home screen is festive and the furnaces are luckier. */
export const anniversary = holiday({
  name: 'Anniversary',
  id: ActivityIds.Anniversary,
  config: AnniversaryConfig,
  main: 'AnniversaryMainView',
  mainView: AnniversaryMainView,
  isPopup: true,
  group: 'release_1133',
  isAnniversary: true,
  greets,
  look: {
    title: 'znqd_fonts_title_png',
    background: 'znqd_img_bg_jpg',
    banner: 'znqd_img_banner_jpg',
    time: { textId: 13403 },
  },
  buttons: { key: 'Icon' },
  state: anniversaryState,
  own: anniversaryOwn,
  keys: { shops: 'stores', targets: 'gets' },
  rules: { missions: set, um: patchById().into('missions') },
  popups: { AnniversaryTipsView },
  tabs: [
    signInTab,
    {
      view: 'AnniversaryExchangeView',
      page: panelPage<AnniversaryEvent, RowsContent<ExchangeData>>(() => new RowsPanel(), exchangeList),
      // One exchange that can be made now is enough. `isEffect` needs both a remaining count and
      // the materials: with `exchance` 3 and three already made, `left` is 0 and the exchange
      // lights nothing, however much the player holds.
      isRed: (event) => exchangesOf(event).some(({ isEffect }) => isEffect),
      requests: {
        ANNIVERSARY_EXCHANGE_REQ: { body: (id: number, count: number, str: string) => ({ id, count, str }) },
      },
      popups: { AnniversaryExchangeSelectView },
    },
    {
      view: 'AnniversaryGiftView',
      page: AnniversaryGiftView,
      requests: { ANNIVERSARY_BUYGIFTS_REQ: { body: (id: Numeric) => ({ id }) } },
      popups: { AnniversaryGiftShowView },
    },
    blessTab,
    missionTab,
    {
      view: 'AnniversaryHuntView',
      page: AnniversaryHuntView,
      banner: FULL_PAGE,
      isRed: isHuntRed,
      requests: {
        ANNIVERSARY_HUNT_REQ: { body: (x: number, y: number) => ({ x, y }) },
        ANNIVERSARY_HUNTREWARD_REQ: { body: (id: number) => ({ id }) },
        ANNIVERSARY_BUYHUNTS_REQ: { body: (count: number) => ({ count }) },
      },
      popups: { AnniversaryHuntPassView, AnniversaryHuntBuyView, AnniversaryHuntRankRewardView },
    },
    luckTab,
    outwardTab,
  ],
});
