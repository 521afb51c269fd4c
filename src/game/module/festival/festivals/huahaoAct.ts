import { ActivityIds } from '@/common/activity/ActivityIds';
import { festival } from '@/game/module/festival/shared/template/festival';
import { usualRequests } from '@/game/module/festival/shared/template/festivalRequests';

/** The flower festival. */
export const huahaoAct = festival({
  name: 'HuahaoAct',
  id: ActivityIds.HuahaoAct,
  views: { main: 'HuahaoActMainView', draw: 'HuahaoActBurstView' },
  requests: usualRequests('HUAHAO'),
  title: 'com_fonts_hhyy_png',
  art: 'hhyy',
  group: 'release_1114',
  help: 10809,
  targetText: 10808,
});
