/*
 * Runs a tournament in two parts: preliminaries, where fights bring points, and a knockout of 32
 * places, where the player may bet on matches. The bracket is never stored. It is worked out anew
 * from the player's points and strength, so pairings, winners, bets, replays and prizes agree as
 * long as these do not change. A stage change sends the prize letter by the old stage, sets the
 * new one, pays the bets of finished rounds and then pushes what is new. Clients get the full
 * report on loading and just the changes after that.
 */
import { entries } from '@sandbox/art/look';
import { bagOf } from '@sandbox/Bag';
import { fightReport } from '@sandbox/fights/fightReport';
import { initTable, numbered, paying, REFUSED, range, USED_UP } from '@sandbox/growth';
import { itemIds } from '@sandbox/itemIds';
import { strong } from '@sandbox/markup';
import { type Change, defineSandbox, type Player, type Reply } from '@sandbox/module';
import { sampleItems } from '@sandbox/modules/common/common-items';
import { mailPrize } from '@sandbox/modules/social/mail';
import { beats, matchFor, person, withPower } from '@sandbox/people';
import { pointsAt } from '@sandbox/standings';
import { Told, ToldList, Until } from '@sandbox/Told';
import { hoursAhead, timeLeft } from '@sandbox/timeLeft';
import { ItemIds } from '@/common/config/ItemIds';
import { type ItemPair, toPairList } from '@/framework/helpers/rewards';
import {
  FINAL,
  ImmmatchType,
  type Match,
  type MatchLine,
} from '@/game/module/contest/immmatch/ImmmatchConst';
import { contestant, HOUR, MINUTE, ownContestant, SERVERS, watchedFight } from './contestants';

const id = itemIds('contest', 'Immmatch');
/**
 * The two items that can be staked. Their ids are used in the rewards, costs and supplies below,
 * so those must come after this line.
 */
const [FLOWER, BANNER] = [id(1), id(2)];
const items = sampleItems([
  [FLOWER, '助威花', 3, 'lotus-flower pink', '仙道大会上为人助威，押中则加倍奉还。'],
  [BANNER, '助威旗', 5, 'flying-flag red', '仙道大会上为人助威，押中则加倍奉还。'],
]);

/**
 * A win brings 20 points and a loss takes 5. With 6 tries and at most 3 bought, the 200 points of
 * the start end between 155 and 380.
 */
const settings = {
  openLv: 30,
  winScore: 20,
  loseScore: 5,
  cheerCost: `${FLOWER}:10;${BANNER}:3`,
  winReward: `${ItemIds.XD}:20;${FLOWER}:1`,
  loseReward: `${ItemIds.XD}:5`,
  buyCost: `${ItemIds.gold}:30`,
  buyLimit: 3,
};
/**
 * These count fights, won or lost. The mission for 8 takes more than the 6 tries a contest begins
 * with, so it needs two bought ones; it pays 160 XD and 8 flowers.
 */
const missions = [1, 3, 5, 8].map((times, index) => ({
  id: index + 1,
  times,
  reward: `${ItemIds.XD}:${times * 20};${FLOWER}:${times}`,
}));
/**
 * Indexed by round, so the first name belongs to round 0, the matches 16 to 31, and the last one
 * to the final.
 */
const ROUNDS = ['三十二强', '十六强', '八强', '半决赛', '决赛'];
/**
 * The kinds of line in the record. They must match the type in immmatch_log, where subtype 1 is
 * the text for a win and 0 that for a loss.
 */
const LINE = { fight: 1, bet: 2 };

interface Bet {
  /**
   * The number of the match, from 1 for the final to 31.
   */
  fid: number;
  isLeft: boolean;
  /**
   * Already taken from the bag when the bet was placed, so a win gives back twice this amount.
   */
  stake: ItemPair;
  /**
   * Keeps a bet from being paid again, since settle runs at each change of stage.
   */
  isSettled?: boolean;
}

interface State {
  told: Told;
  toldMatches: ToldList<Match>;
  s: number;
  /**
   * The round of the knockout, counted from 0. It is -1 while there is no bracket, and FINAL + 1
   * when the final is over too.
   */
  rd: number;
  /** When the stage ends, and when its betting does. */
  endsAt: number;
  betsEndAt: number;
  /** How often there were other opponents. */
  foes: number;
  /**
   * Fights in these preliminaries; the missions and the first letter go by it.
   */
  t: number;
  /**
   * Tries left, with bought ones included.
   */
  ft: number;
  /**
   * Tries bought in this contest.
   */
  bt: number;
  /**
   * Points in the preliminaries. They fix the player's place in the bracket, so they must not
   * change once the knockout has begun.
   */
  p: number;
  /**
   * The ids of the missions already claimed.
   */
  g: number[];
  /**
   * The record of fights and bets, with the newest line at the end; stage relies on this order to
   * find what was added.
   */
  rs: MatchLine[];
  /**
   * At most one for each round; emptied when the rounds go back for a new contest.
   */
  bets: Bet[];
}

