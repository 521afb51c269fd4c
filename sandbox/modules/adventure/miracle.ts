/*
 * Runs a trial of six chapters that are fought in order, answering requests from one mutable
 * state. A fight moves `pid` on by one and wears the player's army down, while `sweepId` remembers
 * how far a sweep may jump. Boxes, buffs and the trader belong to chapters already passed, so
 * those requests check `pid` before they touch a record in `hs`. A refresh swaps chapters and army
 * for new ones but leaves `sweepId` as it was. The tables repeat some prices and limits that the
 * replies apply, so both must change together.
 */
import { entries } from '@sandbox/art/look';
import { fightReport } from '@sandbox/fights/fightReport';
import { changed, initTable, numbered, paying, REFUSED } from '@sandbox/growth';
import { defineSandbox, type GuardedVisit, type Opening, type Player, type Reply } from '@sandbox/module';
import { abroad, person, withPower } from '@sandbox/people';
import { ItemIds } from '@/common/config/ItemIds';
import { FightBodyType } from '@/common/fight/FightReport';
import { toPairList } from '@/framework/helpers/rewards';
import type { MiracleChapterRecord } from '@/game/module/adventure/miracle/MiracleConst';

/**
 * The length of this list sets both the number of chapters and the strength of each lord.
 */
const NAMES = ['不周残柱', '归墟海眼', '建木遗根', '昆仑天门', '轩辕古丘', '女娲神坛'];
/**
 * A unit loses 2500 with each chapter passed by a fight, so an army that is never revived lasts
 * four: 7500, 5000, 2500, 0.
 */
const FULL = 10_000;
const stones = (count: number) => `${ItemIds.stone}:${count}`;
const TRADER = { price: stones(600), price2: stones(180), gift: '1205:1;1004:5' };

interface State {
  /**
   * The number of chapters passed, which makes it the index in `hs` of the next one to fight.
   */
  pid: number;
  /**
   * The chapter that a sweep jumps to. It outlives a refresh, so the chapters reached before can
   * then be swept.
   */
  sweepId: number;
  revives: number;
  refreshes: number;
  army: ReturnType<typeof team>;
  hs: MiracleChapterRecord[];
}

const COMPANY = [FightBodyType.pet, FightBodyType.god].map((ty) => ({ ty, id: 1 }));

/**
 * Each call builds new objects. `pass` lowers `hp` in place, so a shared array would let the
 * player's army and the chapters' armies lose health together.
 */
const team = () =>
  [...COMPANY, { ty: FightBodyType.avatar, id: 1 }].map((unit) => ({ ...unit, hp: FULL, thp: FULL }));

/** Who waits at the end of a chapter, counted from 0. Each is stronger than the one before. */
const lordOf = (chapter: number) => person((NAMES.length - chapter) * 9);

/** Odd chapters offer buffs; a merchant comes to every third one. */
function newTrial(player: Player) {
  // Counted by id, buffs fall on chapters 1, 3 and 5 and the merchant on 1 and 4. The first lord
  // is `person(54)`, the last `person(9)`.
  const hs = NAMES.map((_name, index) => ({
    id: index + 1,
    fvo: withPower(abroad(lordOf(index)), player),
    army: team(),
    ...(index % 2 === 0 && { bs: [1, 2, 3], slb: -1 }),
    ...(index % 3 === 0 && { g: 1 }),
  }));
  // The counters `sweepId`, `revives` and `refreshes` are left out on purpose of the result,
  // because a refresh assigns it over the running state.
  return { pid: 0, army: team(), hs };
}

/**
 * Takes only passed chapters, so a box further on can be neither claimed nor paid out by a
 * refresh.
 */
const unopened = ({ hs, pid }: State) => hs.slice(0, pid).filter(({ br }) => !br);
/** What so many boxes surely hold. */
const boxes = (count: number) => (count ? [{ k: ItemIds.SQ, v: 100 * count }] : []);

const hasBegun = ({ pid, army }: State) => pid > 0 || army.some(({ hp, thp }) => hp < thp);

/** Changes the record of a passed chapter for a cost. Without a change the request is refused. */
function changing(
  state: State,
  player: Player,
  id: unknown,
  cost: string,
  change: (record: MiracleChapterRecord) => MiracleChapterRecord | false,
  gift = '',
): Reply {
  // An id that isn't a number fails the comparison, and 0 or less finds no record, so either ends
  // in a refusal.
  const record = Number(id) <= state.pid ? state.hs[Number(id) - 1] : undefined;
  // Only works out the change. It is written to the record in the callback below, together with
  // the payment.
  const update = record && change(record);
  if (!record || !update) return REFUSED;
  return paying(player, cost, () => ({
    uhs: [{ id: Object.assign(record, update).id, ...update }],
    ob: toPairList(gift),
  }));
}

