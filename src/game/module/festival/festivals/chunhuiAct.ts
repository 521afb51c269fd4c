import { ActivityIds } from '@/common/activity/ActivityIds';
import { festival } from '@/game/module/festival/shared/template/festival';
import { usualRequests } from '@/game/module/festival/shared/template/festivalRequests';

/** The return of spring. */
export const chunhuiAct = festival({
  name: 'ChunhuiAct',
  id: ActivityIds.ChunhuiAct,
  views: { main: 'ChunhuiActMainView', draw: 'ChunhuiActBurstView' },
  requests: usualRequests('CHUNHUI'),
  title: 'com_fonts_chdd_png',
  art: 'chdd',
  group: 'release_1147',
  help: 14002,
  targetText: 14001,
});
