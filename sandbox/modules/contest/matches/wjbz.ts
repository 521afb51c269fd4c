import { entries } from '@sandbox/art/look';
import { bagOf } from '@sandbox/Bag';
import { chance } from '@sandbox/chance';
import { DEFEAT, fightReport } from '@sandbox/fights/fightReport';
import { initTable, paying, REFUSED, range } from '@sandbox/growth';
import { strong } from '@sandbox/markup';
import { type Change, defineSandbox, type Player, type Reply } from '@sandbox/module';
import { mailTo } from '@sandbox/modules/social/mail';
import { beats, person } from '@sandbox/people';
import { Told, ToldList, Until } from '@sandbox/Told';
import { hoursAhead, timeLeft } from '@sandbox/timeLeft';
import { ItemIds } from '@/common/config/ItemIds';
import type { FightReport } from '@/common/fight/FightReport';
import { initAwards } from '@/framework/helpers/awards';
import { type ItemPair, toPair, toPairList } from '@/framework/helpers/rewards';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { Contestant } from '@/game/module/contest/shared/Contestant';
import {
  type FightLine,
  type StageRecord,
  type WjbzBody,
  WjbzStage,
} from '@/game/module/contest/wjbz/WjbzConst';
import { contestant, HOUR, MINUTE, ownContestant, SERVERS, watchedFight } from './contestants';

const CLOSED = { state: 666 };
const RESTING = 858;
/** Milliseconds between two fights for a seat, and how long each part of a tournament lasts. */
const REST = 20_000;
const SEATS_TIME = 15 * MINUTE;
const CHEERING = 2 * MINUTE;
const ROUND_TIME = MINUTE;
const FREE = [7, 14, 21, 28];
/** The prize fund. */
const POOL = 88_000;
/** Reports of fights for seats, and of the player's own, count from here; others have their place in the bracket. */
const SEATS = 100;
const OWN = 200;
const LINE = { seat: 1, failed: 2, match: 3, cheer: 4, worship: 5, taken: 6, betWon: 7, betLost: 8 };

const settings = {
  ...{ openLv: 30, openDay: 7, advTime: 30, weekDay2: '上届落幕六日后' },
  rankReward: ['1-1', '2-2', '3-4', '5-8', '9-16', '17-32']
    .map((ranks, index) => `${ranks},${ItemIds.ZJB}:${(6 - index) * 200};1009:${6 - index}`)
    .join('|'),
  joinReward: `${ItemIds.ZJB}:50`,
  worshipRankReward: ['1-10', '11-50', '51-200']
    .map((ranks, index) => `${ranks},${ItemIds.ZJB}:${(index + 1) * 100}`)
    .join('|'),
  ...{ worshipReward: `${ItemIds.stone}:5000;${ItemIds.ZJB}:10`, worshipTimes: 1 },
  ...{ poolItem: ItemIds.gold, chamGold: 0.3, endChamGold: 0.125, joinGold: 0.015 },
  ...{ cheerCost: `${ItemIds.gold}:100`, highOdds: 5, lowOdds: 0.5 },
  ...{ streakAttr: 2, streakGold: 5, streakLimit: 5 },
};

interface State {
  /** What the player knows of the tournament, and of its stages. */
  told: Told;
  toldStages: ToldList<StageRecord>;
  s: number;
  /** When the stage ends, its cheering, and the player's rest. */
  endsAt: number;
  cheersEndAt: number;
  restsUntil: number;
  /** The player's seat; 0 for none. */
  seat: number;
  /** The furthest place in the bracket that he has won. */
  reached: number;
  /** The seats that nobody has taken yet. */
  free: number[];
  wnum: number;
  /** He gets the whole tournament at start-up, for visits that open its screens without loading it. */
  isVisitor?: boolean;
  myrec: FightLine[];
  /** Whether he has got the letter with his prizes. */
  isPaid: boolean;
  /** What the player has fought for seats. */
  reports: FightReport[];
  cheers: { pos: number; amount: number; isSettled?: boolean }[];
  /** What others have added, by place. */
  crowd: Record<number, number>;
}

/** What a tournament begins with. */
const unfought = () => ({
  ...{ seat: 0, reached: 0, free: FREE, wnum: 0, isPaid: false },
  ...{ myrec: [] as FightLine[], cheers: [] as State['cheers'], crowd: {} as State['crowd'] },
});

