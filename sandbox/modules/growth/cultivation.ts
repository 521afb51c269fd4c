import { bagOf } from '@sandbox/Bag';
import { paying, REFUSED, range, SHORT } from '@sandbox/growth';
import { gainFrom, isNewcomer, LEVELS_OF_A_REALM, stonesAt } from '@sandbox/levelOf';
import { defineSandbox, type GuardedVisit, type Opening, type Player, type Reply } from '@sandbox/module';
import { IDLE_CYCLE } from '@sandbox/modules/common/common-realms';
import { privilegeOf } from '@sandbox/modules/welfare/cards';
import { attributesOf } from '@sandbox/roleAttributes';
import { AttrId } from '@/common/config/AttrId';
import { ItemIds } from '@/common/config/ItemIds';

/** For a realm pill that is taken below or above its realm, or at the gate of the next. */
const NO_EFFECT = 2631;
/** The seconds of a cycle begun by hand. */
const CYCLE_BY_HAND = 10;
/** The chance without pills to enter the next realm. Within a realm a tribulation is passed for certain. */
const BASE_CHANCE = 0.6;

export interface Cultivation {
  blv: number;
  /** What pills have added to the chance. */
  pills: number;
  /** The chances of the attempts on the next realm that failed. It is entered when they add up to certainty. */
  luck: number;
  /** Times of day: when the cultivation began, up to when it is paid, and when the one begun by hand ends. */
  beganAt: number;
  paidUntil: number;
  runsUntil: number;
}

const roleOf = (player: Player) => player.stateOf<{ l: number; exp: number; s: number }>('avatar');
const realmOf = (player: Player, ahead = 0) => player.tables.cultivation_boundary?.[roleOf(player).l + ahead];
/** The levels from and up to which a realm pill leads, all of one realm: it spares nobody a tribulation. */
const spanOf = (itemId: unknown, { tables }: Player) =>
  String(tables.item_base?.[Number(itemId)]?.param).split(',').map(Number) as [from: number, to: number];
const setting = (player: Player, key: string) => Number(player.tables.cultivation_init?.[key]?.value);
const isIdling = (player: Player) => roleOf(player).l >= setting(player, 'autoExp');
const cycleOf = (player: Player) => (isIdling(player) ? IDLE_CYCLE : CYCLE_BY_HAND);
/** Whether the next level is that of another realm. */
const isAtGate = (player: Player) => roleOf(player).l % LEVELS_OF_A_REALM === 0;
/** The body of a role of an earlier day: its next steps take a good part of what the role holds. */
const bodyAt = (level: number) => Math.min(68, Math.max(1, level - 12));
/** Each layer of the body gives more than the one before: for its cultivation about what a breakthrough gives then. */
const bodyAttr = (blv: number) => {
  const layers = blv + blv ** 2 / 27;
  return { [AttrId.GONGJI]: Math.round(250 * layers), [AttrId.QIXUE]: Math.round(2500 * layers) };
};
const chanceOf = ({ pills }: Cultivation, player: Player) =>
  isAtGate(player) ? Number((BASE_CHANCE + pills).toFixed(4)) : 1;

function report(state: Cultivation, player: Player) {
  const now = Date.now();
  const year = setting(player, 'baseTime');
  const seconds = Math.floor((now - state.beganAt) / 1000);
  const runs = isIdling(player) || state.paidUntil < state.runsUntil;
  return {
    year: Math.floor(seconds / year),
    yearMod: seconds % year,
    exp: roleOf(player).exp,
    timeConf: cycleOf(player),
    nextTime: runs ? state.paidUntil + cycleOf(player) * 1000 - now : 0,
    qiEndTime: Math.max(0, state.runsUntil - now),
    blv: state.blv,
    sucRatio: chanceOf(state, player),
    ratio: 1,
  };
}

/** What the end of a cycle or a step changes: the time, and what that has brought. */
function progress(state: Cultivation, player: Player) {
  const { year, yearMod, exp, timeConf, nextTime } = report(state, player);
  return { year, yearMod, exp, timeConf, nextTime };
}

/** How many years the player has cultivated. */
export const yearOf = (player: Player) => report(player.stateOf<Cultivation>('cultivation'), player).year;

/** What so many cycles bring in the player's realm. */
export function expOf(player: Player, cycles: number): number {
  const realm = realmOf(player);
  return cycles * Math.round((Number(realm?.minexp) + Number(realm?.maxexp)) / 2);
}

