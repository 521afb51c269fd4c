import { Rich } from '@/engine/text/Rich';
import { type Attributes, addAttr, attrRemoveZero, attrToZero } from '@/framework/helpers/attributes';
import type { ShenhunTextData } from '../cell/ShenhunTextItem';
import { GameUtils } from '../GameUtils';
import type { Wording } from './wording';

/** What a column shows: attributes in any form, lines that are ready, texts that fill a line each, or one in place of rows. */
export type Column = Attributes | readonly ShenhunTextData[] | readonly Rich[] | Rich;

/** Something as it is and as it will be. */
export interface Comparison {
  now: Column | undefined;
  /** Without it, what is there now stands alone in the middle. */
  next?: Column | undefined;
  titles?: readonly [now: Wording, next?: Wording];
  /** "fill": what only the next column has shows as 0 in the first. "drop": attributes of value 0 don't show. */
  zeros?: 'fill' | 'drop';
}

/** What is drawn of a column. */
export type ColumnContent = readonly ShenhunTextData[] | Rich;

/** Both columns as lines or texts. */
export function columnsOf({ now, next, zeros }: Comparison): [now: ColumnContent, next?: ColumnContent] {
  const lines = (column: Column | undefined, filled?: Column): ColumnContent => {
    if (isReady(column)) return column;
    if (areTexts(column)) return column.map((name) => ({ name, value: '', skinName: 'WholeLineItemSkin' }));
    const attributes = addAttr(isReady(filled) || areTexts(filled) ? {} : attrToZero(filled), column);
    return GameUtils.attrMapToData(zeros === 'drop' ? attrRemoveZero(attributes) : attributes);
  };
  const first = lines(now, zeros === 'fill' ? next : undefined);
  return next === undefined ? [first] : [first, lines(next)];
}

function areTexts(column: Column | undefined): column is readonly Rich[] {
  return Array.isArray(column) && column[0] instanceof Rich;
}

function isReady(column: Column | undefined): column is ColumnContent {
  return column instanceof Rich || (Array.isArray(column) && column.some((line) => 'name' in line));
}