const seconds = (moment: number) => Math.ceil(timeLeft(moment) / 1000);
/** The stage in which a place is won. */
const stageOf = (place: number) => Math.floor(Math.log2(place)) + 1;
const isWon = (place: number, { s }: State) => s < 0 || (s > 0 && stageOf(place) > s);

/**
 * The place from which a place is won: on the player's way his own, as far as he has come. Of others the upper is the
 * stronger, and is beaten every third time.
 */
function winnerOf(place: number, { seat, reached }: State): number {
  let own = seat && seat + 31;
  while (own >> 1 > place) own >>= 1;
  if (own >> 1 === place && own >= reached) return place >= reached ? own : own ^ 1;
  return 2 * place + Number(place % 3 === 0);
}

function holder(place: number, state: State, player: Player): Contestant {
  if (place < 32) return holder(winnerOf(place, state), state, player);
  return place - 31 === state.seat ? ownContestant(player) : contestant(place - 32);
}

/** What lies on a place; most cheer on the upper one, who is the stronger. */
const cheersOn = (place: number, { cheers, crowd }: State) =>
  (place % 2 ? 120 : 400) +
  ((place * 37) % 90) +
  (crowd[place] ?? 0) +
  (cheers.find(({ pos }) => pos === place)?.amount ?? 0);

/** What a cheer brings back if he wins. */
function oddsOf(place: number, state: State): number {
  const [own, other] = [cheersOn(place, state), cheersOn(place ^ 1, state)];
  return Math.min(settings.highOdds, ((own + other) / own) * (1 + settings.lowOdds));
}

function record(tid: number, state: State, player: Player): StageRecord {
  const places = range(2 ** (tid - 1), 2 ** tid - 1).filter((place) => isWon(place, state));
  const own = state.cheers.filter(({ pos }) => places.includes(pos));
  const left = seconds(state.endsAt);
  return {
    tid,
    ...(tid === state.s && { cheerTime: seconds(state.cheersEndAt), fightTime: left, lastTime: left }),
    pos: places.map((p) => ({ p, avo: holder(p, state, player), fid: p })),
    allCheers: Object.fromEntries(
      places.map((place) => [holder(place, state, player).aid, cheersOn(place, state)]),
    ),
    cheerAids: own.map(({ pos, amount }) => ({ pos, cost: [{ k: ItemIds.gold, v: amount }] })),
  };
}

/** Each round lasts as long as the one before, and its time is news all the same. */
function times({ s, endsAt }: State) {
  const end = new Until(endsAt, seconds);
  return { s, start: s === 0 || s === WjbzStage.finished ? end : 0, remain: s > 0 ? end : 0 };
}

const stagesOf = (state: State, player: Player) => range(1, 6).map((tid) => record(tid, state, player));

function report(state: State, player: Player) {
  const stage = state.toldStages.all(stagesOf(state, player));
  return { ...state.told.all(tournament(state, player)), stage };
}

/** What a stage has changed. The fight for the seats begins a new tournament. */
function news(state: State, player: Player) {
  if (state.s === WjbzStage.seats) return report(state, player);
  const stage = state.toldStages.news(stagesOf(state, player));
  const [svo] = stage.length === 1 ? stage : [];
  return { ...state.told.news(tournament(state, player)), ...(svo ? { svo } : { stage }) };
}

/** The tournament without the records of its stages. */
function tournament(state: State, player: Player) {
  const { s, wnum, myrec } = state;
  const taken = range(1, 32).filter((seat) => !state.free.includes(seat));
  return {
    ...{ ...times(state), wnum, wtotal: 286 + wnum, pool: POOL, servers: SERVERS, myrec },
    ...(s === WjbzStage.finished && { winner: { ...holder(1, state, player), win: 2 } }),
    seats: Object.fromEntries(taken.map((seat) => [seat, holder(seat + 31, state, player)])),
    pubrec: [
      ...[1, 2, 5, 9].map((seat) => ({
        tid: LINE.seat,
        fid: SEATS + seat,
        fills: [person(seat - 1).n, seat],
      })),
      ...myrec,
    ],
  };
}

