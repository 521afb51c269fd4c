/*
 * Plays the server's part in a turn-based chapter map and supplies its tables, texts and pictures.
 * A move puts the player on a cell; meeting a monster there leads to a fight and then to the
 * choice of a buff, otherwise the turn goes straight to the monsters, and after them back to the
 * player. The phase in ps keeps that order, and the handlers for moving and choosing check it. All
 * replies work on one State per player, which newRun refills for each chapter while the claimed
 * rewards stay. Maps aren't stored: whole computes the cells from the chapter number and the
 * living monsters.
 */
import { figureRow } from '@sandbox/art/figures/figureRow';
import { entries } from '@sandbox/art/look';
import { fightReport } from '@sandbox/fights/fightReport';
import { initTable, levels, numbered, paying, REFUSED, range } from '@sandbox/growth';
import { itemIds } from '@sandbox/itemIds';
import { keptUp } from '@sandbox/levelOf';
import { defineSandbox, type Player, type Row } from '@sandbox/module';
import { standings } from '@sandbox/standings';
import { ItemIds } from '@/common/config/ItemIds';
import { type GridPos, isSameCell } from '@/common/map/GridPos';
import { RankIds } from '@/common/rank/RankIds';
import { toPairList } from '@/framework/helpers/rewards';
import {
  EventType,
  NO_CHAPTER,
  type ShenmoMapEvent,
  type ShenmoMonster,
  ShenmoPhase,
} from '@/game/module/adventure/shenmo/ShenmoConst';
import { applyBoon, boonsFor, runBuffs } from './maps';

/**
 * One id per monster kind serves as npc, model and group, so the skin, the monster and the fight
 * all meet under the same number.
 */
const id = itemIds('adventure', 'Shenmo');
/** The monsters: a soldier, one that explodes, the boss. */
const demons = [
  { name: '魔兵', icon: 'imp', tone: 'orange' },
  { name: '爆魔', icon: 'gooey-daemon', tone: 'red' },
  { name: '魔将', icon: 'minotaur', tone: 'cyan' },
].map((demon, index) => ({ ...demon, npcId: id(index + 1), picture: `gw_shenmo${index + 1}` }));

/** The hosts of the chapters in turn, the second for who isn't the only one of his kind. A name has four characters. */
const HOSTS = [
  ['赤焰', '黑炎'],
  ['玄冰', '寒渊'],
  ['血河', '幽都'],
  ['焚天', '炼狱'],
  ['噬魂', '冥骨'],
];

/**
 * Makes a table with one row per monster kind, keyed by npc id. The three tables that use it
 * therefore have the same keys.
 */
const byNpc = <Made>(make: (demon: (typeof demons)[number]) => Made) =>
  Object.fromEntries(demons.map((demon) => [demon.npcId, make(demon)]));
/** The height of a figure that fits on its cell. */
const SIZE = 110;

export const CHAPTERS = 30;
/**
 * In milliseconds: it is added to Date.now() for the deadline and also sent to the client as the
 * countdown.
 */
const CHOICE = 30_000;
const ENTRANCE = { x: 1, y: 2 };
const EXIT = { x: 4, y: 2 };
/**
 * Chapter 4 gives 80 + 80 = 160 of the first item and, as 4 / 3 is rounded up, 2 of item 1003.
 * Both the chapter table and the boss's drop use this, so what is announced is what is given.
 */
const rewardOf = (chapter: number) => `${ItemIds.SM}:${80 + chapter * 20};1003:${Math.ceil(chapter / 3)}`;

interface State {
  now: number;
  nowPos: GridPos;
  hp: number;
  thp: number;
  ps: number;
  /**
   * Their number matters too: offer looks at whether it is odd.
   */
  buffs: number[];
  claimed: number[];
  /** When the server chooses a buff for who hasn't; nothing while none is offered. */
  choosesAt?: number | undefined;
  /**
   * The position is kept with the monster, and whole uses it to place each one on its cell.
   */
  monsters: (ShenmoMonster & { at: GridPos })[];
}

// Ranks by chapters passed, which is one less than the chapter being played. After the last one
// now holds NO_CHAPTER, which is no count, so the full 30 is given instead.
standings.set(RankIds.Shenmo, (player) => {
  const { now } = player.stateOf<State>('shenmo');
  return now === NO_CHAPTER ? CHAPTERS : now - 1;
});

/** Who waits where, in one chapter after the other and then anew: the soldier, the one that explodes, the boss. */
const POSTS: readonly (readonly [kind: 0 | 1 | 2, x: number, y: number][])[] = [
  [
    [0, 2, 2],
    [1, 3, 4],
    [2, 3, 2],
  ],
  [
    [0, 2, 2],
    [1, 3, 4],
    [2, 3, 2],
    [0, 2, 0],
  ],
  [
    [0, 2, 2],
    [1, 1, 5],
    [1, 4, 5],
    [0, 3, 1],
    [2, 3, 3],
  ],
];

