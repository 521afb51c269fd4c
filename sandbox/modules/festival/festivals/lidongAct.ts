/*
 * Describes a winter festival for sampleFestival, which puts the word for its draw into the first
 * tab, the ticket's description, the rules and the target text, so it has to read well in each.
 */
import { ActivityIds } from '@/common/activity/ActivityIds';
import { usualRequests } from '@/game/module/festival/shared/template/festivalRequests';
import { sampleFestival } from './sampleFestival';

export default sampleFestival({
  controller: 'LidongAct',
  id: ActivityIds.LidongAct,
  requests: usualRequests('LIDONG'),
  views: { main: 'LidongActMainView' },
  title: 'com_fonts_ldjj_png',
  art: 'ldjj',
  help: 10817,
  targetText: 10816,
  name: '立冬佳节',
  slogan: '围炉暖冬',
  draw: '围炉',
  scene: { tone: 'orange', place: 'winter' },
  emblem: 'campfire',
  hero: 'cooking-pot amber',
  ticket: ['银炭', 'coal-pile gray'],
  coin: ['饺子', 'dumpling paper'],
  delicacy: ['炭火鲈鱼', 'fish-cooked amber'],
});
