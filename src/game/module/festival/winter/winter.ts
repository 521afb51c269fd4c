/*
 * Assembles the winter event as a single record for holiday(): its state, its looks and five tabs,
 * namely sign-in, catch game, tasks, shop and snowman. SEASON and SEASON_LOOK are spread first, so
 * that the keys written after them win. The table rows go through ofRun, which yields a function
 * of the event, so they are picked for the event at hand. The state is the snowmanState that
 * snowmanStages reads, and the snowman tab asks that function for its red point.
 */
import { ActivityIds } from '@/common/activity/ActivityIds';
import { limitLine } from '@/common/activity/offers';
import { askCount } from '@/common/activity/shopRows';
import { CommShopItem2 } from '@/common/cell/CommShopItem2';
import { ItemConfig } from '@/common/config/ItemConfig';
import { ItemUtils } from '@/common/ItemUtils';
import { shopPage } from '@/common/pages/pages';
import { trRich } from '@/framework/tr';
import { FULL_PAGE, type HolidayEvent } from '@/game/module/festival/shared/holiday/HolidayRecord';
import { holiday } from '@/game/module/festival/shared/holiday/holiday';
import { holidayGame } from '@/game/module/festival/shared/holiday/holidayGame';
import { ofRun } from '@/game/module/festival/shared/holiday/holidayRows';
import { holidayShop } from '@/game/module/festival/shared/holiday/holidayShop';
import { SEASON, SEASON_LOOK } from '@/game/module/festival/shared/season/season';
import { seasonSignIn } from '@/game/module/festival/shared/season/seasonSignIn';
import { seasonTasks } from '@/game/module/festival/shared/season/seasonTasks';
import { SnowSignInPanel } from './SnowSignInPanel';
import { WarmActConfig } from './WarmActConfig';
import { WarmActGameView } from './WarmActGameView';
import { WarmActMainView } from './WarmActMainView';
import { WarmActRankMainView } from './WarmActRankMainView';
import { WarmActSnowmanView } from './WarmActSnowmanView';
import { snowmanStages, snowmanState } from './WinterEvent';

/**
 * The id of the text that trRich turns into the label of the shop's wallet.
 */
const HELD = 11669;

/**
 * Built apart from the tabs because it is used twice: WarmActShopView takes its rows from
 * shop.content, and the tab spreads the same object and sets that class as its page.
 */
const shop = holidayShop({
  view: 'WarmActShopView',
  rows: ofRun(WarmActConfig.shop),
  buy: ['WINTER_SHOP_REQ', 'count'],
  texts: {},
  style: { ask: askCount, checksBag: true, limit: limitLine },
});

/** The shop, under the count of the item that it trades in. */
export class WarmActShopView extends shopPage((event: HolidayEvent) => ({
  cell: CommShopItem2,
  rows: shop.content(event).rows?.map((row) => ({ ...row, title: ItemConfig.getItemName(row.exchange.i) })),
  wallet: { label: trRich(HELD), items: [WarmActConfig.getInitNumber('changeItem')] },
})) {}

/** The winter event, with snowflakes to catch and a snowman to build. */
export const winter = holiday({
  ...SEASON,
  name: 'WarmAct',
  id: ActivityIds.WarmAct,
  config: WarmActConfig,
  main: 'WarmActMainView',
  mainView: WarmActMainView,
  group: 'release_1138',
  look: {
    ...SEASON_LOOK,
    title: 'com_fonts_wnyd_png',
    background: 'wnyd_img_bg_jpg',
    banner: 'wnyd_img_banner_jpg',
    help: 13563,
  },
  keys: { nums: 'gameTimes' },
  state: snowmanState,
  // A function, so the setting is read when the plays are asked for and not while this module
  // loads.
  plays: () => WarmActConfig.getInitNumber('gameChance'),
  popups: { WarmActRankMainView },
  tabs: [
    seasonSignIn({
      view: 'WarmActLoginView',
      rows: ofRun(WarmActConfig.sign),
      claim: 'WINTER_LOGINTAKE_REQ',
      catchUp: 'WINTER_RETROACTIVE_REQ',
      Panel: SnowSignInPanel,
      // The day becomes part of the picture's name: day 3 gives wnyd_img_mp3_png.
      dayLook: (day) => ({ title: `wnyd_img_mp${day}_png` }),
    }),
    holidayGame({
      view: 'WarmActGameView',
      page: WarmActGameView,
      requests: {
        WINTER_START_REQ: {},
        WINTER_SAVETEMPDATA_REQ: { body: (nums: number) => ({ nums }), repeats: true },
        WINTER_SETTLE_REQ: { body: (nums: number) => ({ nums }) },
      },
    }),
    seasonTasks({ view: 'WarmActTaskView', rows: ofRun(WarmActConfig.gift), claim: 'WINTER_GIFT_REQ' }),
    { ...shop, page: WarmActShopView },
    {
      view: 'WarmActSnowmanView',
      page: WarmActSnowmanView,
      banner: FULL_PAGE,
      requests: {
        WINTER_SONWMAN_REQ: { body: (id: number, count: number) => ({ id, count }) },
        WINTER_ALLS_REQ: { body: (id: number) => ({ id }) },
        WINTER_ONEALLS_REQ: {},
      },
      // Red for either of two reasons: a reached stage whose reward isn't taken, or a snowman item
      // in the bag. With a threshold of 10, a count of 10 is enough as long as the stage's id
      // isn't in alls.
      isRed: (event) =>
        snowmanStages(event).some(({ waits }) => waits) ||
        WarmActConfig.getSnowmanItemList().some((item) => ItemUtils.getItemCount(item) > 0),
    },
  ],
});
