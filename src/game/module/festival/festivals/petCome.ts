/*
 * Puts together the divine pet's festival: the shared lottery record first, then its own fields
 * over it. Rows of packs and goods get their place as id when the texts are read, and the packs'
 * counts are later looked up by that id or by the product. The draw page takes another path, where
 * `drawOf` turns the event into the content of PetComePanel. Banner and draw page both ask
 * `featuredPet`, so they name the same pet.
 */
import { ActivityIds } from '@/common/activity/ActivityIds';
import { number, type Reader, rows, text } from '@/common/activity/readers';
import { TabbedActivityView } from '@/common/activity/TabbedActivityView';
import { GameUtils } from '@/common/GameUtils';
import type { DrawRules } from '@/common/lottery/Draw';
import { panelPage } from '@/common/pages/panelScreens';
import { canPay, says } from '@/common/shortage';
import { App } from '@/framework/App';
import { ViewConst } from '@/framework/ids/ViewConst';
import { set } from '@/framework/module/rules';
import { tr, trRich } from '@/framework/tr';
import type { FestivalEvent } from '@/game/module/festival/shared/template/FestivalRecord';
import { festival } from '@/game/module/festival/shared/template/festival';
import { festivalDraw } from '@/game/module/festival/shared/template/festivalDraw';
import { lotteryRequests } from '@/game/module/festival/shared/template/festivalRequests';
import { festivalTasks, lineForTasksOnly } from '@/game/module/festival/shared/template/festivalTasks';
import { FestivalTotalView } from '@/game/module/festival/shared/template/festivalViews';
import { featuredPet } from './featuredPet';
import { lotteryFestival, lotteryPacks, lotteryShop } from './lotteryFestival';
import { PetComeJlxqView } from './PetComeJlxqView';
import { type PetComeContent, PetComePanel } from './PetComePanel';

const TEXTS = { one: 11937, ten: 11938, total: 11935, tasks: 11713, timeLeft: 10502 };

const WORDS = { gift: 'scjs_img_wz1_png', disciplin: 'scjs_img_wz2_png', shop: 'scjs_img_wz3_png' };

/** The festival of the divine pet. Its packs and goods are known by their places, those for money by their products. */
export const petCome = festival({
  ...lotteryFestival,
  name: 'PetCome',
  id: ActivityIds.PetCome,
  views: {
    main: 'PetComeMainView',
    draw: 'PetComeView',
    tasks: 'PetComeEveryDayView',
    packs: 'PetComeHelpGiftView',
    shop: 'PetComeShopView',
    totals: 'PetComeLeiJiView',
    odds: 'PetComeJlxqView',
  },
  requests: lotteryRequests('ACT_SHENCHONG', 'id'),
  rules: { ...lotteryFestival.rules, cBuy: set.notZero.into('gifts'), sBuy: set.notZero.into('products') },
  texts: {
    reward: numbered(
      rows({ name: text, type: number, reward: text, dedicate: text, limitType: number, limit: number }),
    ),
    rank: numbered(rows({ item: text, price: text, limitType: number, limit: number })),
  },
  title: 'scjs_fonts_scjs_png',
  art: 'scjs',
  group: 'release_petCome',
  help: 11940,
  targetText: 11960,
  time: { textId: 11949 },
  // The card is that of the featured pet whatever the tab, while `font` depends on the tab. The
  // line about tasks goes to `disciplin` alone; elsewhere `desc` is undefined.
  listBanner: (tab, event) => ({
    banner: 'scjs_img_bg2_png',
    imgObj: { icon: featuredPet(event).card, font: WORDS[tab] },
    desc: tab === 'disciplin' ? trRich(TEXTS.tasks) : undefined,
    i18: TEXTS.timeLeft,
  }),
  drawPlaces: { currency: 9 },
  drawView: panelPage(() => new PetComePanel(), drawOf),
  screens: { PetComeMainView: TabbedActivityView, PetComeJlxqView, PetComeLeiJiView: FestivalTotalView },
  shows: {
    tasks: (event) => ({ ...festivalTasks(event), onTab: lineForTasksOnly(ViewConst.PetComeMainView) }),
    // `type` picks the counter: 1 reads `gifts` by the row's place, 2 reads `products` by
    // `dedicate`. The fourth pack, if of type 1, has id 3 and so gets gifts[3]. Another type gives
    // undefined.
    packs: (event) => {
      const { gifts, products } = event.state;
      return lotteryPacks(event, ({ id, type, dedicate }) => ({ 1: gifts[id], 2: products[dedicate] })[type]);
    },
    // The wallet is taken out so that its picture can be replaced while the rest of it stays. Were
    // it undefined, the spread would add nothing and leave just the picture.
    shop: (event) => {
      const { wallet, ...shop } = lotteryShop(event);
      return { ...shop, wallet: { ...wallet!, picture: 'dw_img_wdpmd_png' } };
    },
  },
});

function drawOf(event: FestivalEvent): PetComeContent {
  const pet = featuredPet(event);
  const rules: Partial<DrawRules> = {
    skipId: undefined,
    outlasts: 720,
    again: [],
    // A count of exactly 1 has its own words; any other count gets those for ten.
    label: ({ count }) => tr(count === 1 ? TEXTS.one : TEXTS.ten),
    // Room in the bag is asked for first, so with a full bag the price isn't looked at.
    may: ({ cost }) => GameUtils.isBagSpace() && canPay(cost, says()),
  };
  // The fields after the spread win over those of `festivalDraw`, which is how `hero` and
  // `showcase` are emptied here. With the spread at the end, its values would win instead.
  return {
    ...festivalDraw(event, rules),
    hero: '',
    showcase: undefined,
    line: trRich(TEXTS.total, event.state.total),
    pet,
    count: event.state.esn,
    // Opens the pet that was found when this content was built, the same one as in `pet`.
    preview: () => App.ViewManager.open(ViewConst.PetActivate, { petVo: { tid: pet.tid }, justShow: true }),
  };
}

/** Gives each row its place as its id, from 0. */
function numbered<Row extends object>(read: Reader<Row[]>): Reader<(Row & { id: number })[]> {
  // `id` comes last and replaces a column of that name. Since bought packs are looked up by it,
  // the order of the rows matters: one put in front moves each later id up by one.
  return (value) => read(value).map((row, id) => ({ ...row, id }));
}
