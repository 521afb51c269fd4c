import { bagOf } from '@sandbox/Bag';
import { paying, REFUSED, SHORT } from '@sandbox/growth';
import { isNewcomer, levelOf } from '@sandbox/levelOf';
import { type Answer, defineSandbox, type Player } from '@sandbox/module';
import { clothesUpTo, FASHION_THREAD } from '@sandbox/modules/common/common-figures';
import { sampleItems } from '@sandbox/modules/common/common-items';
import { timeLeft } from '@sandbox/timeLeft';
import { AvaGender } from '@/common/config/FaceType';
import { type Attributes, attrStrToMap, mulAttrObj } from '@/framework/helpers/attributes';

const items = sampleItems([[FASHION_THREAD, '天蚕丝', 6, 'sewing-string pink', '天蚕所吐，用以提升衣饰。']]);

const THREE_DAYS = 3 * 86_400_000;

type Kind = 'clothing' | 'mask' | 'vision' | 'title';
type Worn = 'cw' | 'mw' | 'vw' | 'tw';

const KEYS = { clothing: 'cvs', mask: 'mvs', vision: 'vvs', title: 'tvs' } as const;
const KINDS = Object.keys(KEYS) as Kind[];

interface State {
  /** The level of each piece that is owned. */
  levels: Record<number, number>;
  worn: Partial<Record<Worn | 'hi', number>>;
  /** When the titles that aren't for ever run out. */
  ends: Record<number, number>;
}

const rowOf = ({ tables }: Player, kind: Kind, id: unknown) => tables[`fashion_${kind}`]?.[Number(id)];

function attributesOf(player: Player, id: string, lv: number): Attributes[] {
  const { attr, lvattr } = KINDS.map((kind) => rowOf(player, kind, id)).find(Boolean) ?? {};
  return [String(attr ?? ''), mulAttrObj(attrStrToMap(String(lvattr ?? '')), lv)];
}

/** What the player owns of a kind, under its key. */
function listOf(kind: Kind, { levels, ends }: State, player: Player) {
  const owned = Object.entries(levels).flatMap(([id, lv]) =>
    rowOf(player, kind, id) ? [{ id: Number(id), lv }] : [],
  );
  const ot = (id: number) => (ends[id] ? timeLeft(ends[id]) : -1);
  return { [KEYS[kind]]: kind === 'title' ? owned.map((title) => ({ ...title, ot: ot(title.id) })) : owned };
}

/** New clothes are told by their ids alone. */
function gained(kind: Kind, ids: number[], state: State, player: Player) {
  for (const id of ids) state.levels[id] = 0;
  return kind === 'clothing' ? { cs: ids } : listOf(kind, state, player);
}

/** Gives a title for ever, and tells of it. */
export function entitle(player: Player, id: number) {
  return { FASHION_PUSH: gained('title', [id], player.stateOf<State>('fashion'), player) };
}

const buying =
  (kind: Kind, key: string): Answer<State> =>
  (request, state, player) => {
    const id = Number(request[key]);
    const price = rowOf(player, kind, id)?.sell;
    return paying(player, !(id in state.levels) && typeof price === 'string' && price, () =>
      gained(kind, [id], state, player),
    );
  };

const wearing =
  (key: Worn): Answer<State> =>
  ({ wid }, { levels, worn }) => {
    if (wid ? !(Number(wid) in levels) : key === 'cw') return REFUSED;
    worn[key] = Number(wid);
    return { body: { [key]: wid } };
  };

const upgrading =
  (kind: Kind): Answer<State> =>
  ({ id }, state, player) => {
    const { lvcost, lvlimit } = rowOf(player, kind, id) ?? {};
    const lv = Number(state.levels[Number(id)]) + 1;
    return paying(player, lv <= Number(lvlimit) && String(lvcost), () => {
      state.levels[Number(id)] = lv;
      return listOf(kind, state, player);
    });
  };

/** What a role of this sex has of its sect by now; the last of it is what it wears unless it chooses. */
const givenTo = (player: Player, gender: number) => clothesUpTo(levelOf(player), gender);

/** Who reaches another realm is given its clothes, and puts them on unless he wears something of his own choice. */
function dressed(state: State, player: Player) {
  const { ge } = player.stateOf<{ ge?: number }>('avatar');
  if (!ge) return undefined;
  const given = givenTo(player, ge);
  const newest = given.at(-1)!;
  if (newest in state.levels) return undefined;
  const { worn, levels } = state;
  const cs = [AvaGender.MALE, AvaGender.FEMALE].flatMap((gender) => givenTo(player, gender));
  for (const id of cs) levels[id] ??= 0;
  if (given.includes(worn.cw ?? ge)) worn.cw = newest;
  return { FASHION_PUSH: { cs, cw: worn.cw } };
}

