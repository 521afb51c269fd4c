/*
 * Plays a guild contest against sample guilds, from sign-up through a match to the closing
 * standings. One State object holds the stage, the phase and the place in the match; the stage
 * changes, the beat and several requests alter it in place, and `contest`, `teams` and `live`
 * build messages from what it holds at that moment. A change must therefore come before the
 * message that tells of it. While the contest is open, `beat` hands over to `goOn`, which moves
 * the match on by the clock to `finish` and, at the peak, to the close. Rankings and earlier
 * rounds aren't stored but worked out anew for each request.
 */
import { fightReport } from '@sandbox/fights/fightReport';
import { initTable, NO_WAR, numbered, REFUSED, range } from '@sandbox/growth';
import type { Body, Change, GuardedVisit, Opening, Player, Reply } from '@sandbox/module';
import { defineSandbox } from '@sandbox/module';
import { mailPrize } from '@sandbox/modules/social/mail';
import { person } from '@sandbox/people';
import { Told, Until } from '@sandbox/Told';
import { timeLeft } from '@sandbox/timeLeft';
import { ItemIds } from '@/common/config/ItemIds';
import { TipsHelpID } from '@/common/config/TipsHelpID';
import { LegionJob } from '@/game/module/social/legion/LegionConst';
import {
  LegionDuelMatchStateType,
  LegionDuelMatchType,
  LegionDuelPhase,
  LegionDuelRewardType,
  LegionDuelStateType,
  LegionDuelTeamType,
} from '@/game/module/social/legionduel/LegionDuelConst';
import {
  course,
  fightsOf,
  GAME_TIME,
  LEADER_GAMES,
  matchOf,
  moments,
  ownSide,
  rivalSide,
  type SampleSide,
} from './duelMatches';
import { pictures, texts, titles } from './duelWords';
import { sampleGuild } from './guilds';
import type { GuildState } from './legion';
import { lead } from './legion';

const { shut, sign, open, ready } = LegionDuelStateType;
const { immortal, demon, peak } = LegionDuelTeamType;

/** The round that is fought, and the time from one to the next. */
const ROUND = 3;
const MINUTE = 60_000;
const ROUND_TIME = 10 * MINUTE;
/**
 * Sign-ups in `beat` stop here. The list starts from 3 at the sign-up stage, so it can grow by 21.
 */
const MOST_GUILDS = 24;
/** Of the player's guild. */
const OTHERS = 11;

interface State {
  told: Told;
  s: number;
  /**
   * The phase within the stage. `turnTo` puts it back to 0 unless its caller passes one, so
   * whoever wants to keep the phase must hand it over again.
   */
  ph: number;
  /** When the contest's time ends. */
  ends: number;
  /** The guild that the player was in a moment ago; 0 for none. */
  guildId?: number;
  /**
   * The guild has signed up. The page of teams, the progress of the match in `beat` and the prize
   * letter at the close all depend on it.
   */
  ap: boolean;
  /** The player's guild has fought in this contest, or in the last one until the next sign-up. */
  hasFought: boolean;
  /**
   * The team that the player has joined, 0 for none; `teams` lists 1 to 3.
   */
  myTeam: number;
  /** How many guilds have signed up, and how many others of the player's have chosen their team. */
  guilds: number;
  chosen: number;
  /** The player looks at the teams. */
  seesTeams: boolean;
  /** The match's place in its `course`, and when it began. */
  moment: number;
  /**
   * Reckoned back to the start of the course even when a stage begins in its middle, so that the
   * time since then divided by GAME_TIME gives the place in it.
   */
  began: number;
  /** The guild has no opponent in this round. */
  isBye?: boolean;
  /** A result that the player finds when he comes. */
  result?: object;
}
const isPeak = ({ ph }: State) => ph === LegionDuelPhase.peak;
/** The player's guild fights at the peak, or did so in the contest that is over. */
const isAtPeak = (state: State) => state.hasFought && (state.s === shut || isPeak(state));

/**
 * A player without a guild gets sample guild 20 in place of his own, so that the callers have a
 * side to show in either case.
 */
