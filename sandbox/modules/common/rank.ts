import { endedEvent } from '@sandbox/events';
import { levelOf } from '@sandbox/levelOf';
import { defineSandbox, type Player } from '@sandbox/module';
import { stageOf } from '@sandbox/modules/adventure/deitytravel';
import { CHAPTERS } from '@sandbox/modules/adventure/shenmo';
import { floorsUpTo } from '@sandbox/modules/adventure/tower';
import { drillScore, rivalClan } from '@sandbox/modules/estate/clan/rivals';
import { clanOf } from '@sandbox/modules/estate/clan/state';
import { guildOnBoard, sampleGuild } from '@sandbox/modules/social/legion/guilds';
import type { GuildState } from '@sandbox/modules/social/legion/legion';
import { mailPrize, mailTo } from '@sandbox/modules/social/mail';
import { hallFigures, isHallBoard } from '@sandbox/modules/social/ranksummary';
import { abroad, bodyOf, ownLook, ownPower, person, powerOfRole } from '@sandbox/people';
import { gatheredBy, pointsAt, standings } from '@sandbox/standings';
import { RankIds } from '@/common/rank/RankIds';
import { toPairList } from '@/framework/helpers/rewards';
import { sortList } from '@/framework/helpers/sortList';
import { ViewConst } from '@/framework/ids/ViewConst';

const PEOPLE = 64;
const NO_SUCH = 404;

/** What the boards order by: the key in their rows and its name. Those that aren't here order by combat power. */
const values: Record<string, { title: string; boards: readonly (keyof typeof RankIds)[] }> = {
  lp: { title: '积分', boards: ['ARENA'] },
  cf: { title: '赐福次数', boards: ['BlessGive'] },
  pxl: { title: '灵宠战力', boards: ['inactivityPet'] },
  gfxl: { title: '功法战力', boards: ['GongFa'] },
  fbxl: { title: '法宝战力', boards: ['FaBao'] },
  ltxl: { title: '灵童战力', boards: ['Ltxl'] },
  lbzxl: { title: '灵宝战力', boards: ['LingBaoAllXianLi', 'YHBPACT'] },
  yjzxl: { title: '剑灵战力', boards: ['Sword'] },
  fzxl: { title: '法阵战力', boards: ['Circle'] },
  slxl: { title: '神灵战力', boards: ['God'] },
  jdjf: { title: '决斗积分', boards: ['beastJDC'] },
  pf: { title: '御兽评分', boards: ['BeastMaterAct'] },
  lglv: { title: '灵根等级', boards: ['CBLingGen'] },
  xhls: { title: '消耗灵石', boards: ['CBJingShi'] },
  xhlm: { title: '消耗灵木', boards: ['CBLingMu'] },
  xhyt: { title: '消耗玄铁', boards: ['CBYunTie'] },
  csrcg: { title: '充值', boards: ['CBCrossRecharge'] },
  cscsm: { title: '消费', boards: ['CBCrossConsume'] },
  czxs: { title: '充值', boards: ['HF_Recharge', 'Double11_Recharge'] },
  xfxs: { title: '消费', boards: ['HF_Spend', 'Double11_Spend'] },
  jrbosssh: { title: '伤害', boards: ['FestivalBoss'] },
  chn: { title: '层数', boards: ['tower', 'DZTower', 'SLTower', 'XLTower', 'YHTower'] },
  xscs: { title: '驱散年兽', boards: ['AnniversaryHunt'] },
  sygq: { title: '关卡', boards: ['DrityTravel'] },
  cyz: { title: '得分', boards: ['WishSpringGame'] },
  dxrcs: { title: '堆雪人次数', boards: ['WarmAct'] },
  yxjf: { title: '积分', boards: ['Yuanxiao'] },
  hgjf: { title: '积分', boards: ['NydAct'] },
  es: { title: '星数', boards: ['Exorcism', 'ExorcismForever'] },
  ctmxs: { title: '星数', boards: ['Empyrean'] },
  tsz: { title: '探索值', boards: ['Ruins'] },
  smd: { title: '关卡', boards: ['Shenmo'] },
  lnv: { title: '等级', boards: ['LEAGUE'] },
  mar: { title: '段位', boards: ['Crossmacth'] },
  clv: { title: '品阶', boards: ['clan'] },
  ps: { title: '评分', boards: ['Disciple', 'clanPVP'] },
  zpjf: { title: '积分', boards: ['FireDialAct', 'PetDialAct', 'TreasureDialAct'] },
  yhcs: { title: '摇号次数', boards: ['Landmoney'] },
  xl: { title: '战力', boards: [] },
};

const POWERS: readonly string[] = ['xl', 'pxl', 'gfxl', 'fbxl', 'ltxl', 'lbzxl', 'yjzxl', 'fzxl', 'slxl'];

/** What events count, and others go on gathering. */
const GATHERED =
  'jdjf pf xhls xhlm xhyt csrcg cscsm czxs xfxs jrbosssh cyz dxrcs yxjf hgjf cf zpjf yhcs'.split(' ');

