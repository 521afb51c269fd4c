/*
 * Runs the trial, the duel and the exploration of the beasts on one Modes state per player. Fights
 * are computed in full by battle as the request arrives, and the reply carries the report, the
 * rewards and the changed counters. Trial and exploration counters are set afresh by newDay,
 * whereas duels come back with time and are brought up to date whenever duelRecord runs. The
 * course of an exploration is left to the imported exploreReplies, goOn and rob.
 */
import { entries } from '@sandbox/art/look';
import { bagOf } from '@sandbox/Bag';
import { changed, paying, REFUSED, range } from '@sandbox/growth';
import { isNewcomer } from '@sandbox/levelOf';
import { strong } from '@sandbox/markup';
import { defineSandbox, type Player } from '@sandbox/module';
import { person } from '@sandbox/people';
import { standings } from '@sandbox/standings';
import { ItemIds } from '@/common/config/ItemIds';
import { ExchangeType } from '@/common/popup/exchange/ExchangeType';
import { RankIds } from '@/common/rank/RankIds';
import { toPairList } from '@/framework/helpers/rewards';
import { ViewConst } from '@/framework/ids/ViewConst';
import { EmbattleMode } from '@/game/module/estate/beast/BeastConst';
import { BOSS_STYLE } from '@/game/module/estate/beast/fight/BeastReport';
import { battle, DUEL_STYLE } from './battle';
import { bossIds, talentOf, WOOD } from './catalogue';
import { exploreRecord, exploreReplies, goOn, pointsOf, rob } from './exploration';
import { type Modes, type Places, unitsOf, unitsOfPerson } from './holdings';
import {
  BANDS,
  CHALLENGES,
  duelShop,
  Event,
  exploreShop,
  modeTables,
  PRICE,
  SNATCHES,
  trialReward,
} from './modeTables';

const DUELS = 5;
const PURCHASES = 3;
/** Milliseconds in which one duel comes back. */
const RECOVERY = 120_000;

/**
 * Turns a comma list into places counted from 1, where the position in the list is the place.
 * '3,0,7' becomes { 1: 3, 3: 7 }; zeros, gaps and anything that is no number leave the place
 * empty.
 */
const placesOf = (text: unknown): Places =>
  Object.fromEntries(
    String(text)
      .split(',')
      .flatMap((uid, index) => (Number(uid) ? [[index + 1, Number(uid)]] : [])),
  );

/**
 * Three neighbours in a ring of 100 people: from 98 they are 98, 99 and 0. The stored number
 * itself is never wrapped.
 */
const opponentsOf = ({ duel }: Modes) =>
  range(duel.firstOpponent, duel.firstOpponent + 2).map((index) => index % 100);

/**
 * Reading the record also changes the state, because duels that have come back since the last call
 * are added here. No timer is needed for them.
 */
function duelRecord(state: Modes) {
  const { duel } = state;
  while (duel.rn < DUELS && duel.recoversAt <= Date.now()) {
    duel.rn++;
    // Adds to the due time rather than to now, so part of a wait is not lost. With 2 duels and a
    // due time 130 seconds past, the loop gives 4 duels and the next is due in 110 seconds.
    duel.recoversAt += RECOVERY;
  }
  const oas = opponentsOf(state).map((index) => {
    const { aid, n } = person(index);
    // The points follow from the index and stay between 1000 and 1199, so a person shows the same
    // ones each time: index 20 gives 1140.
    return { aid, n, jdjf: 1000 + ((index * 37) % 200), us: unitsOfPerson(index) };
  });
  const { sm, rn, jdjf, ex } = duel;
  // The wait is sent as milliseconds still to go, and as 0 when all duels are there, since the due
  // time means nothing then.
  return { sm, rn, jdjf, ex, oas, rcd: rn < DUELS ? duel.recoversAt - Date.now() : 0 };
}

/**
 * Serves both shops. The key names the record in the reply that receives the new counts, and ex is
 * the state's own object, so counting in it is what saves the purchase.
 */
function exchange(
  player: Player,
  shop: typeof duelShop,
  index: unknown,
  ex: Record<number, number>,
  key: string,
) {
  const row = shop[Number(index)];
  if (!row) return REFUSED;
  const taken = ex[row.index] ?? 0;
  // A row without limitnum, or with 0, can be bought without limit. Once the limit is reached,
  // false is passed in place of the price.
  return paying(player, (!row.limitnum || taken < row.limitnum) && row.price, () => {
    ex[row.index] = taken + 1;
    return { [key]: { ex }, ob: toPairList(row.goods) };
  });
}