const sideOf = ({ myTeam }: State, player: Player) => {
  const { guild } = player.stateOf<GuildState>('legion');
  return guild ? ownSide(guild, myTeam, player) : rivalSide(20, player);
};

/**
 * `rty` names the camp once the guild has signed up or fought and is 0 before that. `sn` has one
 * line of text for each guild signed up, so it grows with `guilds`.
 */
const contest = (state: State) => {
  const { s, ph, ends, ap, hasFought, guilds } = state;
  return {
    ...{ s, ph, ap, cd: new Until(ends, timeLeft), rty: ap || hasFought ? immortal : 0 },
    ...{ sg: hasFought ? 2 : '', dn: isAtPeak(state) ? 1 : '' },
    sn: range(1, guilds).map(
      (index) => `<font color="0x4c773a">${sampleGuild(index).n}</font> 报名参加了仙盟对决`,
    ),
  };
};
const newsOf = (state: State) => state.told.news(contest(state));

function teams(state: State, player: Player) {
  // `ms` is taken out of the side so that the spread below doesn't send the whole member list;
  // names go out only under `teams`.
  const { ms, ...side } = sideOf(state, player);
  // The leader and the player stand before the others.
  const chosen = ms.slice(0, 1 + Number(state.myTeam > 0) + state.chosen);
  // With a team chosen and three others decided, the slice above holds 1 + 1 + 3 = 5 members. Each
  // is then listed under the team in his own `t`.
  const namesOf = (team: number) => chosen.filter(({ t }) => t === team).map(({ vo }) => ({ n: vo.n }));
  return {
    cvo: {
      ...side,
      type: immortal,
      myTeam: state.myTeam,
      teams: { 1: namesOf(1), 2: namesOf(2), 3: namesOf(3) },
    },
  };
}

function live(state: State, player: Player) {
  // In a group round the rival is sample guild 3, the same one that LEGIONDUEL_LOOKGAME_REQ sets
  // against the player's guild in round 3. At the peak it is guild 0, which `ranked` puts right
  // behind the player's own.
  const sides = [sideOf(state, player), rivalSide(isPeak(state) ? 0 : ROUND, player)] as const;
  // The `!` relies on `moment` being a place in `course`; `goOn` keeps to this by stopping at
  // `moments.over`.
  const moment = course[state.moment]!;
  // A guild without an opponent rests: no fights and no countdown. `rk` and `right` are still
  // there as undefined, so that `roundResult` can take the same fields from either kind of match.
  if (state.isBye) {
    const fvo = { type: immortal, r: ROUND, isb: true, left: sides[0], st: LegionDuelMatchStateType.rest };
    const none = { rk: undefined, right: undefined };
    return { type: LegionDuelMatchType.group, fvo: { ...fvo, ...none }, rvo: [], dcd: 0 };
  }
  return {
    type: isPeak(state) ? LegionDuelMatchType.peak : LegionDuelMatchType.group,
    fvo: { ...matchOf(...sides, moment), type: isPeak(state) ? peak : immortal, r: ROUND, rk: 1 },
    rvo: fightsOf(...sides, moment, state.began),
    dcd: timeLeft(state.began + (state.moment + 1) * GAME_TIME),
  };
}

/**
 * The winner is the left side, and `live` puts the player's side there, so his guild wins the
 * round, with a bye as well.
 */
function roundResult(state: State, player: Player) {
  const { type, r, rk, left, right } = live(state, player).fvo;
  return { rdsvo: { type, r, upds: [{ left, right, rk, win: left.lid }] } };
}

