import { canBuy, limitLine, soldOutLast, toldShort, withStock } from '@/common/activity/offers';
import { askInStore, currenciesOf, type Goods, type ShopStyle, shopRow } from '@/common/activity/shopRows';
import { type ShopContent, shopPage, shopPopup } from '@/common/pages/pages';
import { rich } from '@/engine/text/Rich';
import { App } from '@/framework/App';
import type { Numeric } from '@/framework/helpers/rewards';
import type { MessageName } from '@/framework/ids/ProtoType';
import { ViewConst, type ViewName } from '@/framework/ids/ViewConst';
import { requestId } from '@/framework/module/requestId';
import { tr, trRich } from '@/framework/tr';
import type { AnyHoliday, HolidayEvent } from './HolidayRecord';
import type { Rows, Versioned } from './holidayRows';
import { asGoods } from './soldRows';

/** The title of the popup, the words before the currencies, the line below, and those of the limits. */
export interface ShopTexts {
  title?: number;
  held?: number;
  note?: number;
  unlimited?: number;
  limited?: number;
}

const TEXTS: ShopTexts = { title: 14401, held: 14402, note: 14405, unlimited: 14403, limited: 14404 };
const ask = askInStore({ unlimitedText: 10714, leftText: 6115 });

export interface ShopRow extends Versioned {
  item: string;
  price: Numeric;
  limittype: Numeric;
  limitnum: Numeric;
}

/** The same in the tables called "store". */
export interface StoreRow extends Versioned {
  reward: string;
  dedicate: string;
  type: Numeric;
  num: Numeric;
}

export function fromStore({ reward, dedicate, type, num }: StoreRow): ShopRow {
  return { item: reward, price: dedicate, limittype: type, limitnum: num };
}

export interface ShopOptions {
  view: ViewName;
  rows: Rows<ShopRow>;
  /** The message, which takes the `id`, and the key of the count. */
  buy: readonly [message: MessageName, count: string];
  /** Without a title it is a page. */
  texts?: ShopTexts;
  /** What the player can pay for glows while the event runs, and makes the shop red: until the end, or also after it. */
  lights?: 'running' | 'always';
  style?: ShopStyle;
}

/** The shop of a holiday. It still sells after the end. */
export function holidayShop({ view, rows, buy: [buy, count], texts = TEXTS, lights, style }: ShopOptions) {
  const { title, held, note } = texts;
  const row = { body: (id: Numeric, amount: number) => ({ id, [count]: amount }) };
  const goodsOf = (event: AnyHoliday): Goods[] => withStock(rows(event).map(asGoods), event.state.stores);

  const content = (event: AnyHoliday): ShopContent => {
    const all = goodsOf(event);
    return {
      title: title ? tr(title) : undefined,
      note: note ? trRich(note) : undefined,
      wallet: held ? { label: trRich(held), items: currenciesOf(all) } : undefined,
      rows: soldOutLast(all).map((goods) =>
        shopRow(goods, (amount) => void event.applyFunc(requestId(buy, row), goods.id, amount), {
          check: toldShort,
          checksBag: false,
          ask,
          glows: () => lights !== undefined && !event.isEnd() && canBuy(goods),
          limit: () =>
            goods.isSoldOut ? rich('') : limitLine(texts.limited ? { ...goods, limit: 0 } : goods, texts),
          ...style,
        }),
      ),
    };
  };

  return {
    view,
    content,
    page: title ? shopPopup<HolidayEvent>(content) : shopPage<HolidayEvent>(content),
    requests: { [buy]: row },
    isRed: (event: AnyHoliday) =>
      (lights === 'always' || (lights === 'running' && !event.isEnd())) && goodsOf(event).some(canBuy),
  };
}

/** Opens the shop that the event's record names. */
export function openShop({ id, look }: Pick<AnyHoliday, 'id' | 'look'>): void {
  if (look.shop) App.ViewManager.open<number>(ViewConst[look.shop.view], id);
}

export function isShopRed(event: AnyHoliday): boolean {
  return event.look.shop?.isRed?.(event) ?? false;
}
