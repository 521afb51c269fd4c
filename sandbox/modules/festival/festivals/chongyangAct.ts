/*
 * Declares the Chongyang festival as plain data from which sampleFestival builds its event, items,
 * pictures and replies; having no dialect, it keeps the usual tables, the cap of 500 draws and the
 * Duanwu popups.
 */
import { ActivityIds } from '@/common/activity/ActivityIds';
import { usualRequests } from '@/game/module/festival/shared/template/festivalRequests';
import { sampleFestival } from './sampleFestival';

export default sampleFestival({
  controller: 'ChongyangAct',
  id: ActivityIds.ChongyangAct,
  requests: usualRequests('CHONGYANG'),
  views: { main: 'ChongyangActMainView' },
  title: 'com_fonts_cyqd_png',
  art: 'cyqd',
  help: 10814,
  targetText: 10813,
  name: '重阳庆典',
  slogan: '登高望远',
  draw: '祝酒',
  scene: { tone: 'bronze', place: 'mountains' },
  emblem: 'sunset',
  hero: 'porcelain-vase amber',
  ticket: ['茱萸', 'berries-bowl red'],
  coin: ['秋菊', 'sunflower gold'],
  delicacy: ['重阳花糕', 'blessed-cakes amber'],
});