/** The guilds of a camp or of the peak by place. The player's own is the second of its camp, and wins the peak. */
function ranked(type: unknown, state: State, player: Player): SampleSide[] {
  // The own guild is first filtered out of the samples and then put in at its place, so that it
  // can't stand in the list twice. The demon camp counts from 12, which keeps its guilds apart
  // from those of the other camp, 0 to 11.
  const own = sideOf(state, player);
  const sides = range(0, 11)
    .map((index) => rivalSide(type === demon ? index + 12 : index, player))
    .filter(({ lid }) => lid !== own.lid);
  // First place at the peak also makes the own guild the left side of the first pair in
  // `peakMatches`.
  if (type === peak && isAtPeak(state)) sides.unshift(own);
  if (type === immortal && state.hasFought) sides.splice(1, 0, own);
  // Cutting comes last, so a guild put in above pushes the last sample out. The five of the peak
  // give `peakMatches` two pairs and one guild left over.
  return sides.slice(0, type === peak ? 5 : 12);
}

/** In the last round of the peak each two neighbours have met; the last has no opponent. */
function peakMatches(state: State, player: Player) {
  // Pairs start at places 0, 2 and 4. The slice from 4 has a single guild, so `right` falls back
  // to an empty object; the left guild wins in each pair.
  const sides = ranked(peak, state, player);
  return [0, 2, 4].map((place) => {
    const [left, right = {}] = sides.slice(place);
    return { left, right, win: left?.lid, rk: place + 1 };
  });
}

function standings(state: State, player: Player) {
  return {
    cls: numbered(
      ranked(peak, state, player)
        .slice(0, 3)
        .map(({ flagId, legName, leaderName }) => ({ fvo: { fid: flagId, ln: legName, n: leaderName } })),
    ),
  };
}

/**
 * Enters a stage that lasts 30 minutes and returns the news of it. `fields` is assigned last, so a
 * `ph` given there beats the 0, and the state is complete before `newsOf` reads it.
 */
function turnTo(state: State, s: number, fields: Partial<State> = {}) {
  return newsOf(Object.assign(state, { s, ph: 0, ends: Date.now() + 30 * MINUTE, ...fields }));
}

/** The player has left his guild, or come to another, which hasn't signed up. */
function hasMoved(state: State, player: Player): boolean {
  // No guild counts as 0, so leaving one is a change like any other. On the first call `guildId`
  // is undefined and takes the present value, which makes the answer false.
  const now = player.stateOf<GuildState>('legion').guild?.card.id ?? 0;
  const { guildId = now } = state;
  state.guildId = now;
  return guildId !== now;
}

/** Each few seconds another guild signs up, and another member chooses his team. */
const beat: Change<State> = (state, player) => {
  // Comes before everything else: after a change of guild the old sign-up, fights and team no
  // longer hold, and this beat does nothing more.
  if (hasMoved(state, player)) {
    const body = newsOf(Object.assign(state, { ap: false, hasFought: false, myTeam: 0 }));
    return { LEGIONDUEL_PUSH_LEGIONJOINORQUIT: body };
  }
  // An open contest has its own pace in `goOn`; the growing numbers below belong to the sign-up
  // and the choice of teams.
  if (state.s === open && state.ap) return goOn(state, player);
  if (state.s !== sign && state.s !== ready) return undefined;
  // True in one second out of four: at second 1000 but not at 1001, 1002 or 1003.
  const isTurn = Math.floor(Date.now() / 1000) % 4 === 0;
  const signsUp = isTurn && state.s === sign && state.guilds < MOST_GUILDS;
  const chooses = isTurn && state.ap && state.chosen < OTHERS;
  if (signsUp) state.guilds++;
  // Members go on choosing while the player looks elsewhere; `seesTeams` below decides only
  // whether he is told.
  if (chooses) state.chosen++;
  return {
    ...(signsUp && { LEGIONDUEL_PUSH: newsOf(state) }),
    ...(chooses && state.seesTeams && { LEGIONDUEL_PUSH_READY: teams(state, player) }),
  };
};

/**
 * Makes a stage change that starts the match at a given place of its course. `isBye` is written
 * each time, so a bye from an earlier stage doesn't linger.
 */
const fighting =
  (moment: number, ph: number = LegionDuelPhase.group, isBye = false): Change<State> =>
  (state, player) => {
    // With `moment` 2 the start lies two GAME_TIMEs back, so `goOn` reckons 2 as well and moves on
    // only after one full GAME_TIME.
    const began = Date.now() - moment * GAME_TIME;
    const news = turnTo(state, open, { ph, moment, began, isBye, ap: true, hasFought: true, chosen: OTHERS });
    return { LEGIONDUEL_PUSH_ACTIVITY: { ...news, ...live(state, player) } };
  };

