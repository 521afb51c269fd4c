import { figureRow } from '@sandbox/art/figures/figureRow';
import { byId, numbered } from '@sandbox/growth';
import { itemIds } from '@sandbox/itemIds';
import { defineSandbox, type Row } from '@sandbox/module';
import { AvaGender, FaceType } from '@/common/config/FaceType';
import { ViewMapingIndex } from '@/common/config/ViewMapingIndex';

const genders = [
  { gender: AvaGender.MALE, letter: 'm' },
  { gender: AvaGender.FEMALE, letter: 'f' },
] as const;

/** Face parts: the letters in the names of their pictures, and how many there are to choose from. */
const parts: [type: number, letters: string, count: number][] = [
  [FaceType.HAIR, 'fs', 8],
  [FaceType.FACE, 'lx', 6],
  [FaceType.EYEBROW, 'mm', 3],
  [FaceType.EYES, 'yj', 7],
  [FaceType.NOSE, 'bz', 4],
  [FaceType.MOUTH, 'zb', 3],
  [FaceType.ORNAMENT, 'sp', 5],
  [FaceType.BEARD, 'hz', 6],
];

/** The id of a face part: gender, type, number. */
const partId = (gender: number, type: number, number: number) => gender * 1000 + type * 100 + number;

const faces = genders.flatMap(({ gender, letter }) =>
  parts
    .filter(([type]) => type !== FaceType.BEARD || gender === AvaGender.MALE)
    .flatMap(([type, letters, count]) =>
      Array.from({ length: count }, (_, index) => {
        const number = index + 1;
        const picture = `tz_${letter}_${letters}${number}_png`;
        // The last ornament and the last beard are none.
        const isNone = number === count && (type === FaceType.ORNAMENT || type === FaceType.BEARD);
        const icon = `tz_facesample_${letter}_${letters}${isNone ? 0 : number}_png`;
        const row = { id: partId(gender, type, number), gender, type, icon, weight: 10 };
        if (isNone) return row;
        return {
          ...row,
          makeup: picture,
          ...(type === FaceType.HAIR && { hair: picture.replace('fs', 'fsh') }),
        };
      }),
    ),
);

/** Hair, face, brows, eyes, nose, mouth, ornament and beard of the faces to begin with. */
const presets: [...numbers: number[]][] = [
  [1, 1, 1, 1, 1, 1, 5, 6],
  [2, 2, 2, 2, 2, 2, 1, 6],
  [3, 1, 3, 3, 1, 1, 2, 1],
  [4, 3, 1, 4, 4, 3, 4, 2],
  [5, 4, 2, 1, 3, 2, 3, 6],
];

const facePresets = genders.flatMap(({ gender }) =>
  presets.map(
    ([hair = 1, face = 1, eyebrow = 1, eyes = 1, nose = 1, mouth = 1, ornament = 1, beard = 1]) => ({
      gender,
      hair: partId(gender, FaceType.HAIR, hair),
      face: partId(gender, FaceType.FACE, face),
      eyebrow: partId(gender, FaceType.EYEBROW, eyebrow),
      eyes: partId(gender, FaceType.EYES, eyes),
      nose: partId(gender, FaceType.NOSE, nose),
      mouth: partId(gender, FaceType.MOUTH, mouth),
      ornament: partId(gender, FaceType.ORNAMENT, ornament),
      ...(gender === AvaGender.MALE && { beard: partId(gender, FaceType.BEARD, beard) }),
    }),
  ),
);

/** Names of the sets for men and women, in the order of their pictures. */
const clothes: [man: string, woman: string, describe: string][] = [
  ['青襟素袍', '青襟素裙', '入门弟子的常服，素净合身。'],
  ['碧水华服', '碧水华服', '色如春水，行走时似有波光。'],
  ['桃夭锦袍', '桃夭仙衣', '桃花瓣染就，经年仍有余香。'],
  ['玄夜金纹袍', '玄夜金纹裙', '夜色为底，金线绣云。'],
  ['霜天鹤氅', '霜天羽衣', '霜华织成，入夜微明。'],
  ['紫府道袍', '紫府仙裳', '紫气东来，唯有缘者可着。'],
  ['赤霄吉服', '赤霄嫁衣', '大喜之日所穿，云纹以金线绣成。'],
  ['羽化金缕衣', '羽化金缕裳', '飞升之人留下的衣冠。'],
];

/** What upgrading fashion takes. */
export const FASHION_THREAD = itemIds('growth', 'Fashion')(1);

