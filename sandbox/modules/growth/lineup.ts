/*
 * Stores a battle line-up for each purpose and keeps the everyday one in step with the pages of
 * the single systems. The everyday record is never trusted for the parts in PAGES: `everyday` lays
 * the live values of the other modules over it, and `use` writes them the other way when the
 * player rearranges. Told remembers what the client has been sent, so that `sees` can pass on just
 * the differences after other requests. The remaining line-ups are plain records that touch no
 * other module.
 */
import { byId, costTexts } from '@sandbox/growth';
import { isNewcomer, levelOf } from '@sandbox/levelOf';
import { type Body, defineSandbox, type Player, type Reply } from '@sandbox/module';
import { powerOf } from '@sandbox/roleAttributes';
import { empower } from '@sandbox/standings';
import { Told } from '@sandbox/Told';
import { LineupType } from '@/game/module/growth/lineup/LineupConst';

/**
 * The values are numbers of systems as the client knows them; `vanish` serves only the visits
 * below, as no part of a record stands for it.
 */
const { vanish, secret, treasure, fire, pet, boy, sword, circle, god } = LineupType;

/** The part of a record that each system of `unchange` stands for. */
const PARTS = {
  method: secret,
  fabao: treasure,
  st: fire,
  pet,
  child: boy,
  sword,
  fazhen: circle,
  god,
};
/**
 * The option text that every line-up gets: all the systems that a record has a part for.
 */
const ALL = Object.values(PARTS).join(',');

interface State {
  /**
   * Records by line-up id. In the one under EVERYDAY, whatever is stored for a part in PAGES gives
   * way to the live value.
   */
  arys: Record<number, Body>;
  /** What the client knows of the everyday line-up, once it has loaded it. */
  told?: Told;
}

/** The line-up that is one with what the systems' own pages put to use. */
const EVERYDAY = 1;
/** Those pages: the part and its key, the module and its own key, and the message that brings news to it. */
const PAGES = [
  ['method', 'moves', 'gong', 'mArr', 'METHOD_PUSH'],
  ['method', 'mifa', 'gong', 'smfs', 'METHOD_PUSH'],
  ['fabao', 'fights', 'fabao', 'fps', 'FABAO_PUTON_RES'],
  ['st', 'fushen', 'lingbao', 'fs', 'SOULTREASURE_PUSH'],
  ['pet', 'fightPos', 'pet', 'poss', 'PET_PUSH'],
  ['sword', 'war', 'sword', 'war', 'SWORD_GOWAR_RES'],
] as const;

/**
 * Builds a new record on each call and leaves the stored one alone.
 */
function everyday({ arys }: State, player: Player): Record<number, Body> {
  const record: Record<string, unknown> = { ...arys[EVERYDAY] };
  // Two rows share the part `method`, so each row adds its key to what the part already has; plain
  // assignment would lose the moves when the secret arts follow.
  for (const [part, key, module, own] of PAGES)
    record[part] = { ...(record[part] as Body), [key]: player.stateOf<Body>(module)[own] };
  return { [EVERYDAY]: record };
}

/** All of it, for who asks. */
function tell(state: State, player: Player): Record<number, Body> {
  // A new Told starts from nothing, so the whole record is sent and later differences are measured
  // from it.
  state.told = new Told();
  return state.told.all(everyday(state, player));
}

/** Puts to use what a record holds in these parts, and returns what tells the pages and the player's power. */
function use(player: Player, record: object, parts: readonly string[]): Reply['pushes'] {
  // Worked out anew at each call, because the attributes depend on the states that the loop
  // changes.
  const power = () => player.attributes().reduce<number>((sum, each) => sum + powerOf(player, each), 0);
  // Has to be taken before the loop, or the difference in power would be zero.
  const before = power();
  const pushes: Record<string, Body> = {};
  for (const [part, key, module, own, news] of PAGES) {
    // Parts without a row in PAGES, such as `child`, `fazhen` and `god`, change nothing here; they
    // live in the record alone.
    if (!parts.includes(part)) continue;
    // Cloned so that the record and the module's state do not share an object, which later changes
    // on one page would alter in both. What the record leaves out becomes 0.
    const now = { [own]: structuredClone(Reflect.get(record, part)?.[key] ?? 0) };
    Object.assign(player.stateOf<Body>(module), now);
    // Merged by message: the moves and the secret arts both travel in METHOD_PUSH, and the second
    // must not replace the first.
    pushes[news] = { ...pushes[news], ...now };
  }
  return { ...pushes, ...empower(player, power() - before) };
}

