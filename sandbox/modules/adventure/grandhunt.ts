/*
 * Runs a timed hunt in which one player and simulated others fight three monsters, open boxes and
 * are ranked by points. A beat drives the clock: it opens and closes the hunt, wakes fallen
 * monsters, moves the others about and lets them wound what may be wounded. Requests from the
 * player change the same state, and both sides send their changes through one refresh push. The
 * two lesser monsters must fall before the great one is exposed, and its fall scatters new boxes
 * and starts the time until all wake. Blood is kept in plain units and turned into numbers that
 * fit the player's power just before it is sent.
 */
import { beastRow } from '@sandbox/art/figures/figureRow';
import { entries } from '@sandbox/art/look';
import { bagOf } from '@sandbox/Bag';
import { fightReport } from '@sandbox/fights/fightReport';
import { initTable, numbered, REFUSED, range } from '@sandbox/growth';
import { itemIds } from '@sandbox/itemIds';
import { type Change, defineSandbox, type Player, type Reply } from '@sandbox/module';
import { mailPrize } from '@sandbox/modules/social/mail';
import { abroad, ownLook, ownPower, person, withPower } from '@sandbox/people';
import { pointsAt } from '@sandbox/standings';
import { hoursAhead, timeLeft } from '@sandbox/timeLeft';
import { ItemIds } from '@/common/config/ItemIds';
import { FightScene } from '@/common/fight/FightReport';
import { toPairList } from '@/framework/helpers/rewards';
import {
  GrandHuntMonsterType,
  GrandHuntStateType,
  MAP_SIZE,
} from '@/game/module/adventure/grandhunt/GrandHuntConst';

const { shut, ready, open } = GrandHuntStateType;
const id = itemIds('adventure', 'GrandHunt');
/**
 * Half an hour in milliseconds, from opening to close.
 */
const HUNT = 1_800_000;
/**
 * The blood in one bar, and the most that one blow of the player can take. The great boss has
 * three bars, so 9000 in all.
 */
const BAR = 3000;
const ENTRANCE = { x: 800, y: 1000 };
/** Milliseconds until the fallen revive, and until who left may come back. */
const REVIVAL = 8000;
const BAN = 10_000;
/** From the fall of the great boss until all monsters wake again. */
const SLEEP = 60_000;
/** So many of the ranked are on the map. */
const PRESENT = 6;

/**
 * The order is a rule of this code: places 0 and 1 are the lesser monsters and place 2 is the
 * great boss. The blood list, the test for the boss and the wounds of the others all count on it.
 * The id that the client uses for a monster is its place plus one.
 */
const kinds = [
  { name: '镇墓石兽', picture: 'gw_dl_shishou', x: 580, y: 980, bars: 1 },
  { name: '噬魂尸蝠', picture: 'gw_dl_shifu', x: 1020, y: 980, bars: 1 },
  { name: '不灭帝骸', picture: 'gw_dl_dihai', x: 800, y: 560, bars: 3 },
].map((kind, index) => ({ ...kind, gid: id(index + 1), isb: index === 2 }));
/**
 * The text of a spot also serves as the key of its box, so no two spots may be equal.
 */
const BOX_SPOTS = ['725,1235', '880,1235', '260,700', '1340,660', '420,1360', '1240,1380'];
/**
 * Where others fly to and fro beside the left monster, between two places each; beside the right one it is the mirror
 * image. Nobody hides another there, nor the monster on his way.
 */
const PERCHES = [
  [560, 620],
  [400, 610],
  [400, 800],
  [390, 990],
  [440, 1170],
  [600, 1180],
  [240, 900],
  [250, 1080],
] as const;

/**
 * Sent to the client as a table and read by the replies too, so the limits on both sides agree.
 * The times for protection and for opening a box are in seconds and are multiplied by 1000 where
 * they are used.
 */