const upgraded = (lvattr: string) => ({ islevel: 1, lvcost: `${FASHION_THREAD}:5`, lvattr, lvlimit: 10 });

/** What the sect gives to those who reach a realm, from its first level on. Each is richer than the one before. */
const realmClothes: [level: number, realm: string, man: string, woman: string, describe: string][] = [
  [11, '筑基', '青竹云袍', '青竹云裳', '筑基弟子的法衣，竹影随步而动。'],
  [21, '结丹', '沧浪法袍', '沧浪法裳', '金丹既成，师门赐下云肩。'],
  [31, '元婴', '紫微星袍', '紫微星裳', '星辰为绣，夜行自有微光。'],
  [51, '炼虚', '玄溟鲛绡袍', '玄溟鲛绡裙', '深海鲛绡所织，水火不侵。'],
  [71, '大乘', '丹凤朝阳袍', '丹凤朝阳裳', '凤羽为肩，行处霞光万道。'],
  [91, '真仙', '九天羽化袍', '九天羽化裳', '仙班所着，羽翼生光。'],
];

const sewn = (index: number, names: readonly [man: string, woman: string], more: Row) =>
  genders.map(({ gender, letter }, offset) => {
    const picture = `yf_${letter}_${index + 1}`;
    const id = index * 2 + offset + 1;
    return {
      id,
      name: names[offset],
      icon: `${picture}_png`,
      sex: gender,
      cloth: `${picture}_png`,
      animation: picture,
      hair: `${picture}_fs_png`,
      hair2: `${picture}_fsh_png`,
      ...more,
    };
  });

const clothing: (Row & { id: number })[] = [
  ...clothes.flatMap(([man, woman, describe], index) =>
    sewn(index, [man, woman], {
      describe,
      attr: index ? `103:${index * 50}` : '',
      get: '在行囊中使用{0}即可解锁，坊市有售',
      target: '碧水华服',
      go: ViewMapingIndex.Shop,
      ...(index > 0 && upgraded('103:25;301:120')),
      ...(index > 1 && { sell: `79000:${index * 80}` }),
    }),
  ),
  ...realmClothes.flatMap(([, realm, man, woman, describe], index) =>
    sewn(clothes.length + index, [man, woman], {
      describe,
      attr: '',
      get: '踏入{0}境，宗门便会赐下此衣',
      target: realm,
    }),
  ),
];

/** The clothes of one sex that come with the realms up to this level, the plain ones first. */
export const clothesUpTo = (level: number, gender: number): number[] => [
  gender,
  ...realmClothes.flatMap(([from], index) => (from <= level ? (clothes.length + index) * 2 + gender : [])),
];

/** The figures of flying swords, by their skins. */
const swords = { 2001: 'yj_qing_1', 2002: 'yj_chi_2', 2003: 'yj_zi_4', 2004: 'yj_lan_3', 2005: 'yj_jin_5' };
export const swordSkins = Object.keys(swords).map(Number);

/** Clothes for men and women are one dress. */
const dressOf = (clothesId: number) => Math.ceil(clothesId / 2);
const dresses = [...new Set(clothing.map(({ id }) => dressOf(id)))];

/**
 * The skin of a sword under somebody in these clothes. Maps know of a player only his sex and this skin, so it shows the
 * cloak that he wears as well.
 */
export const flownSkin = (swordSkin: number, clothesId: number) => swordSkin * 100 + dressOf(clothesId);

const swordRow = (picture: string): Row => ({ picture, anchorx: 384, anchory: 384 });
const swordRows = Object.entries(swords).flatMap(([skin, picture]) => [
  [skin, swordRow(picture)],
  ...dresses.map((dress) => [Number(skin) * 100 + dress, swordRow(`${picture}_${dress}`)]),
]);