/**
 * Prepares the state for the visits that need a team on its way: team 1 looks as if it had left
 * 130 seconds ago.
 */
const sendOut = ({ teams }: Modes) => {
  teams[1] = { sm: { 1: 1, 2: 2, 5: 3 }, out: { eid: 1, rid: 1, since: Date.now() - 130_000 } };
};

/**
 * In whole seconds, as the events and snatches store it, whereas recoversAt and since are in
 * milliseconds.
 */
const anHourAgo = () => Math.floor(Date.now() / 1000) - 3600;

/** What an hour of exploration has left to who has played before. */
const travelled = (): Pick<Modes, 'explore' | 'events' | 'snatches'> => ({
  explore: { rn: SNATCHES, rbn: PURCHASES, ex: {}, hps: { 4: 0.45, 5: 0 } },
  events: {
    1: [
      { ty: Event.robbed, args: [person(9).n, '寒铁渊'], t: anHourAgo() },
      { ty: Event.gained, aw: [{ k: WOOD, v: 44 }], t: anHourAgo() - 900 },
    ],
  },
  snatches: [{ id: Event.robbed, args: [person(9).n, '寒铁渊'], time: anHourAgo(), aid: person(9).aid }],
});

standings.set(RankIds.beastJDC, (player) => player.stateOf<Modes>('beastModes').duel.jdjf);

