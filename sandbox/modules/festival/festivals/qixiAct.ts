/*
 * Describes the Qixi festival for sampleFestival, which turns the ticket and the coin into items
 * of its own, so the needles and beans of this festival are separate from what other festivals pay
 * with.
 */
import { ActivityIds } from '@/common/activity/ActivityIds';
import { usualRequests } from '@/game/module/festival/shared/template/festivalRequests';
import { sampleFestival } from './sampleFestival';

export default sampleFestival({
  controller: 'QixiAct',
  id: ActivityIds.QixiAct,
  requests: usualRequests('QIXI'),
  views: { main: 'QixiActMainView' },
  title: 'qdqx_fonts_qdqx_png',
  art: 'qdqx',
  help: 12697,
  targetText: 12696,
  name: '情定七夕',
  slogan: '鹊桥相会',
  draw: '乞巧',
  scene: { tone: 'purple', place: 'heaven' },
  emblem: 'japanese-bridge',
  hero: 'magpie paper',
  ticket: ['巧针', 'sewing-needle paper'],
  coin: ['红豆', 'beanstalk red'],
  delicacy: ['七巧酥', 'pretzel gold'],
});
