/*
 * Declares a harvest festival with the usual tables and cap, but with views of its own for the
 * totals and the odds, so neither popup falls back to the Duanwu ones that sampleFestival would
 * otherwise open.
 */
import { ActivityIds } from '@/common/activity/ActivityIds';
import { usualRequests } from '@/game/module/festival/shared/template/festivalRequests';
import { sampleFestival } from './sampleFestival';

export default sampleFestival({
  controller: 'GrainAct',
  id: ActivityIds.GrainAct,
  requests: usualRequests('MANGO'),
  views: { main: 'GrainActMainView', totals: 'GrainActTotalView', odds: 'GrainActRewardView' },
  title: 'mzqd_fonts_mzqd_png',
  art: 'mzqd',
  help: 12387,
  targetText: 12389,
  name: '芒种庆典',
  slogan: '风吹麦浪',
  draw: '开仓',
  scene: { tone: 'amber', place: 'autumn' },
  emblem: 'wheat',
  hero: 'granary gold',
  ticket: ['金镰', 'sickle gold'],
  coin: ['新麦', 'grain amber'],
  delicacy: ['新麦酥饼', 'cookie amber'],
});
