/*
 * Lets ten bosses appear in rounds, each with its own health and at most one holder, and lets the
 * player fight the boss or whoever holds it. begin, lose and end change the state from outside,
 * while beat starts the next round in time and passes on news that lose left behind. An attack
 * first settles who holds the boss, then takes the price, and only then changes health, holder and
 * rest. record turns a boss into what the player is told, and it relies on health of exactly 0
 * meaning dead. The rows, prices and rewards used in a fight also fill the tables.
 */
import { beastRow } from '@sandbox/art/figures/figureRow';
import { type Look, wishOf } from '@sandbox/art/look';
import { bagOf } from '@sandbox/Bag';
import { about, chance } from '@sandbox/chance';
import { BOSS_LEAVES, fightReport } from '@sandbox/fights/fightReport';
import { initTable, numbered, paying, REFUSED } from '@sandbox/growth';
import { itemIds } from '@sandbox/itemIds';
import { powerAt, TOP_LEVEL } from '@sandbox/levelOf';
import { type Change, defineSandbox, type Player } from '@sandbox/module';
import { sampleItems } from '@sandbox/modules/common/common-items';
import { beats, ownLook, ownPower, person, withPower } from '@sandbox/people';
import { ToldList, Until } from '@sandbox/Told';
import { timeLeft } from '@sandbox/timeLeft';
import { ItemIds } from '@/common/config/ItemIds';
import { toPairList } from '@/framework/helpers/rewards';
import { FieldBossSt, FieldBossWindow } from '@/game/module/adventure/fieldboss/FieldBossConst';

const id = itemIds('adventure', 'FieldBoss');
const [TOKEN, WRIT] = [id(1), id(2)];
const MINUTE = 60_000;
/** The bosses come anew every round, and escape before its end. */
const ROUND = 60 * MINUTE;
const STAY = 50 * MINUTE;
const HOLD = 20 * MINUTE;
const REST = 7 * MINUTE;
/**
 * Minutes of rest that one unit of gold buys off; a part counts as a whole.
 */
const BLOCK = 5;
const PRICE = 20;
/** What a point of a monster's health counts in its row. */
const HEALTH_POINT = 20;
/** A boss's full health. A fight takes about as much of it as the player has combat power. */
const healthAt = (level: number) =>
  HEALTH_POINT * Math.round((10_875 + 1.25 * powerAt(level)) / HEALTH_POINT);
/** A boss that would be left with less than this share of it falls at once. */
const LAST_DROP = 0.05;
/** Who holds a boss: the player, or the number of another person. */
const ME = -1;

/** What a dead boss may drop besides its reward, each with the same luck. */
const DROPS = '1009:1;1107:1;1204:1;1305:1;1010:1;1402:1';
const drops = () => toPairList(DROPS).filter(() => !chance(3));
const TOKENS_A_DAY = 5;
/** They take two of the higher bosses. */
const WRITS_A_DAY = 10;

/** For beginners, at levels of their own; then so many more at equal steps to the top. */
const first: [name: string, look: Look, lv: number][] = [
  ['啸月狼王', 'wolf-howl blue', 1],
  ['裂地蛮猪', 'boar amber', 1],
  ['碧鳞毒蟒', 'snake green', 5],
  ['赤尾妖蝎', 'scorpion red', 15],
  ['玄冰巨熊', 'polar-bear cyan', 30],
];
const higher: [name: string, look: Look][] = [
  ['烈焰狻猊', 'lion red'],
  ['摩天铁雕', 'vulture bronze'],
  ['幽冥鬼蛛', 'hanging-spider purple'],
  ['覆海蛟龙', 'sea-dragon blue'],
  ['九首相柳', 'hydra purple'],
];
/**
 * The level of the last beginners' boss, 30, from which the higher ones climb in equal steps.
 */
const last = first.at(-1)![2];
/**
 * The last of the higher bosses lands exactly on TOP_LEVEL. If that were 130, the five would stand
 * at 50, 70, 90, 110 and 130.
 */
const kinds = [
  ...first,
  ...higher.map(
    ([name, look], index) => [name, look, last + ((TOP_LEVEL - last) * (index + 1)) / higher.length] as const,
  ),
];
/**
 * One entry per boss, found by its number less 1. The first two carry freecost and are paid with
 * TOKEN; the others carry challenge, from 2 up to 5, and are paid with WRIT. An attack tells them
 * apart by which of the two fields exists.
 */
const bosses = kinds.map(([name, look, lv], index) => ({
  name,
  look,
  picture: `gw_yaoshou${index + 1}`,
  health: healthAt(lv),
  row: {
    lv,
    monster: id(11 + index),
    reward: `1007:${index + 2};1205:${index + 1};${ItemIds.stone}:${500 + 200 * lv}${index > 1 ? ';1620:1' : ''}`,
    randomrewardshow: DROPS,
    ...(index < 2 ? { freecost: 1 } : { challenge: Math.min(5, index) }),
  },
}));

