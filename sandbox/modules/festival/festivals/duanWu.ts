/*
 * Declares the dragon boat festival, whose total and reward views also serve festivals that name
 * none; its tabs are drawn as words, and its own home badge replaces the generated one, which
 * would show the emblem in jade.
 */
import { ActivityIds } from '@/common/activity/ActivityIds';
import { usualRequests } from '@/game/module/festival/shared/template/festivalRequests';
import { sampleFestival } from './sampleFestival';

export default sampleFestival({
  controller: 'DuanWu',
  id: ActivityIds.DuanWu,
  requests: usualRequests('DRAGON'),
  views: { main: 'DuanWuMainView' },
  title: 'nqdw_fonts_nqdw_png',
  art: 'nqdw',
  help: 12531,
  targetText: 12452,
  name: '浓情端午',
  slogan: '粽叶飘香',
  draw: '裹粽',
  scene: { tone: 'jade', place: 'summer' },
  emblem: 'dragon-boat',
  hero: 'zongzi green',
  ticket: ['五彩丝线', 'wool rose'],
  coin: ['艾草', 'herbs-bundle cyan'],
  delicacy: ['流金咸蛋', 'egg-clutch gold'],
  hasNamedTabs: true,
  pictures: { nqdw_btn_home_png: { kind: 'badge', icon: 'zongzi', tone: 'green', text: '浓情端午' } },
});
