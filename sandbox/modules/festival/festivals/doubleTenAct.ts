/*
 * Hands sampleFestival a national celebration, whose delicacy becomes the best prize of the usual
 * tables: it stands in the pool's first group, in the reward for 200 draws and first in the shop.
 */
import { ActivityIds } from '@/common/activity/ActivityIds';
import { usualRequests } from '@/game/module/festival/shared/template/festivalRequests';
import { sampleFestival } from './sampleFestival';

export default sampleFestival({
  controller: 'DoubleTenAct',
  id: ActivityIds.DoubleTenAct,
  requests: usualRequests('DOUBLETEN'),
  views: { main: 'DoubleTenActMainView' },
  title: 'com_fonts_pttq_png',
  art: 'pttq',
  help: 13168,
  targetText: 10811,
  name: '普天同庆',
  slogan: '举国欢庆',
  draw: '点灯',
  scene: { tone: 'red', place: 'town' },
  emblem: 'gong',
  hero: 'asian-lantern amber',
  ticket: ['火折', 'matchbox red'],
  coin: ['同心结', 'knot gold'],
  delicacy: ['百福寿糕', 'stairs-cake rose'],
});