/** Where each of them is at home. */
const LAIRS = [
  'night',
  'forest',
  'marsh',
  'desert',
  'winter',
  'volcano',
  'mountains',
  'cave',
  'sea',
  'ruins',
] as const;

interface Boss {
  bid: number;
  hp: number;
  /**
   * ME, or the number of another person, where 0 is a valid number; hence the comparisons with
   * undefined.
   */
  holder?: number;
  /**
   * The time at which the hold runs out; holder itself is not cleared then, so read it through
   * holderOf.
   */
  heldUntil: number;
}

interface State {
  /**
   * Keeps track of the records told to the player, by bid.
   */
  told: ToldList<{ bid: number }>;
  /** When the round began; 0 between two periods. */
  since: number;
  restsUntil: number;
  bosses: Boss[];
  /** Whether the player looks at the list, and whether there is news for him then. */
  isWatched: boolean;
  /**
   * Set by lose and cleared once beat has told the news.
   */
  hasNews: boolean;
}

function newRound(): Pick<State, 'since' | 'bosses'> {
  // Makes new objects for each round, since fights change hp and the holder in place.
  const all: Boss[] = bosses.map(({ health }, index) => ({ bid: index + 1, hp: health, heldUntil: 0 }));
  // The third boss starts wounded and in the hands of person 70, so there is a holder to challenge
  // from the start. Health is a multiple of 20, so a quarter of it is still a whole number.
  Object.assign(all[2]!, { hp: all[2]!.hp / 4, holder: 70, heldUntil: Date.now() + HOLD });
  return { since: Date.now(), bosses: all };
}

/**
 * Between two periods since is 0, which puts the end of the stay far in the past, so nothing
 * stands then.
 */
const stands = (state: State, boss: Boss) => boss.hp > 0 && timeLeft(state.since + STAY) > 0;
/** Who has slain a boss stays named; only a living one is held for a time. */
const holderOf = (boss: Boss) => (!boss.hp || timeLeft(boss.heldUntil) ? boss.holder : undefined);

/** As strong as the hall's boards say. */
const holderLook = (holder: number, player: Player) =>
  withPower(holder === ME ? ownLook(player) : person(holder), player);

function record(state: State, boss: Boss, player: Player) {
  const { bid, hp } = boss;
  // 0 while the boss can be fought; afterwards, health that is left means it escaped, and none
  // means it died.
  const st = stands(state, boss) ? 0 : hp ? FieldBossSt.escape : FieldBossSt.die;
  const holder = holderOf(boss);
  // Without a holder, health is told only if some is missing.
  if (holder === undefined) return { bid, st, ...(hp < bosses[bid - 1]!.health && { hp }) };
  const fvo = holderLook(holder, player);
  // The time left to hold makes sense only for a living boss; a dead one keeps its holder without
  // it.
  return hp ? { bid, st, hp, ocd: new Until(boss.heldUntil, timeLeft), fvo } : { bid, st, hp, fvo };
}

const records = (state: State, player: Player) => state.bosses.map((boss) => record(state, boss, player));

function times({ since }: State) {
  // -1 marks a countdown that does not apply. Between periods only the one to the next start runs.
  if (!since) return { stCd: 3 * ROUND, endCd: -1, esCd: -1, reCd: -1 };
  return { stCd: -1, endCd: 4 * ROUND, esCd: timeLeft(since + STAY), reCd: timeLeft(since + ROUND) };
}

/** The bosses of a new round, or all that a player finds when he comes. */
function report(state: State, player: Player) {
  // With since at 0 the spread adds nothing, so the list of bosses is left out between periods.
  return { ...(state.since && { fbvs: state.told.all(records(state, player)) }), ...times(state) };
}

const begin: Change<State> = (state, player) => ({
  BOSS_FIELD_PUSH: report(Object.assign(state, newRound()), player),
});

const end: Change<State> = (state) => ({ BOSS_FIELD_PUSH: times(Object.assign(state, { since: 0 })) });

/** Somebody takes what the player holds, who hears of it while he looks at the list. */
const lose: Change<State> = (state) => {
  // heldUntil stays as it was, so person 0 holds the boss just for the time the player had left.
  for (const boss of state.bosses) if (boss.hp && boss.holder === ME) boss.holder = 0;
  state.hasNews = true;
  return undefined;
};

/** The player has just fought. */
const rest = (state: State) => {
  state.restsUntil = Date.now() + REST;
};

