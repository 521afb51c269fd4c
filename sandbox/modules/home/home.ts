import { entries, type Look } from '@sandbox/art/look';
import { eventsAtRest, keepEvents } from '@sandbox/events';
import { numbered } from '@sandbox/growth';
import { defineSandbox } from '@sandbox/module';
import { BottomBtnIds } from '@/common/config/BottomBtnIds';
import { ItemIds } from '@/common/config/ItemIds';
import { MainiconIds } from '@/common/config/MainiconIds';
import { ViewMapingIndex } from '@/common/config/ViewMapingIndex';
import { ViewConst } from '@/framework/ids/ViewConst';

/** The menu and its popups: the letters in the pictures' names, what they read, and their pictograms. */
const menu: Record<string, [text: string, icon: string]> = {
  xl: ['修炼', 'meditation'],
  bb: ['行囊', 'swap-bag'],
  df: ['洞府', 'pagoda'],
  ll: ['历练', 'crossed-swords'],
  mp: ['门派', 'temple-gate'],
  xm: ['仙盟', 'flying-flag'],
  yc: ['养成', 'lotus'],
  qk: ['随身', 'knapsack'],
  ck: ['私库', 'chest'],
  zm: ['师门', 'temple-gate'],
  jz: ['宗门', 'family-tree'],
  gf: ['功法', 'book-aura'],
  fb: ['法宝', 'gourd'],
  jl: ['剑灵', 'flying-sword'],
  lb: ['灵宝', 'glowing-artifact'],
  lc: ['灵宠', 'fox'],
  sb: ['神兵', 'relic-blade'],
  lt: ['灵童', 'baby-face'],
  lq: ['灵器', 'ringing-bell'],
  fz: ['法阵', 'bagua'],
  sl: ['神灵', 'deity'],
  zf: ['布阵', 'three-friends'],
};

/** Each entry has a plain and a lit picture. */
function menuPicture(letters: string) {
  const entry = menu[letters.replace(/1$/, '')];
  return entry && { kind: 'menu' as const, text: entry[0], icon: entry[1] };
}

/** The icons at the sides: name, look, side, whether it always shows, and the level from which it does. */
const icons: [id: number, name: string, look: Look, type: number, permanent: number, unlock?: number][] = [
  [MainiconIds.hd, '日常', 'asian-lantern orange', 1, 1],
  [MainiconIds.fs, '坊市', 'shop amber', 1, 1],
  [MainiconIds.rankSummary, '仙榜', 'podium gold', 1, 0, 11],
  [MainiconIds.deityTravel, '云游', 'fluffy-cloud cyan', 1, 0, 8],
  [MainiconIds.fly, '飞渡', 'feathered-wing mint', 1, 0],
  [MainiconIds.mail, '信箱', 'dove paper', 2, 1],
  [MainiconIds.jy, '奇缘', 'ruyi green', 2, 1, 4],
  // Achievements are paid there, and the first is reached within minutes.
  [MainiconIds.yj, '仙岛', 'heaven-gate purple', 2, 0, 2],
];
/** Low enough for a list of six. */
const ICON: [number, number] = [88, 98];
/** Plain, for an anniversary (a), or while the other world shows (b). */
const iconPicture = (id: number, look = 'p') => `zjm_side_${id}${look}_png`;

/** What stands on the home screen of either world: it is there when the screen opens, which else would fill up bit by bit. */
const furniture = [
  ...icons.map(([id]) => iconPicture(id)),
  ...['xl1', 'bb', 'df', 'll', 'mp', 'xm', 'yc'].map((letters) => `zjm_menu_${letters}_png`),
  ...['ti', 'jie', 'lun', 'su'].map((letters) => `zjm_badge_${letters}_png`),
  ...['txd', 'tbdk', 'shuizi01', 'yqfgx', 'ziyuandi2'].map((letters) => `zjm_img_${letters}_png`),
  'zjm_mistbank_png',
  'zjm_lotusseat_png',
  'zjm_shadow_png',
  'zjm_halo_core_png',
  'zjm_bar_di_png',
  'zjm_bar_jade_png',
  'zjm_imgbeijingdizz_png',
  'zxrw_img_dha_png',
  'com_btn_orlithyujian_png',
  'jh_btn_xianyuan_png',
];

