/*
 * Describes a summer festival for sampleFestival, which writes four lines of rules under the help
 * number and the count of draws under the target text, so the two numbers must stay different.
 */
import { ActivityIds } from '@/common/activity/ActivityIds';
import { usualRequests } from '@/game/module/festival/shared/template/festivalRequests';
import { sampleFestival } from './sampleFestival';

export default sampleFestival({
  controller: 'CoolAct',
  id: ActivityIds.CoolAct,
  requests: usualRequests('COOL'),
  views: { main: 'CoolActMainView' },
  title: 'com_fonts_qlyx_png',
  art: 'qlyx',
  help: 12650,
  targetText: 12651,
  name: '清凉一夏',
  slogan: '荷风送凉',
  draw: '凿冰',
  scene: { tone: 'cyan', place: 'forest' },
  emblem: 'waterfall',
  hero: 'ice-cube cyan',
  ticket: ['冰凿', 'chisel gray'],
  coin: ['莲蓬', 'lotus-flower green'],
  delicacy: ['雪泡冷元子', 'bubbling-bowl cyan'],
});
