/*
 * Describes a festival of river lanterns for sampleFestival; its own home badge is spread after
 * the generated one under the same key, so the icon shows pink candles instead of the emblem in
 * the scene's blue.
 */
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
  name: '河灯佳节',
  slogan: '河灯照夜',
  draw: '放灯',
  scene: { tone: 'blue', place: 'night' },
  emblem: 'candlebright',
  hero: 'candles pink',
  pictures: { zyjj_btn_home_png: { kind: 'badge', icon: 'candles', tone: 'pink', text: '河灯佳节' } },
  ticket: ['灯烛', 'candle-light amber'],
  coin: ['莲瓣', 'petal rose'],
  delicacy: ['莲香八宝饭', 'bowl-of-rice rose'],
});