/** Pays the cycles that are over. */
function collect(state: Cultivation, player: Player): Reply {
  const until = isIdling(player) ? Date.now() : Math.min(Date.now(), state.runsUntil);
  const length = cycleOf(player) * 1000;
  const cycles = Math.floor((until - state.paidUntil) / length);
  if (cycles < 1) return { body: progress(state, player) };
  const role = roleOf(player);
  state.paidUntil += cycles * length;
  role.exp += expOf(player, cycles);
  return { body: progress(state, player), pushes: { AVATAR_UPDATE_PUSH: { exp: role.exp } } };
}

/** Raises the realm. The role is told first, so that the reply finds it at its new level. */
function rise(state: Cultivation, player: Player, levels: number): Reply {
  const role = roleOf(player);
  const hasIdled = isIdling(player);
  state.pills = 0;
  const gain = range(role.l, role.l + levels - 1).reduce((sum, level) => sum + gainFrom(level), 0);
  role.l += levels;
  // A cycle begun by hand goes on until cultivation runs by itself.
  if (!hasIdled && isIdling(player)) Object.assign(state, { paidUntil: Date.now(), runsUntil: 0 });
  role.s += gain;
  const ob = [{ k: ItemIds.stone, v: stonesAt(role.l) }];
  return {
    body: { ...progress(state, player), sucRatio: chanceOf(state, player), isSuc: true, ob },
    pushes: {
      AVATAR_UPDATE_PUSH: { l: role.l, s: role.s, cs: gain, ...attributesOf(player) },
      ...bagOf(player).give(ob).news(),
    },
    pushesFirst: true,
  };
}

function breakThrough(state: Cultivation, player: Player): Reply {
  const cost = Number(realmOf(player)?.reqexp);
  const bag = bagOf(player);
  if (!realmOf(player, 1)) return REFUSED;
  if (bag.count(ItemIds.exp) < cost) return SHORT;
  const luck = state.luck + chanceOf(state, player) + privilegeOf(player, 'monBreak', 'foreBreak');
  const passes = luck >= 1;
  if (isAtGate(player)) state.luck = passes ? 0 : luck;
  bag.pay([{ k: ItemIds.exp, v: passes ? cost : Math.floor(cost * setting(player, 'lost')) }]);
  if (passes) return rise(state, player, 1);
  state.pills = 0;
  return { body: { isSuc: false, sucRatio: chanceOf(state, player) }, pushes: bag.news() };
}

/** A tribulation is a risk, against which pills help, only before another realm. */
const atGate = (...open: Opening): GuardedVisit<Cultivation> => ({
  open,
  given: (_state, player) => void (roleOf(player).l = 2 * LEVELS_OF_A_REALM),
});

const glow = (tone: 'blue' | 'gold' | 'purple' | 'cyan', width: number, height = width) =>
  ({ kind: 'shine', tone, size: [width, height] }) as const;

