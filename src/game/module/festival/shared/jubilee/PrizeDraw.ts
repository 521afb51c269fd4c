import { ItemUtils } from '@/common/ItemUtils';
import type { CommIconData } from '@/common/item/CommIconRender';
import type { DrawRules } from '@/common/lottery/Draw';
import type { DrawPrice } from '@/common/lottery/drawPrice';
import { showDrawn } from '@/common/lottery/showDrawn';
import type { PrizeContent } from '@/common/pages/PrizePanel';
import { oddsCells } from '@/common/popup/reward/oddsCells';
import { canPay, type Shortage } from '@/common/shortage';
import { App } from '@/framework/App';
import { NumberToChinese } from '@/framework/helpers/chineseNumber';
import { type Numeric, toItemVo, toNumber } from '@/framework/helpers/rewards';
import { ViewConst, type ViewName } from '@/framework/ids/ViewConst';
import type { RequestTaking } from '@/framework/module/functionTypes';
import { toast } from '@/framework/toast';
import { tr } from '@/framework/tr';
import { type DrawnBody, drawnIds } from '@/game/module/festival/shared/DrawnBody';
import { HolidayDrawType } from '@/game/module/festival/shared/holiday/holidayDraw';
import type { Rows } from '@/game/module/festival/shared/holiday/holidayRows';
import type { Jubilee } from './jubilee';

/** The prizes to choose from, the lucky ones and the others, as the tables count. */
export const PrizeType = { best: 1, good: 2, normal: 3 } as const;

export interface Prize {
  id: number;
  type: Numeric;
  item: string;
  weight: Numeric;
}

export interface PrizeDrawOptions {
  /** The prizes of the run, and those of all runs, which a reply may name. */
  prizes: Rows<Omit<Prize, 'id'>>;
  allPrizes: Rows<Omit<Prize, 'id'>>;
  price(count: number): DrawPrice;
  /** How the player is told that he can't pay. */
  shortage: Shortage;
  /** From what the bar counts down. */
  most(): number;
  /** The requests that draw and that save the choice, and the popup of the choice. */
  draw: RequestTaking<[count: number, kind: number]>;
  save: RequestTaking<[id: number]>;
  selectView: ViewName;
  skipId: string;
  /** The badges of the chosen and of lucky prizes, and where they stand. */
  badges: { best: string; good: string; at: { x: number; y: number } };
  texts: {
    button: number;
    enough: number;
    short: number;
    skip: number;
    /** The toasts of a draw without a choice, and of choosing the same again. */
    chooseFirst: number;
    sameChoice: number;
    /** The share of a prize, in per cent. */
    chance: number;
  };
}

/** The rules of a draw whose grand prize the player chooses beforehand. */
export class PrizeDraw {
  constructor(readonly options: PrizeDrawOptions) {}

  prizesOf(event: Jubilee, kind: keyof typeof PrizeType): Prize[] {
    return this.options.prizes(event).filter(({ type }) => Number(type) === PrizeType[kind]);
  }

  chosen(event: Jubilee): Prize | undefined {
    return this.#prize(event, event.state.lid);
  }

  hasTickets(): boolean {
    return [1, 10].some((count) => ItemUtils.isAllItemsEnough(this.options.price(count).ticket));
  }

  /** A prize as an item cell with its badge. */
  cellOf({ type, item }: Prize): CommIconData {
    const { best, good, at } = this.options.badges;
    return {
      item: toItemVo(item),
      showNum: true,
      isShowJiaoBiao: Number(type) !== PrizeType.normal,
      jiaoBiaoSource: Number(type) === PrizeType.best ? best : good,
      jiaoBiaoPos: at,
    };
  }

  openChoice(): void {
    App.ViewManager.open<number>(ViewConst[this.options.selectView]);
  }

  rules(event: Jubilee): DrawRules<DrawnBody> {
    const { price, shortage, draw, skipId, texts } = this.options;
    return {
      event,
      price,
      skipId,
      may: ({ cost }) => this.#hasChosen(event) && canPay(cost, shortage),
      send: ({ count, kind }) =>
        event.applyFunc(draw, count, HolidayDrawType[kind === 'currency' ? 'gold' : 'item']),
      glows: ({ kind }) => kind === 'ticket',
      label: ({ count }) => tr(texts.button, NumberToChinese(count)),
      result: (body) =>
        showDrawn(
          drawnIds(body)
            .flatMap((id) => this.#prize(event, id) ?? [])
            .sort((one, other) => toNumber(one.type) - toNumber(other.type) || one.id - other.id)
            .map((prize) => ({ ...this.cellOf(prize), showName: true })),
        ),
    };
  }

  /** What the popup of the choice lists and does. */
  choice(event: Jubilee): Pick<PrizeContent, 'prizes' | 'chosen' | 'choose'> {
    const chosen = toNumber(event.state.lid) || undefined;
    return {
      chosen,
      prizes: this.prizesOf(event, 'best').map(({ id, item }) => ({ id, item: toItemVo(item) })),
      choose: (id) => {
        if (event.isEnd(true)) return false;
        return id === chosen ? toast(this.options.texts.sameChoice) : event.applyFunc(this.options.save, id);
      },
    };
  }

  /** The lucky prizes and the others, with their shares of all weights. */
  odds(event: Jubilee): CommIconData[][] {
    const { prizes, texts } = this.options;
    const total = prizes(event).reduce((sum, { weight }) => sum + toNumber(weight), 0);
    const groups = [this.prizesOf(event, 'good'), this.prizesOf(event, 'normal')].map((group) =>
      group.map(({ item, weight }) => ({ item, weight: toNumber(weight) })),
    );
    return oddsCells(groups, { total, textIds: [texts.chance, texts.chance] });
  }

  #prize(event: Jubilee, id: Numeric): Prize | undefined {
    return this.options.allPrizes(event).find((prize) => prize.id === Number(id));
  }

  #hasChosen({ state }: Jubilee): boolean {
    if (toNumber(state.lid)) return true;
    this.openChoice();
    toast(this.options.texts.chooseFirst);
    return false;
  }
}
