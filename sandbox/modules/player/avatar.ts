import { serverName } from '@sandbox/account/servers';
import { Bag, bagOf } from '@sandbox/Bag';
import { REFUSED } from '@sandbox/growth';
import { powerAt } from '@sandbox/levelOf';
import { defineSandbox, type Player } from '@sandbox/module';
import { clothesUpTo } from '@sandbox/modules/common/common-figures';
import { AUTO_LEVEL, IDLE_CYCLE } from '@sandbox/modules/common/common-realms';
import { LAST_STEP } from '@sandbox/modules/home/guide';
import { attributesOf, births } from '@sandbox/roleAttributes';
import { AvaGender } from '@/common/config/FaceType';
import { ItemIds } from '@/common/config/ItemIds';
import { type ItemPair, sumListItem } from '@/framework/helpers/rewards';
import { resourceKeys } from '@/game/module/player/avatar/resourceKeys';

type Role = Record<string, unknown>;

/** Why a name is refused. */
const NO_NAME = 411;
const TAKEN = 412;
const FORBIDDEN = 413;

const NO_CARD = 401;

/** Whose a name is, by the id of the role; some are nobody's who plays here. */
const owners = new Map<unknown, unknown>([
  ['青莲剑仙', 0],
  ['云中客', 0],
]);

/** What the veteran has of each resource on top of what his level brings, and what is left of it to who plays daily. */
const FORTUNE = 90_000_000;
const SAVINGS = 1_000_000;
/** Of what cave and spirit pool make he has as much as they can hold. Who plays daily spends that as it comes. */
const HARVEST: Readonly<Record<number, number>> = {
  [ItemIds.food]: 1_000_000,
  [ItemIds.wood]: 1_000_000,
  [ItemIds.iron]: 1_000_000,
  [ItemIds.Spirit]: 400_000,
};

const MINUTE = 60_000;
/** Nothing more is earned after so many minutes away. */
const NIGHT = 480;
/** Who was away for less gets what that has brought, but is not welcomed with a list of crumbs. */
const PAUSE = 10;

/** What modules let a player earn while he is away. */
export const earnings: ((player: Player) => readonly ItemPair[])[] = [];

/** When each role was last here. */
const seenAt = new WeakMap<Role, number>();
/** How many minutes it was away then. */
const awayFor = new WeakMap<Role, number>();
export const minutesAway = ({ stateOf }: Player) => awayFor.get(stateOf<Role>('avatar')) ?? 0;

/** The share of the next breakthrough that so many minutes of sitting bring: a whole night three of them. */
export const satShare = (minutes: number) => (3 * minutes) / NIGHT;

/** The same as cultivation. */
export function satFor(minutes: number, { tables, stateOf }: Player): number {
  const level = Number(tables.cultivation_boundary?.[Number(stateOf<Role>('avatar').l)]?.reqexp ?? 0);
  return Math.ceil(level * satShare(minutes));
}

/** What so many minutes away bring: as much as they do to those who stay, up to three levels; at first up to one. */
function satAway(minutes: number, player: Player): number {
  const { l } = player.stateOf<Role>('avatar');
  const realm = player.tables.cultivation_boundary?.[Number(l)];
  const perCycle = (Number(realm?.minexp) + Number(realm?.maxexp)) / 2;
  const most = satFor(Number(l) < AUTO_LEVEL ? NIGHT / 3 : NIGHT, player);
  return Math.min(most, Math.ceil((perCycle * minutes * 60) / IDLE_CYCLE));
}

/**
 * Credits the minutes since the player left, and tells of them. What a role of an earlier day starts with holds its
 * first night already.
 */
function earnedAway(role: Role, player: Player) {
  const leftAt = seenAt.get(role);
  const away = leftAt === undefined ? NIGHT : Math.floor((Date.now() - leftAt) / MINUTE);
  awayFor.set(role, away);
  const minutes = Math.min(NIGHT, away);
  if (minutes < 1) return undefined;
  const bag = new Bag(() => role);
  const earned = [ItemIds.Spirit, ItemIds.stone, ItemIds.prestige].map(
    (k, index): ItemPair => ({
      k,
      v: Math.ceil((Number(role.l) * minutes * (3 - index)) / 20),
    }),
  );
  earned.unshift({ k: ItemIds.exp, v: satAway(minutes, player) });
  if (leftAt === undefined)
    return { lost: [], ob: earned.map(({ k, v }) => ({ k, v: Math.min(v, bag.count(k)) })) };
  bag.give(earned);
  const ob = sumListItem([...earned, ...earnings.flatMap((earn) => earn(player))]);
  return minutes < PAUSE ? undefined : { lost: [], ob };
}

function refusalOf(name: unknown, aid: number): number | undefined {
  const text = String(name ?? '').trim();
  if (!text) return NO_NAME;
  if (/官方|客服|系统/.test(text)) return FORBIDDEN;
  return (owners.get(text) ?? aid) === aid ? undefined : TAKEN;
}

