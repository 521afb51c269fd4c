import { initTable } from '@sandbox/growth';
import { defineSandbox, type Row } from '@sandbox/module';
import { lookOfQuality } from '@sandbox/qualities';
import { AttrId } from '@/common/config/AttrId';
import { TipsHelpID } from '@/common/config/TipsHelpID';

/** Id, name, short name, and what one point is worth in power; then whatever else its row says. */
const attributes: [id: number, name: string, uiname: string, power: number, columns?: Row][] = [
  [AttrId.ZHENYUAN, '真元', '元', 4, { tips: '真元越浑厚，攻击越高。' }],
  [AttrId.GENGU, '根骨', '骨', 4, { tips: '根骨越强健，防御越高。' }],
  [AttrId.TIPO, '体魄', '体', 4, { tips: '体魄越健壮，气血越多。' }],
  [AttrId.MINJIE, '敏捷', '敏', 4, { tips: '身手越敏捷，闪避越高。' }],
  [AttrId.DONGCHA, '洞察', '察', 4, { tips: '洞察越敏锐，暴击越高。' }],
  [AttrId.GANWU, '感悟', '悟', 3, { tips: '感悟越深，修炼越快。' }],
  [AttrId.LINGXING, '灵性', '灵', 3, { tips: '灵性越足，灵气来得越快。' }],
  [AttrId.XIULIAN_SPEED, '修炼速度', '修速', 0, { turn: AttrId.GANWU, value: 1.5 }],
  [AttrId.LINGLI_GET, '灵力获取', '灵速', 0, { turn: AttrId.LINGXING, value: 1.5 }],
  [AttrId.GONGJI, '攻击', '攻', 1, { turn: AttrId.ZHENYUAN, value: 3, path: 1 }],
  [AttrId.FANGYU, '防御', '防', 1, { turn: AttrId.GENGU, value: 2, path: 1 }],
  [AttrId.QIXUE, '气血', '血', 0.1, { turn: AttrId.TIPO, value: 20, path: 1 }],
  [AttrId.SHANBI, '闪避', '闪', 1, { turn: AttrId.MINJIE, value: 1, path: 1 }],
  [AttrId.BAOJI, '暴击', '暴', 1, { turn: AttrId.DONGCHA, value: 1 }],
  [AttrId.SPEED, '速度', '速', 2, { value: 2 }],
  [AttrId.CHUANTOU, '穿透', '穿', 500, { show: 0 }],
  [AttrId.GEDAN, '格挡', '格', 500, { show: 0 }],
];

const pillNames = [...'一二三四五六七八九'].map((digit) => `${digit}品`);
const ranks = [...'凡灵玄地天仙'].flatMap((rank) => [...'下中上'].map((step) => `${rank}阶${step}品`));

const byPlace = (rows: Row[], first = 1) =>
  Object.fromEntries(rows.map((row, index) => [index + first, row]));

/** The role's tables that every module reads, why the server refuses, and the help texts. */
export default defineSandbox({
  tables: {
    avatar_attribute: Object.fromEntries(
      attributes.map(([id, name, uiname, power, columns]) => [
        id,
        { id, name, uiname, power, show: 1, ...columns },
      ]),
    ),
    avatar_quality: byPlace(
      ranks.map((quaname, index) => {
        const { frame, onPaper, onInk } = lookOfQuality(index + 1);
        const danname = pillNames[index] ?? '仙品';
        return { quaname, danname, quaimage: frame, colour1: onPaper, colour2: onInk };
      }),
    ),
    avatar_init: initTable({
      nameMax: 6,
      guideLv: 20,
      condLv: 5,
      culSpeedLv: 10,
      auraSpeedLv: 10,
      jiulimit: 20,
      expandCost: 1605,
      subscribe: '',
      blockChannels: '',
    }),
    avatar_refine: byPlace(
      [1, 2, 4, 7, 10, 13].map((quality) => {
        const { frame, onPaper } = lookOfQuality(quality);
        return { colour: onPaper, image: frame };
      }),
      0,
    ),
    avatar_danexpand: byPlace(
      pillNames.map((_, index) => ({ lv: index + 1, limit: 20, addnum: 5, maxnum: 10, cost: index + 1 })),
    ),
    avatar_special: { 1011: { id: 1011, show: 1, limit: 10 }, 1012: { id: 1012, show: 1, limit: 5 } },
    tips_tips: {
      400: { value: '此举不合规矩' },
      401: { value: '所需之物不足' },
      402: { value: '今日次数已尽' },
      403: { value: '境界未到，不可强求' },
      404: { value: '查无此人' },
      409: { value: '手速太快，请稍候再试' },
    },
    tips_help: {
      1: { value: '选一处水域抛竿，鱼儿咬钩时及时提竿。<br/>鱼竿越好，越容易钓到珍奇的鱼。' },
      2: { value: '引灵之试，层层递进。<br/>每过一层，可得一份灵气。' },
      3: { value: '每日可挑战数次，胜者名次上升。<br/>每晚依名次发放奖励。' },
      5: { value: '地宫之中机关重重。<br/>每走一步消耗灵石，遇怪可战可避。' },
      [TipsHelpID.LegionDemons]: { value: '仙盟众人合力讨伐妖魔。<br/>依伤害排名发放奖励。' },
      [TipsHelpID.LegionGongXiu]: { value: '盟友同修，事半功倍。<br/>人数越多，所得越丰。' },
    },
  },
});