const beat: Change<State> = (state, player) => {
  // The time runs from the start of the round, so a new one begins sixty minutes after the last,
  // ten minutes after the bosses have fled. Without a running period, since is 0 and this is
  // passed over.
  if (state.since && !timeLeft(state.since + ROUND)) return begin(state, player);
  // News waits here until the player looks at the list, and is then told once.
  if (!state.isWatched || !state.hasNews) return undefined;
  state.hasNews = false;
  return { BOSS_FIELD_PUSH: { fbvs: state.told.news(records(state, player)) } };
};

const items = sampleItems([
  [TOKEN, '低阶猎妖令', 3, 'talisman+peaks green', `讨伐低阶妖首所需，每日可得${TOKENS_A_DAY}枚。`],
  [WRIT, '高阶猎妖令', 4, 'plaque+wolf-head orange', `讨伐高阶妖首所需，每日可得${WRITS_A_DAY}枚。`],
]);
/**
 * Makes a table keyed by the monster's id. Look, monster and group all use that same id, which is
 * why an attack can pass row.monster as a group.
 */
const byGroup = <Made>(make: (boss: (typeof bosses)[number], group: number) => Made) =>
  Object.fromEntries(bosses.map((boss) => [boss.row.monster, make(boss, boss.row.monster)]));

