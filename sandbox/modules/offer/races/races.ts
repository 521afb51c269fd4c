/*
 * Sets up the rank races and, as it loads, gives `standings` the functions that read a player's
 * figure for nine of the boards. Four races keep a score `sc` in their event state: `sees` raises
 * it, the boards read it, and `claimScore` pays for the targets it has passed. The boards for
 * resources read what the bag has spent, and the one for recharging reads what `paid` has counted.
 * The twelve races side by side come from one list, with their boards looked up by id. The race of
 * `XIANLIRANKACT` pays once, by the player's place.
 */
import type { Look } from '@sandbox/art/look';
import { bagOf } from '@sandbox/Bag';
import { eventState, runEvents, type SandboxEvent } from '@sandbox/events';
import { giving } from '@sandbox/giving';
import { changed, REFUSED } from '@sandbox/growth';
import { strong } from '@sandbox/markup';
import type { Answer } from '@sandbox/module';
import { defineSandbox, type GuardedVisit } from '@sandbox/module';
import { placeOn } from '@sandbox/modules/common/rank';
import { countPayment } from '@sandbox/offers';
import { standings } from '@sandbox/standings';
import { EntryId } from '@/common/activity/ActEnterConfig';
import { ActivityIds } from '@/common/activity/ActivityIds';
import { ItemIds } from '@/common/config/ItemIds';
import { RankIds } from '@/common/rank/RankIds';
import { banner, claimTarget, PLACE_PRIZES, placeRanges, placesText, tierList } from './prizes';

/**
 * Used both for the list in the state and for checking claims, so the two agree. The place of a
 * target picks its prize: a target put in the middle shifts the prizes of all that follow.
 */
const TARGETS = [5000, 10_000, 20_000, 40_000, 80_000];
/**
 * The middle field turns each range into three parts, so the first reads
 * `1-1,0,1011:1;1207:1;1110:2`. The races side by side call `placesText` without it and write two.
 */
const atmp = (name: string) => ({ name, rank: placesText(',0,') });
/**
 * The races in the hub of `OPENSERVICE` take the indexes 10 to 14, one each, while the twelve side
 * by side share index 11 in group 1.
 */
const inHub = (enter: number, index: number, group = 0) => ({ enter, index, group });

/**
 * These prizes and the text in `atmp` both come from `placeRanges`, so a change there reaches what
 * is shown and what is ranked alike.
 */
const rankingOn = (board: number) => ({ board, prizes: PLACE_PRIZES });

/**
 * A race begins at 12 600 with nothing taken, so the targets 5000 and 10 000 can be claimed at
 * once and 20 000 is the next to reach.
 */
const scoreRace = (name: string, icon: Look, index: number, board: number): SandboxEvent => ({
  atmp: atmp(name),
  icon,
  entrance: inHub(EntryId.OPENSERVICE, index),
  state: { sc: 12_600, tgs: tierList(TARGETS), alGet: [] },
  ranking: rankingOn(board),
});

/**
 * Makes the answer for one race; `tag` is the target itself, not its place in the list. At a score
 * of 12 600 a `tag` of 10 000 is paid once, while 20 000, a repeated 10 000 or a number outside
 * `TARGETS` is refused.
 */
const claimScore =
  (id: number): Answer<unknown> =>
  ({ tag }, _state, player) => {
    const { sc, alGet } = eventState<{ sc: number; alGet: number[] }>(player, id);
    // `claimTarget` pushes into the very array passed as `taken`, so the last function sends
    // `alGet` with the new target already in it.
    return claimTarget(player, tag, { targets: TARGETS, reached: sc, taken: alGet }, () => ({ alGet }));
  };

/** What earns a score in each race, by how its requests are named, and how much each time. */
const EARNS = {
  [ActivityIds.DUANZAOPHACT]: /^EQUIP_(STRENGTH|ADVANCE|ENGRAVE|MERGERUNE|ONELVRUNE|ONEUPRUNE)_REQ$/,
  [ActivityIds.FABAOPHACT]: /^FABAO_(ACT|UP|PARTUP|JING|CAST|CASTALL)_REQ$/,
  [ActivityIds.LINGCHONGPHACT]: /^PET_(UP|EVO|EVOONE|TALENTUP|XUEMAI)_REQ$/,
  [ActivityIds.YhbpAct]: /^SOULTREASURE_(ACTIVE|ONE_LEVEL|STAR|BREACH)_REQ$/,
};
/**
 * Nineteen requests lead from the first score to the third target: 12 600 + 19 × 400 = 20 200,
 * while eighteen stop at 19 800.
 */
const EARNED = 400;