/** The wardrobe. Its tables lie with the figures. */
export default defineSandbox<State>({
  supplies: `${FASHION_THREAD}:60`,
  firstSupplies: `${FASHION_THREAD}:2`,
  // A mask and a rare title are yet to be earned by who has just begun. He keeps the hair that he has just chosen, whatever
  // the sect gives him to wear.
  state: (player): State =>
    isNewcomer(player)
      ? { levels: { 1: 0, 2: 0, 69101: 0 }, worn: { hi: 1 }, ends: {} }
      : {
          levels: {
            ...Object.fromEntries(
              [AvaGender.MALE, AvaGender.FEMALE].flatMap((ge) => givenTo(player, ge).map((id) => [id, 0])),
            ),
            ...{ 101: 2, 69101: 0, 69102: 0 },
          },
          worn: { cw: givenTo(player, player.stateOf<{ ge: number }>('avatar').ge).at(-1) },
          ends: { 69102: Date.now() + THREE_DAYS },
        },
  attributes: ({ levels }, player) =>
    Object.entries(levels).flatMap(([id, lv]) => attributesOf(player, id, lv)),
  newDay: (state, player) => ({ FASHION_PUSH: listOf('title', state, player) }),
  replies: {
    FASHION_LOAD_REQ: (_request, state, player) => {
      // The plain clothes of each sex have its number.
      const cw = player.stateOf<{ ge?: number }>('avatar').ge;
      const owned = KINDS.map((kind) => listOf(kind, state, player));
      return { body: Object.assign({ cw, ...state.worn }, ...owned) };
    },
    FASHION_CLOSEBUY_REQ: buying('clothing', 'cid'),
    FASHION_MASKBUY_REQ: buying('mask', 'mid'),
    FASHION_VISIONBUY_REQ: buying('vision', 'vid'),
    FASHION_CLOSEWEAR_REQ: wearing('cw'),
    FASHION_MASKWEAR_REQ: wearing('mw'),
    FASHION_VISIONWEAR_REQ: wearing('vw'),
    FASHION_TITLEWEAR_REQ: wearing('tw'),
    FASHION_CLOTHESUP_REQ: upgrading('clothing'),
    FASHION_MASKUP_REQ: upgrading('mask'),
    FASHION_VISIONUP_REQ: upgrading('vision'),
    FASHION_TITLEUP_REQ: upgrading('title'),
    FASHION_CLOSEHEAD_REQ: (_request, { worn }) => {
      worn.hi = worn.hi ? 0 : 1;
      return { body: { hi: worn.hi } };
    },
    FASHION_CLOSEOPEN_REQ: ({ itemId, cid }, state, player) => {
      const bag = bagOf(player);
      if (!bag.takeFrom(Number(cid) - 1, Number(itemId), 1)) return SHORT;
      const id = Number(player.tables.item_base?.[Number(itemId)]?.param);
      const kind = KINDS.find((one) => rowOf(player, one, id));
      // A robe is cut for either sex; the other one follows it in the table.
      const ids = kind === 'clothing' ? [id, id + 1] : [id];
      return { body: kind && gained(kind, ids, state, player), pushes: bag.news() };
    },
  },
  // The role's own reply tells what it wears from then on.
  sees: (request, { gender }, state, player) => {
    if (request === 'AVATAR_RESETROLE_REQ' || request === 'AVATAR_CREATEROLE_REQ')
      state.worn.cw = givenTo(player, Number(gender)).at(-1);
    return dressed(state, player);
  },
  tables: { item_base: items.rows },
  texts: {
    1236: '{0}不足',
    3146: '已解锁{0}',
    3470: '拥有即得 {0}{1}　{2}{3}',
    3471: '确定用 <font color="0x833f03">{0}</font> 兑换{1}？',
    3472: '佩戴',
    3473: '卸下',
    3474: '拥有 <font color="0x4c773a">{0}</font>/{1}',
    3475: '剩余 {0}',
    3480: '消耗 {0}×{1}',
    3481: '拥有 <font color="0x4c773a">{0}</font>',
    3482: '升级',
    3484: '穿戴',
    3485: '兑换',
    3486: '获取',
    3487: '卸下',
    3488: '收起',
    3489: '显化',
    3491: '获取途径',
    3492: '{0}',
    3493: '已升至最高级',
  },
  titles: { yg_fonts_title_png: '衣阁', yg_img_ycd_png: '已穿戴' },
  pictures: {
    yg_img_bg_jpg: { kind: 'backdrop', place: 'garden', tone: 'rose' },
    ...items.pictures,
    yg_img_ycd_png: { kind: 'stamp' },
  },
  visits: [
    ['FashionView'],
    [
      'FashionUpView',
      {
        type: 2,
        id: 101,
        name: '墨玉面具',
        icon: 'mj_1_png',
        attr: '302:20',
        islevel: 1,
        lvattr: '302:8;303:60',
        lvcost: `${FASHION_THREAD}:5`,
        lvlimit: 10,
      },
    ],
  ],
});
