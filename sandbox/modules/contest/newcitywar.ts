/*
 * Plays the part of the server in a contest over seventy-five mines, with one state object that
 * holds the phase, the player's stocks and counters, and the holder of each taken mine. A request
 * is checked against that state, changes it, and gets its reply read from it afterwards, so
 * `standing` has to come after the changes. The player gets a mine through `occupy`, whether it
 * was free or won in a fight, and gives it up through `vacate`. The beat ends his expired holding
 * and fills mines that others left. Settings, mines and tasks serve both the handlers and the
 * tables, so the two go by the same numbers.
 */
import { fightReport } from '@sandbox/fights/fightReport';
import { initTable, numbered, paying, REFUSED, range } from '@sandbox/growth';
import { itemIds } from '@sandbox/itemIds';
import { strong } from '@sandbox/markup';
import {
  type Answer,
  type Change,
  defineSandbox,
  type GuardedVisit,
  onlyKept,
  type Player,
} from '@sandbox/module';
import { sampleItems } from '@sandbox/modules/common/common-items';
import { sampleGuild } from '@sandbox/modules/social/legion/guilds';
import { beats, ownPower, person, powerOfRole } from '@sandbox/people';
import { pointsAt } from '@sandbox/standings';
import { Told, Until } from '@sandbox/Told';
import { timeLeft } from '@sandbox/timeLeft';
import { EffectType } from '@/common/config/EffectType';
import { ItemIds } from '@/common/config/ItemIds';
import { RankIds } from '@/common/rank/RankIds';
import { toPairList } from '@/framework/helpers/rewards';
import {
  type BattleRecord,
  type Miner,
  NcwItemType,
  NcwState,
} from '@/game/module/contest/newcitywar/NewCityWarConst';
import { HOUR, MINUTE, ownContestant, SERVERS } from './matches/contestants';

const id = itemIds('contest', 'NewCityWar');
const [ORE, TRUCE] = [id(1), id(2)];
const items = sampleItems([
  [
    ORE,
    '灵矿',
    3,
    'ore cyan',
    '矿脉之争中采得的矿石，炼化便是灵石。',
    { canuse: 1, effecttype: EffectType.PACKAGE, param: `${ItemIds.stone}:10` },
  ],
  [TRUCE, '免战牌', 4, 'plaque+beast-shield gold', '挂在自己的矿脉上，一段时间内旁人无法挑战。'],
]);

/**
 * Prices by length in seconds. The keys are also the list of lengths that may be asked for, as
 * MINE_ADD_TIME_REQ looks the request up here. For the table, `settings` joins the entries: each
 * pair turns into "1800,item:10", and the pairs are parted by semicolons.
 */
const EXTENSIONS: Record<number, string> = {
  1800: `${ItemIds.gold}:10`,
  3600: `${ItemIds.gold}:18`,
  7200: `${ItemIds.gold}:32`,
};
/**
 * The handlers read these values and the init table hands them out, so a change here reaches both.
 * Times are in seconds, whereas the state counts in milliseconds, hence the factors of 1000 below.
 */
const settings = {
  food: 20,
  fightTimes: 10,
  maxFood: 30,
  maxFight: 10,
  foodPrice: `${ItemIds.gold}:2`,
  fightPrice: `${ItemIds.gold}:10`,
  oucupyCost: 5,
  attackCost: 1,
  sumTime: 3600,
  extraTime: Object.entries(EXTENSIONS).join(';'),
  extraNum: 3,
  protectTime: 1800,
  protectItem: TRUCE,
  protectLimit: 4,
  detectCost: `${ItemIds.gold}:5`,
  collectReward: ORE,
  // Each yield is told wherever the player is.
  collectTime: 600,
  winReward: `${ORE}:20;${ItemIds.stone}:2000`,
  loseReward: `${ItemIds.stone}:500`,
  nameIcon: '1,玄铁矿:xldt_img_k1_png;2,赤金矿:xldt_img_k2_png;3,灵晶矿:xldt_img_k3_png',
  icon: 'xldt_img_liang_png:粮草:占领无主的矿脉时消耗，每日零时补满。;xldt_img_ling_png:战令:挑战他人的矿脉时消耗，每日零时补满。',
  openTime: '1,0:00;7,22:00',
  leagueBuff: '1:0.05;3:0.1;5:0.2',
  rankNumber: 20,
};
/**
 * The ids run from 1 without a gap, which `mines[state.mid - 1]` relies on when it looks up a
 * yield. Mine 3 lies in area 1 with type 3 and level 3 and yields 20 * 3 * 3 = 180; mine 75 lies
 * in area 15 with type 1 and level 1 and yields 20.
 */
