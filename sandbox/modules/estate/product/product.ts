/*
 * Defines the cave's halls for the sandbox: the starting state, the replies to requests, the
 * tables, the pictures and the screens to visit. A reply gets the request, the module's state and
 * the player, changes the state in place and returns the changed parts. Where something costs, the
 * change sits in the callback given to `paying`, next to the price. Crafting is handed to
 * workshop.ts and reading to study.ts, which work on their own part of the same state; wine,
 * buildings and stoves are handled here.
 */
import { entries } from '@sandbox/art/look';
import type { PictureWish } from '@sandbox/art/pictures';
import { initTable, levels, numbered, paying, REFUSED } from '@sandbox/growth';
import { defineSandbox, type GuardedVisit, type Opening } from '@sandbox/module';
import { logged } from '@sandbox/modules/home/log';
import { hasMaid } from '@sandbox/modules/social/maid';
import { LogType } from '@/common/log/LogType';
import { type ItemPair, sumListItem, toPairList } from '@/framework/helpers/rewards';
import { ViewConst } from '@/framework/ids/ViewConst';
import { AlchemyVoOpt, BookState, BuildId, WineType } from '@/game/module/estate/product/ProductConst';
import {
  bookPictures,
  books,
  buildings,
  drawings,
  id,
  items,
  RICE,
  recipes,
  SPRING,
  stoves,
  wineShop,
  wines,
  YEAST,
} from './catalogue';
import { AUTO_PRICE, readLevels, STAGES, type Study, studyBody, studyReplies } from './study';
import { productTexts } from './texts';
import {
  craftReplies,
  expFor,
  researchPrices,
  settleCraft,
  successes,
  TOP,
  type Workshop,
  YEAR,
  YEARLY_EXP,
} from './workshop';

/**
 * Brews per day for a kind of wine, before a maid adds to them. The values are also joined into
 * `winePrice`, in ascending order of the WineType numbers.
 */
const ALLOWANCE: Record<number, number> = { [WineType.normal]: 5, [WineType.super]: 2 };
/**
 * Returned before `paying` is reached, so a brew over the limit takes no ingredients.
 */
const NO_MORE_TODAY = 402;

/**
 * One object lives through all requests of a player. The names of the two crafts double as the
 * keys given to craftReplies and settleCraft.
 */
interface State {
  /**
   * Numbers of the finished buildings, from BuildId.
   */
  bs: number[];
  /**
   * Row ids of the placed stoves, not item ids: 1 to 3 for alchemy, 4 to 6 for forging.
   */
  sts: number[];
  alchemy: Workshop;
  forging: Workshop;
  study: Study;
  /**
   * Brews made today, with the wine type in `k` and the count in `v`; newDay empties it.
   */
  wn: ItemPair[];
}

/**
 * Five handlers of one craft, registered below under the ALC names; `forging` serves the FRG names
 * with the same code.
 */
const alchemy = craftReplies('alchemy');
const forging = craftReplies('forging');

/** Everything is built and most is learned. */
function establish(state: State): void {
  state.bs = Object.values(BuildId);
  // Stoves 3 and 6 are left out, so one of either craft remains to be placed.
  state.sts = [1, 2, 4, 5];
  // Object.assign overwrites the three named fields and leaves the rest of the workshop, such as a
  // run, as it was.
  Object.assign(state.alchemy, { learned: [1, 2, 3, 4], lv: 2, exp: 120 });
  Object.assign(state.forging, { learned: [1, 2, 3], lv: 2, exp: 100 });
}

/** The same, with a run in either stove, a research and a reading. */
function occupy(state: State): void {
  // Has to come first: recipe 3, used in the run below, is learned here and not by a new player.
  establish(state);
  // Far enough ahead that the alchemy run stays unfinished for as long as a screen is looked at.
  const until = Date.now() + 10 * YEAR;
  state.alchemy.run = { id: 3, num: 2, sto: 1, st: AlchemyVoOpt.REFINING, until };
  // An `until` of 0 lies in the past, so the forge shows a run whose time is up, beside the
  // alchemy run that still goes on.
  state.forging.run = { id: 1, num: 1, sto: 4, st: AlchemyVoOpt.REFINING, until: 0 };
  state.forging.research = { year: 3, total: 10, until: Date.now() + YEAR / 2 };
  // The fallback takes the values and is dropped if there is no book, so the call cannot throw.
  Object.assign(state.study.books[0] ?? {}, { st: BookState.READING, until: Date.now() + YEAR / 3 });
}

