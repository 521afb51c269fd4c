import { panelPage } from '@/common/pages/panelScreens';
import { type RowsContent, RowsPanel } from '@/common/pages/RowsPanel';
import { trRich } from '@/framework/tr';
import { getNewYearGiftConf, type NewYearActEvent } from './NewYearActEvent';
import { type GiftData, NewYearActItem } from './NewYearActItem';

const TIP = 3374;

/** The pack that is bought once and then gives a row each day. */
export const NewYearActGiftView = panelPage<NewYearActEvent, RowsContent<GiftData>>(
  () => new RowsPanel(),
  (event) => ({
    cell: NewYearActItem,
    rows: getNewYearGiftConf(event.state).map((gift) => ({ ...gift, event })),
    note: trRich(TIP),
  }),
);
