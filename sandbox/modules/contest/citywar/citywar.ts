/*
 * Runs the server's side of a city war in which guilds fight over buildings joined by roads. The
 * Siege holds who stands where, while the state here adds the phase of the war and the player's
 * supplies, missions and records. Requests move the player, let him fight and spend or refill his
 * supplies; the beat changes the phase and, while he is on the map, brings produce, attacks on him
 * and the walks of others. Most replies carry just what is new to the player, as kept in told, so
 * a change has to be made before its news is taken.
 */
import { bagOf } from '@sandbox/Bag';
import { anyOf, chance } from '@sandbox/chance';
import { fightReport } from '@sandbox/fights/fightReport';
import { NO_WAR, REFUSED, SHORT } from '@sandbox/growth';
import { type Body, defineSandbox, type Opening, type Player, type Reply } from '@sandbox/module';
import { lead } from '@sandbox/modules/social/legion/legion';
import { beats, ownLook, withPower } from '@sandbox/people';
import { Told, ToldList, Until } from '@sandbox/Told';
import { now, secondsLeft } from '@sandbox/timeLeft';
import { RankIds } from '@/common/rank/RankIds';
import { toPair, toPairList } from '@/framework/helpers/rewards';
import { CitywarRecordType, CitywarTime, CitywarType } from '@/game/module/contest/citywar/CitywarConst';
import type { Dot, FightRecord, Guild, Mission } from '@/game/module/contest/citywar/citywarRecords';
import { citywarContent, FLED, NOT_HERE, PRODUCE, PUPPET, rules, tasks } from './citywarContent';
import { buildings, CAMP, CAPITAL, neighbours, Siege, TROOPS, type Warrior, wayBetween } from './Siege';

type Pushes = NonNullable<Reply['pushes']>;

/**
 * Zero, so that a plain test of s tells whether there is a war. The beat doesn't leave this phase
 * by itself; a new day or a stage does.
 */
const CLOSED = 0;
/** In seconds: each phase, the refill of food and keys, and the peace between two attacks on the player. */
const LENGTHS = [0, 7200, 600, 600];
const REFILL = 60;
/**
 * Tested against the number of beats, as are PACE and rules.collectTime, so it amounts to seconds
 * as long as a beat comes once a second.
 */
const PEACE = 45;
/** Every so many seconds one of the others walks on; of those around the player only when there are more than this. */
const PACE = 4;
const CROWD = 12;
/**
 * The quoted cost of a path and the price of a walk both use it: 1, 2, 7 is three buildings but
 * two roads, so 20 food.
 */
const FOOD_A_ROAD = 10;

const fresh = (player: Player) => ({
  /** What the player knows of his supplies and deeds, and of the buildings. */
  told: {
    supplies: new Told(),
    deeds: new ToldList<Mission>(({ id }) => id),
    dots: new ToldList<Dot>(({ mid }) => mid),
  },
  siege: new Siege(player),
  me: undefined as Warrior | undefined,
  s: CLOSED,
  endsAt: 0,
  isInside: false,
  food: 150,
  key: 40,
  foodAt: now() + REFILL,
  keyAt: now() + REFILL,
  puppetUsed: 0,
  produced: 0,
  collected: 0,
  beats: 0,
  recordList: [] as FightRecord[],
  deeds: { move: 0, win: 0, claim: 0 },
  claimed: [] as number[],
});
/**
 * Derived from what fresh returns, so a new field is added there. The casts on empty lists and on
 * me keep their types from being too narrow.
 */
type State = ReturnType<typeof fresh>;

const isRunning = ({ s }: State) => s === CitywarTime.start || s === CitywarTime.jz;