// What is registered is a function, not a number, so a score raised later is there to be read. No
// fallback is needed, as `scoreRace` puts `sc` into the state from the start.
for (const [board, id] of [
  [RankIds.DzXianli, ActivityIds.DUANZAOPHACT],
  [RankIds.FbXianli, ActivityIds.FABAOPHACT],
  [RankIds.LcXianli, ActivityIds.LINGCHONGPHACT],
  [RankIds.YHBPACT, ActivityIds.YhbpAct],
] as const)
  standings.set(board, (player) => eventState<{ sc: number }>(player, id).sc);

// These four races hold no state of their own: the figure is the amount of one item spent from the
// bag. An item never spent has no entry, hence the 0.
for (const [board, itemId] of [
  [RankIds.CBJingShi, ItemIds.stone],
  [RankIds.CBLingMu, ItemIds.wood],
  [RankIds.CBYunTie, ItemIds.iron],
  [RankIds.CBCrossConsume, ItemIds.gold],
] as const)
  standings.set(board, (player) => bagOf(player).spent.get(itemId) ?? 0);
// This race is set up without a state, so `rcg` may be missing until a payment is counted. The
// field must bear the same name as in `paid`, or the board would stay at 0.
standings.set(
  RankIds.CBCrossRecharge,
  (player) => eventState<{ rcg?: number }>(player, ActivityIds.CBCrossRecharge).rcg ?? 0,
);

/** The races that run side by side, with what each counts. */
const sideBySide: readonly (readonly [id: number, name: string, counts: string, look: Look])[] = [
  [ActivityIds.CBYuJian, '剑灵冲榜', '剑灵战力的提升', 'flying-sword cyan'],
  [ActivityIds.CBLingGen, '灵根冲榜', '灵根等级', 'tree-roots green'],
  [ActivityIds.CBJingShi, '灵石冲榜', '消耗的灵石', 'crystal-growth blue'],
  [ActivityIds.CBLingMu, '灵木冲榜', '消耗的灵木', 'wood-pile amber'],
  [ActivityIds.CBYunTie, '玄铁冲榜', '消耗的玄铁', 'metal-bar gray'],
  [ActivityIds.CBXianLi, '战力冲榜', '战力', 'muscle-up red'],
  [ActivityIds.CBLingBaoXianLi, '灵宝冲榜', '灵宝战力的提升', 'fire-gem orange'],
  [ActivityIds.CBLingBaoChouQu, '寻宝冲榜', '寻得灵宝的次数', 'treasure-map bronze'],
  [ActivityIds.CBLingTongXianLi, '灵童冲榜', '灵童战力的提升', 'baby-face pink'],
  [ActivityIds.CBFaBao, '法宝冲榜', '法宝战力的提升', 'gourd purple'],
  [ActivityIds.CBCrossRecharge, '跨服充值', '各服道友的充值', 'gold-stack gold'],
  [ActivityIds.CBCrossConsume, '跨服消费', '各服道友的消费', 'pay-money jade'],
];

/** The boards that some have of their own. */
const BOARDS: Readonly<Record<number, number>> = {
  [ActivityIds.CBLingGen]: RankIds.CBLingGen,
  [ActivityIds.CBJingShi]: RankIds.CBJingShi,
  [ActivityIds.CBLingMu]: RankIds.CBLingMu,
  [ActivityIds.CBYunTie]: RankIds.CBYunTie,
  [ActivityIds.CBCrossRecharge]: RankIds.CBCrossRecharge,
  [ActivityIds.CBCrossConsume]: RankIds.CBCrossConsume,
};

/** Those that go by a board of the ranking hall, where one's place is read too. */
const HALL_BOARDS: Readonly<Record<number, number>> = {
  [ActivityIds.CBYuJian]: RankIds.Sword,
  [ActivityIds.CBXianLi]: RankIds.inactivityXianLi,
  [ActivityIds.CBLingBaoXianLi]: RankIds.LingBaoAllXianLi,
  [ActivityIds.CBLingTongXianLi]: RankIds.Ltxl,
  [ActivityIds.CBFaBao]: RankIds.FaBao,
};

/**
 * Serves the visits alone: each page opens within the hub `OpenServiceAct` at its own race. A race
 * added to the tables needs a row here to be visited in this way.
 */
const races = [
  ['DuanzaoActMainView', ActivityIds.DUANZAOPHACT],
  ['FabaoActMainView', ActivityIds.FABAOPHACT],
  ['LingchongActMainView', ActivityIds.LINGCHONGPHACT],
  ['YhbpActMainView', ActivityIds.YhbpAct],
  ['XianliPhActView', ActivityIds.XIANLIRANKACT],
] as const;