/**
 * Chapters count from 1: with three layouts, chapter 4 takes index 3 % 3 = 0, the first again.
 * NO_CHAPTER must not get here, and postsOf sees to that.
 */
const inTurn = <Kind>(kinds: readonly Kind[], chapter: number): Kind => kinds[(chapter - 1) % kinds.length]!;
const postsOf = (chapter: number) => (chapter === NO_CHAPTER ? [] : inTurn(POSTS, chapter));

/**
 * Sets up a chapter with full health and no buffs. The result has no claimed, so assigning it over
 * a state keeps the rewards already taken. nowPos is the ENTRANCE constant itself, so a move has
 * to replace it and not write into it.
 */
function newRun(now: number): Omit<State, 'claimed' | 'choosesAt'> {
  const monsters = postsOf(now).map(([kind, x, y], index, posts) => {
    const { npcId, name } = demons[kind]!;
    // Map events name a monster by uid, so two of a kind need different names. In chapter 2 the
    // soldier at index 3 finds the first one at index 0 and becomes 寒渊魔兵 beside 玄冰魔兵. A third of
    // the same kind would get the second's name again.
    const isSecond = posts.findIndex(([other]) => other === kind) < index;
    const uid = `${inTurn(HOSTS, now)[Number(isSecond)]}${name}`;
    return { npcId, uid, at: { x, y }, isBoomer: kind === 1, isBoss: kind === 2 };
  });
  return { now, nowPos: ENTRANCE, hp: 10_000, thp: 10_000, ps: ShenmoPhase.player, buffs: [], monsters };
}

/**
 * Builds the full reply for loading and for a new chapter, with monsters placed on cells and the
 * deadline left out. Holes depend on the starting posts, not on who still lives, so the ground
 * doesn't change during a chapter. In chapter 1, cell 4,0 gives 12 % 11 = 1 and is a hole; 3,5
 * gives 34 % 11 = 1 and is one too, since the monster in that column starts at row 4 and only
 * comes to lower rows.
 */
function whole({ monsters, choosesAt: _, ...state }: State) {
  const posts = postsOf(state.now);
  // No hole opens in the row of entrance and exit, nor above a monster, which may come that way.
  const isHole = ({ x, y }: GridPos) =>
    (x * 3 + y * 5 + (state.now - 1) * 4) % 11 === 1 &&
    y !== ENTRANCE.y &&
    !posts.some(([, column, row]) => column === x && row >= y);
  const places = range(0, 6).flatMap((y) => range(0, 5).map((x) => ({ x, y })));
  const cells = places
    .filter((cell) => !isHole(cell))
    .map((cell) => ({ ...cell, mons: monsters.find(({ at }) => isSameCell(at, cell)) }));
  return { ...state, vo: { map: { entrance: ENTRANCE, exit: EXIT, cells } } };
}

/**
 * Carries out one step, changes the state and returns the reply with the events in the order they
 * are to be played. The caller has already checked the phase.
 */
function move(state: State, pos: GridPos, player: Player): Row {
  const steps: ShenmoMapEvent[] = [{ action: EventType.move, pos }];
  const foe = state.monsters.find(({ at }) => isSameCell(at, pos));
  state.nowPos = pos;
  // A fight holds the monsters back until a buff is chosen; choose then passes the turn to them.
  state.ps = foe ? ShenmoPhase.choice : ShenmoPhase.monsters;
  if (foe) {
    // Two tenths of the starting 10,000, as the rules text tells the player.
    state.hp -= 2000;
    state.monsters = state.monsters.filter((monster) => monster !== foe);
    // The outcome is fixed as a win, in keeping with the monster having just been removed.
    const rst = fightReport(player, {
      foe: { group: foe.npcId },
      ground: 'wilds_volcano',
      won: true,
    });
    steps.push({ action: EventType.fight, rst }, { action: EventType.hide, uid: foe.uid });
  } else if (isSameCell(pos, EXIT) && !state.monsters.some(({ isBoss }) => isBoss)) {
    // The exit only works once the boss is gone. This also replaces the phase set above, so the
    // next chapter starts with the player's turn; after chapter 30 the run becomes NO_CHAPTER,
    // with no monsters.
    Object.assign(state, newRun(state.now < CHAPTERS ? state.now + 1 : NO_CHAPTER));
    return { player: [...steps, { action: EventType.exit }] };
  }
  return {
    nowPos: pos,
    ps: state.ps,
    hp: state.hp,
    player: steps,
    ob: foe?.isBoss ? toPairList(rewardOf(state.now)) : undefined,
  };
}

