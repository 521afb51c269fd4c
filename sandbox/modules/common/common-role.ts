import { attributes } from '@sandbox/attributes';
import { initTable } from '@sandbox/growth';
import { defineSandbox, type Row } from '@sandbox/module';
import { lookOfQuality } from '@sandbox/qualities';
import { TipsHelpID } from '@/common/config/TipsHelpID';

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
      400: { value: '此时还不能这样做' },
      401: { value: '所需之物不足' },
      402: { value: '今日次数已尽' },
      403: { value: '境界未到，不可强求' },
      404: { value: '查无此人' },
      409: { value: '手速太快，请稍候再试' },
    },
    tips_help: {
      1: {
        value:
          '选一处水域抛竿，每次九十秒，可钓数尾。<br/>鱼儿游进绿色的静水时提竿，连中三次便可钓起；失手两次，鱼儿便挣脱了。<br/>鱼竿越好，越容易钓到珍奇的鱼。',
      },
      2: {
        value: '七星轮转，每夜一星最盛，一日可引灵一次。<br/>境界已足者直接入阵，不足者须与守星之人一战。',
      },
      3: { value: '每日可挑战数次，胜者名次上升。<br/>每晚依名次发放奖励。' },
      5: { value: '地宫之中机关重重。<br/>每走一步消耗灵石，遇怪可战可避。' },
      [TipsHelpID.LegionDemons]: {
        value:
          '仙盟众人合力讨伐妖魔，前一首伏诛，后一首方才现身。<br/>时限一到，出战之人可领击杀奖励，另依伤害排名发放奖励。',
      },
      [TipsHelpID.LegionGongXiu]: { value: '盟友同修，事半功倍。<br/>人数越多，所得越丰。' },
    },
  },
});