/** The bosses, one of which another player holds. */
export default defineSandbox<State>({
  state: () => ({
    told: new ToldList(({ bid }) => bid),
    ...newRound(),
    restsUntil: 0,
    isWatched: false,
    hasNews: false,
  }),
  supplies: `${TOKEN}:${TOKENS_A_DAY};${WRIT}:1`,
  yesterday: (_state, player) => {
    bagOf(player).stock([{ k: WRIT, v: WRITS_A_DAY }]);
  },
  newDay: (_state, player) =>
    bagOf(player)
      .give([
        { k: TOKEN, v: TOKENS_A_DAY },
        { k: WRIT, v: WRITS_A_DAY },
      ])
      .news(),
  stages: { 野外妖首: { 出没: begin, 被抢: lose, 休战: end } },
  beat,
  replies: {
    BOSS_FIELDLOAD_REQ: (_request, state, player) => {
      // Loading counts as not looking; only the window request turns it on.
      state.isWatched = false;
      return { body: { ...report(state, player), fcd: timeLeft(state.restsUntil) } };
    },
    BOSS_FIELDATK_REQ: ({ bid }, state, player) => {
      const boss = state.bosses[Number(bid) - 1];
      const { row, health = 0 } = bosses[Number(bid) - 1] ?? {};
      if (!boss || !row || !stands(state, boss) || timeLeft(state.restsUntil)) return REFUSED;
      // Read before the payment, because both the price and the opponent depend on who holds the
      // boss now.
      const holder = holderOf(boss);
      const cost = 'freecost' in row ? `${TOKEN}:${row.freecost}` : `${WRIT}:${row.challenge}`;
      // Whoever already holds the boss fights it for free; a duel with another holder costs the
      // same as an attack on the boss.
      const reply = paying(player, holder === ME ? [] : cost, () => {
        const foe = holder !== undefined && holder !== ME ? person(holder) : undefined;
        const won = !foe || beats(player, foe.aid);
        // Winning a duel or striking the boss takes hold for twenty minutes from now, so each
        // further blow extends it.
        if (won) Object.assign(boss, { holder: ME, heldUntil: Date.now() + HOLD });
        // A duel ends here: the boss loses no health and no rest begins, so the winner can go on
        // to the boss at once.
        if (foe) return { pvp: 1, rst: fightReport(player, { foe, won, ground: 'wilds_forest' }) };
        const blow = about(ownPower(player));
        // Takes all that is left if the rest would be under a twentieth. With 20000 at full
        // health, 9000 left and a blow of 8200, 800 would remain, less than 1000, so the damage is
        // 9000. This also stops health at exactly 0 when the blow is larger.
        const dmg = boss.hp - blow < LAST_DROP * health ? boss.hp : blow;
        const before = boss.hp;
        boss.hp -= dmg;
        state.restsUntil = Date.now() + REST;
        // A boss that survives pays by its level, 200 stones at level 5; its death pays the full
        // reward and what drops returns.
        const ob = boss.hp
          ? toPairList(`${ItemIds.stone}:${100 + 20 * row.lv}`)
          : [...toPairList(row.reward), ...drops()];
        return {
          dmg,
          ob,
          fcd: REST,
          rst: fightReport(player, {
            foe: { group: row.monster },
            blood: [health, before, boss.hp],
            ground: 'wilds_forest',
          }),
        };
      });
      // Without a body the attack did not go through, so there is no change to tell.
      if (!reply.body) return reply;
      return {
        ...reply,
        pushes: { ...reply.pushes, BOSS_FIELD_PUSH: { fbvs: state.told.news(records(state, player)) } },
      };
    },
    // Priced by the rest still left: seven minutes make 7 / 5 = 1.4, rounded up to 2, and four
    // minutes make 1.
    BOSS_FIELDCD_REQ: (_request, state, player) =>
      paying(player, `${ItemIds.gold}:${Math.ceil(timeLeft(state.restsUntil) / MINUTE / BLOCK)}`, () => {
        state.restsUntil = 0;
        return { fcd: 0 };
      }),
    BOSS_FIELDBUY_REQ: ({ num }, _state, player) =>
      paying(player, `${ItemIds.gold}:${PRICE * Number(num)}`, () => ({ ob: [{ k: WRIT, v: Number(num) }] })),
    BOSS_FIELDWIN_REQ: ({ st }, state) => {
      state.isWatched = st === FieldBossWindow.opened;
      return { body: {} };
    },
  },
  tables: {
    boss_init: initTable({
      fieldLv: 1,
      severDate: 1,
      cdCost: BLOCK,
      fieldFree: TOKEN,
      fieldItem: WRIT,
      fieldItemPrice: `${ItemIds.gold}:${PRICE}`,
    }),
    boss_field: numbered(bosses.map(({ row }) => row)),
    item_base: items.rows,
    skin_skin: byGroup(({ picture }) => beastRow(picture, 220)),
    npc_monster: byGroup(({ name, row, health }, model) => ({
      id: model,
      name,
      model,
      level: row.lv,
      racetye: 4,
      hptransform: health / HEALTH_POINT,
    })),
    npc_group: byGroup((_boss, pos3) => ({ pos3 })),
  },
  texts: {
    1700: '{0}·{1}',
    1701: '挑战',
    1702: '已逃离',
    1703: '已被击杀',
    1704: '逃离倒计时 {0}',
    1705: '今日已结束',
    1706: '今日不再刷新',
    1707: '下次刷新 {0}',
    1708: '归属：无',
    1709: '归属：{0}（{1}）',
    1710: '{0}可挑战',
    1711: `妖首每个小时出没一次，停留五十分钟；战力越高，伤它越重。<br/>${BOSS_LEAVES}<br/>挑战即可取得归属二十分钟，其间再战不耗道具；每战之后须调息七分钟。<br/>挑战已有归属的妖首，须先战胜其归属者。<br/>同时只能占据一只妖首，击杀奖励归归属者所有。`,
    1712: '妖首详情',
    1713: '击杀必得',
    1714: '概率掉落',
    1715: '消耗',
    1716: '归属 {0}',
    1717: '暂无归属',
    1719: '该妖首已有归属，是否与归属者一战？',
    1720: '购买高阶猎妖令',
    1721: '讨伐高阶妖首须持高阶猎妖令',
    1722: '调息中',
    1723: '立即恢复',
    1724: '再等等',
    1725: '还需调息 {0}',
    1726: '调息完毕方可再战，每 {0} 分钟折合 1 仙石。',
    1727: '调息完毕，可以再战',
    1728: '{0}不足',
    1729: '妖首已被击杀',
    1730: '妖首已经逃离',
    1731: '你的妖首被他人夺走了',
    1732: '妖首已除，击杀奖励归你',
    1733: '同时只能占据一只妖首',
    1734: '此战令妖首受创 {0}<br/>所受之伤，不会复原',
    1737: '每个小时出没一次；每战之后，须调息七分钟',
    1738: '战胜对手，夺得归属',
    1739: '技不如人，未能夺得归属',
    1740: '归属者再战不耗道具，击杀奖励归其所有',
  },
  titles: { ywys_fonts_title_png: '野外妖首' },
  pictures: {
    ...items.pictures,
    ...Object.fromEntries(
      bosses.map(({ picture, look }) => [picture, { ...wishOf(look), size: [220, 220] }]),
    ),
    ywys_img_bg_jpg: { kind: 'backdrop', place: 'forest' },
    ywys_img_banner_jpg: { kind: 'banner', place: 'forest', icon: 'wolf-head', text: '妖首出没' },
    'ywys_img_row*_jpg': { kind: 'banner', place: LAIRS, size: [672, 190] },
    'ywys_img_lair*_jpg': { kind: 'banner', place: LAIRS, size: [624, 300] },
  },
  visits: [
    ['FieldBoss'],
    ['FieldBossD', { bid: 3 }],
    ['FieldBossD', { bid: 1 }],
    { open: ['FieldBossD', { bid: 2 }], given: rest },
    { open: ['FieldBossCd'], given: rest },
  ],
});