/** The boss taunts; the monster that explodes comes a row nearer, and bursts once it is close. */
function monstersAct(state: State): ShenmoMapEvent[] {
  // Bursting monsters are removed by giving state.monsters a new array, so the one being walked
  // through here stays whole and nobody's turn is skipped.
  return state.monsters.flatMap((monster): ShenmoMapEvent[] => {
    const { uid, at, isBoss, isBoomer } = monster;
    if (!isBoomer) return isBoss ? [{ action: EventType.speak, uid, txt: 1 }] : [];
    // Diagonal neighbours count as close, at about 1.41, while two cells apart does not. With the
    // player on 2,2, a monster on 3,4 is about 2.24 away and steps to 3,3, from where it bursts on
    // its next turn if he stays.
    if (Math.hypot(at.x - state.nowPos.x, at.y - state.nowPos.y) > 1.5) {
      // It waits in row 3 and so never enters the row of entrance and exit.
      if (at.y <= 3) return [];
      monster.at = { x: at.x, y: at.y - 1 };
      return [{ action: EventType.move, uid, pos: monster.at }];
    }
    // The same amount is sent as cut below, so the two must change together.
    state.hp -= 800;
    state.monsters = state.monsters.filter((other) => other !== monster);
    return [
      { action: EventType.explosion, uid, cut: 800 },
      { action: EventType.hide, uid },
    ];
  });
}

/** Every other time the greater boons are offered. */
const offer = ({ buffs }: State, player: Player) => boonsFor(player, buffs.length % 2 > 0);

/**
 * Used for the player's own choice and for the one made when time runs out. Health is read after
 * applyBoon, which works on the state, and clearing the deadline keeps beat from choosing a second
 * time.
 */
function choose(state: State, buff: number) {
  state.buffs.push(buff);
  applyBoon(state, buff);
  state.ps = ShenmoPhase.monsters;
  state.choosesAt = undefined;
  return { buffs: state.buffs, ps: state.ps, hp: state.hp, thp: state.thp };
}

/** Who has played for long stands where his level lets him; so many rewards still wait for him. */
function comeFar(state: State, player: Player, waiting: number): void {
  const now = keptUp(player, CHAPTERS);
  // With now at 10 and one waiting, chapters 1 to 8 count as claimed and the reward of chapter 9
  // is left to collect.
  Object.assign(state, newRun(now), { claimed: range(1, now - 1 - waiting) });
}

/**
 * A run in the middle of chapter 2 for the visits below. The buffs are only listed, not applied,
 * so thp stays at 10,000 beside the reduced hp.
 */
const underWay = (state: State) => void Object.assign(state, newRun(2), { buffs: [1, 3, 1], hp: 7000 });