const mines = range(1, 75).map((mid) => {
  const type = [1, 2, 3, 2, 1][(mid - 1) % 5] ?? 1;
  // Level 3 for mines 1 to 25, level 2 up to 50 and level 1 up to 75.
  const level = 3 - Math.floor((mid - 1) / 25);
  return { id: mid, area: Math.ceil(mid / 5), type, level, reward: 20 * type * level };
});
/**
 * The count is compared with `state.c`, which grows with each occupation of a free mine and each
 * challenge, won or lost. The reward follows the count: three deeds give 30 ore and one truce.
 */
const tasks = [1, 3, 6, 10].map((count, index) => ({
  id: index + 1,
  count,
  txt: '占领或挑战 {0} 次',
  reward: `${ORE}:${count * 10};${TRUCE}:1`,
}));

/** Stands for the player among the holders, who are else people by their index. */
const SELF = -1;
const DETECTION = 5 * MINUTE;
/** How long a mine stays free that its holder had to leave. */
const VACANCY = 3 * MINUTE;

/**
 * One mine's holder. `who` is an index of a person or SELF, `endsAt` and `safeUntil` are moments
 * in milliseconds, with 0 for no protection, and `at` sums up the extensions in milliseconds.
 */
interface Holding {
  who: number;
  endsAt: number;
  safeUntil: number;
  at: number;
}

/** Somebody who holds a mine for a while. The further in it lies, the stronger he is. */
const sampleHolding = (mid: number): Holding => ({
  who: mines.length + 1 - mid,
  endsAt: Date.now() + (25 + ((mid * 13) % 35)) * MINUTE,
  safeUntil: mid % 5 === 0 ? Date.now() + 20 * MINUTE : 0,
  at: 0,
});

/**
 * Makes a whole new state in the given phase, counters and records included. `running` copies it
 * over the old state when a war starts again.
 */
function newWar(s: number) {
  // Besides the third mine of each area, every seventh mine starts out free: in area 2 these are
  // mines 7 and 8.
  const taken = mines.filter((mine) => mine.id % 5 !== 3 && mine.id % 7 !== 0);
  const held = Object.fromEntries(taken.map((mine) => [mine.id, sampleHolding(mine.id)]));
  // The lists are empty at first, so their element types are spelled out here; State is derived
  // from this function's result and would otherwise not know them.
  const lists: { g: number[]; r: BattleRecord[] } = { g: [], r: [] };
  return {
    s,
    held,
    ...lists,
    told: new Told(),
    f: 12,
    bf: 0,
    k: 5,
    bk: 0,
    ba: 0,
    ft: 0,
    mid: 0,
    op: 0,
    c: 0,
    kills: 0,
    /** Whose power he knows, until when. */
    known: {} as Record<number, number>,
    yieldsAt: 0,
  };
}
type State = ReturnType<typeof newWar>;

/** Shows somebody's power for a while. */
function detect(state: State, aid: number) {
  // The end is written anew, so a second look at the same person restarts the five minutes and
  // does not add to them.
  state.known[aid] = Date.now() + DETECTION;
  return { [aid]: DETECTION };
}

/**
 * Turns the ends into time left and drops those that have passed. The entries themselves stay in
 * the state, so it is this filter that makes the knowledge run out.
 */
const known = (state: State) =>
  Object.fromEntries(
    Object.entries(state.known).flatMap(([aid, end]) => (timeLeft(end) ? [[aid, timeLeft(end)]] : [])),
  );