const settings = {
  openLv: 1,
  openDay: 1,
  topMoney: `${ItemIds.stone},${ItemIds.prestige},${ItemIds.gold}`,
  rankLimit: 5,
  moveSpeed: 260,
  minMoveDis: 30,
  modelSize: 0.9,
  bossMapSize: 0.75,
  // It holds for players as well, who wear there what they wear elsewhere.
  bossSize: 1,
  protectTime: 15,
  protectEffect: 'dltb_mc_hudun',
  effectParam: '1,140,140',
  attackRange: 150,
  openTime: 3,
  maxBox: 5,
  bossGroup: kinds.map(({ gid }) => gid).join(),
  bossSpot: kinds.map(({ x, y }) => `${x},${y}`).join(';'),
};
const boxdrop = numbered([
  { name: '青铜宝箱', icon: 'dltb_img_box1_png', reward: '1007:2;1205:1' },
  { name: '鎏金宝箱', icon: 'dltb_img_box2_png', reward: '1009:1;1107:2;1305:1' },
]);
/**
 * Each lower band of ranks gets less: the first rank has 6, 12 and 20 of the three items, the last
 * band 1, 2 and 5. A seventh band would bring the first amount to 0.
 */
const placePrizes = numbered(
  ['1,1', '2,2', '3,3', '4,10', '11,30', '31,100'].map((rank, index) => ({
    rank,
    reward: `1011:${6 - index};1009:${12 - index * 2};1205:${20 - index * 3}`,
  })),
);
/**
 * Paid by the blow that empties a monster, and shown from the same text in the table of kill
 * prizes.
 */
const kills = { lesser: '1007:3;1303:2', boss: '1011:1;1009:2;1204:3;1402:1' };

/**
 * One hunt as the player lives it. The moments are absolute times in milliseconds and go out as
 * time left.
 */
interface State {
  /** The stage that the player was last told of. */
  s: number;
  opensAt: number;
  closesAt: number;
  /**
   * Set by entering, cleared by leaving, by loading the outer state and by the end of the hunt.
   * Blows are refused and the others stand still while it is false.
   */
  isInside: boolean;
  bannedUntil: number;
  /**
   * Where the player is put when entering; it follows his moves and goes back to the entrance when
   * he quits or is struck down.
   */
  place: { x: number; y: number };
  /**
   * The player's points. At 0 he is not on the board at all.
   */
  t: number;
  /**
   * Boxes opened in this hunt, held against the limit in the settings.
   */
  bt: number;
  /** The blood of each monster, all bars together. */
  blood: number[];
  /**
   * Zero until both lesser monsters are down, then the time when the shield ends. A time in the
   * past therefore means that the boss is exposed.
   */
  protectedUntil: number;
  /** When the monsters wake again; 0 while one lives. */
  wakesAt: number;
  /**
   * A box with an aid is being opened by that player; without one it is free.
   */
  boxes: { p: string; t: number; aid?: number }[];
  /** The points of the others. */
  points: number[];
  /**
   * Counts while the player is inside and sets the rhythm of everything the others do.
   */
  beats: number;
}
const fullBlood = () => kinds.map(({ bars }) => bars * BAR);
/**
 * Kinds 1 and 2 take turns over the six spots.
 */
const scatter = () => BOX_SPOTS.map((p, index) => ({ p, t: (index % 2) + 1 }));

/**
 * Made anew at each call, so hunts do not share blood, boxes or points. The place may be shared,
 * because it is replaced as a whole and not changed in its parts.
 */
const fresh = (): State => ({
  s: shut,
  opensAt: 0,
  closesAt: 0,
  isInside: false,
  bannedUntil: 0,
  place: ENTRANCE,
  t: 0,
  bt: 0,
  blood: fullBlood(),
  protectedUntil: 0,
  wakesAt: 0,
  boxes: scatter().slice(0, 3),
  points: range(0, 39).map((index) => pointsAt(40 - index, 35)),
  beats: 0,
});

/**
 * The same index names the same person here, in the flight of the others and in the list of
 * points, so map and board agree.
 */
const rival = (index: number, player: Player) => withPower(abroad(person(index)), player);

const self = (player: Player) => withPower({ ...ownLook(player), alias: `S${player.server}` }, player);

/** Where another player is at a beat: three fly beside each of the lesser monsters. */
function roaming(index: number, beats: number) {
  // Two places belong to each pair of others, and the place changes every third beat. For index 3
  // at beat 4 this gives 2 + 0, at beat 6 it gives 2 + 1.
  const perch = Math.floor(index / 2) * 2 + (Math.floor((beats + index) / 3) % 2);
  const [x, y] = PERCHES[perch]!;
  // Odd ones are mirrored to the right side of the map.
  return { aid: person(index).aid, x: index % 2 ? MAP_SIZE - x : x, y };
}

/** Blood and wounds as the player hears of them: a bar is worth a little more than his combat power. */
const told = (blood: number, player: Player) => Math.ceil((blood / BAR) * 1.07 * ownPower(player));