const keyOf = (board: string) =>
  Object.entries(values).find(([, { boards }]) => (boards as readonly string[]).includes(board))?.[0] ?? 'xl';

const boards = Object.fromEntries(Object.entries(RankIds).map(([name, id]) => [id, keyOf(name)]));

/** The stages of the beast hunt that so many throws have cleared: each beast takes one. */
const stagesCleared = (throws: number) => [5, 13, 26].filter((beasts) => throws >= beasts).length;

/** Boards on which players of all servers stand. */
const ACROSS_SERVERS: readonly number[] = [RankIds.CBCrossRecharge, RankIds.CBCrossConsume];

/** What a place more is worth on a board of points. */
const STEP = 137;

/** By how much the value grows from place to place, where that isn't `STEP`. */
const STEPS: Record<string, number> = {
  ...Object.fromEntries(
    ['cf', 'sygq', 'ctmxs', 'es', 'xscs', 'smd', 'yhcs', 'lglv', 'dxrcs'].map((key) => [key, 1]),
  ),
  jrbosssh: 5000,
  pf: 300,
};

/** Boards on which the strongest stand first: of combat power, and of how far somebody has fought his way. */
const BY_STRENGTH = ['xl', 'sygq', 'chn'];

/** Who of `people` holds a place of a board. */
const holderOf = (board: number, place: number) =>
  BY_STRENGTH.includes(boards[board] ?? '') ? place - 1 : (place * 7 + board) % 100;

/** The first three of a board of points. */
export const leadersOf = (board: number) =>
  [1, 2, 3].map((place) => ({
    ...person(holderOf(board, place)),
    points: pointsAt(PEOPLE + 2 - place, STEP, place),
  }));

/** What the rows of some boards say besides their value. */
function besides(board: number, place: number) {
  if (ACROSS_SERVERS.includes(board)) return { cvo: abroad(person(place)) };
  const { l: lv } = person(holderOf(board, place));
  if (board === RankIds.DrityTravel) return { lv, sygq: Math.max(1, stageOf(lv) - 1) };
  if (boards[board] === 'chn') return { lv, chn: Math.max(1, floorsUpTo(lv)) };
  if (board === RankIds.Crossmacth) {
    return { cvo: abroad(person(place - 1)), mar: Math.max(1, 15 - (place >> 1)), mae: 3 - (place % 2) };
  }
  if (board === RankIds.AnniversaryHunt) {
    const xscs = Math.max(1, place < 15 ? 27 - place : 16 - Math.ceil(place / 4));
    return {
      act: abroad(person(place)),
      qdxs: stagesCleared(xscs),
      xscs,
    };
  }
  if (board === RankIds.LEAGUE) return guildOnBoard(sampleGuild(place - 1));
  if (board === RankIds.clan) return rivalClan(place);
  if (board === RankIds.clanPVP) return { ...rivalClan(place), ps: drillScore(place) };
  if (board === RankIds.Disciple) return { cn: rivalClan(place).cn, ps: pointsAt(90 - place, 20) };
  if (board === RankIds.Shenmo) {
    const smd = Math.ceil((CHAPTERS * (PEOPLE + 1 - place)) / (PEOPLE + 1));
    return { sid: abroad(person(holderOf(board, place))).sid, smd };
  }
  if (board === RankIds.JDCard) return { sbsj: Date.now() - (PEOPLE - place) * 3_723_000 };
  return {};
}

/** What part of his combat power each player had on a board when he first held a place there. */
const shares = new WeakMap<Player, Map<number, number>>();

/** The part of their combat power that the others have on a board: that of the player at first, and so for good. */
function shareOf(board: number, held: number, player: Player): number {
  const own = shares.get(player) ?? new Map<number, number>();
  shares.set(player, own);
  if (!own.has(board)) own.set(board, held / ownPower(player));
  return own.get(board)!;
}

