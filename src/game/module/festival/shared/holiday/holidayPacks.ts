import { limitLine, offersInOrder, toldShort } from '@/common/activity/offers';
import { type Pack, type PackStyle, packRow } from '@/common/activity/packRows';
import { type PacksContent, packsPage, packsPopup } from '@/common/pages/pages';
import { rich } from '@/engine/text/Rich';
import type { Numeric } from '@/framework/helpers/rewards';
import type { MessageName } from '@/framework/ids/ProtoType';
import type { ViewName } from '@/framework/ids/ViewConst';
import { requestId } from '@/framework/module/requestId';
import { tr } from '@/framework/tr';
import type { AnyHoliday, HolidayEvent } from './HolidayRecord';
import type { Rows, Versioned } from './holidayRows';
import { asPack } from './soldRows';

const PRICE = 14420;

/** How a pack is paid, as the tables count: with items or with money. */
export const HolidayGiftType = { swap: 1, buy: 2 } as const;

export interface GiftRow extends Versioned {
  name: string;
  item: string;
  type: Numeric;
  /** Its cost, or the id of a product. */
  price: Numeric;
  limittype: Numeric;
  limitnum: Numeric;
}

/** A pack in the tables that name its kind otherwise: what isn't sold for items there is sold for money. */
export type LuckyGiftRow = Omit<GiftRow, 'type'> & { pricetype: Numeric };

export const fromLuckyGift = (row: LuckyGiftRow): GiftRow => ({
  ...row,
  type: Number(row.pricetype) === HolidayGiftType.swap ? HolidayGiftType.swap : HolidayGiftType.buy,
});

export interface PacksOptions {
  view: ViewName;
  /** Names that may have markup come as `Rich`. */
  rows: Rows<Omit<GiftRow, 'name'> & Pick<Pack, 'name'>>;
  /** The message that takes one for items, by its `id`. */
  buy: MessageName;
  /** With the id of a title it is a popup. */
  title?: number;
  style?: PackStyle;
}

const PACK = { body: (id: number) => ({ id }) };

/** The packs of a holiday, for items or for money. */
export function holidayPacks({ view, rows, buy, title, style }: PacksOptions) {
  const content = (event: AnyHoliday): PacksContent => {
    const packs = rows(event).map(asPack);
    return {
      title: title ? tr(title) : undefined,
      rows: offersInOrder(packs, event.state.gifts).map((pack) =>
        packRow(pack, () => void event.applyFunc(requestId(buy, PACK), pack.id), {
          event,
          priceText: PRICE,
          check: toldShort,
          checksBag: false,
          limit: () => (pack.isSoldOut ? rich('') : limitLine(pack)),
          ...style,
        }),
      ),
    };
  };
  return {
    view,
    content,
    page: title ? packsPopup<HolidayEvent>(content) : packsPage<HolidayEvent>(content),
    requests: { [buy]: PACK },
  };
}
