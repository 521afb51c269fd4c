/*
 * Answers the requests for choosing a path, raising its level, breaking through and rolling the
 * nine positions, and builds the tables that describe the same steps. Level, break-throughs and
 * position levels live in the module's own state, while the chosen job is written to the `avatar`
 * state. Most handlers work out a price, or `false` when the step is not open, and hand it to
 * `paying` with a callback that changes the state. The level stops at each multiple of five until
 * a break-through is recorded, and in turn caps the sum of the position levels.
 */
import { anyOf } from '@sandbox/chance';
import { initTable, levels, mounting, pairsText, paying, REFUSED, range } from '@sandbox/growth';
import { itemIds } from '@sandbox/itemIds';
import { isNewcomer } from '@sandbox/levelOf';
import { defineSandbox, type Player } from '@sandbox/module';
import { sampleItems } from '@sandbox/modules/common/common-items';
import { AttrId } from '@/common/config/AttrId';
import { ItemIds } from '@/common/config/ItemIds';
import { ViewConst } from '@/framework/ids/ViewConst';

const { ZHENYUAN, GENGU, TIPO, MINJIE, GONGJI, FANGYU, QIXUE, SHANBI } = AttrId;
const id = itemIds('growth', 'Turnjob');
const [TEA, FRUIT, SLIP] = [id(1), id(2), id(3)];
const items = sampleItems([
  [TEA, '悟道茶', 6, 'teapot-leaves amber', '提升道心等级。'],
  [FRUIT, '破障果', 10, 'orange rose', '突破道心的瓶颈。'],
  [SLIP, '证道签', 7, 'fortune-sticks amber', '随机提升一字真言。'],
]);

/**
 * These fit together: 18 is two levels for each of nine positions, and 20 levels make four stages
 * of five, so the last cap is 4 * 18 = 72, which is nine positions at level 8. Changing one alone
 * makes the position table too short or too long.
 */
const [TOP, TOP_POSITION, STAGE] = [20, 8, 18];
const CHANGE = `${ItemIds.gold}:200`;
const positions = range(1, 9);
const derived = [GONGJI, FANGYU, QIXUE, SHANBI];
const isBreakLevel = (lv: number) => lv % 5 === 0;
/**
 * Takes halves too: level 5 counts as 5, the same level after its break-through as 5.5, and level
 * 6 as 6.
 */
const levelAttr = (factor: number) =>
  pairsText({ [GONGJI]: 30, [FANGYU]: 16, [QIXUE]: 320 }, mounting(factor));
/** Each position is worth as much as the others, and blood a tenth of the rest. */
const positionAttr = (position: number, lv: number) => {
  // The remainder picks the attribute in turn: position 1 gives FANGYU, 2 QIXUE, 3 SHANBI, 4
  // GONGJI, and 9 is FANGYU again. It stays within 0 to 3, so the lookup finds an entry.
  const attribute = derived[position % 4]!;
  return pairsText({ [attribute]: attribute === QIXUE ? 1350 : 135 }, mounting(lv));
};
/**
 * Needs four values in the order of the attributes; a missing one would end up as `undefined` in
 * the text.
 */
const ratios = (...values: number[]) =>
  [ZHENYUAN, GENGU, TIPO, MINJIE].map((primary, index) => `${primary},${values[index]}`).join(';');
const roleOf = (player: Player) => player.stateOf<{ job?: number }>('avatar');
/**
 * With job 0 the next choice counts as a first one and costs nothing.
 */
const pathless = (_state: State, player: Player) => void Object.assign(roleOf(player), { job: 0 });

interface State {
  level: number;
  /**
   * The levels at which a break-through was made, such as [5, 10].
   */
  breaks: number[];
  /**
   * Level by position from 1 to 9; a position without an entry counts as 0.
   */
  zdaos: Record<number, number>;
}

/**
 * While this is true the upgrade is closed and the break-through open, so the two never apply at
 * the same time.
 */
const isDue = ({ level, breaks }: State) => isBreakLevel(level) && !breaks.includes(level);

