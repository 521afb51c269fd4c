/*
 * Declares the Qingming festival, which shares its tab order and reply keys with the pet festival.
 * Its empty draws still count as given, so the tables hold neither a cap nor a certain prize, and
 * its own rules replace the generated ones under 12063.
 */
import { ActivityIds } from '@/common/activity/ActivityIds';
import { lotteryRequests } from '@/game/module/festival/shared/template/festivalRequests';
import { LOTTERY_TABS, lotteryBody } from './dialects';
import { sampleFestival } from './sampleFestival';

export default sampleFestival({
  controller: 'QingMing',
  id: ActivityIds.QingMingAct,
  requests: lotteryRequests('ACT_QINGMING', 'tid'),
  views: { main: 'QingMingWillMainView', totals: 'QingMingWillTotalView', odds: 'QingMingWillDetailView' },
  title: 'qmzy_fonts_qm_png',
  art: 'qmzy',
  help: 12063,
  targetText: 12066,
  name: '清明祭礼',
  slogan: '细雨寄思',
  draw: '祭扫',
  scene: { tone: 'mint', place: 'forest' },
  emblem: 'willow-tree',
  hero: 'incense bronze',
  ticket: ['清香', 'candle-light amber'],
  coin: ['青团', 'green-balls green'],
  delicacy: ['杏花蜜饧', 'honeypot amber'],
  dialect: {
    tabs: LOTTERY_TABS,
    draws: {},
    // Keeps only the price in tickets from the usual pair; the other tables stay as they are.
    tables: ({ prices }) => ({ prices: [prices[0]!, ''] }),
    body: lotteryBody,
  },
  texts: {
    12063: [
      '1. 清明祭礼期间，每次祭扫消耗一份清香。',
      '2. 累计祭扫达到一定次数，可领取额外奖励。',
      '3. 完成任务或购买礼包，可获得清香。',
    ].join('\n'),
    12066: '累计参与 <font color="0x833f03">{0}</font> 次',
  },
});
