/*
 * Describes a spring festival of kites for sampleFestival, which builds picture names from the art
 * prefix, from chdd_btn_home_png to chdd_tab3_png, so changing the prefix renames all its
 * generated pictures at once.
 */
import { ActivityIds } from '@/common/activity/ActivityIds';
import { usualRequests } from '@/game/module/festival/shared/template/festivalRequests';
import { sampleFestival } from './sampleFestival';

export default sampleFestival({
  controller: 'ChunhuiAct',
  id: ActivityIds.ChunhuiAct,
  requests: usualRequests('CHUNHUI'),
  views: { main: 'ChunhuiActMainView' },
  title: 'com_fonts_chdd_png',
  art: 'chdd',
  help: 14002,
  targetText: 14001,
  name: '春回大地',
  slogan: '草长莺飞',
  draw: '放鸢',
  scene: { tone: 'mint', place: 'spring' },
  emblem: 'butterfly',
  hero: 'kite rose',
  ticket: ['风筝线', 'sewing-string paper'],
  coin: ['柳叶', 'willow-tree green'],
  delicacy: ['百花蜜露', 'honey-jar gold'],
});