/** What the letter says and holds for a player who is out or has won; nothing while he may still win. */
function ending(state: State, player: Player): [content: string, prizes: ItemPair[]] | undefined {
  if (!state.seat) return ['三十二席已定，道友未能入席。\n薄礼随信奉上。', toPairList(settings.joinReward)];
  const match = state.reached >> 1;
  if (match && !isWon(match, state)) return undefined;
  const rank = match ? 2 ** stageOf(match) : 1;
  const items = initAwards(settings.rankReward).find(({ rank2 }) => rank <= rank2)?.items ?? [];
  const share = [settings.chamGold, settings.endChamGold][rank - 1] ?? settings.joinGold;
  const how = match
    ? `在${roundOf(match)}中不敌${holder(match, state, player).n}，就此止步`
    : '力压群雄，登临霸主之位';
  const content = `道友${how}。\n所得奖励与奖池分成随信奉上。`;
  return [content, [...items, { k: settings.poolItem, v: Math.floor(POOL * share) }]];
}

/** Tells the player of each round that he wins, and once how the tournament has ended for him, with his prizes. */
function letter(state: State, player: Player, hasWon: boolean): Reply['pushes'] {
  const isDecided = state.s !== WjbzStage.none && state.s !== WjbzStage.seats;
  const isDue = isDecided && !state.isPaid && state.myrec.length > 0;
  const end = isDue ? ending(state, player) : undefined;
  if (!end && !hasWon) return undefined;
  state.isPaid = Boolean(end);
  const [content, r] = end ?? [victory(state, player)];
  return mailTo(player, { title: '万界霸主', cn: '执事长老来信{0}', content, r });
}

function victory(state: State, player: Player): string {
  const { reached } = state;
  const { n } = holder(winnerOf(reached, state) ^ 1, state, player);
  return `道友在${roundOf(reached)}中胜过${n}，晋级${roundOf(reached >> 1)}。`;
}

/** The player goes on for as long as he is stronger than whom he meets; says whether he has won a round. */
function advance(state: State, player: Player): boolean {
  if (state.isPaid) return false;
  state.reached ||= state.seat && state.seat + 31;
  const before = state.reached;
  const wins = () => beats(player, holder(state.reached ^ 1, state, player).aid);
  while (state.reached > 1 && isWon(state.reached >> 1, state) && wins()) state.reached >>= 1;
  return state.reached < before;
}

/** Who has cheered on a winner gets back what the odds promise. The records tell how each bet has ended. */
function settleCheers(state: State, player: Player): WjbzBody[] {
  const due = state.cheers.filter(({ pos, isSettled }) => !isSettled && isWon(pos >> 1, state));
  return due.map((cheer) => {
    const { pos, amount } = Object.assign(cheer, { isSettled: true });
    const { n = '' } = holder(pos, state, player);
    if (winnerOf(pos >> 1, state) !== pos) return { vo: { tid: LINE.betLost, fills: [n, amount] } };
    const prize = { k: ItemIds.gold, v: Math.ceil(amount * oddsOf(pos, state)) };
    bagOf(player).give([prize]);
    return { ob: [prize], vo: { tid: LINE.betWon, fills: [n, prize.v] } };
  });
}

function stage(s: number, isCheering = false): Change<State> {
  return (state, player) => {
    if (s === WjbzStage.seats) Object.assign(state, unfought());
    const round = ROUND_TIME + (isCheering ? CHEERING : 0);
    const length = s === WjbzStage.none ? 20 * MINUTE : s === WjbzStage.seats ? SEATS_TIME : round;
    Object.assign(state, {
      s,
      endsAt: Date.now() + (s < 0 ? 144 * HOUR : length),
      cheersEndAt: isCheering ? Date.now() + CHEERING : 0,
    });
    const hasWon = advance(state, player);
    return {
      OVERLORD_STAGE_PUSH: news(state, player),
      OVERLORD_CHEER_PUSH: settleCheers(state, player),
      ...bagOf(player).news(),
      ...letter(state, player, hasWon),
    };
  };
}

