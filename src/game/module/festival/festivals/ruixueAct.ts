import { ActivityIds } from '@/common/activity/ActivityIds';
import { festival } from '@/game/module/festival/shared/template/festival';
import { usualRequests } from '@/game/module/festival/shared/template/festivalRequests';

/** The festival of the winter snow. */
export const ruixueAct = festival({
  name: 'RuixueAct',
  id: ActivityIds.RuixueAct,
  views: { main: 'RuixueActMainView', draw: 'RuixueActBurstView' },
  requests: usualRequests('RUIXUE'),
  title: 'com_fonts_rxfn_png',
  art: 'rxfn',
  group: 'release_1144',
  help: 10820,
  targetText: 10819,
});