/** One fight follows another by itself to the end of the round; after that of the peak the contest closes. */
const goOn: Change<State> = (state, player) => {
  const moment = Math.floor((Date.now() - state.began) / GAME_TIME);
  // Nothing is sent until the clock has passed the place already shown.
  if (moment <= state.moment) return undefined;
  // The finished match stays for one more GAME_TIME, since `moment` must exceed `moments.over` to
  // get here. Then the peak closes, while a group round waits for another stage to be set.
  if (state.moment === moments.over) return isPeak(state) ? stages.闭幕(state, player) : undefined;
  // A late beat may skip places but not the end: if the clock is beyond the course, the match
  // still stops at `moments.over` and `finish` runs once.
  state.moment = Math.min(moment, moments.over);
  if (state.moment === moments.over) return finish(state, player);
  return { LEGIONDUEL_PUSH_ACTIVITY: live(state, player) };
};

const finish: Change<State> = (state, player) => {
  // `isPeak` is read before `turnTo` resets the phase. The peak must keep its phase here, or
  // `goOn` wouldn't close the contest afterwards.
  const news = turnTo(state, open, { ph: isPeak(state) ? state.ph : LegionDuelPhase.groupRest });
  return {
    LEGIONDUEL_PUSH_ACTIVITY: { ...news, ...live(state, player) },
    LEGIONDUEL_PUSH_GAME: roundResult(state, player),
  };
};

const stages = {
  // `hasFought` is left as it was, so the rankings still count the last contest until the next
  // sign-up clears it.
  休战: (state) => ({ LEGIONDUEL_PUSH: turnTo(state, shut, { ap: false }) }),
  报名: (state) => ({
    LEGIONDUEL_PUSH_SIGN: turnTo(state, sign, {
      ap: false,
      hasFought: false,
      myTeam: 0,
      guilds: 3,
      chosen: 0,
    }),
  }),
  分队: (state) => ({ LEGIONDUEL_PUSH_READY: turnTo(state, ready, { ap: true }) }),
  盟主交战: fighting(moments.leadersFight),
  盟主分胜负: fighting(moments.leadersRest),
  分队交战: fighting(moments.teamsFight),
  分队分胜负: fighting(moments.teamsRest),
  轮空: fighting(moments.leadersFight, LegionDuelPhase.group, true),
  // The first call is there for what it sets in the state, and its message is dropped; `finish`
  // then builds the messages of the ended round.
  本轮结束: (state, player) => {
    fighting(moments.over)(state, player);
    return finish(state, player);
  },
  巅峰交战: fighting(moments.teamsFight, LegionDuelPhase.peak),
  闭幕: (state, player) => {
    const rows = Object.values(player.tables.legwar_totalrank ?? {});
    const job = player.stateOf<GuildState>('legion').guild?.me.j === LegionJob.Leader ? 'leader' : 'member';
    const prizes = rows.filter(({ type }) => type === LegionDuelRewardType[job]);
    // Must stand before `turnTo`, which clears `ap`: a guild that hadn't signed up gets no letter.
    const letter = state.ap ? mailPrize(player, '仙盟对决', 1, prizes) : {};
    // `turnTo` is spread first because `standings` looks for a shut contest with `hasFought` set,
    // and only then puts the player's guild on top.
    const close = { ...turnTo(state, shut, { ap: false, hasFought: true }), ...standings(state, player) };
    return { LEGIONDUEL_PUSH_CLOSE: close, ...letter };
  },
} satisfies Record<string, Change<State>>;

/**
 * Pages count from 1. With 12 rows and a size of 5, page 2 holds the rows at 5 to 9, and there are
 * 3 pages.
 */
const pageOf = <Entry>(rows: readonly Entry[], { currPage, size }: Body) => ({
  rows: rows.slice((Number(currPage) - 1) * Number(size), Number(currPage) * Number(size)),
  allPage: Math.ceil(rows.length / Number(size)),
});