/**
 * The ids are also the keys of `arys`, and a request for an id not listed here is refused.
 * Line-ups of the same team share its name, and `sort` numbers them within it.
 */
const lineups = [
  { id: 1, team: 1, teamname: '历练阵容', sysname: '日常历练', sort: 1, option: ALL, openday: 1, openlv: 1 },
  { id: 2, team: 2, teamname: '斗法阵容', sysname: '斗法进攻', sort: 1, option: ALL, openday: 1, openlv: 10 },
  { id: 3, team: 2, teamname: '斗法阵容', sysname: '斗法防守', sort: 2, option: ALL, openday: 1, openlv: 10 },
  { id: 4, team: 1, teamname: '历练阵容', sysname: '遗迹探索', sort: 2, option: ALL, openday: 1, openlv: 15 },
  {
    id: 5,
    team: 3,
    teamname: '跨服阵容',
    sysname: '仙界争霸',
    sort: 1,
    option: ALL,
    openday: 30,
    openlv: 100,
  },
];

/** Gives the player a first formation to arrange. */
function activateFormation(player: Player): void {
  // Takes the attribute of the first row, so circle_type needs at least one.
  const [{ attr }] = Object.values(player.tables.circle_type);
  // Leaves a formation alone that the player already has for this attribute.
  player.stateOf<{ am: Body }>('circle').am[Number(attr)] ??= { ats: [{ k: attr, v: 10 }] };
}

/** What the veteran got by filling the places. */
const full = {
  method: { moves: { 1: 7, 2: 3, 3: 6, 4: 2, 5: 5, 6: 4 }, mifa: { 1: 1, 2: 4, 3: 7 } },
  fabao: { fights: { 1: 1, 2: 2 } },
  st: { fushen: 4_106_007 },
  pet: { fightPos: { 1: 4, 2: 6, 3: 2 } },
  child: { skinId: 1 },
  sword: { war: 2 },
  fazhen: { fz: 101 },
  god: { gid: 1 },
};

