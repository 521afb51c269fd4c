import { Palette } from '@/engine/Palette';
import { joinRich, type Rich, rich } from '@/engine/text/Rich';
import { toHtmlStr } from '@/framework/helpers/format';
import { trRich } from '@/framework/tr';
import { ItemConfig } from '../config/ItemConfig';
import type { Price } from './step';

/** The ids of two texts that get held and needed. */
type Amounts = readonly [enough: number, short: number];

/** How a price is written: its name, then its amounts; or all of it by a function. */
export type CostText = Amounts | ((price: Price) => Rich | string);

/** How many are held and needed. */
export function costText({ held, v }: Price, [enough, short]: Amounts = [174, 175]): Rich {
  return trRich(held >= v ? enough : short, held, v);
}

/** What a price is called, then how many of it are held and needed. */
export function namedPrice({ k }: Pick<Price, 'k'>, amounts: Rich | string): Rich {
  return joinRich([rich(ItemConfig.getItemName(k)), rich(amounts)], ' ');
}

/** How many are held, red while they are too few, for a text that is the same for both. */
export function heldCount({ held, v }: Omit<Price, 'k'>, short: number = Palette.short): Rich | number {
  return held < v ? toHtmlStr(held, { color: short }) : held;
}

/** For a text that gets one of two colours, then held and needed. */
export function colouredCost(textId: number, enough: number | string, short: number | string): CostText {
  return (price) => {
    const { held, v } = price;
    return namedPrice(price, trRich(textId, held >= v ? enough : short, held, v));
  };
}
