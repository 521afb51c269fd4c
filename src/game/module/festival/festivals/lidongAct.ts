import { ActivityIds } from '@/common/activity/ActivityIds';
import { festival } from '@/game/module/festival/shared/template/festival';
import { usualRequests } from '@/game/module/festival/shared/template/festivalRequests';

/** The start of winter. */
export const lidongAct = festival({
  name: 'LidongAct',
  id: ActivityIds.LidongAct,
  views: { main: 'LidongActMainView', draw: 'LidongActBurstView' },
  requests: usualRequests('LIDONG'),
  title: 'com_fonts_ldjj_png',
  art: 'ldjj',
  group: 'release_1132',
  help: 10817,
  targetText: 10816,
});