/** Battle arrays. */
export default defineSandbox<State>({
  tables: { fight_array: byId(lineups) },
  // Every player starts with the everyday record alone; for a newcomer the spread of `false` adds
  // no god.
  state: (player) => ({
    arys: {
      [EVERYDAY]: {
        type: EVERYDAY,
        child: { skinId: 1 },
        ...(!isNewcomer(player) && { god: { gid: 1 } }),
      },
    },
  }),
  veteran: (_state, player) => activateFormation(player),
  // He fights with the same everywhere. Who is halfway there has less to fill the places with.
  yesterday: (state, player) => {
    // From level 100 the full places are stored and also put to use in the other modules; the
    // messages that `use` returns are not needed here.
    const { arys } = state;
    if (levelOf(player) >= 100) {
      Object.assign(arys[EVERYDAY]!, full);
      use(player, full, Object.keys(full));
    }
    // Read after `use`, so that it holds the places just filled.
    const own = everyday(state, player)[EVERYDAY];
    // Each line-up gets a clone of its own with its own type; otherwise rearranging one could
    // change the rest.
    for (const { id } of lineups) arys[id] = structuredClone({ ...own, type: id });
  },
  // What a page puts to use shows here at once.
  sees: (_request, _body, state, player) => {
    // Before the client has loaded the line-ups there is no Told and nothing is sent. An empty
    // result gives undefined, so no needless message goes out.
    const arys = state.told?.news(everyday(state, player)) ?? {};
    return Object.keys(arys).length ? { FIGHT_ARRAY_LOAD_RES: { arys } } : undefined;
  },
  replies: {
    // The result of `tell` comes last so that the live everyday record replaces the stored one.
    FIGHT_ARRAY_LOAD_REQ: (_request, state, player) => ({
      body: { arys: { ...state.arys, ...tell(state, player) } },
    }),
    FIGHT_ARRAY_REARRANGE_REQ: (request, state, player) => {
      const type = Number(request.type);
      // Keeps records from being stored under ids that fight_array does not have.
      if (!lineups.some(({ id }) => id === type)) return { state: 404 };
      const { array } = request;
      const { unchange = [] } = array;
      // `unchange` names systems by number, while records name parts. If it lists `secret` and
      // `pet`, the parts `method` and `pet` stay as they were and the other six are taken from the
      // request.
      const changed = Object.entries(PARTS).flatMap(([part, system]) =>
        unchange.includes(system) ? [] : [part],
      );
      const { arys } = state;
      arys[type] = {
        ...arys[type],
        type,
        ...Object.fromEntries(changed.map((part) => [part, Reflect.get(array, part)])),
      };
      // The other line-ups are only stored. The everyday one goes on to change the systems
      // themselves.
      if (type !== EVERYDAY) return { body: { arys: { [type]: arys[type] } } };
      // Must run before `tell`, which reads the live states; telling first would send the old
      // places and leave `sees` to report the new ones again.
      const pushes = use(player, array, changed);
      return { body: { arys: tell(state, player) }, pushes };
    },
  },
  titles: { bz_fonts_title_png: '布阵' },
  pictures: {
    bz_img_bg_jpg: { kind: 'backdrop', tone: 'blue', place: 'battlefield' },
    bz_img_banner_jpg: {
      kind: 'banner',
      icon: 'sword-and-buckler',
      tone: 'blue',
      text: '排兵布阵',
      size: [672, 150],
    },
    'bz_tag_pos*_png': (number) => ({ kind: 'tag', tone: 'jade', size: [100, 38], text: `${number}号位` }),
    'bz_tag_mifa*_png': { kind: 'tag', tone: 'jade', size: [100, 38], text: ['秘法一', '秘法二', '秘法三'] },
    bz_tag_war_png: { kind: 'tag', tone: 'jade', size: [100, 38], text: '出战' },
    bz_tag_fushen_png: { kind: 'tag', tone: 'jade', size: [100, 38], text: '附身' },
  },
  texts: {
    702: '上阵',
    737: '达到{0}后，可消耗{1}×{2}开启这个出战位。',
    738: '开启',
    1718: '战力 {0}',
    1742: '开服第{0}天开启',
    ...costTexts(3292, 3311),
    7096: '未上阵',
    12067: '法宝技能',
    12068: '灵童技能',
    12069: '下阵',
    12073: '一键上阵',
    12089: '开服第{0}天且{1}开启',
    12095: '已换上最强阵容，绝学、秘法与法阵仍由你定',
    12097: '已是最强阵容，别无可上阵的',
    12196: '达到{0}后解锁',
    12765: '还没有学会绝学',
    12767: '还没有学会这一类秘法',
    12769: '{0}\n解锁',
    13067: '凡剑',
    13068: '（需飞升）',
    13069: '剑灵技能',
    13070: '附身效果',
    13071: '附身后：{0}',
    13072: '{0}（{1}号位）{2}',
    13961: '选择法阵',
    13962: '金系法阵，锐不可当。',
    13963: '木系法阵，生生不息。',
    13964: '水系法阵，以柔克刚。',
    13965: '火系法阵，焚尽八荒。',
    13966: '土系法阵，稳如山岳。',
    13967: '觉醒技能：{0}',
    13968: '未觉醒',
    13969: '布阵',
    13970: '还没有激活法阵',
    13971: '（{0}级）',
    14754: '【主动】',
    14755: '【被动】',
    14757: '还没有激活神灵',
  },
  visits: [
    { open: ['LineupMainView'], opensMore: true },
    ['LineupVanishView', 1, vanish, 1],
    ['LineupSecretView', 1, secret, 1],
    ['LineupTreasureBoyView', 1, treasure, 1],
    ['LineupTreasureBoyView', 1, boy, 1],
    ['LineupPetFireView', 1, pet, 1],
    ['LineupSwordFireView', 1, sword, 1],
    ['LineupSwordFireView', 1, fire, 1],
    { open: ['LineupCircleView', 1, circle, 1], given: (_state, player) => activateFormation(player) },
    ['LineupGodView', 1, god, 1],
  ],
});