/**
 * Without a second argument a screen opens on the established state; those that need something in
 * progress pass `occupy`.
 */
const visit = (open: Opening, given = establish): GuardedVisit<State> => ({ open, given });
/**
 * Indexed by level, so it covers 0 to 10.
 */
const digits = '零一二三四五六七八九十';
/**
 * Called twice: the unit gives a function for `pictures`, which then gets the level as text. With
 * 品 and '3' the tag reads 三品.
 */
const rank =
  (unit: string) =>
  (level: string): PictureWish => ({ kind: 'tag', text: `${digits[Number(level)]}${unit}`, size: [120, 46] });

/** The buildings of the cave. A new player has the alchemy room, a stove of either craft and two books. */
export default defineSandbox<State>({
  supplies: `${RICE}:60;${YEAST}:12;${SPRING}:4;${id(6)}:1`,
  firstSupplies: `${RICE}:4;${YEAST}:1`,
  // Being a function, it makes new arrays for each state, so a change in one player's state does
  // not reach another's.
  state: () => ({
    bs: [BuildId.DAN],
    sts: [1, 4],
    alchemy: { learned: [1, 2], lv: 1, exp: 20 },
    forging: { learned: [1], lv: 1, exp: 20 },
    study: {
      books: [1, 3].map((book) => ({ id: book, num: 0, st: BookState.IDLE, until: 0 })),
      rexp: 0,
      ia: 0,
      nr: 0,
    },
    wn: [],
  }),
  veteran: establish,
  yesterday: establish,
  // Wine is the one thing counted per day here. The returned message carries the empty list, so
  // that what is shown agrees with the state.
  newDay: (state) => {
    state.wn = [];
    return { PRODUCT_WINE_RES: { wn: [] } };
  },
  replies: {
    // Both crafts are settled while the body is built, so loading also brings runs and research up
    // to date. The parts are spread into one flat object, where a later part would overwrite an
    // equal key of an earlier one.
    PRODUCT_LOAD_REQ: (_request, state, player) => {
      const { bs, sts, wn, study } = state;
      return {
        body: {
          bs,
          sts,
          wn,
          sh: 0,
          ...studyBody(study),
          ...settleCraft('alchemy', state, player),
          ...settleCraft('forging', state, player),
        },
      };
    },
    PRODUCT_BUILD_REQ: (request, { bs }, player) => {
      const building = Number(request.id);
      // The price is false for a finished building and undefined for an unknown number, so neither
      // yields a cost text to pay.
      const reply = paying(player, !bs.includes(building) && buildings[building]?.req, () => {
        bs.push(building);
        return { bs };
      });
      // A reply with `state` is a refusal; leaving here keeps the log free of buildings that were
      // not built.
      if (reply.state) return reply;
      const news = logged(player, LogType.CAVE, 301, buildings[building]?.name);
      // Pushes from the payment are kept, and the log entry is added to them.
      return { ...reply, pushes: { ...reply.pushes, ...news } };
    },
    PRODUCT_STOVE_REQ: ({ itemId }, { sts }, player) => {
      const rows = Object.values(stoves);
      // An item that belongs to no stove stands for the first one still missing: with stoves 1 and
      // 4 placed, that is stove 2.
      const stove = rows.find(({ item }) => item === itemId) ?? rows.find((row) => !sts.includes(row.id));
      // Checked before paying, so the item is not spent on a stove already placed or when none is
      // left.
      if (!stove || sts.includes(stove.id)) return REFUSED;
      return paying(player, `${itemId}:1`, () => {
        sts.push(stove.id);
        return { sts };
      });
    },
    PRODUCT_ALCOPEN_REQ: alchemy.learn,
    PRODUCT_ALCPRO_REQ: alchemy.start,
    PRODUCT_ALCPROOPT_REQ: alchemy.end,
    PRODUCT_ALCSTART_REQ: alchemy.research,
    PRODUCT_ALCPRU_REQ: alchemy.settle,
    PRODUCT_FRGOPEN_REQ: forging.learn,
    PRODUCT_FRGPRO_REQ: forging.start,
    PRODUCT_FRGPROOPT_REQ: forging.end,
    PRODUCT_FRGSTART_REQ: forging.research,
    PRODUCT_FRGPRU_REQ: forging.settle,
    ...studyReplies,
    // Checks come in the order recipe, daily limit, ingredients; the brew is counted once the
    // payment goes through.
    PRODUCT_WINE_REQ: (request, state, player) => {
      const recipe = wines[Number(request.id)];
      if (!recipe) return REFUSED;
      const maid = hasMaid(player) ? player.tables.waitress_init : undefined;
      // The two column names must be spelled as in waitress_init. Without a maid, or without the
      // value, the bonus is 0.
      const extra = Number(maid?.[recipe.type === WineType.normal ? 'plaieWine' : 'hignWine']?.value ?? 0);
      const brewed = state.wn.find(({ k }) => k === recipe.type)?.v ?? 0;
      // With 5 allowed and a bonus of 1, the sixth brew passes because 5 are counted, and the
      // seventh is turned away.
      if (brewed >= (ALLOWANCE[recipe.type] ?? 0) + extra) return { state: NO_MORE_TODAY };
      return paying(player, recipe.req, () => {
        // Adding a pair and summing keeps one entry per type, which the lookup of `brewed` relies
        // on: a count of 2 for a type becomes 3.
        state.wn = sumListItem([...state.wn, { k: recipe.type, v: 1 }]);
        return { wn: state.wn, ob: toPairList(recipe.item) };
      });
    },
    PRODUCT_WINESHOP_REQ: (request, _state, player) => {
      const offer = wineShop[Number(request.id)];
      // An unknown offer has no price, hence the optional access on both sides.
      return paying(player, offer?.price, () => ({ ob: toPairList(offer?.item) }));
    },
    NING_SHEN_REQ: ({ quality }, _state, player) => {
      // These counts belong to the pack module, so the change below is made in its state, not in
      // this one.
      const pack = player.stateOf<{ eps: ItemPair[] }>('pack');
      const { avatar_danexpand: limits, avatar_init: settings } = player.tables;
      const row = limits?.[Number(quality)];
      const steps = pack.eps.find(({ k }) => k === quality)?.v ?? 0;
      // Each further step costs more: at a row cost of 2, the fourth step takes 8. At the maximum
      // the price is false, and a missing row ends the same way, since a comparison with NaN
      // fails.
      const cost =
        steps < Number(row?.maxnum) && `${settings?.expandCost?.value}:${Number(row?.cost) * (steps + 1)}`;
      const reply = paying(player, cost, () => {
        pack.eps = sumListItem([...pack.eps, { k: Number(quality), v: 1 }]);
        return { eps: pack.eps };
      });
      // The answer goes out under this name because it concerns the pack, not the product halls.
      return { ...reply, message: 'ITEM_EXPAND_RES' };
    },
  },
  tables: {
    item_base: items.rows,
    production_init: initTable({
      initAlchemy: '0,1',
      alcExp: YEARLY_EXP,
      forExp: YEARLY_EXP,
      alcPrice: Object.entries(researchPrices).join('|'),
      forPrice: Object.entries(researchPrices).join('|'),
      godPrice: AUTO_PRICE,
      readNum: STAGES,
      readStage: '初读,细读,精读,贯通',
      winePrice: Object.values(ALLOWANCE).join(','),
      wineNpc: 104,
    }),
    production_build: buildings,
    production_level: numbered(Object.values(successes).map((success, index) => ({ id: index, success }))),
    production_alchemy: recipes,
    production_forge: drawings,
    production_readlv: readLevels,
    production_read: books,
    production_stove: stoves,
    production_wine: wines,
    production_wineshop: wineShop,
    production_lovers: {},
    production_alclv: levels(1, TOP, (lv) => ({ alchemyexp: expFor(lv) })),
    production_frglv: levels(1, TOP, (lv) => ({ forgeexp: expFor(lv) })),
  },
  texts: productTexts,
  titles: {
    df_fonts_liandan_png: '炼丹',
    df_fonts_lianqi_png: '炼器',
    df_fonts_wudao_png: '书斋',
    df_fonts_jiujiao_png: '酒窖',
  },
  groups: {
    release_danf: ['df_img_shi_png'],
    release_danfang2: ['df_img_jia_png'],
    release_concentrate: ['df_img_dylb_png'],
    release_library: ['df_img_sb_png'],
    release_wine: ['df_btn_jiuliang_png'],
  },
  pictures: {
    ...items.pictures,
    ...bookPictures,
    ...entries({
      df_btn_xiulian_png: ['研习', 'meditation gold'],
      df_btn_ningshen_png: ['凝神', 'third-eye cyan'],
      df_btn_jiuliang_png: ['酒量', 'drinking rose'],
      df_btn_yuanjiang_png: ['原浆', 'pouring-pot cyan'],
    }),
    'df_fonts_*p_png': rank('品'),
    'df_fonts_*j_png': rank('阶'),
    df_bg_liandan_jpg: { kind: 'backdrop', place: 'crater' },
    df_bg_lianqi_jpg: { kind: 'backdrop', place: 'smithy' },
    df_bg_wudao_jpg: { kind: 'backdrop', place: 'library', tone: 'jade' },
    df_bg_jiujiao_jpg: { kind: 'backdrop', place: 'garden', tone: 'amber' },
    df_mc_huoxing: { motion: 'rising', tone: 'orange', size: [440, 440] },
    'df_img_stove*_png': {
      kind: 'hero',
      icon: ['tripod', 'tripod', 'fire-shrine', 'anvil', 'anvil', 'anvil-impact'],
      tone: ['bronze', 'purple', 'gold', 'gray', 'orange', 'cyan'],
    },
    df_img_danlu_png: { kind: 'hero', icon: 'tripod', tone: 'amber' },
    df_img_qilu_png: { kind: 'hero', icon: 'anvil-impact', tone: 'cyan' },
    df_img_jiutan_png: { kind: 'hero', icon: 'amphora', tone: 'orange' },
    df_img_shi_png: { kind: 'banner', place: 'cave', size: [596, 420] },
    df_img_shuzhai_png: {
      kind: 'banner',
      place: 'forest',
      icon: 'bookshelf',
      text: '开卷有益',
      size: [596, 270],
    },
    df_img_jiufang_png: { kind: 'banner', place: 'dusk', size: [596, 380] },
    df_img_jia_png: { kind: 'item', icon: 'health-normal', tone: 'gold' },
    df_img_sb_png: { kind: 'item', icon: 'open-book', tone: 'jade', size: [150, 150] },
    df_font_cwz_png: { kind: 'tag', text: '参悟中', size: [96, 38] },
    df_font_ydz_png: { kind: 'tag', text: '待读', tone: 'jade', size: [76, 38] },
    df_img_dylb_png: { kind: 'row' },
    df_img_dylbxz_png: { kind: 'row', tone: 'gold' },
    df_img_jz2_png: { kind: 'row' },
    df_img_jz2xz_png: { kind: 'row', tone: 'gold' },
    df_img_xzd_png: { kind: 'row' },
  },
  visits: [
    visit(['Cave']),
    visit(['Cave', 2]),
    // The notes and the catalogue lead to the halls.
    ...[id(6), id(7), id(8), RICE].map((i) => visit(['ItemConsume', { i, c: 1 }])),
    visit(['DanFangMainView']),
    visit(['DanFangMainView'], occupy),
    visit(['LianQiMainView'], occupy),
    visit(['FormulaSelectView', 1, 1]),
    visit(['XiuLianDanShuView']),
    visit(['XiuLianQiShuView'], occupy),
    visit(['NingShenView']),
    visit(['DanFang']),
    visit(['DanFang', ViewConst.Alchemy], occupy),
    visit(['DanFang', ViewConst.Concentrate]),
    visit(['Equip']),
    visit(['Equip', ViewConst.Refiner]),
    visit(['DanyaoChoice', 1]),
    visit(['ConcentrateTip', { costNum: 1, hasNum: 3, lv: 1 }]),
    visit(['WuDaoMainView'], occupy),
    visit(['WuDaoSelectView']),
    visit(['Library']),
    visit(['Library', ViewConst.BookShelf], occupy),
    visit(['BookDetail', { id: 1 }]),
    visit(['WineMainView']),
    visit(['WineFormulaSelectView', 5]),
    visit(['WineJiuLiangView']),
    visit(['WineYuanJiangView']),
    visit(['Wine']),
    visit(['Wine', ViewConst.WineProduct]),
    visit(['WineSelect']),
    visit(['JiuNiangTips']),
  ],
});