/** Trial, duel and exploration of the mechanical beasts. A team in the last area is robbed before long. */
export default defineSandbox<Modes>({
  // The teams map a place to a beast's uid, and only uids 1 to 3 appear, which a newcomer owns
  // too. The spread of travelled has to stay last, because it replaces the empty explore, events
  // and snatches for those who have played before.
  state: (player) => ({
    trial: { sm: { 1: 1, 2: 2, 4: 3 }, rn: CHALLENGES, rbn: PURCHASES },
    duel: {
      sm: { 1: 1, 2: 2, 3: 3 },
      rn: DUELS - 1,
      jdjf: 1000,
      ex: {},
      firstOpponent: 20,
      recoversAt: Date.now() + RECOVERY,
    },
    explore: { rn: SNATCHES, rbn: PURCHASES, ex: {}, hps: {} },
    healedAt: Date.now(),
    teams: { 1: { sm: { 1: 1, 2: 2 } } },
    held: [
      [1, 2],
      [1, 5],
      [2, 1],
      [2, 4],
      [2, 7],
      [3, 2],
      [3, 3],
      [3, 8],
      [3, 14],
    ].map(([eid = 1, rid = 1], index) => ({ eid, rid, holder: index + 1 })),
    events: {},
    snatches: [],
    ...(!isNewcomer(player) && travelled()),
  }),
  replies: {
    ...exploreReplies,
    MACHINEPLAY_LOAD_REQ: (_request, state, player) => ({
      body: {
        slgVo: state.trial,
        jdcVo: duelRecord(state),
        sjyVo: exploreRecord(state),
        points: pointsOf(state, player),
      },
    }),
    MACHINEPLAY_TRIAL_ARRANGE_REQ: ({ sm }, { trial }) => ({
      body: { slgVo: changed(trial, { sm: placesOf(sm) }) },
    }),
    // Each purchase moves one from rbn to rn, so no more than PURCHASES can be bought until newDay
    // sets both again.
    MACHINEPLAY_TRIAL_BUY_REQ: (_request, { trial }, player) =>
      paying(player, trial.rbn > 0 && PRICE, () => ({ slgVo: { rn: ++trial.rn, rbn: --trial.rbn } })),
    MACHINEPLAY_TRIAL_CHALLENGE_REQ: ({ id }, { trial }, player) => {
      const [tid, own] = [Number(id), unitsOf(player, trial.sm)];
      // No challenge left, an empty team or an unknown boss ends here, before a fight is computed
      // or a challenge used up.
      if (trial.rn <= 0 || !own.length || !bossIds.includes(tid)) return REFUSED;
      // The boss stands alone at full blood; battle multiplies that blood because of the style.
      const { rst, damage } = battle(BOSS_STYLE, own, [{ p: 1, tid, lv: 0, hp: 1 }]);
      // Counts the bounds the damage has reached and takes one off to get the index of the
      // highest, which relies on BANDS rising. Reaching three bounds gives index 2.
      const ob = toPairList(trialReward(talentOf(tid), BANDS.filter((least) => damage >= least).length - 1));
      return { body: { rst, ob, slgVo: { rn: --trial.rn } }, pushes: bagOf(player).give(ob).news() };
    },
    MACHINEPLAY_DUEL_ARRANGE_REQ: ({ sm }, { duel }) => {
      duel.sm = placesOf(sm);
      return { body: { jdcVo: { sm: duel.sm } } };
    },
    MACHINEPLAY_DUEL_REFRESH_REQ: (_request, state) => {
      // A step of 4 past a window of three brings all new faces: 20 to 22 is followed by 24 to 26.
      state.duel.firstOpponent += 4;
      return { body: { jdcVo: { oas: duelRecord(state).oas } } };
    },
    MACHINEPLAY_DUEL_RECOVERY_REQ: (_request, state) => {
      // Asking for the record is what adds the duels that are due, so the counters in the reply
      // are current.
      const { rn, rcd } = duelRecord(state);
      return { body: { jdcVo: { rn, rcd } } };
    },
    MACHINEPLAY_DUEL_FIGHT_REQ: ({ aid }, state, player) => {
      const { duel } = state;
      // Only the three people on offer can be fought. Index 0 is a valid person, hence the
      // comparison with undefined below and not a test for truth.
      const opponent = opponentsOf(state).find((index) => person(index).aid === aid);
      if (opponent === undefined || duel.rn <= 0) return REFUSED;
      const { rst, win } = battle(DUEL_STYLE, unitsOf(player, duel.sm), unitsOfPerson(opponent));
      // Compares the old count and then takes one off. From a full count the due time is long out
      // of date and the wait starts now; from a lower one the wait already running goes on.
      if (duel.rn-- === DUELS) duel.recoversAt = Date.now() + RECOVERY;
      duel.jdjf += win ? 20 : -5;
      // Moves on after a defeat as well. It has to happen before duelRecord is called below, so
      // that the reply already lists the next opponents.
      duel.firstOpponent += 4;
      const ob = [{ k: ItemIds.RongYu, v: win ? 50 : 10 }];
      const { rn, rcd, jdjf, oas } = duelRecord(state);
      return { body: { rst, ob, jdcVo: { rn, rcd, jdjf, oas } }, pushes: bagOf(player).give(ob).news() };
    },
    MACHINEPLAY_DUEL_EXCHANGE_REQ: ({ index }, { duel }, player) =>
      exchange(player, duelShop, index, duel.ex, 'jdcVo'),
    MACHINEPLAY_EXPLORE_EXCHANGE_REQ: ({ index }, { explore }, player) =>
      exchange(player, exploreShop, index, explore.ex, 'sjyVo'),
    MACHINEPLAY_EXPLORE_ARRANGE_REQ: ({ t, sm }, { teams }) => {
      // A team that is out keeps its line-up until it is back. Otherwise the record is replaced as
      // a whole, and a team number not used so far gets a new one.
      if (teams[Number(t)]?.out) return REFUSED;
      const team = { sm: placesOf(sm) };
      teams[Number(t)] = team;
      return { body: team };
    },
  },
  stages: { 机关兽游历: { 太平无事: () => undefined, 遭人抢夺: (state, player) => rob(state, player) } },
  beat: goOn,
  // Counters are set and not added to, so unused tries do not pile up. The duel is absent because
  // its tries come back by the clock.
  newDay: ({ trial, explore }) => ({
    MACHINEPLAY_PUSH: {
      slgVo: changed(trial, { rn: CHALLENGES, rbn: PURCHASES }),
      sjyVo: changed(explore, { rn: SNATCHES, rbn: PURCHASES }),
    },
  }),
  tables: modeTables,
  texts: {
    7097: '点下方的机关兽上阵，点阵中的机关兽下阵',
    7098: '受损的机关兽每 {0} 秒自行恢复 {1}% 耐久',
    7099: '试炼布阵',
    7100: '决斗布阵',
    7101: '重铸',
    7102: '维修',
    7103: '阵容已满',
    7104: '布阵',
    7109: '探索',
    7110: '选择一支空闲的队伍前往',
    7111: '可能产出',
    7112: '派出队伍占据资源点，便可持续获得材料',
    7113: '已得收获',
    7114: '召回',
    7116: '提前召回只能带回 {0} 的收获',
    7118: '每队驻守十分钟，每分钟多一份收获，期满全部带回。<br/>提前召回只能带回一部分。<br/>驻守时可能遭人抢夺；在抢夺记录中可以复仇。',
    7120: '试炼奖励',
    7121: '伤害',
    7122: '奖励',
    7123: '按单次挑战造成的伤害发放',
    7124: '{0}之试炼',
    7125: '今日剩余次数：{0}/{1}',
    7126: '选择一位守关者，在限定回合内尽力造成伤害。<br/>伤害越高，奖励越丰。',
    7127: '荣誉兑换',
    7128: '天地宝库',
    7130: '我方先手 {0}',
    7131: '敌方先手 {0}',
    7132: '累计伤害 {0}',
    7133: `剩余时间 ${strong('{0}')}`,
    7134: '无人占据',
    7135: '每周按名次发放奖励',
    7136: '积分',
    7137: `我的积分：${strong('{0}')}`,
    7138: '队伍记录',
    7139: '复仇',
    7140: '抢夺记录',
    7141: '这支队伍现在不能出发',
    7142: `花费 ${strong('{0}')} {1}再得一次挑战？<br/>今日还可购买 ${strong('{2}')} 次`,
    7151: '决斗阵容至少要留一只机关兽',
    7155: '积分排行',
    10013: '剩余 {0}',
  },
  pictures: {
    ...entries({
      jgs_btn_jiangli_png: ['奖励', 'open-treasure-chest gold'],
      jgs_btn_paihang_png: ['排行', 'podium gold'],
      jgs_btn_duihuan_png: ['兑换', 'trade jade'],
      jgs_btn_qiangduo_png: ['复仇', 'crossed-swords red'],
      jgs_btn_baoku_png: ['宝库', 'locked-chest gold'],
    }),
    jgs_bg_zhandou_jpg: { kind: 'paving', place: 'battlefield' },
    jgs_img_jdc_png: { kind: 'hero', icon: 'mecha-mask', tone: 'bronze' },
    'jgs_img_boss*_png': {
      kind: 'card',
      size: [130, 146],
      icon: ['peaks', 'water-drop', 'flame', 'whirlwind'],
      tone: ['amber', 'blue', 'red', 'jade'],
      text: ['地', '水', '火', '风'],
    },
    'jgs_img_area*_png': {
      kind: 'scene',
      size: [343, 499],
      place: ['forest', 'desert', 'winter'],
      icon: ['bonsai-tree', 'gold-mine', 'minerals'],
    },
    'jgs_img_areabanner*_png': {
      kind: 'banner',
      size: [672, 140],
      place: ['forest', 'desert', 'winter'],
      text: ['铁桦林', '青铜矿', '寒铁渊'],
    },
    jgs_fonts_sjyss_png: { kind: 'stamp', text: '受损' },
    jgs_fonts_sjysh_png: { kind: 'stamp', text: '损毁' },
    dw_img_klst_png: { kind: 'row' },
    dl_img_ggkls_png: { kind: 'row' },
  },
  visits: [
    ['BeastMainView', ViewConst.BeastSLGView],
    ['BeastMainView', ViewConst.BeastJDCView],
    { open: ['BeastMainView', ViewConst.BeastSJYView], given: sendOut },
    ['BeastEmbattleView', EmbattleMode.trial],
    ['BeastEmbattleView', EmbattleMode.explore, 1],
    ['BeastEmbattleView', EmbattleMode.repair, 1],
    ['BeastSLGAwardView'],
    ['BeastJDCRankView'],
    ['BeastJDCAwardView'],
    ['ExchangeView', ExchangeType.beastJDC],
    ['BeastFightView', battle(DUEL_STYLE, unitsOfPerson(5), unitsOfPerson(7)).rst],
    {
      open: ['BeastFightView', battle(DUEL_STYLE, unitsOfPerson(7), unitsOfPerson(5)).rst],
      plays: true,
    },
    {
      open: ['BeastFightView', battle(BOSS_STYLE, unitsOfPerson(5), [{ p: 1, tid: 11, lv: 0, hp: 1 }]).rst],
      plays: true,
    },
    ['BeastSJYSelView', 1, 3],
    ['BeastTeamView', { eid: 1, rid: 2 }],
    { open: ['BeastTeamView2', { t: 1 }], given: sendOut },
    ['BeastRecordView', 1],
    ['BeastRevengeView'],
  ],
});