/** The player among the others, in the guild that he has now. */
function meOf(state: State, player: Player): Warrior {
  // He is put among the warriors once, at the first call, and from then on the same object is
  // changed in place. The buildings count him as an occupant only from that moment.
  if (!state.me) {
    const vo = withPower({ ...ownLook(player), alias: String(player.server) }, player);
    state.me = { vo, mid: CAMP, blood: TROOPS, puppetBlood: 0, time: 0 };
    state.siege.warriors.push(state.me);
  }
  // Read anew at each call, because he may join or leave a guild during the war. Without one
  // legionVo is undefined, and he counts for nobody's hold on a building.
  const guild = player.stateOf<{ guild?: { card: Guild } }>('legion').guild?.card;
  state.me.legionVo = guild && { id: guild.id, n: guild.n, sid: player.server };
  return state.me;
}

function phase({ s, endsAt, siege }: State) {
  // Buildings stand in the order of their ids, so id 7 is at index 6. Nobody in the capital means
  // no holder, and then no winner either.
  const holder = siege.dots[CAPITAL - 1]!.lvo;
  const lava = siege.warriors.find(({ legionVo }) => legionVo?.id === holder?.id)?.vo;
  const winner = s === CitywarTime.end && holder ? { ...holder, lava } : undefined;
  // The name of the field with the seconds left depends on the phase: it is end for 0 and 1, jz
  // for 2 and zs for 3.
  return { s, [['end', 'end', 'jz', 'zs'][s]!]: secondsLeft(endsAt), winner };
}

/** How often something has refilled that was next due at a moment, and when it is due again. */
function refills(due: number): [times: number, next: number] {
  // The first refill falls on the due moment itself, hence the 1. If that was 130 seconds ago, it
  // is floor(130 / 60) + 1 = 3 times, and the next comes in 50 seconds. A moment more than a
  // minute ahead would give a negative number, which the maximum turns into 0.
  const times = Math.max(0, Math.floor((now() - due) / REFILL) + 1);
  return [times, due + times * REFILL];
}

/** Refills what is due, as often as it was while nobody looked. */
function refill(state: State): void {
  const [meals, foodAt] = refills(state.foodAt);
  const [orders, keyAt] = refills(state.keyAt);
  // The times move on even when food or keys are full, so whatever exceeds the limit is lost and
  // not kept for later.
  Object.assign(state, {
    food: Math.min(rules.food, state.food + meals * 10),
    key: Math.min(rules.fightTimes, state.key + orders),
    foodAt,
    keyAt,
  });
}

/** The player's supplies, with what has refilled since he last heard of them. */
function supplies(state: State, player: Player) {
  refill(state);
  const { food, key, puppetUsed } = state;
  const { blood, puppetBlood } = meOf(state, player);
  return {
    food,
    key,
    blood,
    puppetBlood,
    puppetUsed,
    foodcd: new Until(state.foodAt, secondsLeft),
    keycd: new Until(state.keyAt, secondsLeft),
  };
}
/**
 * Taking the news also marks it as told, so each result has to reach the player; a second call
 * right after has nothing more to say.
 */
const supplyNews = (state: State, player: Player) => state.told.supplies.news(supplies(state, player));

const building = ({ siege }: State, mid: number) => ({ dot: siege.dots[mid - 1], occ: siege.within(mid) });

const waiting = ({ produced }: State) => (produced ? [{ k: PRODUCE, v: produced }] : []);

/**
 * The index plus one is the mission's id, by which it is claimed, so the order of tasks matters.
 * Progress stops at the goal: 5 deeds of 3 show as 3.
 */
const missionsOf = ({ deeds, claimed }: State) =>
  tasks.map(({ deed, count }, index) => ({
    id: index + 1,
    p: Math.min(count, deeds[deed]),
    f: Number(deeds[deed] >= count),
    g: Number(claimed.includes(index + 1)),
  }));
const missionNews = (state: State) => ({ mvo: state.told.deeds.news(missionsOf(state)) });
const dotNews = ({ told, siege }: State) => ({ ud: told.dots.news(siege.dots) });