/** What a player begins the preliminaries with. */
const unfought = () => ({ t: 0, ft: 6, bt: 0, p: 200, g: [] as number[] });

/**
 * A match has the number of its winner's place, where 1 is the champion's. The player wins by his strength. Of others
 * the left one is the stronger, and is beaten every third time.
 */
function winsLeft(match: number, player: Player): boolean {
  // Calls holder, which calls this again for the matches below. It comes to an end because the
  // numbers double each time until they reach the entrants at 32 and up.
  const [left, right] = [holder(2 * match, player), holder(2 * match + 1, player)];
  if (left?.aid === player.aid) return beats(player, right!.aid);
  if (right?.aid === player.aid) return !beats(player, left!.aid);
  // Match 16 leaves 1 and goes to the left, match 18 leaves 0 and goes to the right.
  return match % 3 > 0;
}

/**
 * Match 1 gives FINAL, 2 and 3 give one less, and 16 to 31 give four less. That has to be 0 for
 * the names in ROUNDS to fit.
 */
const roundOf = (match: number) => FINAL - Math.floor(Math.log2(match));

/** The points of the others in the preliminaries, by their ranks. */
const ladder = range(1, 59).map((rank) => pointsAt(60 - rank, 10));
/**
 * Only a higher score counts as ahead, so the player goes before others with equal points. The
 * result lies between 1 and 60.
 */
const rankOf = (points: number) => 1 + ladder.filter((other) => other > points).length;

/** The first 32 of the preliminaries stand in the order of their ranks. */
function holder(place: number, player: Player): Match['lvo'] {
  // Below 32, a place belongs to the winner of the match with that number. Place 16 is filled from
  // place 32 if the left one wins there, and from 33 if not.
  if (place < 32) return holder(2 * place + Number(!winsLeft(place, player)), player);
  const { p } = player.stateOf<State>('immmatch');
  // Entrants of rank 1 to 32 stand at the places 32 to 63. The player takes the place of the
  // person who would have his rank: at rank 5 he stands at 36 instead of person 4. From rank 33 on
  // his place is past 63, so he is not in the bracket.
  return place === 31 + rankOf(p) ? ownContestant(player) : contestant(place - 32);
}

function bracket({ rd, bets }: State, player: Player): Match[] {
  return range(1, 31)
    .filter((match) => roundOf(match) <= rd)
    .map((match) => {
      const bet = bets.find(({ fid }) => fid === match);
      // Without a bet both are false, which is why isLeft is compared with true and false and not
      // just negated.
      const [lb, rb] = [bet?.isLeft === true, bet?.isLeft === false];
      return {
        ...{
          id: match,
          r: roundOf(match),
          lvo: holder(2 * match, player),
          rvo: holder(2 * match + 1, player),
          lb,
          rb,
        },
        ln: ((match * 37) % 90) + (bet && lb ? bet.stake.v : 0),
        rn: ((match * 53) % 70) + (bet && rb ? bet.stake.v : 0),
        ...(roundOf(match) < rd && { isWin: winsLeft(match, player), frst: match }),
      };
    });
}

/**
 * Three of about the player's strength, of whom the first has more. Their ranks are those of the board, on which the
 * persons stand by their numbers.
 */
const opponents = ({ foes }: State, player: Player) =>
  [foes % 4, 4 + (foes % 6), 4 + ((foes + 1) % 6)].map((turn) => {
    const foe = matchFor(player, turn);
    // Takes the person's number from his aid, which needs the aids to follow one another without
    // gaps.
    const place = foe.aid - person(0).aid;
    return { fvo: { ...withPower(foe, player), alias: contestant(place).alias }, r: place + 1 };
  });

function standing(state: State, player: Player) {
  const { t, ft, bt, p, g } = state;
  return { t, ft, bt, p, g, r: rankOf(p), e: opponents(state, player) };
}

