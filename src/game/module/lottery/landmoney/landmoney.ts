/*
 * Declares the fairyland bank with its screens, state, texts and single request, which sends how
 * many numbers to draw. The page spends the draws in `times` and presents the prizes itself. The
 * popup of grades is built here from the configured `cost` rows, each shown by a
 * `LandmoneyActRewardItem`.
 */
import { ActivityIds } from '@/common/activity/ActivityIds';
import { activity } from '@/common/activity/activity';
import { drawRow } from '@/common/lottery/drawRow';
import { panelPopup } from '@/common/pages/panelScreens';
import { type RowsContent, RowsPanel } from '@/common/pages/RowsPanel';
import { registerComponents } from '@/engine/ui/registry';
import { tr } from '@/framework/tr';
import { LandmoneyActNumItem } from './LandmoneyActNumItem';
import { LandmoneyActResultView } from './LandmoneyActResultView';
import { type Grade, LandmoneyActRewardItem } from './LandmoneyActRewardItem';
import { LandmoneyActView } from './LandmoneyActView';
import { bankState, bankTexts, type LandmoneyEvent } from './LandmoneyEvent';

const PRIZES = 1227;

registerComponents('landmoney', { LandmoneyActNumItem });

/** The last row of `cost` is no grade. */
const LandmoneyActRewardView = panelPopup<LandmoneyEvent, RowsContent<Grade>>(
  () => new RowsPanel(),
  ({ texts }) => ({ title: tr(PRIZES), cell: LandmoneyActRewardItem, rows: texts.cost.slice(0, -1) }),
);

/** The fairyland bank: the more digits of a drawn number match the winning one, the higher the grade. */
export const landmoney = activity({
  name: 'LandmoneyAct',
  ids: [ActivityIds.LandmoneyAct],
  screens: { LandmoneyActView, LandmoneyActRewardView, LandmoneyActResultView },
  state: bankState,
  texts: bankTexts,
  requests: {
    ACT_FAIRYLANDBANK_LOTTERY_REQ: { body: (num: number) => ({ num }), ...drawRow },
  },
  pushes: { ACT_FAIRYLANDBANK_PUSH: { gains: false } },
  // False for every reply, because `LandmoneyActView` shows a draw's gains once its animation is
  // over.
  gains: () => false,
  // The effect needs both a running event and a draw left, so draws that remain after the end do
  // not light it.
  show: (event) => ({ showEff: !event.isEnd() && event.state.times > 0 }),
  closesAtEnd: ['LandmoneyActView'],
});