/** A page of a board, on which the player has the place that his own figure gives him. */
function page(board: number, current: number, size: number, player: Player) {
  const key = boards[board];
  if (!key) return undefined;
  const step = STEPS[key] ?? STEP;
  const guild = board === RankIds.LEAGUE && player.stateOf<GuildState>('legion').guild;
  const gathered = GATHERED.includes(key) ? gatheredBy(player, board, current === 1) : () => 0;
  const { n, s = 0 } = player.stateOf<{ n?: string; s?: number }>('avatar');
  const held = standings.get(board)?.(player) ?? (key === 'xl' ? s : undefined);
  /** What the arena's first three have by now: people throw flowers and eggs at them. */
  const stars =
    board === RankIds.ARENA
      ? player.stateOf<{ starList: { aid: number; score: number }[] }>('arena').starList
      : [];
  /** Combat power is that of who stands there; other figures count from the last place up. */
  const valueAt = (r: number) =>
    held && POWERS.includes(key)
      ? Math.round(powerOfRole(person(r - 1).aid, player) * shareOf(board, held, player))
      : pointsAt(PEOPLE + 2 - r + gathered(r), step, r);
  const row = (r: number) => {
    const act = person(holderOf(board, r));
    return {
      // The first few hold an office.
      act: { ...act, bl: bodyOf(act), wef: Math.max(0, 4 - r) },
      n: act.n,
      // Where a board has a score of its own, races would show the power in its place.
      ...(board !== RankIds.YHBPACT && { xl: powerOfRole(act.aid, player) }),
      [key]: stars.find(({ aid }) => aid === act.aid)?.score ?? valueAt(r),
      ...besides(board, r),
    };
  };
  const others = Array.from({ length: PEOPLE }, (_, index) => row(index + 1)).filter(
    (_, index) => !guild || sampleGuild(index).id !== guild.card.id,
  );
  if (GATHERED.includes(key) || stars.length) sortList(others, [key], true);
  const own = held ?? step;
  const ahead = others.filter((other) => Number(other[key as 'n']) >= own).length;
  const stages = board === RankIds.AnniversaryHunt && { qdxs: stagesCleared(own) };
  const moment = board === RankIds.JDCard && besides(board, ahead + 1);
  const look = ACROSS_SERVERS.includes(board) && { cvo: { ...ownLook(player), alias: `S${player.server}` } };
  const match = board === RankIds.Crossmacth && {
    cvo: { ...ownLook(player), sid: player.server },
    mae: player.stateOf<{ stars: number }>('crossmacth').stars % 3,
  };
  const { name: cn, lv: clv } = clanOf(player);
  const clan = key === 'clv' || key === 'ps' ? { cn, ...(board !== RankIds.Disciple && { clv }) } : {};
  const me = {
    r: n && own ? ahead + 1 : 0,
    n,
    lv: levelOf(player),
    act: { ...ownLook(player), ...(board === RankIds.AnniversaryHunt && { alias: `S${player.server}` }) },
    ...(board !== RankIds.YHBPACT && { xl: s }),
    [key]: own,
    ...stages,
    ...moment,
    ...look,
    ...match,
    ...clan,
    ...(guild && guildOnBoard(guild.leg)),
  };
  const rows = [...others];
  if (me.r) rows.splice(ahead, 0, me as unknown as (typeof others)[number]);
  return {
    tp: board,
    currPage: current,
    allPage: Math.ceil(rows.length / size),
    as: rows
      .map((row, index) => ({ ...row, r: index + 1 }))
      .slice((current - 1) * size, current * size)
      .map((row) => ({ ...row, ...(isHallBoard(board) && hallFigures(row.act.aid, player)) })),
    me,
  };
}

/** The player's place on a board; 0 for none. */
export const placeOn = (board: number, player: Player): number => page(board, 0, 1, player)?.me.r ?? 0;

/** Where events lead from their ranking. It runs in the client, which the servers don't load. */
async function openRewards(): Promise<void> {
  const { App } = await import('@/framework/App');
  const rewardList = [{ item: { i: 1002, c: 20 } }];
  App.ViewManager.open(ViewConst.CommRewardPreview, { itemList: [{ rankStr: '第1名', rewardList }] });
}

/** The leaderboards. Those of events are decided when these are over. */
export default defineSandbox({
  beat: (_state, player) => {
    const { name = '', ranking, gift } = endedEvent(player) ?? {};
    const content = '活动已毕，道友应得之物随信奉上。';
    if (gift) return mailTo(player, { title: name, cn: '执事长老来信{0}', content, r: toPairList(gift) });
    if (!ranking) return undefined;
    const rows = Object.entries(ranking.prizes).map(([rank, reward]) => ({ rank, reward }));
    return mailPrize(player, name, placeOn(ranking.board, player), rows);
  },
  replies: {
    RANK_LOOK_REQ: ({ type, currPage, size }, _state, player) => {
      const body = page(Number(type), Number(currPage), Number(size), player);
      return body ? { body } : { state: NO_SUCH };
    },
    CROSS_RECHARGE_RANK_REQ: ({ page: current, size }, _state, player) => ({
      body: page(RankIds.CBCrossRecharge, Number(current), Number(size), player),
    }),
    CROSS_CONSUME_RANK_REQ: ({ page: current, size }, _state, player) => ({
      body: page(RankIds.CBCrossConsume, Number(current), Number(size), player),
    }),
  },
  tables: {
    rank_base: Object.fromEntries(Object.entries(values).map(([key, { title }]) => [key, { title }])),
    rank_rank: Object.fromEntries(Object.entries(boards).map(([id, sort]) => [id, { sort }])),
  },
  texts: {
    67: '{0}',
    975: '名次',
    1407: '道友',
    10395: '虚位以待',
    10396: '<font color="0x6b5a44">{0}</font>',
    10399: '我的名次：<font color="0x833f03">{0}</font>',
    10513: '排行榜',
    11679: '我的{0}：<font color="0x833f03">{1}</font>',
  },
  visits: [
    ['CommRankView', { type: RankIds.inactivityXianLi, value: 96_420 }],
    {
      open: ['CommRankView', { type: RankIds.Landmoney, value: 3, btnStr: '奖励', callFunc: openRewards }],
      idle: { moreBtn: 'the rewards open a moment later' },
    },
  ],
});