/** A new face may be that of the other sex, which has clothes of its own. */
function clothesFor(gender: unknown, { l }: Role) {
  const cs = clothesUpTo(Number(l), Number(gender));
  return { cs, cw: cs.at(-1) };
}
const faceOf = (icon: unknown) => String(icon).split(',').filter(Boolean).map(Number);

/** How much a role has of each resource, by its level. */
const resources = (level: number) => ({
  ...Object.fromEntries(Object.values(resourceKeys).map((key, index) => [key, level * (37 * index + 60)])),
  // A good part of what the next realm level takes.
  exp: Math.round(248 * 1.12 ** level),
});

/** What a new disciple has some of. All other resources belong to what opens later. */
const FIRST_RESOURCES = [
  ...[ItemIds.food, ItemIds.iron, ItemIds.wood, ItemIds.stone, ItemIds.gold],
  ...[ItemIds.prestige, ItemIds.exp, ItemIds.Spirit, ItemIds.vir, ItemIds.evi],
].map((id) => resourceKeys[id]!);

/** The player's role. Accounts that the account server knows a role of have it here too. */
export default defineSandbox({
  state: ({ account, server, aid, tables }): Role => {
    const known = account.roles.find(({ sid }) => Number(sid) === server);
    const level = known?.lv ?? 1;
    const role = {
      id: aid,
      // With the number that stands before names where servers meet.
      sn: `${serverName(server)}（S${server}）`,
      l: level,
      s: powerAt(level),
      sod: 12,
      fl: 1,
      ct: Date.now(),
      // Whoever has played before is through with the first steps.
      gs: known ? [{ k: 1, v: LAST_STEP }] : [],
      ol: 0,
      // Who is new has no bonus on his experience.
      rr: known ? 8 : 0,
      er: known ? 12 : 0,
    };
    if (!known) {
      const first = Object.entries(resources(level)).map(([key, count]) => [
        key,
        FIRST_RESOURCES.includes(key) ? count : 0,
      ]);
      // The first thing that he learns is to break through.
      const exp = Number(tables.cultivation_boundary?.[level]?.reqexp ?? 0);
      return { ...role, ...Object.fromEntries(first), exp, cr: 1 };
    }
    return { ...role, ...resources(level), n: known.name, ge: AvaGender.MALE, job: 1, r: 60, fr: [1], ff: 1 };
  },
  veteran: (role) => {
    Object.assign(role, { sod: 1000, r: 20_000 });
    for (const [id, key] of Object.entries(resourceKeys))
      role[key] = Number(role[key]) + (HARVEST[Number(id)] ?? FORTUNE);
  },
  yesterday: (role) => {
    // He has looked in this morning already, so what is sold today isn't news to him.
    role.fl = 0;
    const earned: Role = resources(Number(role.l));
    for (const [id, key] of Object.entries(resourceKeys))
      role[key] = Math.min(Number(role[key]), Number(earned[key]) + (id in HARVEST ? 0 : SAVINGS));
  },
  unsent: { 'AvatarInfo.swordId': 'the sword module writes it' },
  beat: (role, { enteredAt }) => {
    // Whoever is still on his way in has been away until now.
    if ((seenAt.get(role) ?? 0) >= enteredAt) seenAt.set(role, Date.now());
    return undefined;
  },
  newDay: (role) => {
    Object.assign(role, { sod: Number(role.sod) + 1, fl: 1 });
    return { AVATAR_UPDATE_PUSH: { sod: role.sod, fl: 1 } };
  },
  replies: {
    AVATAR_LOAD_REQ: (_request, role, player) => {
      const report = role.ff === undefined ? undefined : earnedAway(role, player);
      seenAt.set(role, Date.now());
      const { cr, ...kept } = role;
      // Only the login that the role comes into being at is told so, and only the day's first that it is that.
      Object.assign(role, { cr: undefined, fl: 0 });
      return {
        body: { cr, ...kept },
        ...(report && { pushes: { AVATAR_OFFLINE_RES: report } }),
      };
    },
    AVATAR_VIEWATTRS_REQ: (_request, _role, player) => ({ body: attributesOf(player) }),
    AVATAR_CREATEROLE_REQ: ({ name, gender, birth, icon }, role, player) => {
      const { account, server, aid } = player;
      const state = refusalOf(name, aid);
      if (state) return { state };
      const created = { n: name, ge: gender, ics: faceOf(icon), ff: 1 };
      owners.set(name, aid);
      Object.assign(role, created);
      births.set(role, Number(birth));
      account.roles.push({ sid: server, name: String(name), lv: 1 });
      return { body: { ...created, ...clothesFor(gender, role), ...attributesOf(player) } };
    },
    AVATAR_RENAME_REQ: ({ name, cid }, role, player) => {
      const state = refusalOf(name, player.aid);
      if (state) return { state };
      const bag = bagOf(player);
      // From the settings no card is named.
      const isPaid = cid
        ? bag.takeFrom(Number(cid) - 1, ItemIds.RENAME, 1)
        : bag.pay([{ k: ItemIds.RENAME, v: 1 }]);
      if (!isPaid) return { state: NO_CARD };
      owners.set(name, player.aid);
      role.n = name;
      return { body: { n: name }, pushes: bag.news() };
    },
    AVATAR_RESETROLE_REQ: ({ gender, icon, cid }, role, player) => {
      const bag = bagOf(player);
      if (!bag.takeFrom(Number(cid) - 1, ItemIds.RESETFACE, 1)) return { state: NO_CARD };
      const look = { ge: gender, ics: faceOf(icon) };
      Object.assign(role, look);
      return { body: { ...look, ...clothesFor(gender, role) }, pushes: bag.news() };
    },
    AVATAR_GUIDERECORD_REQ: ({ sk, sv }, role) => {
      role.gs = [...(role.gs as { k: unknown }[]).filter(({ k }) => k !== sk), { k: sk, v: sv }];
      return {};
    },
    // "s 5000" or "l 20" changes the role, as battles and breakthroughs do.
    GM_REQ: ({ content }, role) => {
      const [key = '', text] = String(content).split(' ');
      const value = Number(text);
      if (!key || Number.isNaN(value)) return REFUSED;
      const change = key === 's' ? { cs: value - Number(role.s) } : {};
      role[key] = value;
      return { pushes: { AVATAR_UPDATE_PUSH: { [key]: value, ...change } } };
    },
  },
  tables: {
    openguide_base: Object.fromEntries(
      [
        { name: '历练', icon: 'xgn_btn_ll_png', lv: 5, button: 3 },
        { name: '法宝', icon: 'xgn_btn_fb_png', lv: 10, button: 5 },
        { name: '仙盟', icon: 'xgn_btn_xm_png', lv: 12, button: 4 },
        { name: '神兵', icon: 'xgn_btn_sb_png', lv: 14, button: 5 },
        { name: '灵宝', icon: 'xgn_btn_lb_png', lv: 16, button: 5 },
        { name: '剑灵', icon: 'xgn_btn_jl_png', lv: 18, button: 5 },
        { name: '斗法天梯', icon: 'xgn_btn_tt_png', lv: 20, button: 3 },
        { name: '神灵', icon: 'xgn_btn_sl_png', lv: 21, button: 5 },
        { name: '灵童', icon: 'xgn_btn_lt_png', lv: 23, day: 2, button: 5 },
        { name: '绝地求仙', icon: 'xgn_btn_jd_png', lv: 25, day: 3, button: 3 },
        { name: '法阵', icon: 'xgn_btn_fz_png', lv: 26, day: 3, button: 5 },
      ].map((row, index) => [index + 1, { id: index + 1, scale: 1.6, day: 1, ...row }]),
    ),
  },
  texts: {
    3036: '道号已改',
    3037: '容貌已改',
    6042: '{0}　{1}',
    6043: '离线所得',
    6044: '修行',
    6045: '名望',
    6046: '物资',
    9127: '资源',
    10416: '修行所需，来处如下',
  },
  titles: {
    js_fonts_sx_png: '人物属性',
    xgn_title_png: '新功能开启',
    zl_word_png: '战力',
  },
  pictures: {
    js_img_bg_jpg: { kind: 'backdrop', place: 'grove' },
    xgn_btn_ll_png: { icon: 'crossed-swords', tone: 'gold' },
    xgn_btn_xm_png: { icon: 'flying-flag', tone: 'gold' },
    xgn_btn_fb_png: { icon: 'gourd', tone: 'gold' },
    xgn_btn_jl_png: { icon: 'flying-sword', tone: 'gold' },
    xgn_btn_sb_png: { icon: 'relic-blade', tone: 'gold' },
    xgn_btn_lb_png: { icon: 'glowing-artifact', tone: 'gold' },
    xgn_btn_tt_png: { icon: 'podium', tone: 'gold' },
    xgn_btn_sl_png: { icon: 'deity', tone: 'gold' },
    xgn_btn_lt_png: { icon: 'baby-face', tone: 'gold' },
    xgn_btn_jd_png: { icon: 'sword-and-buckler', tone: 'gold' },
    xgn_btn_fz_png: { icon: 'bagua', tone: 'gold' },
    zjm_img_beijing_jpg: { kind: 'scene' },
  },
  visits: [
    ['AvatarAttribute'],
    ['AvatarAttrTipView', { uiName: '真元', tips: '真元越浑厚，攻击越高。' }, { x: 200, y: 500 }],
    ['PowerView', 1_234_567, 12_345_678_901],
    ['PowerView', -730, 96_420],
    ['OfflineEarn'],
    {
      open: [
        'OpenGuideView',
        [{ id: 1, name: '历练', icon: 'xgn_btn_ll_png', scale: 1.6, lv: 5, day: 1, button: 3 }],
      ],
      cause: 'a breakthrough to a level that opens a feature',
    },
    ['ResourceDetailView'],
  ],
});