/** The demon realm. */
export default defineSandbox<State>({
  state: () => ({ ...newRun(1), claimed: [] }),
  veteran: (state, player) => comeFar(state, player, 1),
  yesterday: (state, player) => comeFar(state, player, 0),
  // Takes the first boon on offer once the deadline has passed. The deadline exists only after
  // SHENMO_START_CHOOSE_REQ; until then nothing is chosen for the player.
  beat: (state, player) =>
    state.ps === ShenmoPhase.choice && state.choosesAt && state.choosesAt <= Date.now()
      ? { SHENMO_BUFF_PUSH: choose(state, offer(state, player)[0]!) }
      : undefined,
  replies: {
    SHENMO_LOAD_REQ: (_request, state) => ({ body: whole(state) }),
    SHENMO_ENTER_REQ: (_request, state) => ({ body: whole(state) }),
    SHENMO_QUIT_REQ: { body: {} },
    SHENMO_MOVE_REQ: ({ x, y }, state, player) => {
      // Taken before the move, which may change state.now; comparing the two afterwards shows
      // whether a new chapter has begun.
      const { now } = state;
      const reply = paying(player, state.ps === ShenmoPhase.player && [], () =>
        move(state, { x: Number(x), y: Number(y) }, player),
      );
      // The next map comes right behind the steps that lead out of this one.
      return state.now === now ? reply : { ...reply, pushes: { ...reply.pushes, SHENMO_PUSH: whole(state) } };
    },
    SHENMO_MONSTER_MOVE_REQ: (_request, state) => {
      const mons = monstersAct(state);
      // The monsters' turn ends here, and only now does SHENMO_MOVE_REQ accept a step again.
      state.ps = ShenmoPhase.player;
      return { body: { mons, ps: state.ps, hp: state.hp } };
    },
    SHENMO_START_CHOOSE_REQ: (_request, state, player) => {
      state.choosesAt = Date.now() + CHOICE;
      return { body: { waiting: offer(state, player), cd: CHOICE } };
    },
    SHENMO_CHOOSE_REQ: ({ pos }, state, player) => {
      // The offer isn't stored but worked out again, from a buff count that hasn't changed since
      // it was shown. Positions count from 1; one outside the list gives undefined and is refused.
      const buff = offer(state, player)[Number(pos) - 1];
      return buff && state.ps === ShenmoPhase.choice ? { body: choose(state, buff) } : REFUSED;
    },
    // A chapter must be behind the player, not merely reached: in chapter 5 he can claim 4 but not
    // 5, and each only once. The empty list means there is nothing to pay, and it is truthy,
    // unlike the false of a failed check.
    SHENMO_CLAIM_REQ: ({ cid }, { now, claimed }, player) =>
      paying(
        player,
        (now === NO_CHAPTER || now > Number(cid)) && !claimed.includes(Number(cid)) && [],
        () => {
          // This is the state's own array, so the claim is remembered without assigning it back.
          claimed.push(Number(cid));
          // The same reward text stands in shenmo_reward, which has to be changed along with it.
          return { claimed, ob: toPairList('1205:1;1004:5') };
        },
      ),
  },
  tables: {
    skin_skin: byNpc(({ picture }) => figureRow(picture, SIZE)),
    npc_monster: byNpc(({ npcId, name }) => ({
      id: npcId,
      name,
      model: npcId,
      level: 30,
      racetye: 3,
      hptransform: 1500,
    })),
    npc_group: byNpc(({ npcId }) => ({ pos3: npcId })),
    shenmo_init: initTable({ openLv: 24, mapMoveTime: 400 }),
    shenmo_chapter: levels(1, CHAPTERS, (id) => ({
      id,
      icon: `smd_img_cell${inTurn([1, 2, 3], id)}_png`,
      scope1: '每回合 1 格',
      reward: rewardOf(id),
    })),
    shenmo_reward: levels(1, CHAPTERS, (value) => ({ value, reward: '1205:1;1004:5' })),
    shenmo_buff: runBuffs(['魔煞·增攻', '血契·添血', '魔躯·强体']),
    shenmo_txt: numbered([{ test: '区区修士，也敢闯我魔域？' }]),
  },
  texts: {
    604: '已通过全部关卡，敬请期待',
    11359: '神魔榜',
    11360: '<u>查看全部</u>',
    11361: '第{0}关',
    11362: '关卡',
    11363: '区服',
    11364: '我的关卡：{0}',
    11365: '第{0}关首领掉落',
    11366: '奖励已全部领取',
    11367: '第{0}关',
    11368: '通过第{0}关可领',
    11369: '已全部通关',
    11370:
      '你与魔物轮流行动，点一处亮起的格子即可前往。<br/>踏上魔物所在之处便与之交战，折损两成气血，胜后可选一项增益。<br/>击败魔将后出口开启，通往下一关。<br/>共三十关，每过一关可领一份奖励。',
    11372: '走不到那里',
  },
  titles: { smd_fonts_title_png: '神魔之井', smd_fonts_wfhh_png: '我方回合', smd_fonts_dfhh_png: '魔物回合' },
  groups: { release_shenmo: [] },
  pictures: {
    ...entries({ smd_btn_shop_png: ['兑换', 'trade gold'], smd_btn_buff_png: ['状态', 'heart-plus red'] }),
    ...Object.fromEntries(
      demons.map(({ picture, icon, tone }) => [picture, { icon, tone, size: [SIZE, SIZE] }]),
    ),
    smd_img_bg_jpg: { kind: 'backdrop', place: 'crater' },
    smd_img_bg2_jpg: { kind: 'ground', size: [1550, 1700], place: 'volcano' },
    smd_img_hero_png: { kind: 'hero', icon: 'daemon-skull', tone: 'purple' },
    'smd_img_cell*_png': { kind: 'plinth', size: [134, 114], place: ['cave', 'night', 'battlefield'] },
    smd_img_hk_png: { kind: 'plinth', size: [134, 114], place: 'cave', tone: 'gold' },
    smd_img_lk_png: { kind: 'plinth', size: [134, 114], place: 'cave', tone: 'cyan' },
    shenmoExit: { motion: 'spin', icon: 'vortex', tone: 'cyan', size: [110, 110] },
    shenmoFaZhen: { motion: 'halo', tone: 'purple', size: [150, 150] },
    shenmoFaZhen2: { motion: 'halo', tone: 'red', size: [130, 130] },
    ShenmoZiBao: { motion: 'burst', tone: 'red', size: [220, 220] },
  },
  visits: [
    { open: ['ShenmoView'], given: underWay },
    ['ShenmoMapView'],
    ['ShenmoRankView'],
    { open: ['ShenmoBuffView'], given: underWay },
    { open: ['ShenmoBuffSelectView', [1, 2, 3], 30], cause: 'SHENMO_START_CHOOSE_RES' },
  ],
});