/**
 * Splits the blood into the bar in use and the full bars behind it. Blood of 7000 gives two bars
 * behind and 1000 in use; exactly 9000 gives two behind and a full one; a dead monster gives 0 and
 * 0.
 */
function monster({ blood, protectedUntil }: State, index: number, player: Player) {
  const { gid, isb } = kinds[index]!;
  const all = blood[index]!;
  const n = Math.max(0, Math.ceil(all / BAR) - 1);
  const [t, hp] = [told(BAR, player), told(all - n * BAR, player)];
  return { id: index + 1, gid, isb, t, n, hp, cd: isb ? timeLeft(protectedUntil) : 0 };
}

/**
 * The board is built anew for each use, so it follows the points at once. The player is appended
 * last and the sort is stable, so in a tie he stands behind the others. His rank is 0 while he has
 * no points.
 */
function board({ points, t }: State, player: Player) {
  const others = points.map((dljf, index) => ({ cvo: rival(index, player), dljf }));
  const all = [...others, ...(t ? [{ cvo: self(player), dljf: t }] : [])]
    .sort((one, other) => other.dljf - one.dljf)
    .map((row, index) => ({ ...row, r: index + 1 }));
  return {
    all,
    rs: all.slice(0, settings.rankLimit),
    r: all.find(({ cvo }) => cvo.aid === player.aid)?.r ?? 0,
  };
}

const times = ({ s, opensAt, closesAt, bannedUntil }: State) => ({
  s,
  ocd: timeLeft(opensAt),
  ecd: timeLeft(closesAt),
  jcd: timeLeft(bannedUntil),
});

/** A new hunt that begins in so many seconds. */
function plan(wait: number): Change<State> {
  return (state) => {
    // The wait is in seconds. With 600 the hunt is announced ten minutes ahead; with 0 it is open
    // at once.
    const opensAt = Date.now() + wait * 1000;
    // The stage and times must come after the fresh state, which would otherwise shut the hunt
    // again. Points, boxes and blood of an earlier hunt are gone after this.
    Object.assign(state, fresh(), { s: wait ? ready : open, opensAt, closesAt: opensAt + HUNT });
    return { DUNGEON_PUSH: times(state) };
  };
}

const end: Change<State> = (state, player) => {
  // The mail goes out just when the hunt was open, so ending one that is shut or merely announced
  // sends nothing. This has to be read before the stage is set below.
  const prize =
    state.s === open && mailPrize(player, '古墓狩猎', board(state, player).r, Object.values(placePrizes));
  // Points and blood are left as they are; the next plan clears them.
  Object.assign(state, { s: shut, opensAt: hoursAhead(1.5), closesAt: 0, isInside: false });
  return { DUNGEON_PUSH: times(state), ...prize };
};

const monsters = (state: State, player: Player) => kinds.map((_, index) => monster(state, index, player));

const wake: Change<State> = (state, player) => {
  // All three go back together: with the old protection time left in place, the boss would count
  // as exposed while the lesser monsters live.
  Object.assign(state, { blood: fullBlood(), protectedUntil: 0, wakesAt: 0 });
  return { DUNGEON_PUSH_REFRESH: { ms: monsters(state, player) } };
};

/** The others fly about and wound the monsters, but leave the last blow to the player. */
const beat: Change<State> = (state, player) => {
  // The clock comes first and works for players outside too. A hunt whose time has come opens
  // here, whether it was announced or shut until then.
  if (state.s !== open && state.opensAt && !timeLeft(state.opensAt)) return plan(0)(state, player);
  if (state.s === open && !timeLeft(state.closesAt)) return end(state, player);
  // Outside, nothing further happens: no wounds, no flights, and monsters that are due to wake do
  // so on the first beat after the player is back.
  if (!state.isInside) return undefined;
  if (state.wakesAt && !timeLeft(state.wakesAt)) return wake(state, player);
  const beats = ++state.beats;
  // Sends just those who change their place on this beat; it is the same third beat on which the
  // flight switches between its two places.
  const ups = range(0, PRESENT - 1)
    .filter((index) => (beats + index) % 3 === 0)
    .map((index) => roaming(index, beats));
  // One more comes and goes.
  const guest = { ...roaming(PRESENT, beats), vo: rival(PRESENT, player), s: true };
  // In each dozen beats the guest leaves on beat 1 and arrives on beat 4, so he stays for nine
  // beats and is away for three. On other beats the lookup gives nothing to spread.
  const guests = { 1: { rps: [guest.aid] }, 4: { aps: [guest] } }[beats % 12];
  // The first monster that may be wounded, in order. The others stop once its blood is at 1000 or
  // less, and the boss is passed over until its shield has run out.
  const target = state.blood.findIndex(
    (blood, index) => blood > BAR / 3 && (index < 2 || isBossExposed(state)),
  );
  // With no target left the flights are still sent, without monsters or ranks.
  if (target < 0) return { DUNGEON_PUSH_REFRESH: { ups, ...guests } };
  state.blood[target]! -= 20;
  // The points go to the six on the map in turn, so the top of the board moves while the player
  // watches.
  state.points[beats % PRESENT]! += 2;
  const { id, n, hp } = monster(state, target, player);
  return { DUNGEON_PUSH_REFRESH: { ups, ...guests, um: [{ id, n, hp }], rs: board(state, player).rs } };
};