/** The holders of the fourth mine of an area are of the veteran's guild; every sixth has none. */
function miner(who: number, player: Player): Miner {
  // Undefined while the player is in no guild. The result is then used both for his own record and
  // for the holders who are to be his guild mates.
  const guild = player.stateOf<{ guild?: { card: { id: number; n: string } } }>('legion').guild?.card;
  if (who === SELF)
    return { vo: { ...ownContestant(player), sid: player.server, sc: ownPower(player) }, lvo: guild };
  // The player's guild is tried first. Mine 4 is held by person 76 - 4 = 72, and 72 % 5 is 2, so
  // he is a guild mate; if the player has no guild, 72 is a multiple of six and the holder has
  // none either.
  const lvo = (who % 5 === 2 && guild) || (who % 6 ? sampleGuild(who % 8) : undefined);
  const vo = {
    ...person(who),
    sid: (who % SERVERS.length) + 1,
    sc: powerOfRole(person(who).aid, player),
  };
  return { vo, lvo: lvo && { id: lvo.id, n: lvo.n } };
}
/** The strongest, who takes the player's mine. */
const ROBBER = 0;
/**
 * SELF is no index of a person, so it must be caught before `person` is asked.
 */
const aidOf = (who: number, player: Player) => (who === SELF ? player.aid : person(who).aid);

/**
 * An expired holding stays in `held` until somebody replaces it, so whether a mine is taken has to
 * be asked here and not read from the map. The result is the stored object itself: the handlers
 * that add time or protection change it in place.
 */
function holding({ held }: State, mid: number): Holding | undefined {
  return timeLeft(held[mid]?.endsAt ?? 0) ? held[mid] : undefined;
}

/**
 * Free mines yield no record, and neither does mine 0, which stands for having none. Callers can
 * therefore pass `state.mid` without a check and get an empty list.
 */
function records(state: State, player: Player, mineIds: readonly number[]) {
  return mineIds.flatMap((mid) => {
    const held = holding(state, mid);
    if (!held) return [];
    const { who, endsAt, safeUntil, at } = held;
    return {
      mid,
      aid: aidOf(who, player),
      fv: miner(who, player),
      tcd: timeLeft(endsAt),
      fcd: timeLeft(safeUntil),
      at,
    };
  });
}

/** What the player has now. */
function holdings(state: State) {
  // The last field of the result, `ocd`, tells two cases apart: 0 means that the player has no
  // mine, while a yield that is already due gives 1 instead of 0.
  const { s, f, bf, k, bk, ba, ft, mid, op, c, g } = state;
  return {
    s,
    f,
    bf,
    k,
    bk,
    ba,
    ft,
    mid,
    op,
    c,
    g,
    sns: SERVERS,
    ocd: new Until(mid ? state.yieldsAt : 0, (end) => (end ? timeLeft(end) || 1 : 0)),
  };
}
const standing = (state: State) => state.told.news(holdings(state));

/** The player's standing with his mine as it is now. */
const own = (state: State, player: Player) => ({
  ...standing(state),
  um: records(state, player, [state.mid]),
});

/** Mines that somebody had to leave are held again after a while, unless the player takes them before. */
function passOn(state: State, player: Player) {
  // Object keys are strings, hence the conversion. A mine qualifies once its holding ended more
  // than three minutes ago; until then it is free for the player. Mines that have no entry at all
  // are not filled.
  const mineIds = Object.keys(state.held)
    .map(Number)
    .filter((mid) => state.held[mid]!.endsAt + VACANCY < Date.now());
  // Outside a running war nothing is handed on, and undefined means that there is nothing to push.
  if (state.s !== NcwState.start || !mineIds.length) return undefined;
  // The holder depends on the id alone, so the mine goes back to the one who had it at the start,
  // with a new span: for mine 10 person 66 with 25 + 130 % 35 = 50 minutes.
  for (const mid of mineIds) state.held[mid] = sampleHolding(mid);
  return { MINE_PUSH: { um: records(state, player, mineIds) } };
}

/** Gives up the player's mine, and names it. */
function vacate(state: State): number[] {
  // The id has to be noted before it is cleared. Without a mine the list is empty and the deletion
  // below finds no entry for 0.
  const rm = state.mid ? [state.mid] : [];
  delete state.held[state.mid];
  state.mid = 0;
  return rm;
}

function leave(state: State) {
  // Must run before `standing`, which reads `state.mid`; otherwise the reply would still name the
  // mine just given up.
  const rm = vacate(state);
  return { ...standing(state), rm };
}

/**
 * Makes the player the holder for an hour and restarts the yield, the extensions and the time to
 * the next yield. `ft` is not reset, so the limit on truces counts on from mine to mine.
 */