function pass(state: State): void {
  // `pid` goes up first, so the next line finds the chapter just passed at `pid - 1`.
  state.sweepId = Math.max(state.sweepId, ++state.pid);
  for (const unit of state.hs[state.pid - 1]?.army ?? []) unit.hp = 0;
  for (const unit of state.army) unit.hp = Math.max(0, unit.hp - 2500);
}

/**
 * Prepares the state for a visit by passing chapters until that many are done. `after(2, …)`
 * leaves `pid` at 2, the army at 5000 and one more chapter to sweep.
 */
const after = (chapters: number, open: Opening): GuardedVisit<State> => ({
  open,
  given: (state) => {
    while (state.pid < chapters) pass(state);
    if (chapters > 1) Object.assign(state.hs[0] ?? {}, { br: true, slb: 1 });
    state.sweepId = chapters + 1;
  },
});

/** The chapter boss trial. */
export default defineSandbox<State>({
  state: (player) => ({ ...newTrial(player), sweepId: 0, revives: 0, refreshes: 0 }),
  // Only the two daily counters start again; the trial itself goes on.
  newDay: (state) => ({ MIRACLE_PUSH: changed(state, { revives: 0, refreshes: 0 }) }),
  replies: {
    MIRACLE_LOAD_REQ: (_request, state) => ({ body: state }),
    MIRACLE_OPEN_PAGE_REQ: (_request, state) => ({ body: state }),
    MIRACLE_ATK_BOSS_REQ: (_request, state, player) =>
      paying(player, state.pid < NAMES.length && state.army.some(({ hp }) => hp) && [], () => {
        // The report has to be made before `pass`, since `state.pid` still points at the lord
        // being fought.
        const frst = fightReport(player, {
          foe: { ...lordOf(state.pid), company: COMPANY },
          ground: 'paving_heaven',
        });
        pass(state);
        const { pid, sweepId, army } = state;
        return { pid, sweepId, army, frst, uhs: [state.hs[pid - 1]], ob: toPairList(`${ItemIds.SQ}:50`) };
      }),
    MIRACLE_SWEEP_REQ: (_request, state, player) =>
      paying(player, state.sweepId > state.pid && [], () => {
        // Worked out before `pid` moves, or the difference would be 0. From `pid` 1 to `sweepId` 4
        // it gives 150. A sweep costs the army nothing.
        const v = 50 * (state.sweepId - state.pid);
        state.pid = state.sweepId;
        return { pid: state.pid, ob: [{ k: ItemIds.SQ, v }] };
      }),
    // The first revival of a day costs 100 stones, later ones 200. All units come back full, those
    // still alive included.
    MIRACLE_REVIVE_REQ: (_request, state, player) =>
      paying(player, stones(state.revives ? 200 : 100), () => ({
        army: Object.assign(state, { army: team() }).army,
        revives: ++state.revives,
      })),
    // Refused for an untouched trial and after two refreshes in a day. The first costs 100 stones,
    // the second 300.
    MIRACLE_REFRESH_REQ: (_request, state, player) =>
      paying(player, hasBegun(state) && state.refreshes < 2 && stones(state.refreshes ? 300 : 100), () => {
        // Boxes that were earned aren't lost.
        const ob = boxes(unopened(state).length);
        return { ...Object.assign(state, newTrial(player), { refreshes: state.refreshes + 1 }), ob };
      }),
    MIRACLE_BOX_REWARD_REQ: ({ str }, state, player) => {
      // Filters the records rather than the ids sent, so repeated, unknown or opened ones add
      // nothing. With `pid` 3 and box 2 open, "2;3;5" opens box 3 alone.
      const records = unopened(state).filter(({ id }) => String(str).split(';').includes(String(id)));
      return paying(player, records.length > 0 && [], () => ({
        uhs: records.map((record) => ({ id: Object.assign(record, { br: true }).id, br: true })),
        ob: boxes(records.length),
      }));
    },
    // An `slb` of -1 marks a choice still to be made. Chapters without buffs have no `slb`, so
    // they are refused like those already decided.
    MIRACLE_SEL_BUFF_REQ: ({ id, idx }, state, player) =>
      changing(state, player, id, '', ({ slb }) => slb === -1 && { slb: Number(idx) }),
    // Each buff moves on by one and 4 wraps to 1: [1, 2, 3] becomes [2, 3, 4], then [3, 4, 1]. It
    // works only until a buff is chosen.
    MIRACLE_REFRESH_BUFF_REQ: ({ id }, state, player) =>
      changing(
        state,
        player,
        id,
        stones(50),
        ({ bs, slb }) => slb === -1 && { bs: bs?.map((buff) => (buff % 4) + 1) },
      ),
    // Setting `bg` limits the trader to one sale for each chapter he visits.
    MIRACLE_BUY_REQ: ({ id }, state, player) =>
      changing(
        state,
        player,
        id,
        TRADER.price2,
        ({ g, bg }) => Boolean(g) && !bg && { bg: true },
        TRADER.gift,
      ),
  },
  tables: {
    miracle_init: initTable({
      openLv: 27,
      refreshTimes: 2,
      refreshCost: `${stones(100)};${stones(300)}`,
      rebirthCost: `1,${stones(100)};2,${stones(200)}`,
      buffCost: stones(50),
    }),
    miracle_chapter: numbered(
      NAMES.map((name, index) => ({
        id: index + 1,
        name,
        reward: '1205:1,0.05;1004:2,0.25',
        reward2: `${ItemIds.SQ}:100,1`,
      })),
    ),
    miracle_trader: { 1: TRADER },
    miracle_buff: numbered(
      ['攻击 +5%', '防御 +8%', '气血 +10%', '暴击 +2.5%'].map((text, index) => ({
        icon: `sgsj_buff_${index + 1}_png`,
        text,
      })),
    ),
  },
  texts: {
    10023: '{0}.{1}',
    10024: '战力：{0}',
    14823: '神迹宝箱',
    14824: '神迹赐福',
    14825: '神迹商店',
    14826: '队伍状态',
    14828: '{0}%',
    14838: '此关已经通过',
    14839: '通过此关后方可开启',
    14840: '请先通过前面的关卡',
    14841: '道友留步，这几件宝贝便宜卖与你。',
    14842: '神迹重置后，商人便会离去',
    14843: '×{0}',
    14844: '领取',
    14845: '选定',
    14846: '换一批',
    14848: '择一项赐福，神迹重置之前一直有效',
    14849: '<font color="0xbf4949">{0}</font>/{1}',
    14850: '<font color="0x4c773a">{0}</font>/{1}',
    14851: '不限次数',
    14852: '可兑 <font color="{0}">{1}/{2}</font>',
    14853: '领取',
    14854: '兑换',
    14855: '不限兑换次数',
    14856: '还可兑换 {0} 次',
    14858: '挑战',
    14859: '队伍已全部阵亡，请先复活',
    14862: '闯关可得{0}',
    14864: '尚未获得赐福',
    14867: '挑战',
  },
  titles: { sgsj_fonts_title_png: '上古神迹' },
  pictures: {
    ...entries({ sgsj_btn_state_png: ['状态', 'heart-plus red'], sgsj_btn_shop_png: ['商店', 'trade gold'] }),
    // The travelling merchant.
    tx_f_021_png: { wears: ['yf_m_10', 'tz_m_hz2'] },
    sgsj_img_bg_jpg: { kind: 'backdrop', place: 'palace', tone: 'blue' },
    sgsj_img_hero_png: { kind: 'hero', icon: 'great-hall', tone: 'gold' },
    'sgsj_img_row*_jpg': {
      kind: 'banner',
      size: [600, 170],
      icon: ['mountaintop', 'big-wave', 'tree-roots', 'heaven-gate', 'mountain-shrine', 'star-altar'],
      place: ['ruins', 'sea', 'forest', 'heaven', 'desert', 'dusk'],
    },
    sgsj_img_tg_png: { kind: 'stamp', text: '已通关' },
    sgsj_img_ylq_png: { kind: 'stamp', text: '已领取' },
    img_sgsj_ljxl_png: { kind: 'bar', tone: 'gold', size: [16, 28] },
    img_sgsj_ljxan_png: { kind: 'bar', tone: 'gray', size: [16, 28] },
    img_sgsj_yl_png: { kind: 'tag', text: '已领' },
    img_sgsj_yx_png: { kind: 'tag', text: '已选' },
    img_sgsj_yg_png: { kind: 'tag', text: '已购' },
    img_sgsj_bd_png: { kind: 'tag', text: '必得' },
    zyzs_fonts_gl_png: { kind: 'tag', text: '概率', tone: 'jade' },
    bx_png: { kind: 'item', icon: 'locked-chest', tone: 'gold' },
    bx_dk_png: { kind: 'item', icon: 'open-chest', tone: 'bronze' },
    buff_ty_png: { kind: 'item', icon: 'sparkles', tone: 'cyan' },
    'sgsj_buff_*_png': {
      kind: 'skill',
      icon: ['jian', 'shield', 'gourd', 'targeting'],
      tone: ['red', 'blue', 'green', 'amber'],
    },
  },
  visits: [
    after(2, ['MiracleMainView']),
    after(2, ['MiracleDetailView', 3]),
    after(2, ['MiracleStateView']),
    after(1, ['MiracleBoxView', 1]),
    after(1, ['MiracleBuffView', 1]),
    after(1, ['MiracleMerchantView', 1]),
    ['MiracleShopView'],
  ],
});
