import { Palette } from '@/engine/Palette';
import type { Rich } from '@/engine/text/Rich';
import { toHtmlStr } from '@/framework/helpers/format';
import { inFigures } from '@/framework/helpers/numberText';
import { trRich } from '@/framework/tr';
import type { Price } from './step';

/** How held and needed are written: by the ids of two texts that get both numbers, or by a function. */
export type CostText = readonly [enough: number, short: number] | ((price: Price) => Rich | string);

export function costText(price: Price, text: CostText = [174, 175]): Rich | string {
  if (typeof text === 'function') return text(price);
  return trRich(text[price.held >= price.v ? 0 : 1], inFigures(price.held), inFigures(price.v));
}

/** How many are held, red while they are too few, for a text that is the same for both. */
export function heldCount({ held, v }: Omit<Price, 'k'>, short: number = Palette.short): Rich | string {
  return held < v ? toHtmlStr(inFigures(held), { color: short }) : inFigures(held);
}

/** For a text that gets one of two colours, then held and needed. */
export function colouredCost(textId: number, enough: number | string, short: number | string): CostText {
  return ({ held, v }) => trRich(textId, held >= v ? enough : short, inFigures(held), inFigures(v));
}
