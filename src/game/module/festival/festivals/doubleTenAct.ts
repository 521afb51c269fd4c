import { ActivityIds } from '@/common/activity/ActivityIds';
import { festival } from '@/game/module/festival/shared/template/festival';
import { usualRequests } from '@/game/module/festival/shared/template/festivalRequests';

/** The festival of the tenth month. */
export const doubleTenAct = festival({
  name: 'DoubleTenAct',
  id: ActivityIds.DoubleTenAct,
  views: { main: 'DoubleTenActMainView', draw: 'DoubleTenActBurstView' },
  requests: usualRequests('DOUBLETEN'),
  title: 'com_fonts_pttq_png',
  art: 'pttq',
  group: 'release_1124',
  help: 13168,
  targetText: 10811,
});
