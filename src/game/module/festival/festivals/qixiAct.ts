import { ActivityIds } from '@/common/activity/ActivityIds';
import { festival } from '@/game/module/festival/shared/template/festival';
import { usualRequests } from '@/game/module/festival/shared/template/festivalRequests';

/** The Qixi festival. */
export const qixiAct = festival({
  name: 'QixiAct',
  id: ActivityIds.QixiAct,
  views: { main: 'QixiActMainView', draw: 'QixiActBurstView' },
  requests: usualRequests('QIXI'),
  title: 'qdqx_fonts_qdqx_png',
  art: 'qdqx',
  group: 'release_1099',
  help: 12697,
  targetText: 12696,
});
