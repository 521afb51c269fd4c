/*
 * Describes a flower festival for sampleFestival, which repeats the name in the title, the home
 * badge, the rules and the descriptions of ticket and coin, so renaming it here is enough to
 * change them all.
 */
import { ActivityIds } from '@/common/activity/ActivityIds';
import { usualRequests } from '@/game/module/festival/shared/template/festivalRequests';
import { sampleFestival } from './sampleFestival';

export default sampleFestival({
  controller: 'HuahaoAct',
  id: ActivityIds.HuahaoAct,
  requests: usualRequests('HUAHAO'),
  views: { main: 'HuahaoActMainView' },
  title: 'com_fonts_hhyy_png',
  art: 'hhyy',
  help: 10809,
  targetText: 10808,
  name: '花好月圆',
  slogan: '花前月下',
  draw: '赏花',
  scene: { tone: 'pink', place: 'spring' },
  emblem: 'flowers',
  hero: 'lotus rose',
  ticket: ['花笺', 'love-letter pink'],
  coin: ['花瓣', 'vine-flower rose'],
  delicacy: ['鲜花月饼', 'mooncake rose'],
});
