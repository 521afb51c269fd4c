/*
 * Describes a snow festival for sampleFestival, where the scene sets the look of several pictures:
 * the backdrop and banners take both its tone and its place, while the home badge takes the cyan
 * tone alone.
 */
import { ActivityIds } from '@/common/activity/ActivityIds';
import { usualRequests } from '@/game/module/festival/shared/template/festivalRequests';
import { sampleFestival } from './sampleFestival';

export default sampleFestival({
  controller: 'RuixueAct',
  id: ActivityIds.RuixueAct,
  requests: usualRequests('RUIXUE'),
  views: { main: 'RuixueActMainView' },
  title: 'com_fonts_rxfn_png',
  art: 'rxfn',
  help: 10820,
  targetText: 10819,
  name: '瑞雪丰年',
  slogan: '瑞雪迎春',
  draw: '堆雪',
  scene: { tone: 'cyan', place: 'winter' },
  emblem: 'snowflake-2',
  hero: 'snowman paper',
  ticket: ['雪球', 'ball-glow cyan'],
  coin: ['冰花', 'snowflake-1 blue'],
  delicacy: ['雪映糖球', 'candy-canes red'],
});