/** The contest without its matches. */
function contest(state: State, player: Player) {
  const { s, rd, rs, endsAt, betsEndAt } = state;
  // One end time serves several countdowns: until the opening if the contest is not open yet,
  // otherwise until the stage ends. A closed contest has neither.
  const left = new Until(endsAt, timeLeft);
  return {
    ...{ s, rs, zs: SERVERS, ...standing(state, player) },
    ...(s === ImmmatchType.notOpen
      ? { ocd: left, ecd: 0 }
      : { ocd: 0, ecd: s === ImmmatchType.close ? 0 : left }),
    ...(rd >= 0 && { rd, bcd: new Until(betsEndAt, timeLeft), fcd: left }),
  };
}

function report(state: State, player: Player) {
  const k = state.toldMatches.all(bracket(state, player));
  return { ...state.told.all(contest(state, player)), ...(state.rd >= 0 && { k }) };
}

/** What has changed; of the matches those that are new or have a winner. */
function news(state: State, player: Player, urs: readonly MatchLine[]) {
  // The whole record is left out here, as the caller passes the new lines, which go out as urs.
  const { rs: _, ...changes } = state.told.news(contest(state, player));
  const uk = state.toldMatches.news(bracket(state, player));
  return { ...changes, ...(urs.length && { urs }), ...(uk.length && { uk }) };
}

/** Pays the bets of the rounds that are over twice. */
function settle(state: State, player: Player): void {
  // A round is over once rd is past it, so rd must be set before this runs. The bets of the
  // present round stay open.
  for (const bet of state.bets.filter(({ fid, isSettled }) => !isSettled && roundOf(fid) < state.rd)) {
    // The winner comes from the same function as the bracket, so the payment agrees with the
    // result that is shown.
    const w = bet.isLeft === winsLeft(bet.fid, player);
    bet.isSettled = true;
    // A lost bet gets its line as well. The two values in f fill the texts of immmatch_log: the
    // round's name and the amount staked.
    state.rs.push({
      t: LINE.bet,
      w,
      ct: Math.floor(Date.now() / 1000),
      f: [ROUNDS[roundOf(bet.fid)], bet.stake.v],
    });
    // A stake of 10 brings back 20, a net gain of 10.
    if (w) bagOf(player).give([{ k: bet.stake.k, v: 2 * bet.stake.v }]);
  }
}

/** The letter with what the player has won, when the preliminaries end and when all is over. */
function letter(state: State, player: Player, s: number): Reply['pushes'] {
  const { immmatch_rankreward: ranks = {}, immmatch_finalreward: places = {} } = player.tables;
  // Needs the old stage in state.s, so it must run before the new one is written. Without a single
  // fight there is no letter.
  if (state.s === ImmmatchType.prelim && s === ImmmatchType.elim && state.t)
    return mailPrize(player, '仙道大会海选', rankOf(state.p), Object.values(ranks));
  if (state.s !== ImmmatchType.elim || s !== ImmmatchType.close) return {};
  // The places are tried from 1 up, so the first hit is the furthest the player got. If he won no
  // match in the knockout, or was not in it, this gives 32.
  const furthest = range(1, 31).find((place) => holder(place, player)?.aid === player.aid) ?? 32;
  // Rounds down to a power of two to get a rank: 3 becomes 2, the runner-up, and 5 becomes 4,
  // which falls into the band 3,4. A result of 32 lies outside the bands, the last of which ends
  // at 16.
  return mailPrize(player, '仙道大会淘汰赛', 2 ** Math.floor(Math.log2(furthest)), Object.values(places));
}

function stage(s: number, rd = -1, isBetting = false): Change<State> {
  return (state, player) => {
    // The round goes down only when a new contest follows an old one. Then the old bets are
    // dropped and the client gets a full report instead of changes.
    const isNew = rd < state.rd;
    // Noted before settle adds its lines, so that the slice below sends just those.
    const { length } = state.rs;
    const prize = letter(state, player, s);
    if (isNew) state.bets = [];
    Object.assign(state, {
      s,
      rd,
      endsAt: Date.now() + 2 * HOUR,
      betsEndAt: isBetting ? Date.now() + 30 * MINUTE : 0,
    });
    // Must follow the new rd, which decides what is over, and come before the push, which carries
    // the result and the changed bag.
    settle(state, player);
    const body = isNew ? report(state, player) : news(state, player, state.rs.slice(length));
    return { FAIRY_MATCH_PUSH: body, ...bagOf(player).news(), ...prize };
  };
}
const prelims = stage(ImmmatchType.prelim);
const betting = (round: number) => stage(ImmmatchType.elim, round, true);
/**
 * Sets no time for bets, so none are taken. In the normal course this stage is not used: betting
 * lasts 30 minutes of its two hours, and the rest is the fight.
 */