/** What is still to open, when it does, and the way there; levels and days are those of its own gate. */
const systems: [name: string, lv: number, day: number, text: string, icon: string, link: number][] = [
  ['历练', 5, 1, '闯秘境、斗妖兽，赢取各种奖励。', 'crossed-swords', ViewMapingIndex.Experience],
  ['法宝', 10, 1, '提升攻击、防御与气血。', 'gourd', ViewMapingIndex.FaBaoMain],
  ['仙盟', 12, 1, '与盟友一同修炼、伏魔领奖。', 'flying-flag', ViewMapingIndex.LegionHall],
  ['神兵', 14, 1, '激活并升级神兵，提升战斗属性。', 'relic-blade', ViewMapingIndex.WeaponMainView],
  ['灵宝', 16, 1, '提升属性，附身后另有技能。', 'glowing-artifact', ViewMapingIndex.LingBaoMainView],
  ['剑灵', 18, 1, '开战时出手，还能载你飞行。', 'flying-sword', ViewMapingIndex.SwordMainView],
  ['斗法天梯', 20, 1, '挑战名次更高者，按名次领奖。', 'podium', ViewMapingIndex.ArenaPlusView],
  ['神灵', 21, 1, '提升属性，全队少受伤害。', 'deity', ViewMapingIndex.GodMainView],
  ['灵童', 23, 2, '随你出战，外出游历带回物品。', 'baby-face', ViewMapingIndex.ChildMainView],
  [
    '绝地求仙',
    25,
    3,
    '八人同场相争，留到最后者胜。',
    'sword-and-buckler',
    ViewMapingIndex.BattlefieldMainView,
  ],
  ['法阵', 26, 3, '提升属性，全队少受伤害。', 'bagua', ViewMapingIndex.CircleMainView],
  ['仙道大会', 30, 1, '八方道友同台，逐轮决出魁首。', 'laurels-trophy', ViewMapingIndex.ImmmatchView],
  ['飞升', 91, 1, '渡过天劫，进入仙界。', 'flying-crane', ViewMapingIndex.FlyUpBuild],
];
const systemPicture = (index: number) => `zjm_badge_xt${index + 1}_png`;