/**
 * Joining and leaving are one step, with 0 for leaving. Both are refused once the fights have
 * begun, and the answer carries all the teams anew.
 */
function chooseTeam(myTeam: number, state: State, player: Player): Reply {
  if (state.s !== sign && state.s !== ready) return REFUSED;
  state.myTeam = myTeam;
  return { body: teams(state, player) };
}

/** A visit by the leader of a guild at a stage of the contest. */
const at = (
  stage: keyof typeof stages,
  opening: Opening,
  result?: (state: State, player: Player) => object,
): GuardedVisit<State> => ({
  open: opening,
  given: (state, player) => {
    // The player's standing in the guild is set before the stage, and the result is taken last, as
    // it reads what the stage has left. Without a `result` function an older result is cleared.
    lead(player.stateOf<GuildState>('legion'), player);
    stages[stage](state, player);
    state.result = result?.(state, player);
  },
});

const { LegionGold } = ItemIds;

/** The guild duel, which `/sandbox` leads from the sign-up through a match to the standings. */
export default defineSandbox<State>({
  texts,
  titles,
  pictures,
  tables: {
    legwar_init: initTable({
      ...{
        teamMember: 10,
        leaderGames: LEADER_GAMES,
        gameTime: GAME_TIME / 1000,
        resultTime: 10,
        attackTime: 3,
      },
      ...{ winBuff: 1, legionLv: 1, reward: `${LegionGold}:1;1011:1;1205:1;1303:1` },
    }),
    legwar_buff: { 1: { effect: 'xmdj_mc_buff,120,120' } },
    legwar_totalrank: numbered(
      Object.values(LegionDuelRewardType).flatMap((type) =>
        ['1,1', '2,2', '3,3', '4,10'].map((rank, index) => ({
          type,
          rank,
          reward: `${LegionGold}:${(4 - index) * 500 * type};1205:${(4 - index) * type}`,
        })),
      ),
    ),
    tips_help: {
      [TipsHelpID.LegionDuel]: {
        value:
          '盟主或副盟主报名，其余成员各入一队。<br/>盟主先战三局，胜者为全盟加持；三队随后捉对厮杀，后援依次接战。',
      },
    },
  },
  // Begins in a pause, yet with a valid `moment` and `began`, so that requests which reckon with
  // them work before the first fight.
  state: () => ({
    s: shut,
    ph: 0,
    ends: Date.now() + 600 * MINUTE,
    ap: false,
    hasFought: false,
    myTeam: 0,
    moment: moments.leadersFight,
    began: Date.now(),
    ...{ told: new Told(), guilds: 10, chosen: 3, seesTeams: false },
  }),
  stages: { 仙盟对决: stages },
  beat,
  replies: {
    LEGIONDUEL_LOADSTATE_REQ: (_request, state) => ({
      body: { ...state.told.all(contest(state)), ...state.result },
    }),
    LEGIONDUEL_SIGN_REQ: (_request, state) =>
      state.s === sign ? { body: newsOf(Object.assign(state, { ap: true })) } : REFUSED,
    LEGIONDUEL_ENTERREADY_REQ: (_request, state, player) => {
      if (!state.ap) return REFUSED;
      // From now on `beat` pushes each new choice of team, until LEGIONDUEL_QUITREADY_REQ.
      state.seesTeams = true;
      return { body: teams(state, player) };
    },
    LEGIONDUEL_QUITREADY_REQ: (_request, state) => {
      state.seesTeams = false;
      return {};
    },
    LEGIONDUEL_ENTERACTIVITY_REQ: (_request, state, player) =>
      state.s === open ? { body: live(state, player) } : NO_WAR,
    LEGIONDUEL_QUITACTIVITY_REQ: {},
    LEGIONDUEL_JOINTEAM_REQ: ({ idx }, state, player) => chooseTeam(Number(idx), state, player),
    LEGIONDUEL_QUITTEAM_REQ: (_request, state, player) => chooseTeam(0, state, player),
    LEGIONDUEL_DETAIL_REQ: ({ type, round, bout }, state, player) => {
      const sides = [sideOf(state, player), rivalSide(Math.max(0, Number(round)), player)] as const;
      // Taken at the end of the course, so the details show a finished match even while the
      // current one goes on.
      const psfvo = { ...matchOf(...sides, course[moments.over]!), type, r: round, rk: 1 };
      // Round 3 keeps the present start; round 1 lies two rounds, or 20 minutes, before it.
      const began = state.began - Math.max(0, ROUND - Number(round)) * ROUND_TIME;
      return {
        body: { psfvo, psrvo: fightsOf(...sides, { bout: Number(bout), games: LEADER_GAMES }, began) },
      };
    },
    LEGIONDUEL_REPORT_REQ: ({ id }, _state, player) => ({
      body: {
        rst: fightReport(player, {
          foe: person(50),
          won: !String(id).endsWith(':2'),
          ground: 'paving_battlefield',
        }),
      },
    }),
    LEGIONDUEL_LOOKGAME_REQ: (request, state, player) => {
      const { type } = request;
      // Place 1 in round 1 sets guild 4 against guild 7, or 16 against 19 in the demon camp, and
      // the left one wins as the round is odd. The numbers start at 4 to stay clear of 1 to 3,
      // which are the player's rivals.
      const match = (place: number, r: number) => {
        const [left, right] = [place + 3, place + 5 + r].map((index) =>
          rivalSide(type === demon ? index + 12 : index, player),
        );
        return { left, right: place < 2 ? right : {}, win: (r % 2 ? left : right)?.lid };
      };
      const own = sideOf(state, player);
      const matches = (r: number) => [
        ...(state.hasFought && type === immortal
          ? [{ left: own, right: rivalSide(r, player), win: own.lid }]
          : []),
        ...[1, 2].map((place) => match(place, r)),
      ];
      const last = type === peak ? 1 : ROUND;
      // A match is undecided only if its kind is the one being fought now. The last round then
      // gets `win` 0 in place of a winner.
      const isRunning = state.s === open && state.moment < moments.over && isPeak(state) === (type === peak);
      const rounds = range(1, last).map((r) => ({
        ...{ type, r, t: Math.floor((state.began - (ROUND - r) * ROUND_TIME) / 1000) },
        ds: (type === peak ? peakMatches(state, player) : matches(r)).map((match) =>
          isRunning && r === last ? { ...match, win: 0 } : match,
        ),
      }));
      // Pages are cut by rounds, not by matches: three rounds at a size of 2 make two pages.
      const { rows, allPage } = pageOf(rounds, request);
      return { body: { courseAs: rows, allPage } };
    },
    LEGIONDUEL_LOOKRANK_REQ: (request, state, player) => {
      // Places are numbered before the page is cut, so the second page goes on where the first
      // ended.
      const places = ranked(request.type, state, player).map(({ flagId, legName }, index) => {
        // The first two have won all rounds.
        const l = Math.ceil(Math.max(0, index - 1) / 4);
        // Places 1 and 2 have no defeat, 3 to 6 have one, 7 to 10 two and the rest three. At 3
        // points a win that makes 9, 6, 3 and 0.
        return { r: index + 1, f: flagId, ln: legName, w: ROUND - l, l, p: (ROUND - l) * 3 };
      });
      const { rows, allPage } = pageOf(places, request);
      return { body: { rankAs: rows, allPage } };
    },
  },
  visits: [
    at('报名', ['LegionDuelMainView']),
    at('分队交战', ['LegionDuelMainView']),
    at('轮空', ['LegionDuelMainView']),
    at('分队交战', ['LegionDuelRankView']),
    ['LegionDuelCourseView'],
    ['LegionDuelRewardView'],
    ['LegionDuelMsgView'],
    { ...at('本轮结束', ['LegionDuelResultView'], roundResult), cause: 'the end of a round' },
    { ...at('闭幕', ['LegionDuelResultView', true], standings), cause: 'the end of the contest' },
  ],
});