/** Faces, clothes and figures, and rows of exchanges and events. */
export default defineSandbox({
  tables: {
    avatar_face: byId(faces),
    avatar_facepreset: numbered(facePresets),
    fashion_init: {
      boy: { value: '1' },
      girl: { value: '2' },
      starImg: { value: '1,lq_img_star05_png;6,fb_img_staryellow_png;11,fb_img_staryellow_png' },
    },
    fashion_clothing: byId(clothing),
    fashion_mask: byId([
      {
        id: 101,
        name: '墨玉面具',
        icon: 'mj_1_png',
        mask: 'mj_1_png',
        describe: '遮住容貌，遮不住眼神。',
        attr: '302:300',
        ...upgraded('302:160;303:1200'),
      },
      {
        id: 102,
        name: '金翎面具',
        icon: 'mj_2_png',
        mask: 'mj_2_png',
        describe: '金翎为饰，华贵非常。',
        attr: '302:600;304:200',
        sell: '79000:120',
      },
    ]),
    fashion_vision: byId([
      {
        id: 201,
        name: '金莲法相',
        icon: 'hx_icon_jin_png',
        vision: 'hx_jin_1',
        describe: '金莲绽放，宝光护体。',
        attr: '301:1000',
        sell: '79000:200',
        ...upgraded('301:250'),
      },
      {
        id: 202,
        name: '碧霄法相',
        icon: 'hx_icon_lv_png',
        vision: 'hx_lv_2',
        describe: '碧光如水，生生不息。',
        attr: '303:12000',
        get: '节庆活动所得',
      },
    ]),
    fashion_title: byId(
      [
        [69101, '初入仙途', 3, '踏上修行之路的凭证。'],
        [69102, '剑试群雄', 9, '论剑台上连胜十场者得之。'],
        [69103, '名动九州', 14, '九州之内，无人不知。'],
      ].map(([id, name, quality, desc]) => ({
        id: Number(id),
        name,
        quality,
        desc,
        describe: desc,
        type: 1,
        get: Number(id) === 69103 ? '登临九霄之巅，开启塔顶宝箱者得之' : desc,
        attr: `301:${Number(quality) * 100}`,
        ...upgraded('301:250'),
        icon: `ch_icon_${id}_png`,
        title: `ch_title_${id}_png`,
      })),
    ),
    skin_skin: {
      1001: figureRow('orlithnan'),
      1002: figureRow('orlithnv'),
      ...Object.fromEntries(swordRows),
    },
  },
  texts: {
    123: '兑换',
    128: '{0}/{1}',
    129: '<font color="0xbf4949">{0}/{1}</font>',
    130: '<font color="0x4c773a">{1}</font><font color="0x38332e">/{0}</font>',
    131: '<font color="0xbf4949">{1}</font><font color="0x38332e">/{0}</font>',
    132: '所需之物不足',
    133: '兑换次数已尽',
    405: '兑换',
    925: '还可兑换 {0} 次',
    1029: '领取',
    3141: '行囊已满，请先整理',
    3561: '不限次数',
    6066: '前往',
    7154: '剩余 {0} 件',
    9232: '每日重置',
    9233: '每周重置',
    9234: '每月重置',
  },
  titles: {
    // The way of a player, as its page names it; sects are of the right way or the wrong one.
    dx_img_z_png: '道',
    dx_img_m_png: '魔',
    dx_img_x_png: '仙',
    com_img_yxh_png: '已学会',
    com_img_ysq_png: '已售罄',
    ch_title_69101_png: '初入仙途',
    ch_title_69102_png: '剑试群雄',
    ch_title_69103_png: '名动九州',
  },
  pictures: {
    dx_img_m_png: { kind: 'seal', tone: 'red' },
    dx_img_x_png: { kind: 'seal', tone: 'blue' },
    com_img_yxh_png: { kind: 'stamp' },
    com_img_ysq_png: { kind: 'stamp' },
    com_img_dhjt_right_png: { kind: 'arrow' },
    hx_icon_jin_png: { icon: 'lotus', tone: 'gold' },
    hx_icon_lv_png: { icon: 'aura', tone: 'jade' },
    ch_icon_69101_png: { icon: 'jade-crown', tone: 'jade' },
    ch_icon_69102_png: { icon: 'flying-sword', tone: 'blue' },
    ch_icon_69103_png: { icon: 'mianguan', tone: 'gold' },
    ch_title_69101_png: { kind: 'word', tone: 'jade', size: [170, 46] },
    ch_title_69102_png: { kind: 'word', tone: 'blue', size: [170, 46] },
    ch_title_69103_png: { kind: 'word', tone: 'gold', size: [170, 46] },
    bg_kefu_png: { kind: 'panel', tone: 'ink', size: [216, 76] },
    btn_lxkefu_png: { kind: 'badge', icon: 'chat-bubble', size: [62, 62] },
    btn_refresh_png: { kind: 'knob', size: [62, 62] },
    btn_shen_png: { kind: 'badge', icon: 'return-arrow', size: [52, 52] },
    btn_suo_png: { kind: 'badge', icon: 'headphones', size: [72, 72] },
  },
});