/**
 * Both tests are needed: a zero has no time left either, but it means that the lesser monsters
 * still stand.
 */
const isBossExposed = ({ protectedUntil }: State) => protectedUntil > 0 && !timeLeft(protectedUntil);

/** Each blow takes a bar. The great boss strikes the player down as it comes to its last one. */
function attack(index: number, state: State, player: Player): Reply {
  const kind = kinds[index];
  // An id that names no monster and a monster without blood are refused alike, so nobody can be
  // paid twice for one kill.
  if (!state.isInside || !kind || !state.blood[index]) return REFUSED;
  // The blow takes no more than is there, and points follow from it: a full bar earns 300, a
  // monster worn down to 1000 earns 100.
  const dmg = Math.min(BAR, state.blood[index]);
  const rest = state.blood[index] - dmg;
  state.blood[index] = rest;
  state.t += Math.ceil(dmg / 10);
  // With full blood the boss goes from 9000 to 6000 and then to 3000, so the second blow fells the
  // player and the third one kills it. The wound counts even when the player falls.
  const falls = kind.isb && rest > 0 && rest <= BAR;
  if (falls) state.place = ENTRANCE;
  // True just once for a pair, on the blow that empties the second of them, since dead monsters
  // take no more blows. It starts the fifteen seconds of the shield.
  const wakesBoss = !kind.isb && !state.blood[0] && !state.blood[1];
  if (wakesBoss) state.protectedUntil = Date.now() + settings.protectTime * 1000;
  // The new boxes replace those still on the map, even one that is being opened.
  if (kind.isb && !rest) Object.assign(state, { boxes: scatter(), wakesAt: Date.now() + SLEEP });
  // Loot is for the last blow; any other gives an empty list, which the bag is still asked to
  // take.
  const ob = rest ? [] : toPairList(kind.isb ? kills.boss : kills.lesser);
  // The three numbers of blood are the whole, that before the blow and that after it. A fall
  // counts as a lost fight although the boss was wounded.
  const fr = fightReport(player, {
    foe: { group: kind.gid },
    won: !falls,
    blood: [told(kind.bars * BAR, player), told(rest + dmg, player), told(rest, player)],
    scene: FightScene.tombHunt,
  });
  // Read after the points are added, so the reply shows the rank that this blow has earned.
  const { r, rs } = board(state, player);
  const news = {
    rs,
    um: [{ ...monster(state, index, player), cd: 0 }, ...(wakesBoss ? [monster(state, 2, player)] : [])],
    ...(falls && { ups: [{ aid: player.aid, ...ENTRANCE, s: true }] }),
    ...(kind.isb && !rest && { bs: state.boxes }),
  };
  // The damage is told in the player's scale, while the points are sent as they are kept.
  return {
    body: { fr, dmg: told(dmg, player), t: state.t, r, ob, rcd: falls ? REVIVAL : 0 },
    pushes: { ...bagOf(player).give(ob).news(), DUNGEON_PUSH_REFRESH: news },
  };
}

/**
 * Gives the box in the state itself, so setting its aid in a reply is already the change.
 */
const boxAt = (state: State, p: unknown) => state.boxes.find((box) => box.p === p);
const byGroup = <Made>(make: (kind: (typeof kinds)[number]) => Made) =>
  Object.fromEntries(kinds.map((kind) => [kind.gid, make(kind)]));

/**
 * An open hunt in which the player has points, so that he has a rank to show.
 */