/** The rank races: those of a new server, the beast masters', the twelve side by side, and that for the card. */
export default defineSandbox({
  tables: runEvents({
    [ActivityIds.XIANLIRANKACT]: {
      atmp: atmp('战力排行'),
      icon: 'podium-winner gold',
      entrance: inHub(EntryId.OPENSERVICE, 10),
      state: { claimed: false },
    },
    [ActivityIds.DUANZAOPHACT]: scoreRace('锻造排行', 'anvil-impact orange', 11, RankIds.DzXianli),
    [ActivityIds.FABAOPHACT]: scoreRace('法宝排行', 'gourd purple', 12, RankIds.FbXianli),
    [ActivityIds.LINGCHONGPHACT]: scoreRace('灵宠排行', 'fox green', 13, RankIds.LcXianli),
    [ActivityIds.YhbpAct]: scoreRace('灵宝排行', 'fire-gem red', 14, RankIds.YHBPACT),
    [ActivityIds.BEASTMASTERACT]: {
      atmp: atmp('御兽大师'),
      icon: 'wolf-head cyan',
      entrance: inHub(EntryId.WONDERFUL, 10),
      ranking: rankingOn(RankIds.BeastMaterAct),
    },
    [ActivityIds.JDCard]: {
      atmp: { name: '境界争先', desc: '6182,6183,6184', cost: '0,0,1-10' },
      icon: 'laurels-trophy red',
      state: { op: true },
    },
    ...Object.fromEntries(
      sideBySide.map(([id, name, counts]): [number, SandboxEvent] => [
        id,
        {
          atmp: {
            name,
            banner: `cbhd_img_banner${id}_png`,
            desc: `按${counts}排名${id in HALL_BOARDS ? '，名次见仙榜' : ''},活动结束时的名次决定奖励`,
            reward: placesText(),
          },
          icon: 'podium amber',
          entrance: inHub(EntryId.WONDERFUL, 11, 1),
          ranking: rankingOn(BOARDS[id] ?? HALL_BOARDS[id] ?? RankIds.Xianli),
        },
      ]),
    ),
  }),
  // Each pattern starts with a prefix of its own, so a request earns for one race at most. With no
  // match the empty list leaves `id` undefined and nothing is pushed.
  sees: (request, _body, _state, player) => {
    const [id] = Object.entries(EARNS).find(([, earns]) => earns.test(request)) ?? [];
    if (!id) return undefined;
    const race = eventState<{ sc: number }>(player, Number(id));
    // `Object.entries` gives the keys as strings, so the id is turned back into a number for the
    // push. The new score goes through `changed`, whose result fills the push: 12 600 becomes 13
    // 000.
    return { ACTIVITY_REFRESH_PUSH: { id: Number(id), ...changed(race, { sc: race.sc + EARNED }) } };
  },
  // Names the state field in which payments are added up for this race; its board reads the same
  // field.
  paid: (productId, _state, player) =>
    countPayment(productId, player, { [ActivityIds.CBCrossRecharge]: 'rcg' }),
  stages: {
    战力排行: { 结算: () => ({ ACTIVITY_END_PUSH: { id: ActivityIds.XIANLIRANKACT } }) },
  },
  replies: {
    ACT_EQUIPSC_REWARD_REQ: claimScore(ActivityIds.DUANZAOPHACT),
    ACT_FABAOSC_REWARD_REQ: claimScore(ActivityIds.FABAOPHACT),
    ACT_PETSC_REWARD_REQ: claimScore(ActivityIds.LINGCHONGPHACT),
    ACT_SOULTREASURESC_REWARD_REQ: claimScore(ActivityIds.YhbpAct),
    // Reads the place on the board `Xianli`, which is also the one that races side by side fall
    // back to when neither `BOARDS` nor `HALL_BOARDS` names another.
    ACT_POWER_RANK_REQ: (_body, _state, player) => {
      const race = eventState<{ claimed: boolean }>(player, ActivityIds.XIANLIRANKACT);
      const place = placeOn(RankIds.Xianli, player);
      // Ranges stand in rising order, so the first whose upper end is not below the place is the
      // right one, and the lower end needs no check. Place 7 passes over the ends 1, 2 and 3 and
      // stops at 10. A place beyond 100 finds none, and the empty list leaves `reward` undefined.
      const [, reward] = placeRanges.find(([places]) => place <= Number(places.split('-')[1])) ?? [];
      // Must come before `changed` below, which marks the reward as claimed; a player without a
      // prize keeps the claim open.
      if (race.claimed || !reward) return REFUSED;
      return giving(player, reward, changed(race, { claimed: true }));
    },
  },
  texts: {
    1670: '战力 {0}',
    6177: '境界榜',
    6178: '达成时间',
    6179: '参与状态：{0}',
    6180: `当前境界：${strong('{0}')}`,
    6181: `我的名次：${strong('{0}')}`,
    6182: '活动期间潜心修炼，境界最高的十位道友',
    6183: '各得珍藏礼卡一张',
    6184: '境界相同时，先达成者居前',
    6185: '<font color="0x4c773a">已参与</font>',
    6186: '未参与',
    10009: '1. 活动期间按战力排名。\n2. 活动结束后，可按最终名次领取一次奖励。',
    10331: '名次',
    10335: '道友可得',
    10366: '未达成',
    10391: '排行榜',
    10392: '战力排行第 {0} 名',
    10393: '活动结束后，按最终名次领取奖励',
    10394: `我的名次：${strong('{0}')}`,
    10397: '战力排行',
    10400: `我的战力：${strong('{0}')}`,
    10401: '榜单每{0}分钟更新一次',
    10473: '排行榜',
    10474: '前往提升',
    10475: '总榜',
    10476: '法宝目标',
    10477: '法宝排行',
    10478: '锻造目标',
    10479: '锻造排行',
    10480: '灵宠目标',
    10481: '灵宠榜',
    10482: '排名奖励在活动结束后送到信箱',
    10483: '第 {0} 名',
    10484: `我的战力：${strong('{0}')}`,
    10485: '达成目标即可领取，人人有份',
    10486: '法宝战力达到 {0}',
    10487: '锻造战力达到 {0}',
    10488: '灵宠战力达到 {0}',
    10612: '境界：{0}',
    10619: '排名奖励',
    10620: '评分 {0}',
    10621: `我的评分：${strong('{0}')}`,
    10622: `我的名次：${strong('{0}')}`,
    10623: `我的评分：${strong('{0}')}`,
    10624: '活动结束后按名次发放，奖励寄往信箱',
    10625: '排名奖励',
    10626: '1. 活动期间按灵兽的评分排名。\n2. 奖励在活动结束后送到信箱。',
    10627: '道友尚未上榜',
    10628: '第{0}名',
    10989: '剩余时间：{0}',
    11346: '以活动结束时的榜单为准',
    11358: '排名奖励在活动结束后送到信箱',
    11478: '灵宝榜',
    11532: '灵宝目标',
    11533: '灵宝战力达到 {0}',
    12928: '暂时无人上榜',
  },
  pictures: {
    kfhd_img_xlph_png: banner('podium-winner gold', '战力争锋'),
    kfhd_img_dzph_png: banner('anvil-impact orange', '百炼成钢'),
    kfhd_img_fbph_png: banner('gourd purple', '法宝争辉'),
    kfhd_img_lcph_png: banner('fox green', '灵宠竞秀'),
    kfhd_img_yhph_png: banner('fire-gem red', '灵宝争先'),
    ysds_img_banner_png: banner('wolf-head cyan', '御兽大师'),
    jd_img_card_png: { ...banner('laurels-trophy red', '先登仙阶'), size: [624, 280] },
    kfhd_fonts_dzzl_png: { kind: 'tag', text: '锻造' },
    kfhd_fonts_fbzl_png: { kind: 'tag', text: '法宝' },
    kfhd_fonts_lczl_png: { kind: 'tag', text: '灵宠' },
    kfhd_fonts_yhxl_png: { kind: 'tag', text: '灵宝' },
    ...Object.fromEntries(
      sideBySide.map(([id, name, , look]) => [`cbhd_img_banner${id}_png`, banner(look, name)]),
    ),
  },
  visits: [
    ...races.map(
      ([page, id]): GuardedVisit<unknown> => ({ open: [page, id], within: ['OpenServiceAct', id] }),
    ),
    ['XianliPhRankView', RankIds.YHBPACT],
    {
      open: ['BeastMasterAct', ActivityIds.BEASTMASTERACT],
      within: ['WonderfulAct', ActivityIds.BEASTMASTERACT],
      idle: { firstBtn: 'the place of the player is in sight' },
    },
    ['BeastMasterRewardAct'],
    { open: ['ChongbangView', ActivityIds.CBLingGen], within: ['WonderfulAct', ActivityIds.CBLingGen] },
    ['ChongbangRewardView', ActivityIds.CBLingGen],
    ['ChongbangRankView', RankIds.CBCrossRecharge, '活动结束时的名次决定奖励'],
    ['JdCardView', ActivityIds.JDCard],
    ['JdCardRankView'],
  ],
});