/** The paths, one level before their first break-through. A roll raises one of the lowest positions. */
export default defineSandbox<State>({
  supplies: `${TEA}:120;${FRUIT}:4;${SLIP}:60`,
  firstSupplies: `${TEA}:18;${SLIP}:4`,
  state: (player): State =>
    isNewcomer(player)
      ? { level: 1, breaks: [], zdaos: {} }
      : { level: 4, breaks: [], zdaos: { 1: 1, 2: 1, 3: 1, 4: 1, 5: 1 } },
  // Looks for the current level only: the half gained at 5 is not added again at 6, where the full
  // level has taken its place.
  attributes: ({ level, breaks, zdaos }) => [
    levelAttr(breaks.includes(level) ? level + 0.5 : level),
    ...Object.entries(zdaos).map(([position, lv]) => positionAttr(Number(position), lv)),
  ],
  replies: {
    TURNJOB_LOAD_REQ: (_request, state) => ({ body: { ...state, score: state.level * 120 } }),
    TURNJOB_TURN_REQ: ({ job }, _state, player) => {
      const role = roleOf(player);
      if (role.job === job) return REFUSED;
      return paying(player, role.job ? CHANGE : [], () => {
        role.job = Number(job);
        return { job };
      });
    },
    // The price is that of the level to be reached: going from 4 to 5 takes 10, the same as
    // `cost1` in row 5.
    TURNJOB_UPGRADE_REQ: (_request, state, player) =>
      paying(player, state.level < TOP && !isDue(state) && `${TEA}:${(state.level + 1) * 2}`, () => ({
        level: ++state.level,
        score: state.level * 120,
      })),
    // Level 5 takes one fruit and level 20 four, as `cost2` says. Recording the level makes
    // `isDue` false, which closes the step again.
    TURNJOB_BREAK_REQ: (_request, state, player) =>
      paying(player, isDue(state) && `${FRUIT}:${state.level / 5}`, () => {
        state.breaks.push(state.level);
        return { breaks: state.breaks };
      }),
    TURNJOB_ZDAO_REQ: (_request, { level, zdaos }, player) => {
      const total = Object.values(zdaos).reduce((sum, lv) => sum + lv, 0);
      const lvOf = (position: number) => zdaos[position] ?? 0;
      const least = Math.min(...positions.map(lvOf));
      // At least one position holds the minimum, so the list is never empty. Raising only the
      // lowest keeps the positions within one level of each other.
      const k = anyOf(positions.filter((position) => lvOf(position) === least))!;
      // Priced by the sum before the roll: 0 to 18 costs 1 and 19 costs 2, matching the ranges in
      // `turnjob_zdaocost`. The `|| 1` covers the sum 0, which would otherwise be free.
      const price = Math.ceil(total / STAGE) || 1;
      // Levels 1 to 5 allow a sum of 18, levels 6 to 10 one of 36, so further rolls wait for the
      // path to rise.
      return paying(player, total < STAGE * Math.ceil(level / 5) && `${SLIP}:${price}`, () => {
        zdaos[k] = least + 1;
        return { p: { k, v: zdaos[k] } };
      });
    },
  },
  tables: {
    item_base: items.rows,
    turnjob_init: initTable({
      ...{ openLv: 10, restraint: 0.1, cost: CHANGE, lvItem: TEA, breakItem: FRUIT, zdaoItem: SLIP },
      ...{ Ratio1: ratios(3, 1.5, 18, 2), Ratio2: ratios(4, 1.5, 16, 1), Ratio3: ratios(3, 2, 20, 1) },
    }),
    turnjob_base: levels(1, TOP, (lv) => ({
      attr1: levelAttr(lv),
      cost1: lv * 2,
      ...(isBreakLevel(lv) && { attr2: levelAttr(lv + 0.5), cost2: lv / 5 }),
    })),
    turnjob_zdao: levels(0, TOP_POSITION, (lv) =>
      Object.fromEntries(positions.map((position) => [`attr${position}`, positionAttr(position, lv)])),
    ),
    turnjob_zdaocost: levels(1, TOP / 5, (stage) => ({
      id: stage,
      lv: `${stage > 1 ? (stage - 1) * STAGE + 1 : 0},${stage * STAGE}`,
      turnjob: `${stage * 5 - 4},${stage * 5}`,
      cost: stage,
    })),
    turnjob_skill: Object.fromEntries(
      [ZHENYUAN, GENGU, TIPO].flatMap((source, index) =>
        range(1, 4).map((lv) => {
          // Gives 101 to 104, 201 to 204 and 301 to 304, so the first digit is the kind and the
          // last the level.
          const row = (index + 1) * 100 + lv;
          return [
            row,
            {
              id: row,
              kind: index + 1,
              lv,
              stars: lv * 2 - 1,
              type: `${source},${derived[index]},${lv / 20}`,
            },
          ];
        }),
      ),
    ),
  },
  texts: {
    10367: '受修道者伤害 -{0}%',
    10368: '受修仙者伤害 -{0}%',
    10369: '受修魔者伤害 -{0}%',
    10370: '修道长于防御与气血，修仙长于闪避，修魔长于攻击。<br/>三道彼此相克，并无高下，日后也可更改。',
    10372: '问道于心',
    10373: '请选择你的道',
    10374: '坚守本心',
    10375: '羽化修仙',
    10376: '逆天修魔',
    10382: '对修仙者伤害 +{0}%',
    10383: '对修魔者伤害 +{0}%',
    10384: '对修道者伤害 +{0}%',
    10385: '转换',
    10386: '一念之间，道途可改。道心等级与证道所得，转换之后尽数保留。',
    10404: '修道',
    10405: '修魔',
    10406: '修仙',
    10407: '是否花费{0}仙石转为{1}？',
    10427: '确定踏上{0}之道？<br/>日后改道，须花费200仙石。',
    10539: '道心神通',
    10540: '临、兵、斗均达到{0}级',
    10541: '者、皆、阵均达到{0}级',
    10542: '列、前、行均达到{0}级',
    10543: '当前效果',
    10544: '下级效果',
    10545: '{0}的<font color="0x4c773a">{1}</font>化为{2}',
  },
  titles: { dx_fonts_title_png: '道心' },
  pictures: {
    ...items.pictures,
    dx_img_orlithdb_png: { kind: 'card', icon: 'yin-yang', tone: 'jade', text: '修道' },
    dx_img_xmdb_png: { kind: 'card', icon: 'oni', tone: 'red', text: '修魔' },
    dx_img_xxdb_png: { kind: 'card', icon: 'flying-crane', tone: 'blue', text: '修仙' },
    'dx_img_jnd*_png': {
      kind: 'skill',
      icon: [
        'mountains',
        'crossed-swords',
        'fist',
        'lotus',
        'third-eye',
        'bagua',
        'lightning-branches',
        'sun',
        'whirlwind',
      ],
      tone: ['orange', 'orange', 'orange', 'jade', 'jade', 'jade', 'purple', 'purple', 'purple'],
    },
    'dx_zd_skill0*_png': {
      kind: 'skill',
      icon: ['fire-punch', 'magic-shield', 'heart-inside'],
      tone: ['red', 'cyan', 'pink'],
    },
    ...Object.fromEntries(
      Object.entries({
        lin: '临',
        bing: '兵',
        dou: '斗',
        zhe: '者',
        jie: '皆',
        zhen: '阵',
        lie: '列',
        qian: '前',
        xing: '行',
      }).map(([name, text]) => [`dx_fonts_${name}_png`, { kind: 'caption', text, size: [36, 32] } as const]),
    ),
  },
  visits: [
    { open: ['MeridianMainView', ViewConst.TurnjobView], given: pathless },
    ['MeridianMainView', ViewConst.TurnjobUpgradeView],
    ['MeridianMainView', ViewConst.TurnjobSkillView],
    ['TurnjobSelectView'],
    ['TurnjobSuccessView', 2],
    ['TJSkillDetailView'],
  ],
});