/** Idle experience, the body and the realms. Without pills the second attempt enters the next realm, and a newcomer's first. */
export default defineSandbox<Cultivation>({
  state: (player) => {
    const { l } = roleOf(player);
    const now = Date.now();
    const beganAt = now - (l - 1) * 12 * setting(player, 'baseTime') * 1000;
    const luck = isNewcomer(player) ? 1 - BASE_CHANCE : 0;
    return { blv: bodyAt(l), pills: 0, luck, beganAt, paidUntil: now, runsUntil: 0 };
  },
  // He has taken the steps for which he has had enough.
  yesterday: (state, player) => {
    const { exp } = roleOf(player);
    const bodies = player.tables.cultivation_body ?? {};
    while (bodies[state.blv + 1] && Number(bodies[state.blv]!.reqexp) <= exp) state.blv++;
  },
  attributes: ({ blv }) => [bodyAttr(blv)],
  newDay: (state, player) => ({ CULTIVATION_PUSH: report(state, player) }),
  replies: {
    CULTIVATION_LOAD_REQ: (_request, state, player) => {
      // The time away is paid with the role's own report.
      if (isIdling(player)) state.paidUntil = Date.now();
      return { body: report(state, player) };
    },
    CULTIVATION_EXP_REQUIRED_REQ: (_request, state, player) => collect(state, player),
    CULTIVATION_MANUALLY_REQ: (_request, state, player) => {
      if (isIdling(player)) return REFUSED;
      const { pushes } = collect(state, player);
      state.paidUntil = Date.now();
      state.runsUntil = state.paidUntil + CYCLE_BY_HAND * 1000;
      return { body: { ...progress(state, player), qiEndTime: CYCLE_BY_HAND * 1000 }, pushes };
    },
    CULTIVATION_UPGRADE_BOUNDARY_REQ: (_request, state, player) => breakThrough(state, player),
    CULTIVATION_UPGRADE_BODY_REQ: (_request, state, player) => {
      const { [state.blv]: now, [state.blv + 1]: next } = player.tables.cultivation_body ?? {};
      return paying(player, next && `${ItemIds.exp}:${now?.reqexp}`, () => ({ blv: ++state.blv }));
    },
    CULTIVATION_TAKE_HERBS_REQ: ({ itemId, num }, state, player) =>
      paying(player, chanceOf(state, player) < 1 && `${itemId}:${num}`, () => {
        state.pills += Number(num) * Number(player.tables.item_base?.[Number(itemId)]?.param);
        return { sucRatio: chanceOf(state, player) };
      }),
    CULTIVATION_UPGRADE_ONE_REQ: ({ itemId, cid, num }, state, player) => {
      const [from, to] = spanOf(itemId, player);
      const { l } = roleOf(player);
      if (!(l >= from && l + Number(num) <= to)) return { state: NO_EFFECT };
      const isHeld = bagOf(player).takeFrom(Number(cid) - 1, Number(itemId), Number(num));
      return isHeld ? rise(state, player, Number(num)) : SHORT;
    },
  },
  tables: { tips_tips: { [NO_EFFECT]: { value: '境界不合，服之无效' } } },
  texts: {
    3002: '{0}',
    6001: '再等等',
    6002: '渡 劫',
    6003: '成功率 {0}',
    6004: '失败损失修为 <font color="0xbf4949">{0}</font>',
    6005: '服用 {0} 颗',
    6006: '成功率 <font color="0x4c773a">+{0}</font>',
    6007: '服 用',
    6008: '放手一搏',
    6009: '再想想',
    6010: '此劫尚无十足把握，仍要引动天雷吗？',
    6011: '若是失败，将损失修为 <font color="0xbf4949">{0}</font>',
    6012: '提示',
    6022: '没有{0}，可从降妖伏魔、野外妖首处得来',
    6105: '已有十足把握，无须再服',
    6136: '{0}',
    6165: '离 开',
    9134: '雷光散尽，一道霞光破云而下。',
    9135: '{0}渡劫功成，晋入{1}！',
    9137: '凝神而立，八方灵气滚滚而来。',
    9141: '护体灵光应声而碎，气血翻涌。',
    9142: '<font color="0xee9a82">{0}渡劫未成，损失修为{1}</font>',
    9145: '劫云压顶，天地为之变色。',
    9146: '天雷一道接着一道，当头劈落！',
    9237: '跳过动画',
  },
  titles: { dj_fonts_title_png: '渡劫' },
  groups: { release_ferry: ['dj_img_bg_jpg', 'dj_img_peak_png'] },
  pictures: {
    dj_img_bg_jpg: { kind: 'scene', place: 'night' },
    dj_img_xjbg_jpg: { kind: 'scene', place: 'heaven' },
    dj_img_peak_png: { kind: 'crag', size: [460, 460] },
    dj_img_gy_png: glow('cyan', 520),
    dj_img_gy1_png: glow('blue', 320),
    dj_img_gy3_png: { kind: 'sunrise', size: [620, 620] },
    dj_img_ycss_png: glow('blue', 720, 520),
    dj_img_bz_png: glow('gold', 180),
    'dj_img_leiyun*_png': { kind: 'thickCloud', tone: 'purple', size: [420, 220] },
    'dj_bg_xjbj_gy*_png': glow('purple', 520),
    dj_bg_xjbj_gy_004_png: glow('cyan', 410, 164),
    dj_bg_xjbj_gy_005_png: glow('gold', 300, 120),
    dj_bg_xjbj_gy_006_png: glow('blue', 340, 136),
  },
  visits: [atGate('FerryView'), ['FerryFlyupView'], atGate('FerryConsumeView'), atGate('FerryTipView')],
});