function begin(s: number) {
  return (state: State, player: Player): Pushes => {
    // The others are chosen anew at the start, but not once the player is among them: a new Siege
    // would no longer contain him, while state.me still pointed to him.
    Object.assign(state, { s, endsAt: s ? now() + LENGTHS[s]! : 0 });
    // Whoever hasn't been there yet may have grown since the others were chosen.
    if (s === CitywarTime.start && !state.me) state.siege = new Siege(player);
    return { CITYWAR_STATE_PUSH: phase(state) };
  };
}

/** One fight. The loser's troops, or his puppet's, fall by 30, the winner's by 5. */
function clash(attacker: Warrior, defender: Warrior, isAtkWin: boolean): FightRecord {
  // A puppet takes the whole loss, and what exceeds it isn't passed on to the troops: a puppet of
  // 10 hit for 30 falls to 0 and the change is told as -10. The keys follow from the side, so an
  // attacker's puppet gives apb and apbc, his troops ab and abc.
  const hit = (warrior: Warrior, side: 'a' | 'd', loss: number) => {
    const [field, key] = warrior.puppetBlood
      ? (['puppetBlood', `${side}pb`] as const)
      : (['blood', `${side}b`] as const);
    const before = warrior[field]!;
    warrior[field] = Math.max(0, before - loss);
    return { [key]: warrior[field], [`${key}c`]: warrior[field] - before };
  };
  const losses = { ...hit(attacker, 'a', isAtkWin ? 5 : 30), ...hit(defender, 'd', isAtkWin ? 30 : 5) };
  return { a: attacker.vo, d: defender.vo, isAtkWin, ...losses };
}

/** What the map hears after fights. */
function aftermath(state: State, records: FightRecord[], ...fighters: Warrior[]): Pushes {
  state.recordList.unshift(...records.toReversed());
  // Comes before dotNews, since somebody without troops is sent to the camp here and that may
  // change who holds the building.
  const up = fighters.map((fighter) => state.siege.afterFight(fighter));
  return { CITYWAR_BATCH_PUSH: { up, ...dotNews(state) }, CITYWAR_MISSION_PUSH: missionNews(state) };
}

function attack({ aid, count }: Body, state: State, player: Player): Reply {
  const me = meOf(state, player);
  const foe = state.siege.warriors.find(({ vo }) => vo.aid === aid);
  if (!isRunning(state)) return NO_WAR;
  if (!foe || foe.legionVo?.id === me.legionVo?.id) return REFUSED;
  if (foe.mid === CAMP) return FLED;
  if (foe.mid !== me.mid) return NOT_HERE;
  if (state.key < Number(count)) return SHORT;
  // Noted before the fights, because they may use the puppet up.
  const isPuppet = Boolean(foe.puppetBlood);
  const records: FightRecord[] = [];
  // Stops early when either side has no troops left, and only fights that took place cost a key. A
  // foe with 40 troops and no puppet, beaten each time, falls to 10 and then to 0, so an order of
  // five ends after two.
  while (records.length < Number(count) && me.blood && foe.blood)
    records.push(clash(me, foe, beats(player, foe.vo.aid)));
  const wins = records.filter(({ isAtkWin }) => isAtkWin).length;
  state.key -= records.length;
  // Counted before aftermath, which tells the progress of the missions.
  state.deeds.win += wins;
  const pushes = aftermath(state, records, me, foe);
  // One fight against a puppet is told without a replay.
  if (isPuppet && count === 1) return { body: { record: records[0], ...supplyNews(state, player) }, pushes };
  const rst = records.map(({ isAtkWin }) =>
    fightReport(player, { foe: foe.vo, won: isAtkWin, ground: 'paving_town' }),
  );
  const ob = wins ? [{ k: PRODUCE, v: wins }] : [];
  const told = { rst, records, ob, ...supplyNews(state, player) };
  return { pushes: { ...pushes, ...bagOf(player).give(ob).news(), CITYWAR_FIGHT_PUSH: told } };
}

