import { ActivityIds } from '@/common/activity/ActivityIds';
import { usualRequests } from '@/game/module/festival/shared/template/festivalRequests';
import { sampleFestival } from './sampleFestival';

export default sampleFestival({
  controller: 'MoonAct',
  id: ActivityIds.MoonAct,
  requests: usualRequests('MOON'),
  views: { main: 'MoonActMainView' },
  title: 'com_fonts_zyjj_png',
  art: 'zyjj',
  help: 10806,
  targetText: 10805,
  name: '中元佳节',
  slogan: '月满中天',
  draw: '祈月',
  scene: { tone: 'blue', place: 'night' },
  emblem: 'full-moon',
  hero: 'rabbit paper',
  ticket: ['桂枝', 'tree-branch gold'],
  coin: ['月饼', 'mooncake amber'],
});