const given = (state: State, player: Player) => {
  plan(0)(state, player);
  state.t = 1200;
};
/**
 * Both guards are down and the shield is set for ten minutes, long enough to look at; the player
 * stands a little below the boss.
 */
const givenBoss = (state: State, player: Player) => {
  given(state, player);
  Object.assign(state, {
    blood: [0, 0, 3 * BAR],
    protectedUntil: Date.now() + 600_000,
    place: { x: 800, y: 700 },
  });
};

/** A tomb with two guards, a great boss and some boxes, and six others who hunt there too. */
export default defineSandbox<State>({
  // After the demon god, whose hour begins sooner: each is told of by itself.
  state: () => ({ ...fresh(), opensAt: hoursAhead(1.25) }),
  veteran: (state, player) => void plan(0)(state, player),
  stages: { 古墓狩猎: { 休战: end, 预告: plan(600), 开战: plan(0) } },
  beat,
  replies: {
    DUNGEON_LOADSTATE_REQ: (_request, state) => {
      // Whoever asks for this is taken to be outside, and the beat stops its map pushes until he
      // enters.
      state.isInside = false;
      return { body: { ...times(state), t: state.t, bt: state.bt } };
    },
    DUNGEON_ENTER_REQ: (_request, state, player) => {
      if (state.s !== open) return REFUSED;
      state.isInside = true;
      const { t, bt, place, beats, boxes } = state;
      const { r, rs } = board(state, player);
      const others = range(0, PRESENT - 1).map((index) => ({
        ...roaming(index, beats),
        vo: rival(index, player),
      }));
      // The player is added after the six others, at the place where he was last.
      const ps = [...others, { aid: player.aid, vo: self(player), ...place, s: true }];
      return { body: { t, bt, r, rs, ps, ms: monsters(state, player), bs: boxes } };
    },
    DUNGEON_QUIT_REQ: (_request, state) => {
      // Quitting costs the place on the map but not the points or the count of boxes.
      Object.assign(state, { isInside: false, place: ENTRANCE, bannedUntil: Date.now() + BAN });
      return { body: { jcd: BAN } };
    },
    DUNGEON_MOVE_REQ: ({ x, y }, state, { aid }) => {
      // Kept as numbers for the next entry, while the push repeats what was sent.
      state.place = { x: Number(x), y: Number(y) };
      return { body: {}, pushes: { DUNGEON_PUSH_REFRESH: { ups: [{ aid, x, y }] } } };
    },
    DUNGEON_ATKMONSTER_REQ: (request, state, player) => attack(Number(request.id) - 1, state, player),
    DUNGEON_BOXBEGIN_REQ: ({ p }, state, { aid }) => {
      const box = boxAt(state, p);
      // Refused for an unknown or taken box, and once five have been opened. The count itself goes
      // up when a box is finished, so one that is broken off costs nothing.
      if (!box || box.aid || state.bt >= settings.maxBox) return REFUSED;
      box.aid = aid;
      return {
        body: {},
        pushes: { DUNGEON_PUSH_REFRESH: { ub: { ...box, cd: settings.openTime * 1000 } } },
        pushesFirst: true,
      };
    },
    DUNGEON_BOXBREAK_REQ: ({ p }, state) => {
      const box = boxAt(state, p);
      if (!box?.aid) return REFUSED;
      // Frees the box for another try; it stays on its spot.
      box.aid = undefined;
      return { body: {}, pushes: { DUNGEON_PUSH_REFRESH: { ub: box } } };
    },
    DUNGEON_BOXEND_REQ: ({ p }, state, player) => {
      const box = boxAt(state, p);
      // A box must have been begun first. After this reply it is gone, so a repeated request finds
      // nothing and is refused.
      if (!box?.aid) return REFUSED;
      state.boxes = state.boxes.filter((other) => other !== box);
      const ob = toPairList(boxdrop[box.t]?.reward);
      return {
        body: { bt: ++state.bt, ob },
        pushes: { ...bagOf(player).give(ob).news(), DUNGEON_PUSH_REFRESH: { rb: p } },
      };
    },
    DUNGEON_LOOKRANK_REQ: ({ currPage, size }, state, player) => {
      const { all, r } = board(state, player);
      const [page, count] = [Number(currPage), Number(size)];
      // Pages count from 1: page 2 with 20 rows takes places 20 to 39. A last page may be shorter,
      // and 41 rows make three pages.
      const as = all.slice((page - 1) * count, page * count);
      return { body: { tp: 1, as, me: { r, dljf: state.t }, allPage: Math.ceil(all.length / count) } };
    },
  },
  tables: {
    dungeon_init: initTable(settings),
    dungeon_boxdrop: boxdrop,
    dungeon_totalrank: placePrizes,
    dungeon_final: numbered([
      { wintimes: GrandHuntMonsterType.lesser, reward: kills.lesser },
      { wintimes: GrandHuntMonsterType.boss, reward: kills.boss },
    ]),
    skin_skin: byGroup(({ picture }) => beastRow(picture, 264)),
    npc_monster: byGroup(({ gid, name }) => ({
      id: gid,
      name,
      model: gid,
      level: 50,
      racetye: 3,
      hptransform: BAR,
    })),
    npc_group: byGroup(({ gid }) => ({ pos3: gid })),
  },
  texts: {
    13207: '我的名次：{0}',
    13208: '未上榜',
    13209: '我的积分：{0}',
    13210: '对妖兽造成伤害即可获得积分',
    13211: '名次',
    13212: '道友',
    13213: '积分',
    13214: '狩猎排行',
    13215: '{0}.{1}',
    13216: '战力 {0}',
    13218: '排名奖励',
    13219: '击杀奖励',
    13220: '宝箱奖励',
    13226: '给予{0}最后一击者可得',
    13227: '、',
    13228: '开启墓中宝箱可得',
    13230:
      '古墓开启期间，点击地面移动，点击妖兽再选“攻击”，便会上前出手，伤害越高积分越多。<br/>两只守陵妖兽倒下后，帝骸携护盾现身；帝骸伏诛片刻后，群兽再度苏醒。<br/>墓中宝箱须静候片刻方能开启，移动会打断。<br/>结束后按积分名次发放奖励。',
    13232: '积分排行',
    13233: '自动战斗',
    13234: '只看自己',
    13235: '{0}% 余 {1} 条血',
    13236: '我的积分：{0}',
    13237: '我的名次：{0}',
    13238: '未上榜',
    13239: '狩猎已结束',
    13244: '持有月卡或终身卡，方可自动战斗。',
    13245: '再想想',
    13246: '前往查看',
    13247: '攻击',
    13248: '取消',
    13249: '点击地面移动；点击妖兽，再选“攻击”；点击宝箱开启',
    13250: '开启中 {0} 秒',
    13251: '护盾 {0} 秒',
    13252: '造成伤害 {0}，积分 +{1}<br/>当前积分 {2}，名次 {3}',
    13253: '妖兽已被击杀',
    13256: '护盾未散，无法攻击',
    13257: '宝箱已被他人抢先',
    13260: '积分 {0}',
    13261: '复活中 {0} 秒',
    13262: '查看排行',
    13263: '可开宝箱：{0}',
  },
  titles: { dltb_fonts_title_png: '古墓狩猎', xmdz_fonts_jfpm_png: '积分排名' },
  pictures: {
    dltb_img_bg_jpg: { kind: 'backdrop', place: 'forest' },
    ...entries({
      hd_btn_dltb_png: ['古墓狩猎', 'tombstone bronze'],
      dltb_btn_paihang_png: ['排行', 'podium gold'],
      dltb_btn_jiangli_png: ['奖励', 'present red'],
    }),
    dltb_img_map_jpg: { kind: 'ground', place: 'cave', size: [1600, 1600] },
    'dltb_img_box*_png': { kind: 'chest', tone: ['jade', 'gold'] },
    dltb_mc_hudun: { motion: 'halo', tone: 'cyan', size: [280, 280] },
    dltb_mc_fonts: { motion: 'bob', icon: 'open-treasure-chest', tone: 'gold', size: [240, 240] },
    gw_dl_shishou: { icon: 'rock-golem', tone: 'bronze', size: [264, 264] },
    gw_dl_shifu: { icon: 'evil-bat', tone: 'purple', size: [264, 264] },
    gw_dl_dihai: { icon: 'crowned-skull', tone: 'gold', size: [264, 264] },
  },
  visits: [
    { open: ['GrandHuntMainView'], given },
    { open: ['GrandHuntMainView'], given: givenBoss },
    { open: ['GrandHuntRankView'], given },
    ['GrandHuntRewardView'],
    ['GrandHuntRewardView', 1],
  ],
});
