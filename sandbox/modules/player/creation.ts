/*
 * Supplies what a new role begins with: the opening story, the births with their attributes, names
 * to pick from, and the texts and pictures of those screens. The tables are made from short lists
 * joined by position, so a birth gets its row number, icon letters and banner from its index
 * alone. The same letters name the icons in the birth table and the pictures drawn for them, which
 * keeps the two in step. Some visits first change the player's state, so that their screens find
 * what they expect.
 */
import { bagOf } from '@sandbox/Bag';
import { defineSandbox, type Player } from '@sandbox/module';
import { ItemIds } from '@/common/config/ItemIds';

/**
 * Row n of `avatar_name` joins the nth character here with the nth entry of both lists below: row
 * 1 is 沈 with 长风 and 清漪. The string is spread into characters, so an entry can't be longer than
 * one.
 */
const FIRST = '沈云顾萧谢陆秦苏楚江';
/**
 * Must be as long as `FIRST`, whose length sets the number of rows: a shorter list would leave
 * rows without a name.
 */
const MEN = ['长风', '逸尘', '无咎', '怀瑾', '清越', '子渊', '听松', '照野', '临渊', '守一'];
const WOMEN = ['清漪', '念雪', '若微', '知夏', '听澜', '月见', '浅浅', '映秋', '凝霜', '采薇'];

/** Name, what it is like, and what a role of this birth begins with. */
const births: [name: string, des: string, ...attributes: number[]][] = [
  ['书香门第', '自幼饱读经籍，悟性过人，于功法一途往往一点就透。', 12, 9, 9, 10, 12, 18, 14],
  ['将门之后', '家传枪法，筋骨强健，马背上长大，从不知何为退却。', 12, 16, 18, 12, 10, 8, 8],
  ['山野猎户', '踏遍深山，眼明手快，风吹草动皆逃不过你的耳目。', 10, 11, 13, 17, 17, 8, 8],
  ['灵医世家', '与草木为伴，灵性天成，百草见你亦要舒展枝叶。', 14, 10, 10, 9, 10, 13, 18],
  ['市井孤儿', '身世成谜，随身只有半块残玉。命虽多舛，机缘却不浅。', 13, 12, 12, 13, 12, 11, 11],
];

/** Pictograms and short names of the births, by their letters in names of pictures. */
const SIGNS = {
  sx: ['open-book', '书香'],
  jm: ['spears', '将门'],
  lh: ['bow-arrow', '猎户'],
  yy: ['pestle-mortar', '灵医'],
  ge: ['gem-pendant', '孤儿'],
} as const;
/**
 * The order of the keys ties the letters to `births`: the first birth gets `sx`, hence
 * `cj_img_sxzm_png,cj_img_sx_png`. Whoever moves or adds a birth has to do the same in `SIGNS`.
 */
const LETTERS = Object.keys(SIGNS);

/** Takes a player back to before he had a role. */
function newcomer(_state: unknown, player: Player): void {
  // The field lies in the state of `avatar`, not in this module's own, which is why the first
  // parameter goes unused.
  player.stateOf<{ ff?: number }>('avatar').ff = undefined;
}

/** The story, births and names of new roles. Their faces are among the figures. */
export default defineSandbox({
  tables: {
    avatar_opening: Object.fromEntries(
      [
        '天地初开，灵气化生万物',
        '有人朝饮清露，暮踏飞霞，求一个长生',
        '也有人行至半途，化作山间一捧黄土',
        '这一夜，你在梦中听见钟声',
        '醒来时，掌心多了一枚青色的叶子',
      ].map((des, index) => [index + 1, { des }]),
    ),
    avatar_birth: Object.fromEntries(
      births.map(([name, des, ...values], index) => [
        index + 1,
        {
          id: index + 1,
          icon: `cj_img_${LETTERS[index]}zm_png,cj_img_${LETTERS[index]}_png`,
          name,
          des,
          birthimg: `cj_banner_${index + 1}_png`,
          ...Object.fromEntries(values.map((value, place) => [`initattr${place + 1}`, value])),
        },
      ]),
    ),
    avatar_name: Object.fromEntries(
      [...FIRST].map((first, index) => [index + 1, { first, man: MEN[index], woman: WOMEN[index] }]),
    ),
    tips_tips: {
      411: { value: '请先为自己取一个道号' },
      412: { value: '此道号已有人使用' },
      413: { value: '此道号有不妥之处，请另取一个' },
    },
  },
  texts: {
    3017: '现成模样',
    3018: '随机',
    3019: '就是我了',
    3021: '发型',
    3022: '脸型',
    3023: '眉毛',
    3024: '眼睛',
    3025: '鼻子',
    3026: '嘴唇',
    3027: '花钿',
    3028: '胡须',
    3029: '改换容貌',
    3030: '取消',
    3031: '想改用什么道号？',
    3032: '请输入新的道号',
    3033: '改名',
    3034: '请输入道号',
    3035: '改名后好友与盟友都会看到新的道号',
    3038: '道号不能为空',
    3039: '先天资质（日后修行皆可提升）',
    3041: '轻触继续',
    3420: '改名帖暂无出售',
  },
  titles: { cj_fonts_cs_png: '出身', cj_btn_trxt_png: '踏入仙途' },
  pictures: {
    cj_btn_trxt_png: { kind: 'button', size: [300, 76] },
    // The page ends above the water.
    cj_scene_lake_jpg: { kind: 'lakeside', tone: 'jade', place: 'summer' },
    'cj_banner_*_png': {
      icon: Object.values(SIGNS).map(([icon]) => icon),
      place: ['spring', 'battlefield', 'forest', 'summer', 'town'],
      size: [624, 190],
    },
    cj_img_sz5_png: { kind: 'die' },
    ...Object.fromEntries(
      Object.entries(SIGNS).flatMap(([letters, [icon, text]]) => [
        [`cj_img_${letters}_png`, { kind: 'birthCard', icon, text }],
        [`cj_img_${letters}zm_png`, { kind: 'birthCard', icon, text, size: [112, 140] }],
      ]),
    ),
  },
  groups: {
    loadCreateRes: [
      'cj_scene_night_jpg',
      'cj_scene_day_jpg',
      'cj_scene_lake_jpg',
      'cj_f_qg_png',
      'cj_m_qg_png',
    ],
  },
  visits: [
    { open: ['PlotView'], given: newcomer, cause: 'the first login of an account that has no role yet' },
    { open: ['FacialChoose'], given: newcomer },
    {
      open: ['ItemConsume', { i: ItemIds.RESETFACE, c: 1 }, 0],
      // The screen is opened for one of this item, so the bag gets one beforehand. `void` drops
      // the result of `give`.
      given: (_state, player) => void bagOf(player).give([{ k: ItemIds.RESETFACE, v: 1 }]),
    },
    { open: ['LifeChoose', 2, { 1: 2101 }], given: newcomer },
    ['ResetName', undefined, true],
  ],
});