function occupy(state: State, player: Player, mid: number) {
  // The old mine goes first, which keeps the rule that the player holds one mine at a time.
  const rm = vacate(state);
  state.held[mid] = { who: SELF, endsAt: Date.now() + HOUR, safeUntil: 0, at: 0 };
  Object.assign(state, { mid, op: 0, ba: 0, yieldsAt: Date.now() + settings.collectTime * 1000 });
  return { ...own(state, player), rm };
}

/**
 * Adds a battle record. Both sides are written out as they are now, so later growth or a new
 * holder does not change old entries. `c` is true where the player attacked and false where he was
 * robbed.
 */
function fight(state: State, player: Player, who: number, win: boolean, c: boolean): void {
  state.r.push({
    ct: Math.floor(Date.now() / 1000),
    vo: miner(SELF, player),
    fvo: miner(who, player),
    win,
    c,
  });
}

const block: Answer<State> = (request, state, player) => {
  // Without a list of areas the first five are shown, which are mines 1 to 25. A mine that is
  // absent from the answer is free.
  const areas = Array.isArray(request.areas) ? request.areas : range(1, 5);
  const mineIds = mines.filter(({ area }) => areas.includes(area)).map((mine) => mine.id);
  return { body: { ...standing(state), m: records(state, player, mineIds) } };
};

/**
 * Makes the handler for one of two goods. `held` and `bought` name the fields for the stock and
 * for what was bought today; `most` bounds the first, `limit` the second.
 */
function buying(
  held: 'f' | 'k',
  bought: 'bf' | 'bk',
  most: number,
  limit: number,
  price: string,
): Answer<State> {
  return (request, state, player) => {
    const count = Number(request.num);
    // A count that is no number becomes NaN and fails the first comparison. With 15 food left, 5
    // fit within 20 but 6 do not, however few were bought today.
    const fits = count > 0 && state[held] + count <= most && state[bought] + count <= limit;
    // The price is per piece, so each amount is multiplied: 5 food at 2 gold cost 10. Stock and
    // counter change in the callback, not before.
    return paying(player, fits && toPairList(price).map(({ k, v }) => ({ k, v: v * count })), () => {
      state[held] += count;
      state[bought] += count;
      return standing(state);
    });
  };
}

const running: Change<State> = (state) => {
  // A war that is already on is left as it is, so calling this twice loses nothing. From any other
  // phase the contents are replaced, but the state object stays the same.
  if (state.s !== NcwState.start) Object.assign(state, newWar(NcwState.start));
  return { MINE_PUSH: standing(state) };
};
const stopped =
  (s: number): Change<State> =>
  (state) => ({ MINE_PUSH: leave(Object.assign(state, { s })) });
const robbed: Change<State> = (state, player) => {
  // Kept aside, because `state.mid` is cleared before the push names the mine.
  const { mid } = state;
  if (!mid) return running(state, player);
  // Overwrites the player's holding directly. `vacate` would not do after this line, as it deletes
  // the entry and the mine would be free instead of taken.
  state.held[mid] = { who: ROBBER, endsAt: Date.now() + HOUR, safeUntil: 0, at: 0 };
  state.mid = 0;
  fight(state, player, ROBBER, false, false);
  return { MINE_PUSH: { ...standing(state), um: records(state, player, [mid]) } };
};
const mining = (state: State, player: Player) => {
  // Comes first: it may replace the whole state, and with it everything set below.
  running(state, player);
  occupy(state, player, 3);
  // With three deeds the tasks for 1 and 3 are reached, and the next line marks the first as
  // collected, so the views show a collected, a collectable and two open tasks.
  state.c = 3;
  state.g = [1];
  fight(state, player, 6, false, true);
  fight(state, player, 2, true, true);
};
/**
 * A view opened on top of the main one, after `mining` has prepared the state. The template type
 * admits just the five views named in it.
 */
const overMap = (
  ...open: [view: `NewCityWar${'Ore' | 'AddTime' | 'AddPro' | 'Buy' | 'Task'}View`, ...unknown[]]
) => ({ open, within: ['NewCityWarMainView'], given: mining }) satisfies GuardedVisit<State>;

