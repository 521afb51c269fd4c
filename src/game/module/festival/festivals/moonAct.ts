import { ActivityIds } from '@/common/activity/ActivityIds';
import { festival } from '@/game/module/festival/shared/template/festival';
import { usualRequests } from '@/game/module/festival/shared/template/festivalRequests';

/** The mid-autumn festival. */
export const moonAct = festival({
  name: 'MoonAct',
  id: ActivityIds.MoonAct,
  views: { main: 'MoonActMainView', draw: 'MoonActBurstView' },
  requests: usualRequests('MOON'),
  title: 'com_fonts_zyjj_png',
  art: 'zyjj',
  group: 'release_1114',
  help: 10806,
  targetText: 10805,
});