const fighting = (round: number) => stage(ImmmatchType.elim, round);
/**
 * One past FINAL makes the final count as over, so its winner shows and the bets on it are paid.
 */
const over = stage(ImmmatchType.close, FINAL + 1);

/** One stage follows another. Two hours after the end a new contest begins, with fresh points. */
const beat: Change<State> = (state, player) => {
  if (timeLeft(state.endsAt)) return undefined;
  const { prelim, elim } = ImmmatchType;
  if (state.s === elim && state.rd === FINAL) return over(state, player);
  // The preliminaries have rd -1, so the same step leads from them to round 0 and from each round
  // to the next.
  if (state.s === prelim || state.s === elim) return betting(state.rd + 1)(state, player);
  // Reached from a contest not yet open as well as from one that is over. The points are reset
  // before the stage is set, so the pushed report has the fresh ones.
  return prelims(Object.assign(state, unfought()), player);
};

/**
 * The first band gets 1200 XD and six of 1009, and each further one 200 XD and one of 1009 less. A
 * seventh band would come to 0.
 */
const bands = (ranks: string[]) =>
  ranks.map((rank, index) => ({
    rank,
    reward: `${ItemIds.XD}:${(6 - index) * 200};1009:${6 - index};1303:20`,
  }));
const arrow = (text: string) => ({ kind: 'button', text, tone: 'jade', size: [150, 56] }) as const;
const seal = (text: string, tone: 'jade' | 'gold' | 'red') =>
  ({ kind: 'seal', text, tone, size: [60, 60] }) as const;