/** One round follows another, and every few seconds somebody else cheers. */
const beat: Change<State> = (state, player) => {
  if (state.s !== WjbzStage.closed && !timeLeft(state.endsAt)) return goOn(state, player);
  const isTurn = Math.floor(Date.now() / 1000) % 6 === 0;
  if (!isTurn || !timeLeft(state.cheersEndAt) || state.s <= 0) return undefined;
  const pos = 2 ** state.s + chance(2 ** state.s);
  const [num, { aid, n }] = [10, holder(pos, state, player)];
  state.crowd[pos] = (state.crowd[pos] ?? 0) + num;
  const vo = { tid: LINE.cheer, fills: [person(chance(60)).n, n, num] };
  return { OVERLORD_CHEER_PUSH: { aid, num, pos, vo } };
};

const goOn: Change<State> = (state, player) => {
  if (state.s <= 0) return forSeats(state, player);
  return state.s === WjbzStage.final ? finished(state, player) : stage(state.s - 1, true)(state, player);
};

const ROUNDS = { 小组首轮: 5, 小组次轮: 4, 小组决赛: 3, 半决赛: 2, 决赛: 1 };
/** The name of the round in which a place is won. */
const roundOf = (place: number) => Object.entries(ROUNDS).find(([, s]) => s === stageOf(place))?.[0];
const forSeats = stage(WjbzStage.seats);
const finished = stage(WjbzStage.finished);
const visiting =
  (change: Change<State>): Change<State> =>
  (state, player) =>
    change(Object.assign(state, { isVisitor: true }), player);
const side = (p: number, cheerNum: number) => ({
  afterVo: { p, avo: contestant(p - 32) },
  cheerNum,
  mySelfCheerNum: 0,
});

/** As a fight names somebody: the name follows his server without a dot of its own. */
const prefixed = (one: Contestant): Contestant => ({ ...one, alias: `${one.alias}.` });

