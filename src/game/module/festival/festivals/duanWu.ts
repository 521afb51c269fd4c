import { ActivityIds } from '@/common/activity/ActivityIds';
import { GameUtils } from '@/common/GameUtils';
import { drawPage } from '@/common/pages/pages';
import type { FestivalEvent } from '@/game/module/festival/shared/template/FestivalRecord';
import { festival } from '@/game/module/festival/shared/template/festival';
import { festivalDraw } from '@/game/module/festival/shared/template/festivalDraw';
import { usualRequests } from '@/game/module/festival/shared/template/festivalRequests';
import { festivalTexts } from '@/game/module/festival/shared/template/festivalTexts';
import { DuanWuBurstPanel, LENGTH } from './DuanWuBurstPanel';

/** The dragon-boat festival. */
export const duanWu = festival({
  name: 'DuanWu',
  id: ActivityIds.DuanWu,
  views: { main: 'DuanWuMainView', draw: 'DuanWuBurstView' },
  requests: usualRequests('DRAGON'),
  title: 'nqdw_fonts_nqdw_png',
  art: 'nqdw',
  group: 'release_1096',
  help: 12531,
  targetText: 12452,
  closesAtEnd: ['DuanWuBurstView'],
  drawView: drawPage(
    (event: FestivalEvent) =>
      festivalDraw(event, { may: () => GameUtils.isBagSpace(), outlasts: LENGTH, again: [] }),
    DuanWuBurstPanel,
  ),
  // The pictures of the tabs carry their names.
  texts: { note: (tabs) => festivalTexts.note(tabs).map((tab) => ({ ...tab, name: '' })) },
});