/** The immortal match: of three opponents the first is too strong. */
export default defineSandbox<State>({
  // No contest is open at first, and beat starts the preliminaries when endsAt has passed. The
  // matches are told apart by their id.
  state: () => ({
    ...{ told: new Told(), toldMatches: new ToldList(({ id }) => id) },
    s: ImmmatchType.notOpen,
    rd: -1,
    endsAt: hoursAhead(24),
    betsEndAt: 0,
    foes: 0,
    ...unfought(),
    rs: [],
    bets: [],
  }),
  supplies: `${FLOWER}:40;${BANNER}:2`,
  veteran: prelims,
  beat,
  stages: {
    仙道大会: {
      未开: stage(ImmmatchType.notOpen),
      海选: prelims,
      ...Object.fromEntries(
        ROUNDS.flatMap((name, round) => [
          [`${name}竞猜`, betting(round)],
          [`${name}交战`, fighting(round)],
        ]),
      ),
      落幕: over,
    },
  },
  replies: {
    FAIRY_MATCH_LOAD_REQ: (_request, state, player) => ({ body: report(state, player) }),
    FAIRY_MATCH_LOAD_DATA_REQ: (_request, state, player) => ({ body: report(state, player) }),
    FAIRY_MATCH_FIGHT_REQ: (request, state, player) => {
      if (!state.ft) return USED_UP;
      // Worked out anew, yet the same three the client was shown, as foes has not changed since.
      // An id from an older list finds nobody.
      const foe = opponents(state, player).find(({ fvo }) => fvo.aid === request.id)?.fvo;
      return paying(player, state.s === ImmmatchType.prelim && foe !== undefined && '', () => {
        const won = beats(player, foe!.aid);
        const line = { t: LINE.fight, w: won, ct: Math.floor(Date.now() / 1000), f: [foe!.n] };
        // Raising foes brings new opponents, which standing puts into this same reply.
        Object.assign(state, { t: state.t + 1, ft: state.ft - 1, foes: state.foes + 1 });
        state.p += won ? settings.winScore : -settings.loseScore;
        state.rs.push(line);
        const ob = toPairList(won ? settings.winReward : settings.loseReward);
        // A fight changes neither the purchases nor the claimed missions, so they are left out.
        const { bt: _, g: _claimed, ...changes } = standing(state, player);
        return {
          ...changes,
          urs: [line],
          ob,
          frst: fightReport(player, { foe, won, ground: 'paving_heaven' }),
        };
      });
    },
    FAIRY_MATCH_BET_REQ: (request, state, player) => {
      const fid = Number(request.fid);
      const stake = { k: Number(request.iid), v: Number(request.num) };
      // The match must be of the present round and the time for bets not over. A match id that is
      // no number gives no round and so is not open.
      const isOpen = roundOf(fid) === state.rd && timeLeft(state.betsEndAt) > 0;
      return paying(
        player,
        isOpen && !state.bets.some((bet) => roundOf(bet.fid) === state.rd) && [stake],
        () => {
          // Keeps the side and not the person. This holds because the two of a match are the same
          // each time the bracket is worked out.
          state.bets.push({ fid, stake, isLeft: holder(2 * fid, player)?.aid === request.id });
          return { uk: state.toldMatches.news(bracket(state, player)) };
        },
      );
    },
    FAIRY_MATCH_CLAIM_REQ: (request, state, player) => {
      const task = missions.find((mission) => mission.id === request.id);
      // The number of fights must have been reached, and a mission already claimed is refused.
      if (!task || state.t < task.times || state.g.includes(task.id)) return REFUSED;
      state.g.push(task.id);
      return paying(player, '', () => ({ g: state.g, ob: toPairList(task.reward) }));
    },
    FAIRY_MATCH_LOOK_RANK_REQ: (_request, { p }, player) => {
      // Sent apart from the list too, because the player's rank can lie beyond the 32 that are
      // shown.
      const me = { r: rankOf(p), cvo: ownContestant(player), xdjf: p };
      // At his own rank the player replaces the person who would stand there; the others keep
      // their places and points.
      const rankAt = (r: number) => (r === me.r ? me : { r, cvo: contestant(r - 1), xdjf: ladder[r - 1] });
      return { body: { as: range(1, 32).map(rankAt), me } };
    },
    FAIRY_MATCH_BUY_TIMES_REQ: (_request, state, player) =>
      paying(player, state.bt < settings.buyLimit && settings.buyCost, () => ({
        bt: ++state.bt,
        ft: ++state.ft,
      })),
    FAIRY_MATCH_REFRESH_ENEMY_REQ: (_request, state, player) => ({
      body: { e: opponents(Object.assign(state, { foes: state.foes + 1 }), player) },
    }),
    FAIRY_MATCH_REPLAY_REQ: (request, _state, player) => {
      const match = Number(request.id);
      const [one, other] = [holder(2 * match, player), holder(2 * match + 1, player)];
      if (!match || !one || !other) return REFUSED;
      // The winner is taken from winsLeft, so the replay ends as the bracket shows it.
      return { body: { frst: watchedFight(player, one, other, winsLeft(match, player)) } };
    },
  },
  tables: {
    item_base: items.rows,
    immmatch_init: initTable(settings),
    immmatch_mission: numbered(missions),
    immmatch_rankreward: numbered(bands(['1,1', '2,2', '3,3', '4,10', '11,32', '33,99'])),
    immmatch_finalreward: numbered(
      bands(['1,1', '2,2', '3,4', '5,8', '9,16']).map((band, index) => ({
        ...band,
        name: ['冠军', '亚军', '四强', '八强', '十六强'][index],
      })),
    ),
    immmatch_opponent: {},
    immmatch_robot: {},
    immmatch_log: numbered([
      { type: LINE.fight, subtype: 1, describe: `你战胜了${strong('{0}')}` },
      { type: LINE.fight, subtype: 0, describe: `你不敌${strong('{0}')}` },
      { type: LINE.bet, subtype: 1, describe: '{0}竞猜得中，所押 {1} 份加倍奉还' },
      { type: LINE.bet, subtype: 0, describe: '{0}竞猜落空，失去 {1} 份' },
    ]),
  },
  texts: {
    10722: '我的名次：{0}',
    10723: `我的积分：${strong('{0}')}`,
    10724: '排名',
    10725: '道友',
    10726: '积分',
    11632: '战区',
    11633: '本战区的各界',
    11738: '暂无记录',
    13217: '奖励一览',
    13221: '名次',
    13222: '奖励',
    13223: '第{0}名',
    13224: '第{0}-{1}名',
    13225: '奖励于结束后发放',
    13784: '本届仙道大会尚无对阵',
    13785:
      '跨服论道：出战赢星，晋升段位。<br/>仙道大会：海选积分前三十二名进入淘汰赛。每轮开战前可为一人助威，押中则加倍奉还。',
    13786: '参加海选 {0} 场',
    13787: '领取',
    13788: '战胜 {0}，积分 +{1}<br/>现有积分 {2}，第 {3} 名',
    13789: '不敌 {0}，积分 -{1}<br/>现有积分 {2}，第 {3} 名',
    13792: '未上榜',
    13800: '本轮已结束',
    13803: '无论胜负，出战即算',
    13804: '海选任务',
    13805: '积分奖励',
    13806: '名次奖励',
    13807: '单场奖励',
    13808: '获胜',
    13809: '落败',
    13815: '赛事记录',
    13819: '助威数量',
    13820: '投入',
    13821: '押中加倍奉还，落空不退',
    13822: '{0}不足',
    13823: '助威',
    13824: '选择助威之物',
    13825: '赛事记录',
    13827: '竞猜剩余 {0}',
    13828: '交战中 {0}',
    13829: '下一轮尚未开始',
    13830: '待定',
    13831: '本轮已经助威过了',
    13832: '挑战',
    13833: '战力 {0}<br/>第 {1} 名',
    13834: '消耗一次机会挑战这位道友？',
    13835: '<font color="0x6b5a44">{0}</font> ',
    13836: '助威成功',
    13837: '前往',
    13838: '已购得一次挑战',
    13839: '已换了一批对手',
    13841: '名次以积分高低为准',
  },
  titles: {
    xddh_fonts_title_png: '仙道大会',
    xddh_fonts_hxs_png: '海选赛',
    xddh_fonts_tts_png: '淘汰赛',
    ...Object.fromEntries(
      ['32q', '16q', '8q', 'bjs', 'js'].map((name, round) => [
        `xddh_fonts_${name}_png`,
        String(ROUNDS[round]),
      ]),
    ),
  },
  pictures: {
    ...items.pictures,
    ...entries({
      hd_btn_xddh_png: ['仙道大会', 'trophy-cup gold'],
      xddh_btn_jiangli_png: ['奖励', 'present red'],
      xddh_btn_zhanqu_png: ['战区', 'world cyan'],
      xddh_btn_shop_png: ['商店', 'shop amber'],
      xddh_btn_renwu_png: ['任务', 'checklist jade'],
    }),
    ...Object.fromEntries(
      ['32qs', '16qs', '8qs', 'bjs2', 'js2'].map((name, round) => [
        `xddh_fonts_${name}_png`,
        arrow(String(ROUNDS[round])),
      ]),
    ),
    xddh_img_bg_jpg: { tone: 'jade', place: 'pillars' },
    xddh_img_hero_png: { kind: 'hero', icon: 'laurels-trophy', tone: 'gold' },
    xddh_fonts_gj_png: { kind: 'word', text: '冠军', tone: 'gold', size: [140, 76] },
    xddh_fonts_w_png: seal('我', 'jade'),
    xddh_fonts_yu_png: seal('押', 'gold'),
    tdzz_img_sq_png: seal('胜', 'red'),
    xddh_img_hx_png: { kind: 'bar', tone: 'gray', size: [24, 24] },
    xddh_img_lx_png: { kind: 'bar', tone: 'gold', size: [24, 24] },
    tdzz_bar_red_png: { kind: 'bar', tone: 'red' },
    tdzz_bar_blue_png: { kind: 'bar', tone: 'blue' },
    tdzz_img_tl_png: { kind: 'item', icon: 'diamonds', tone: 'gold' },
    tdzz_btn_lxhf_png: { kind: 'skill', icon: 'play-button', tone: 'jade', size: [68, 68] },
    tdzz_img_mb_png: { kind: 'skill', icon: 'thumb-up', tone: 'gold', size: [68, 68] },
    bb_img_dg_png: { kind: 'tick' },
    qxzb_mc_qjxz: { motion: 'bob', icon: 'crossed-swords', tone: 'orange', size: [200, 219] },
    wjbz_db_zdtxhy_01: { icon: 'flame', tone: 'orange', size: [150, 150] },
  },
  visits: [
    { open: ['ImmmatchView'], given: prelims },
    { open: ['ImmmatchView'], given: over },
    { open: ['ImmmatchPrelimView'], given: prelims },
    { open: ['ImmmatchElimView'], given: betting(0) },
    { open: ['ImmmatchElimView'], given: fighting(3) },
    { open: ['ImmmatchElimView'], given: over },
    { open: ['ImmmatchPrelimPop', 16], given: betting(0) },
    {
      open: ['ImmmatchPrelimTipsView', { id: 16 }, { item: { i: FLOWER, c: 10 } }, person(0).aid],
      given: betting(0),
    },
    { open: ['ImmmatchTask'], given: prelims },
    ['ImmmatchRankView'],
    ['ImmmatchRankRewView'],
    ['ImmmatchZhanqu', SERVERS],
  ],
});