function buying(field: 'food' | 'key', most: number, price: string) {
  return ({ count }: Body, state: State, player: Player): Reply => {
    const bag = bagOf(player);
    const { k, v } = toPair(price);
    // The limit is checked before paying, and the supplies rise only after the bag has paid, so a
    // refused purchase changes nothing.
    if (state[field] + Number(count) > most) return REFUSED;
    if (!bag.pay([{ k, v: v * Number(count) }])) return SHORT;
    state[field] += Number(count);
    return { body: supplyNews(state, player), pushes: bag.news() };
  };
}

function beat(state: State, player: Player): Pushes | undefined {
  // What is full must not save up refills for the time when some of it is spent.
  refill(state);
  // The phases go round: after the third comes (3 + 1) % 4 = 0, which closes the war.
  if (state.s && !secondsLeft(state.endsAt)) return begin((state.s + 1) % LENGTHS.length)(state, player);
  if (!state.isInside || !isRunning(state)) return undefined;
  const { siege } = state;
  const me = meOf(state, player);
  state.beats++;
  if (state.beats % rules.collectTime === 0) {
    // The type of the building where he stands sets the yield: 20 in the capital, which is of type
    // 4, and 5 in the camp. This beat then brings neither an attack nor a walk.
    state.produced += buildings[me.mid - 1]!.type * 5;
    return { CITYWAR_REWARD_PUSH: { ljOb: waiting(state) } };
  }
  const foe = siege.within(me.mid).find(({ legionVo }) => legionVo?.id !== me.legionVo?.id);
  if (foe && me.mid !== CAMP && state.beats % PEACE === 0) {
    // The foe is the attacker here, so the player's victory has to be turned round, and once more
    // for the report.
    const record = clash(foe, me, !beats(player, foe.vo.aid));
    const rst = [
      fightReport(player, { foe: foe.vo, won: !record.isAtkWin, defends: true, ground: 'paving_town' }),
    ];
    const pushes = aftermath(state, [record], me, foe);
    return {
      ...pushes,
      CITYWAR_FIGHT_PUSH: { rst, records: [record] },
      CITYWAR_PUSH: supplyNews(state, player),
    };
  }
  const walker = siege.warriors[chance(siege.warriors.length)]!;
  const stays = walker.mid === me.mid && siege.within(me.mid).length <= CROWD;
  // Somebody is drawn on every beat that gets here, but he moves just on each fourth one, and the
  // player is never moved for him.
  if (state.beats % PACE || walker === me || stays) return undefined;
  // He goes out of sight until he next walks.
  if (!chance(6)) return { CITYWAR_BATCH_PUSH: { rp: [walker.vo.aid] } };
  const ways = neighbours(walker.mid);
  // The path is put together before walk changes where he stands, and the buildings are compared
  // after it. Each building has at least one road, so there is a neighbour to draw.
  const up = [siege.walk(walker, [walker.mid, anyOf(ways)!])];
  const { ud } = dotNews(state);
  return { CITYWAR_BATCH_PUSH: { up, ud }, CITYWAR_OCCPY_PUSH: ud.map(({ tid, lvo }) => ({ tid, lvo })) };
}

function atWar(state: State, player: Player): void {
  // Comes first, so that the player already has a guild when he is added to the siege.
  lead(player.stateOf('legion'), player);
  begin(CitywarTime.start)(state, player);
  // Somebody's puppet has fought here for him.
  state.recordList = [clash({ ...third, puppetBlood: 100 }, one, true)];
}

const sample = new Siege();
const [one, other, third] = sample.warriors as [Warrior, Warrior, Warrior];
/**
 * The three fights share their warriors, so their order shows in the numbers: the first warrior
 * goes from 100 troops to 95, 90 and 85, and the third from 60 to 30 and 0.
 */
const sampleRecords = [clash(one, other, true), clash(third, one, false), clash(one, third, true)];
const within: Opening = ['CitywarMainView'];
const onMap = { within, given: atWar };

