import { ActivityIds } from '@/common/activity/ActivityIds';
import { festival } from '@/game/module/festival/shared/template/festival';
import { usualRequests } from '@/game/module/festival/shared/template/festivalRequests';

/** The festival of the cool summer nights. */
export const coolAct = festival({
  name: 'CoolAct',
  id: ActivityIds.CoolAct,
  views: { main: 'CoolActMainView', draw: 'CoolActBurstView' },
  requests: usualRequests('COOL'),
  title: 'com_fonts_qlyx_png',
  art: 'qlyx',
  group: 'release_1098',
  help: 12650,
  targetText: 12651,
});