/**
 * The four bands fall evenly from first to last, and ore also scales with the type. Ranks 2 to 3
 * of type 2 get 3 * 100 * 2 = 600 ore, 3 truces and 15000 stone.
 */
const bands = (type: number) =>
  ['1,1', '2,3', '4,10', '11,50'].map((rank, index) => ({
    type,
    rank,
    reward: `${ORE}:${(4 - index) * 100 * type};${TRUCE}:${4 - index};${ItemIds.stone}:${(4 - index) * 5000}`,
  }));

/** The mine war: the third mine of an area is free, its fifth protected. */
export default defineSandbox<State>({
  state: () => newWar(NcwState.start),
  supplies: `${TRUCE}:5`,
  veteran: running,
  stages: {
    矿脉之争: {
      未开: stopped(NcwState.notOpen),
      开战: running,
      矿脉被夺: robbed,
      结束: stopped(NcwState.end),
    },
  },
  newDay: (state) => {
    // Fills up to the daily amount but takes nothing away from somebody who has more: 12 food
    // become 20. The counters of purchases start again at 0.
    const [f, k] = [Math.max(state.f, settings.food), Math.max(state.k, settings.fightTimes)];
    Object.assign(state, { f, k, bf: 0, bk: 0 });
    return { MINE_PUSH: standing(state) };
  },
  // The end of the player's own holding is dealt with before the others. That also keeps `passOn`
  // from giving his expired mine to somebody while `state.mid` still points to it.
  beat: (state, player) =>
    state.mid && !holding(state, state.mid) ? { MINE_PUSH: leave(state) } : passOn(state, player),
  unsent: onlyKept(...['t', 'sn', 'w', 'scd', 'ccd'].map((key) => `NewCityWarModel.${key}`)),
  replies: {
    MINE_LOAD_STATE_REQ: (_request, state, player) => ({
      body: {
        ...state.told.all(holdings(state)),
        um: records(state, player, [state.mid]),
        r: state.r,
        sm: known(state),
      },
    }),
    MINE_ENTER_REQ: block,
    MINE_LOAD_MINE_REQ: block,
    MINE_QUIT_REQ: {},
    MINE_LOAD_RECORD_REQ: (_request, { r }) => ({ body: { r } }),
    MINE_OCCUPY_REQ: (request, state, player) => {
      const mid = Number(request.mid);
      // Free mines cost food, taken ones a key through MINE_CHALLENGE_REQ. Starting from 12 food
      // the player can occupy twice, 12 to 7 to 2, and is then refused.
      if (state.s !== NcwState.start || holding(state, mid) || state.f < settings.oucupyCost) return REFUSED;
      state.f -= settings.oucupyCost;
      state.c++;
      return { body: occupy(state, player, mid) };
    },
    MINE_CHALLENGE_REQ: (request, state, player) => {
      const mid = Number(request.mid);
      const held = holding(state, mid);
      // The request names whom the player means to fight. If the mine has changed hands since he
      // saw it, the aid no longer matches and no key is spent.
      if (!held || held.who === SELF || aidOf(held.who, player) !== request.aid) return REFUSED;
      // The empty price asks for no item, since the key is a number in the state and is taken in
      // the callback. A protected mine or a lack of keys turns the price into false.
      return paying(player, !timeLeft(held.safeUntil) && state.k >= settings.attackCost && '', () => {
        const won = beats(player, person(held.who).aid);
        state.k -= settings.attackCost;
        state.c++;
        state.kills += Number(won);
        fight(state, player, held.who, won, true);
        // `occupy` puts a new holding in place of the old one, but `held` still refers to the
        // beaten holder, so the lines below name the right foe.
        return {
          ...(won ? occupy(state, player, mid) : standing(state)),
          // Who has fought somebody knows his power for a while.
          usm: detect(state, aidOf(held.who, player)),
          ob: toPairList(won ? settings.winReward : settings.loseReward),
          frst: fightReport(player, { foe: person(held.who), won, ground: 'wilds_cave' }),
        };
      });
    },
    MINE_END_REQ: (_request, state) => (state.mid ? { body: leave(state) } : REFUSED),
    MINE_ADD_TIME_REQ: (request, state, player) => {
      const seconds = Number(request.time);
      const held = holding(state, state.mid);
      if (!held) return REFUSED;
      // An unlisted length finds no price, so this one expression checks both the number of
      // extensions and the length.
      return paying(player, state.ba < settings.extraNum && EXTENSIONS[seconds], () => {
        held.endsAt += seconds * 1000;
        held.at += seconds * 1000;
        state.ba++;
        return own(state, player);
      });
    },
    MINE_ADD_FREE_TIME_REQ: (request, state, player) => {
      const count = Number(request.num);
      const held = holding(state, state.mid);
      if (!held || !(count > 0)) return REFUSED;
      return paying(player, state.ft + count <= settings.protectLimit && `${TRUCE}:${count}`, () => {
        // New protection is added to what is left, or starts now if the old has passed. With ten
        // minutes left, two truces give 10 + 2 * 30 = 70 minutes.
        held.safeUntil = Math.max(held.safeUntil, Date.now()) + count * settings.protectTime * 1000;
        state.ft += count;
        return own(state, player);
      });
    },
    MINE_OUTPUT_REQ: (_request, state, player) =>
      paying(player, '', () => {
        // Zero if the yield is not due yet, and also without a mine, as index -1 finds nothing. In
        // both cases the reply is the plain standing.
        const amount = timeLeft(state.yieldsAt) ? 0 : (mines[state.mid - 1]?.reward ?? 0);
        if (!amount) return standing(state);
        state.op += amount;
        // The next span counts from the collection, not from when the yield was due, so waiting an
        // hour still brings one yield.
        state.yieldsAt = Date.now() + settings.collectTime * 1000;
        return { ...standing(state), ob: [{ k: ORE, v: amount }] };
      }),
    MINE_SEE_REQ: (request, state, player) =>
      paying(player, settings.detectCost, () => ({ usm: detect(state, Number(request.aid)) })),
    MINE_LOAD_RANK_REQ: (request, { kills, op }, player) => {
      const isKills = request.type === RankIds.NewCityWarKill;
      const as = range(1, Number(request.size)).map((r) => {
        // The list by output starts nine people further on, so the two rankings do not show the
        // same names at the top.
        const { vo, lvo } = miner(r + (isKills ? 0 : 9), player);
        return {
          r,
          act: vo,
          sid: vo.sid,
          ln: lvo?.n,
          ...(isKills ? { js: pointsAt(30 - r, 2) } : { cc: pointsAt(29 - r, 310) }),
        };
      });
      // The player is ranked 37th as soon as he has a kill or some output in the chosen list, and
      // 0 stands for unranked.
      return { body: { as, me: { r: (isKills ? kills : op) ? 37 : 0, js: kills, cc: op } } };
    },
    MINE_BUY_FOOD_REQ: buying('f', 'bf', settings.food, settings.maxFood, settings.foodPrice),
    MINE_BUY_KEY_REQ: buying('k', 'bk', settings.fightTimes, settings.maxFight, settings.fightPrice),
    MINE_MISSION_REWARD_REQ: (request, state, player) => {
      const task = tasks.find((row) => row.id === request.id);
      // `g` holds the ids already collected; together with the push below it lets each reward be
      // taken once per war.
      if (!task || state.c < task.count || state.g.includes(task.id)) return REFUSED;
      state.g.push(task.id);
      return paying(player, '', () => ({ g: state.g, ob: toPairList(task.reward) }));
    },
  },
  tables: {
    item_base: items.rows,
    newcitywar_init: initTable(settings),
    newcitywar_build: numbered(mines),
    newcitywar_task: numbered(tasks),
    newcitywar_rankreward: numbered([...bands(1), ...bands(2)]),
  },
  texts: {
    13901: '击杀',
    13902: '产量',
    13903: `S{0}.{1} 夺走了你的${strong('{2}')}`,
    13905: '击败 {0}，夺得{1}',
    13906: '不敌 {0}，矿脉未能易主。<br/>交手之后，其战力已看得分明',
    13907: '仙盟加成',
    13908: '激战正酣',
    13909: '周{0}点 至 周{1}点',
    13910:
      '占领无主的矿脉消耗粮草五份，挑战矿主消耗战令一枚，二者每日零时补满；每人同时只能占领一座。<br/>每次占领一个小时，每十分钟产出一次；可以延时，也可以挂免战牌。<br/>同一区内本盟占领的矿脉越多，产量越高。<br/>结束后按击杀与产量两榜发放奖励。',
    13911: '全部矿区',
    13912: '{0}-{1}区',
    13913: '本盟 {0} 座<br/>产量+{1}%',
    13916: '战报',
    13917: '排名奖励',
    13918: '矿脉',
    13919: '矿脉产出',
    13920: '战斗奖励',
    13921: '探查',
    13922: '延时',
    13923: `矿主：${strong('{0}')}<br/>仙盟：{1}`,
    13924: '战力：{0}',
    13925: '战力：探查后可知',
    13926: '他人正在开采',
    13927: '无人开采',
    13928: '占领剩余 {0}',
    13929: '无',
    13930: '放弃',
    13931: '每{1}分钟 {0}',
    13932: '{0}不足',
    13933: '没有足够的{0}',
    13934: `花费 ${strong('{0}')} 探查矿主的战力？`,
    13935: '占领',
    13936: '挑战',
    13937: '战力：{0}（{1}）',
    13938: '休战之中',
    13939: `我的名次：${strong('{0}')}`,
    13940: '未上榜',
    13941: `我的{0}：${strong('{1}')}`,
    13942: '{0}已满',
    13943: '购买次数已用完',
    13944: '延时',
    13945: '延长占领',
    13946: '{0} 小时',
    13947: `还可延时 ${strong('{0}')} 次`,
    13948: '延时次数已用完',
    13952: '{0}区',
    13953: `${strong('S{0}.{1}')}<br/>战力 {2}<br/>仙盟 {3}`,
    13954: '{0} {1}级',
    13955: '无主',
    13956: '免战 {0}',
    13957: '你还没有占领矿脉',
    13958: '这座矿脉正在免战',
    13959: `我的{0}：${strong('{1}')}`,
    13975: '免战',
    13977: '不能挑战同盟的道友',
    13979: '我的产出',
  },
  titles: { xldt_fonts_title_png: '矿脉之争' },
  pictures: {
    ...items.pictures,
    xldt_img_bg_jpg: { tone: 'bronze', place: 'cave' },
    kfzk_img_jsbg_jpg: { tone: 'amber', place: 'dusk' },
    xldt_img_hd_png: { kind: 'strip' },
    xldt_img_qydi_png: { kind: 'strip' },
    bz_img_fgx_png: { kind: 'divider' },
    'xldt_img_k*_png': {
      kind: 'beast',
      icon: ['mine-wagon', 'gold-mine', 'crystal-growth'],
      tone: ['paper', 'amber', 'cyan'],
    },
    'xldt_img_jc*_png': { kind: 'skill', icon: ['flying-flag', 'city-gate', 'mianguan'], tone: 'jade' },
    'xldt_img_sl*_png': {
      kind: 'skill',
      icon: ['candle-light', 'hourglass', 'sundial'],
      tone: ['jade', 'blue', 'purple'],
    },
    xldt_img_liang_png: { icon: 'wheat', tone: 'gold' },
    xldt_img_ling_png: { icon: 'skeleton-key', tone: 'red' },
    // Guild mates' mines wear it, and the player's own, also when he has no guild.
    xldt_fonts_meng_png: { kind: 'seal', text: '友', tone: 'jade' },
    xldt_fonts_mh_png: { kind: 'seal', text: '敌', tone: 'red' },
    xldt_mc_ckzysz: { motion: 'bob', icon: 'war-pick', tone: 'gold', size: [90, 64] },
    tcgk_mc_caikuang: { motion: 'rising', tone: 'gold', size: [260, 200] },
    xldt_mc_bbz: { motion: 'halo', tone: 'blue', size: [280, 210] },
  },
  visits: [
    { open: ['NewCityWarMainView'], given: mining },
    { open: ['NewCityWarMainView'], given: stopped(NcwState.end) },
    overMap('NewCityWarOreView', 1),
    overMap('NewCityWarOreView', 3),
    overMap('NewCityWarOreView', 7),
    overMap('NewCityWarAddTimeView'),
    overMap('NewCityWarAddProView'),
    overMap('NewCityWarBuyView', NcwItemType.grass),
    overMap('NewCityWarTaskView'),
    { open: ['NewCityWarRecordView'], given: mining },
    ['NewCityWarRankView'],
    ['NewCityWarRewardView'],
  ],
});