export default defineSandbox<State>({
  ...citywarContent,
  state: fresh,
  veteran: (state, player) => void begin(CitywarTime.start)(state, player),
  stages: {
    仙盟城战: {
      休战: begin(CLOSED),
      争夺: begin(CitywarTime.start),
      激战: begin(CitywarTime.jz),
      结算: begin(CitywarTime.end),
    },
  },
  newDay: (state, player) => {
    Object.assign(state, { deeds: fresh(player).deeds, claimed: [], puppetUsed: 0 });
    // Has to run before the supplies are told below, as those add the player to the siege, and
    // then the others would no longer be chosen anew. A war already under way goes on.
    const next = state.s ? {} : begin(CitywarTime.start)(state, player);
    return { CITYWAR_DAILY_PUSH: { ...missionNews(state), ...supplyNews(state, player) }, ...next };
  },
  beat,
  replies: {
    CITYWAR_QUERY_REQ: (_request, state) => ({ body: phase(state) }),
    CITYWAR_LOAD_REQ: (_request, state, player) => {
      state.isInside = true;
      // Adds him if he is new, so that the occupants listed in the next line include him.
      const { mid } = meOf(state, player);
      const own = { mid, ...building(state, mid), ljOb: waiting(state), recordList: state.recordList };
      const { told, siege } = state;
      const mvo = told.deeds.all(missionsOf(state));
      const dots = told.dots.all(siege.dots);
      return {
        body: { ...phase(state), ...told.supplies.all(supplies(state, player)), mvo, ...own, dots },
      };
    },
    CITYWAR_QUIT_REQ: (_request, state) => {
      state.isInside = false;
      return {};
    },
    CITYWAR_VIEW_REQ: ({ mid }, state) => ({ body: building(state, Number(mid)) }),
    CITYWAR_PATH_REQ: ({ from, to }) => {
      const way = wayBetween(Number(from), Number(to));
      return way ? { body: { cost: (way.length - 1) * FOOD_A_ROAD } } : REFUSED;
    },
    CITYWAR_MOVE_REQ: ({ mid }, state, player) => {
      const me = meOf(state, player);
      const way = wayBetween(me.mid, Number(mid));
      if (!isRunning(state)) return NO_WAR;
      if (!way) return REFUSED;
      const cost = (way.length - 1) * FOOD_A_ROAD;
      if (state.food < cost) return SHORT;
      state.food -= cost;
      state.deeds.move++;
      // The walk is evaluated before the news of the buildings, which therefore knows the new
      // place. It also costs him his puppet, and the supplies in the reply tell him so.
      const batch = { up: [state.siege.walk(me, way)], ...dotNews(state) };
      return {
        body: supplyNews(state, player),
        pushes: { CITYWAR_BATCH_PUSH: batch, CITYWAR_MISSION_PUSH: missionNews(state) },
      };
    },
    CITYWAR_FIGHT_REQ: attack,
    CITYWAR_CLAIM_REQ: (_request, state, player) => {
      const ob = waiting(state);
      // An empty claim isn't refused, but it doesn't count for the mission. The total in collected
      // stays after produced is emptied, because the ranking goes by it.
      if (ob.length) state.deeds.claim++;
      state.collected += state.produced;
      state.produced = 0;
      return {
        body: { ob },
        pushes: { ...bagOf(player).give(ob).news(), CITYWAR_MISSION_PUSH: missionNews(state) },
      };
    },
    CITYWAR_BUYKEY_REQ: buying('key', rules.fightTimes, rules.fightPrice),
    CITYWAR_BUYFOOD_REQ: buying('food', rules.food, rules.foodPrice),
    CITYWAR_SUPPLEMENT_REQ: ({ count }, state, player) => {
      const me = meOf(state, player);
      if (me.blood + Number(count) > TROOPS) return REFUSED;
      if (state.food < Number(count) * rules.hpCost) return SHORT;
      state.food -= Number(count) * rules.hpCost;
      me.blood += Number(count);
      return { body: supplyNews(state, player) };
    },
    CITYWAR_REFRESH_REQ: (_request, state, player) => {
      const { key, keycd } = supplies(state, player);
      // Key and time are named again, because the news leaves them out when the player has been
      // told them before, and this request asks for them.
      return { body: { ...supplyNews(state, player), key, keycd } };
    },
    CITYWAR_REFRESH_FOOD_REQ: (_request, state, player) => {
      const { food, foodcd } = supplies(state, player);
      return { body: { ...supplyNews(state, player), food, foodcd } };
    },
    CITYWAR_USEPUPPET_REQ: (_request, state, player) => {
      const me = meOf(state, player);
      const bag = bagOf(player);
      if (me.mid === CAMP || me.puppetBlood || state.puppetUsed >= rules.puppetLimit) return REFUSED;
      if (!bag.pay([{ k: PUPPET, v: 1 }])) return SHORT;
      me.puppetBlood = TROOPS;
      state.puppetUsed++;
      // Used here just to tell the new puppet: he has troops, so he isn't sent to the camp.
      const batch = { up: [state.siege.afterFight(me)] };
      return { body: supplyNews(state, player), pushes: { ...bag.news(), CITYWAR_BATCH_PUSH: batch } };
    },
    CITYWAR_LOAD_RANK_REQ: ({ type }, state, player) => {
      const [key, unit, own] =
        type === RankIds.CitywarKill
          ? (['js', 2, state.deeds.win] as const)
          : (['cc', 25, state.collected] as const);
      const me = meOf(state, player);
      // The others' scores follow from their position: the first has 23 * 2 = 46 kills, the last
      // of the 22 has 4. Whoever has 0 is left out, so a player without deeds has no row, and me
      // is undefined.
      const rows = state.siege.warriors
        .map((warrior, index) => ({ warrior, score: warrior === me ? own : (23 - index) * unit }))
        .filter(({ score }) => score)
        .sort((better, worse) => worse.score - better.score)
        .map(({ warrior: { vo, legionVo }, score }, index) => ({
          act: vo,
          sid: vo.alias,
          ln: legionVo?.n,
          [key]: score,
          r: index + 1,
        }));
      return { body: { as: rows, me: rows.find(({ act }) => act === me.vo) } };
    },
    CITYWAR_CLAIM_MISSION_REQ: ({ id }, state, player) => {
      const mission = missionsOf(state)[Number(id) - 1];
      if (!mission?.f || mission.g) return REFUSED;
      // Noted before missionNews, so that the reply shows the mission as claimed and a second
      // request is refused.
      state.claimed.push(mission.id);
      const ob = toPairList(tasks[mission.id - 1]!.reward);
      return { body: { ob, ...missionNews(state) }, pushes: bagOf(player).give(ob).news() };
    },
  },
  visits: [
    { open: ['CitywarMainView'], given: atWar },
    {
      open: ['CitywarEndShowView'],
      ...onMap,
      // Stands after onMap, so that it replaces atWar.
      given: (state, player) => void begin(CitywarTime.end)(state, player),
      cause: 'the end of the war',
    },
    {
      open: ['CitywarBattleView', sample.dots[CAPITAL - 1]],
      ...onMap,
      given: (state, player) => {
        atWar(state, player);
        // Puts him straight into the capital, without a walk or its cost, after atWar has given
        // him a guild and a siege.
        meOf(state, player).mid = CAPITAL;
      },
    },
    { open: ['CitywarTaskView'], ...onMap },
    { open: ['CitywarOtherMainView'], ...onMap },
    { open: ['CitywarOtherMainView', 2], ...onMap },
    { open: ['CitywarBuyView', CitywarType.food], ...onMap },
    { open: ['CitywarPalyerView', { ...other, vo: { ...other.vo, sc: 96_420 } }], ...onMap },
    { open: ['CitywarResultView', sampleRecords[0]], ...onMap, cause: 'CITYWAR_FIGHT_RES' },
    ['CitywarRecordView', { recordList: sampleRecords, type: CitywarRecordType.result }],
    ['CitywarStandInUseTips'],
  ],
});
