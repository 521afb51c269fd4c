import { ActivityIds } from '@/common/activity/ActivityIds';
import { festival } from '@/game/module/festival/shared/template/festival';
import { usualRequests } from '@/game/module/festival/shared/template/festivalRequests';

/** The double-ninth festival. */
export const chongyangAct = festival({
  name: 'ChongyangAct',
  id: ActivityIds.ChongyangAct,
  views: { main: 'ChongyangActMainView', draw: 'ChongyangActBurstView' },
  requests: usualRequests('CHONGYANG'),
  title: 'com_fonts_cyqd_png',
  art: 'cyqd',
  group: 'release_1126',
  help: 10814,
  targetText: 10813,
});
