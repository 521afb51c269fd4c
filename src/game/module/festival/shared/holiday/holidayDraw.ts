import { SettingIds } from '@/common/config/SettingIds';
import { ItemUtils } from '@/common/ItemUtils';
import type { DrawRules } from '@/common/lottery/Draw';
import { DrawLinks } from '@/common/lottery/DrawLinkItem';
import type { DrawContent, DrawPanel } from '@/common/lottery/DrawPanel';
import type { DrawPrice } from '@/common/lottery/drawPrice';
import { drawRow } from '@/common/lottery/drawRow';
import { drawPage } from '@/common/pages/pages';
import { App } from '@/framework/App';
import { type Numeric, toPair } from '@/framework/helpers/rewards';
import type { MessageName } from '@/framework/ids/ProtoType';
import { ViewConst, type ViewName } from '@/framework/ids/ViewConst';
import { requestId } from '@/framework/module/requestId';
import { trRich } from '@/framework/tr';
import type { AnyHoliday, HolidayEvent, HolidayPart } from './HolidayRecord';
import type { Rows, Versioned } from './holidayRows';
import type { HolidayTotals } from './holidayTotals';

const TOTAL = 12185;
const SHOWCASE = 5;
const COUNTS = [1, 10];

/** How a draw is paid, as the server counts. */
export const HolidayDrawType = { item: 1, gold: 2 } as const;

/** The best prizes and the others, as the tables count. */
export const HolidayPrizeType = { good: 1, normal: 2 } as const;

export interface LotteryRow extends Versioned {
  type: Numeric;
  reward: string;
  weight: Numeric;
}

export interface DrawOptions extends Pick<HolidayPart, 'view' | 'banner' | 'popups'> {
  prizes: Rows<LotteryRow>;
  /** The message, with the keys of the number of draws and of how they are paid. */
  draw: readonly [message: MessageName, count: string, kind: string];
  price(count: number): DrawPrice;
  hero: string;
  totals?: HolidayTotals;
  /** Popups of its own in place of `CommRewardDetailView` and `DuanWuTotalView`. */
  oddsView?: ViewName;
  totalsView?: ViewName;
  /** A panel with an effect of its own. */
  Panel?: new () => DrawPanel;
  /** What it shows, and how it is checked and worded, otherwise. */
  shows?(event: AnyHoliday): Partial<Omit<DrawContent, 'rules'>>;
  rules?(event: AnyHoliday): Partial<DrawRules>;
}

/** The draw of a holiday with its odds and running totals. It is red while a total waits, or tickets suffice. */
export function holidayDraw(options: DrawOptions) {
  const { view, banner, popups, prizes, draw, price, hero, totals, oddsView, totalsView, Panel } = options;
  const [message, countKey, kindKey] = draw;
  const row = {
    body: (count: number, kind: number) => ({ [countKey]: count, [kindKey]: kind }),
    ...drawRow,
  } as const;

  const openOdds = (event: AnyHoliday) => {
    if (oddsView) App.ViewManager.open<number>(ViewConst[oddsView], event.id);
    else App.ViewManager.open(ViewConst.CommRewardDetailView, oddsText(prizes(event)));
  };
  const totalsLink = (event: AnyHoliday) => ({
    icon: DrawLinks.totals,
    isLit: totals?.isRed(event),
    open: () => void App.ViewManager.open<number>(ViewConst[totalsView ?? 'DuanWuTotalView'], event.id),
  });

  const content = (event: AnyHoliday): DrawContent => ({
    hero,
    showcase: prizes(event)
      .filter(isBest)
      .slice(0, SHOWCASE)
      .map(({ reward }) => toPair(reward)),
    line: trRich(TOTAL, event.state.total),
    links: [{ icon: DrawLinks.odds, open: () => openOdds(event) }, ...(totals ? [totalsLink(event)] : [])],
    rules: {
      event,
      price,
      send: ({ count, kind }) =>
        event.applyFunc(
          requestId(message, row),
          count,
          HolidayDrawType[kind === 'currency' ? 'gold' : 'item'],
        ),
      glows: ({ kind, isEnough }) => kind === 'ticket' && isEnough,
      skipId: SettingIds.duanwu,
      again: COUNTS,
      ...options.rules?.(event),
    },
    ...options.shows?.(event),
  });

  const hasTickets = () =>
    COUNTS.some((count) => {
      const { ticket } = price(count);
      return ticket !== undefined && ItemUtils.isItemEnough(ticket);
    });

  return {
    view,
    banner,
    popups,
    content,
    page: drawPage<HolidayEvent>(content, Panel),
    requests: { [message]: row, ...totals?.requests },
    totals: totals?.content,
    isRed: (event: AnyHoliday) => Boolean(totals?.isRed(event)) || (!event.isEnd() && hasTickets()),
  };
}

export function isBest({ type }: Pick<LotteryRow, 'type'>): boolean {
  return Number(type) === HolidayPrizeType.good;
}

/** Prizes as `CommRewardDetailView` takes them: the best ones, then the others. */
export function oddsText(prizes: readonly LotteryRow[]): string {
  const groups = [prizes.filter(isBest), prizes.filter((prize) => !isBest(prize))];
  return groups.map((group) => group.map(({ reward, weight }) => `${reward},${weight}`).join(';')).join('|');
}
