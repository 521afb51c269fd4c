/*
 * Sets up a summer festival by handing its ids, view names, pictures and wording to
 * `sampleFestival`, whose result is exported.
 */
import { ActivityIds } from '@/common/activity/ActivityIds';
import { usualRequests } from '@/game/module/festival/shared/template/festivalRequests';
import { sampleFestival } from './sampleFestival';

/**
 * `targetText` names the text 12066, worded below under the same id, so renumbering one means
 * renumbering the other.
 */
export default sampleFestival({
  controller: 'SummerDayAct',
  id: ActivityIds.SummerDayAct,
  requests: usualRequests('SUMMER'),
  news: 'SUMMER_PUSH',
  views: { main: 'SummerDayActMainView', totals: 'SummerDayActTotalView', odds: 'SummerDayRewardView' },
  title: 'xrsd_fonts_xrsd_png',
  art: 'xrsd',
  help: 12186,
  targetText: 12066,
  name: '夏日盛典',
  slogan: '浮瓜沉李',
  draw: '开瓜',
  scene: { tone: 'green', place: 'summer' },
  emblem: 'sun',
  hero: 'watermelon green',
  ticket: ['蒲扇', 'handheld-fan mint'],
  coin: ['青梅', 'plum green'],
  delicacy: ['冰镇酸梅汤', 'covered-jar purple'],
  texts: { 12066: '累计参与 <font color="0x833f03">{0}</font> 次' },
});