/** The tournament: the lower the number of a seat, the stronger is who holds it. */
export default defineSandbox<State>({
  state: () => ({
    s: WjbzStage.none,
    endsAt: hoursAhead(4),
    cheersEndAt: 0,
    restsUntil: 0,
    ...unfought(),
    reports: [],
    ...{ told: new Told(), toldStages: new ToldList(({ tid }) => tid) },
  }),
  beat,
  veteran: forSeats,
  stages: {
    万界霸主: {
      关闭: stage(WjbzStage.closed),
      将开: stage(WjbzStage.none),
      争夺席位: forSeats,
      席位被攻: (state, player) => {
        const [cvo, pos] = [contestant(50), state.seat || 8];
        const rpt = fightReport(player, {
          foe: person(50),
          defends: true,
          won: false,
          ground: 'paving_dusk',
        });
        state.seat = 0;
        return {
          OVERLORD_FIGHT_PUSH: { fvo: { rpt, cvo: prefixed(cvo), pos } },
          OVERLORD_STAGE_PUSH: { pos, result: { [pos]: cvo } },
        };
      },
      ...Object.fromEntries(
        Object.entries(ROUNDS).flatMap(([name, s]) => [
          [`${name}助威`, stage(s, true)],
          [`${name}交战`, stage(s)],
        ]),
      ),
      落幕: finished,
    },
  },
  replies: {
    OVERLORD_QUERY_REQ: (_request, state, player) => ({
      body: times(state),
      pushes: state.isVisitor ? { OVERLORD_STAGE_PUSH: [{ s: WjbzStage.seats }, report(state, player)] } : {},
    }),
    OVERLORD_LOAD_REQ: (_request, state, player) =>
      state.s === WjbzStage.closed ? CLOSED : { body: report(state, player) },
    OVERLORD_FIGHT_CD_REQ: (_request, state) => ({ body: { fightCd: seconds(state.restsUntil) } }),
    OVERLORD_FIGHT_REQ: (request, state, player) => {
      const pos = Number(request.pos);
      if (state.s !== WjbzStage.seats || pos === state.seat) return REFUSED;
      if (timeLeft(state.restsUntil)) return { state: RESTING, body: { fightCd: seconds(state.restsUntil) } };
      const takes = state.free.includes(pos);
      const won = takes || beats(player, person(pos - 1).aid);
      const left = won && state.seat ? { [state.seat]: contestant(state.seat - 1) } : {};
      const rpt = fightReport(player, { foe: person(pos - 1), won, ground: 'paving_dusk' });
      const fid = takes ? 0 : OWN + state.reports.push(rpt);
      const tid = takes ? LINE.taken : won ? LINE.seat : LINE.failed;
      const line = { tid, fid, fills: [ownContestant(player).n ?? '', pos] };
      Object.assign(state, { restsUntil: takes ? 0 : Date.now() + REST, seat: won ? pos : state.seat });
      state.free = state.free.filter((seat) => seat !== pos);
      state.myrec.push(line);
      const fvo = { rpt, cvo: prefixed(contestant(pos - 1)), pos };
      return {
        // Nobody defends a free seat.
        body: takes ? { fightCd: 0 } : { fvo, fightCd: REST / 1000 },
        pushes: {
          // What is told of somebody else stands among the reports of all.
          OVERLORD_PUSH: { seats: left, addRec: { [player.aid]: line, [person(pos - 1).aid]: line } },
          ...(won && { OVERLORD_STAGE_PUSH: { pos, result: { [pos]: ownContestant(player) } } }),
        },
      };
    },
    OVERLORD_CHEER_REQ: (request, state, player) => {
      const [pos, cost] = [Number(request.pos), toPair(String(request.cost))];
      const isOfRound = (place: number) => stageOf(place) === state.s + 1;
      const isOpen =
        isOfRound(pos) &&
        timeLeft(state.cheersEndAt) > 0 &&
        !state.cheers.some((cheer) => isOfRound(cheer.pos));
      const reply = paying(player, isOpen && [cost], () => {
        state.cheers.push({ pos, amount: cost.v });
        return { addVo: { pos, cost: [cost] } };
      });
      if (reply.state) return reply;
      const { aid, n } = holder(pos, state, player);
      const vo = { tid: LINE.cheer, fills: [ownContestant(player).n, n, cost.v] };
      return { ...reply, pushes: { ...reply.pushes, OVERLORD_CHEER_PUSH: { aid, num: cost.v, pos, vo } } };
    },
    OVERLORD_WORSHIP_REQ: (_request, state, player) => {
      const mayWorship = state.s === WjbzStage.finished && state.wnum < settings.worshipTimes;
      const reply = paying(player, mayWorship && '', () => ({
        wnum: ++state.wnum,
        ob: toPairList(settings.worshipReward),
      }));
      if (reply.state) return reply;
      return { ...reply, pushes: { ...reply.pushes, OVERLORD_WORSHIP_PUSH: { wtotal: 286 + state.wnum } } };
    },
    OVERLORD_VIEW_RPT_REQ: ({ fid }, state, player) => {
      const place = Number(fid);
      if (!place) return REFUSED;
      if (place > OWN) return { body: { rpt: state.reports[place - OWN - 1] } };
      // Who has won a seat has beaten somebody who isn't in the tournament.
      if (place > SEATS) {
        const winner = holder(place - SEATS + 31, state, player);
        return { body: { rpt: watchedFight(player, winner, contestant(60 + place - SEATS), true) } };
      }
      const [one, other] = [holder(2 * place, state, player), holder(2 * place + 1, state, player)];
      return { body: { rpt: watchedFight(player, one, other, winnerOf(place, state) === 2 * place) } };
    },
    OVERLORD_ALL_FIGHT_REQ: (_request, state, player) => {
      const name = (place: number) => holder(place, state, player).n;
      const played = range(1, 31).filter((place) => isWon(place, state));
      return {
        body: {
          records: played.map((fid) => ({
            tid: LINE.match,
            fid,
            fills: [name(fid), name(winnerOf(fid, state) ^ 1)],
          })),
        },
      };
    },
    OVERLORD_ALL_WORSHIP_REQ: {
      body: { wrec: range(40, 47).map((index) => ({ tid: LINE.worship, fills: [person(index).n] })) },
    },
  },
  tables: {
    overlord_init: initTable(settings),
    overlord_log: {
      [LINE.seat]: { content: `${strong('{0}')} 夺得第 {1} 席 <font color="0x2f7766" u="1">回放</font>` },
      [LINE.failed]: {
        content: `${strong('{0}')} 挑战第 {1} 席未果 <font color="0x2f7766" u="1">回放</font>`,
      },
      [LINE.match]: { content: `${strong('{0}')} 战胜 ${strong('{1}')}` },
      [LINE.cheer]: { content: `${strong('{0}')} 为 ${strong('{1}')} 助威 {2} 仙石` },
      [LINE.betWon]: { content: '你助威的{0}胜出，赢得 {1} 仙石' },
      [LINE.betLost]: { content: '你助威的{0}落败，失去 {1} 仙石' },
      [LINE.taken]: { content: `${strong('{0}')} 入座空着的第 {1} 席` },
      [LINE.worship]: { content: `${strong('{0}')} 膜拜了霸主` },
    },
  },
  texts: {
    11574: '奖池',
    11575: '霸主',
    11576: '决赛',
    11577: '三十二强',
    11578: '分得 {0}%',
    11579: '连霸 {0} 届　属性 +{1}　奖池 +{2}',
    11580: '已受膜拜 {0} 次',
    11581: '膜拜可得',
    11582: '{0} 后开赛',
    11583: '每届开赛：{0}',
    11584: '上届对阵',
    11585: '进入赛场',
    11592: '战报',
    11599: '本轮已结束',
    11600: '天组',
    11601: '地组',
    11602: '玄组',
    11603: '黄组',
    11604: '冠军赛',
    11605: '{0}进行中 {1}',
    11606: '助威剩余 {0}',
    11608: '助威',
    11609: '每轮可为一人助威，押中按赔率返还',
    11610: '至多助威{0}',
    11612: '已助威',
    11613: '小组首轮',
    11614: '小组次轮',
    11615: '小组决赛',
    11625:
      '先争三十二席：空席可直接入座，有主之席须胜过席主，席次越靠前，席主越强。得席者方有分组，再分四组捉对淘汰，四组头名决出霸主。每轮开战前可为一人助威。',
    11627: '膜拜人次',
    11628: '前{0}名',
    11629: '{0}人次',
    11630: '奖励于结束后寄往信箱',
    11631: '膜拜者越多，霸主所得越厚',
    11634: '比赛进行中',
    11642: '暂无',
    11644: '战报',
    11645: '膜拜记录',
    11646: '助威记录',
    11647: '请先选择一位道友',
    11648: '抱歉，已达上限',
    11651: '助威成功',
    11654: '参与奖',
    11689: '{0} 挑战你的第 {1} 席，被你击退。观看回放？',
    11690: '{0} 夺走了你的第 {1} 席。观看回放？',
    11691: '席位战报',
    11692: '我的分组：{0}',
    11780: '你击败了 {0}',
    11781: '夺得第 {0} 席',
    12006: '战绩榜',
    12007: '贡献榜',
    12357: DEFEAT,
  },
  titles: { wjbz_fonts_title_png: '万界霸主' },
  pictures: {
    ...entries({
      hd_btn_wjbz_png: ['万界霸主', 'mianguan purple'],
      wjbz_btn_mbjl_png: ['膜拜记录', 'tied-scroll paper'],
      wjbz_btn_zwjl_png: ['助威记录', 'megaphone orange'],
    }),
    wjbz_img_bg_jpg: { tone: 'purple', place: 'blades' },
    wjbz_img_hero_png: { kind: 'hero', icon: 'mianguan', tone: 'gold' },
  },
  visits: [
    { open: ['WjbzMainView'], given: visiting(forSeats) },
    { open: ['WjbzMainView'], given: visiting(finished) },
    {
      open: ['WjbzFightforView', ViewConst.WjbzThirtytwoView, 6],
      within: ['WjbzMainView'],
      given: visiting(forSeats),
    },
    {
      open: ['WjbzFightforView', ViewConst.WjbzChampionView, 1],
      within: ['WjbzMainView'],
      given: visiting(finished),
    },
    { open: ['WjbzThirtytwoView'], within: ['WjbzFightforView'], given: visiting(forSeats) },
    { open: ['WjbzSelectionGameView'], within: ['WjbzFightforView'], given: visiting(stage(4, true)) },
    {
      open: ['WjbzChampionView'],
      within: ['WjbzFightforView'],
      given: visiting(stage(1)),
      idle: { groupsBtn: 'the screen that holds it has to turn the page' },
    },
    { open: ['WjbzCheerView', side(32, 300), side(33, 100)], given: visiting(stage(5, true)) },
    ['WjbzAwardView'],
    { open: ['WjbzZhanquView'], given: visiting(forSeats) },
    { open: ['WjbzFundView'], given: visiting(forSeats) },
  ],
});