/** The home screen, its bars, and the preview of what is still to open. */
export default defineSandbox({
  tables: {
    mainicon_icon: Object.fromEntries(
      icons.map(([id, , , type, permanent, unlock = 0], sequence) => [
        id,
        {
          id,
          type,
          sequence,
          permanent,
          unlock,
          icon: iconPicture(id),
          aicon: iconPicture(id, 'a'),
          icon2: iconPicture(id, 'b'),
        },
      ]),
    ),
    systemadv_advance: numbered(
      systems.map(([name, lv], index) => ({
        triggerlv: systems[index - 1]?.[1] ?? 1,
        lv,
        name,
        icon: systemPicture(index),
        scale: 0.8,
      })),
    ),
    systemadv_overview: numbered(
      systems.map(([name, lv, day, text, , link], index) => ({
        id: index + 1,
        lv,
        day,
        icon: systemPicture(index),
        scale: 1,
        name,
        text,
        link,
      })),
    ),
  },
  texts: {
    302: '修炼',
    3212: '{0}',
    6014: '炼气三重起，自行修炼',
    6016: '每{0}息 修为 +{1}～{2}',
    6017: '修炼中 {0}',
    6019: '{0}之后方可淬体',
    6020: '{0}之后方可渡劫',
    6051: '修行{0}年',
    6085: '已至大道尽头',
    6086: '肉身已成，无须再淬',
    6134: '{0}',
    6137: '{0}·增攻击气血\n耗修为 {1}',
    6171: '{0}之后方可外出历练',
    10571: '对决将至，不可分心',
    10858: '分享',
    11560: '功能预告',
    11561: '{0}开启',
    11562: '{0}\n开服第{1}天',
    13271: '录制时间太短',
    13272: '录制完成，要分享给道友吗？',
  },
  titles: {
    zjm_talisman_png: '突破',
  },
  pictures: {
    'zjm_menu_*_png': menuPicture,
    'znqd_menu_*_png': menuPicture,
    zjm_fonts_jjts_png: { kind: 'word', text: '境界提升', size: [264, 80] },
    'zjm_badge_xt*_png': { icon: systems.map(([, , , , icon]) => icon) },
    // The icons at the sides lie on panels, as those of the menu do: a ring around each would make the screen restless.
    ...entries(
      {
        ...Object.fromEntries(
          icons.flatMap(([id, name, look]) =>
            ['p', 'a', 'b'].map((state) => [iconPicture(id, state), [name, look]]),
          ),
        ),
        // It says where the player would get.
        [iconPicture(MainiconIds.fly)]: ['仙界', 'feathered-wing mint'],
        [iconPicture(MainiconIds.fly, 'b')]: ['凡界', 'mountains jade'],
      },
      { kind: 'menu', size: ICON },
    ),
    ...entries(
      {
        com_btn_orlithyujian_png: ['指引', 'direction-signs paper'],
        com_btn_tjzm_png: ['桌面', 'smartphone blue'],
        znqd_btn_yujian_png: ['指引', 'direction-signs red'],
        znqd_btn_tjzm_png: ['桌面', 'smartphone red'],
        zjm_badge_su_png: ['资源', 'minerals amber'],
        zjm_badge_lun_png: ['论剑', 'sword-clash red'],
        zjm_badge_ying_png: ['影卷', 'film-strip purple'],
        zjm_badge_li_png: ['礼遇', 'cut-diamond blue'],
        zjm_badge_ke_png: ['客服', 'chat-bubble mint'],
        zjm_badge_ti_png: ['淬体', 'muscle-up orange'],
        zjm_badge_jie_png: ['渡劫', 'lightning-storm cyan'],
      },
      { kind: 'badge' },
    ),
    dylp_btn_lp1_png: { icon: 'pause-button', tone: 'red' },
    dylp_btn_lp2_png: { icon: 'video-camera' },
    // What lies on these is read, and their edges aren't: only what waits for the player shines here.
    zjm_img_tbdk_png: { kind: 'mask' },
    zjm_img_man_png: { kind: 'tag', text: '满', tone: 'red', size: [34, 26] },
    zjm_img_qipao_png: { kind: 'panel', tone: 'ink', size: [120, 120] },
    znqd_img_qipao_png: { kind: 'panel', tone: 'ink', size: [120, 120] },
    zjm_imgbeijingdizz_png: { kind: 'mask' },
    zjm_img_shuizi01_png: { kind: 'item', icon: 'knot', tone: 'bronze', size: [36, 36] },
    znqd_img_sz_png: { kind: 'item', icon: 'knot', tone: 'red', size: [36, 36] },
    znqd_img_xlxxd_png: { kind: 'panel', tone: 'red' },
    znqd_img_rkd_png: { kind: 'panel', tone: 'red' },
    znqd_img_zyd_png: { kind: 'strip', tone: 'red' },
    znqd_img_rkdb_jpg: { kind: 'strip', tone: 'red' },
    znqd_img_txd_png: { kind: 'ring', tone: 'red' },
    znqd_img_fgx_png: { kind: 'divider', tone: 'gold' },
    zjm_img_more_png: { kind: 'seal', icon: 'plain-arrow', tone: 'gold', size: [52, 52] },
    zjm_img_qipaojt_png: { kind: 'arrow', tone: 'ink', size: [36, 24] },
  },
  groups: {
    loadhomeRes1: [
      ...furniture,
      'zjm_sky_jpg',
      'zjm_moon_png',
      'zjm_peaks_1_png',
      'zjm_peaks_2_png',
      'zjm_peaks_3_png',
      'zjm_terrace_png',
      'zjm_bough_png',
    ],
    loadhomeRes2: [
      ...furniture,
      'zjm_sky_xian_jpg',
      'zjm_peaks_xian_1_png',
      'zjm_peaks_xian_2_png',
      'zjm_peaks_xian_3_png',
      'zjm_terrace_xian_png',
      'zjm_bough_xian_png',
    ],
  },
  visits: [
    { open: ['HomeBase'], host: 'qq' },
    {
      open: ['HomeBase'],
      opensMore: true,
      given: (_, player) => {
        keepEvents(player, eventsAtRest());
        // Enough for a tribulation.
        player.stateOf<{ exp: number }>('avatar').exp *= 3;
      },
    },
    ['HomeHead', [ItemIds.Power, ItemIds.stone, ItemIds.exp]],
    {
      open: ['HomeBottom', ViewConst.HomeBase],
      idle: { BottomButton0: 'the home screen is shown already' },
    },
    [
      'HomeExtendBtnView',
      {
        bottomBtnIds: [31, 32, 33, 34, 35, 36, 37, 38, 39, 40, 41],
        selectIds: [35],
        btnCentPos: { x: 660, y: 1220 },
      },
    ],
    [
      'HomeExtendBtnView',
      {
        bottomBtnIds: [BottomBtnIds.QianKunDai, BottomBtnIds.WAREHOUSE],
        selectIds: [],
        btnCentPos: { x: 160, y: 1220 },
      },
    ],
    ['SystemadvMainView'],
  ],
});
