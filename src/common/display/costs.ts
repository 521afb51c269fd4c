import type { Group } from '@/engine/ui/Group';
import { getResourcesStr } from '@/framework/helpers/numberText';
import { type ItemPair, type Numeric, toPair } from '@/framework/helpers/rewards';
import { trRich } from '@/framework/tr';
import { ItemUtils } from '../ItemUtils';
import { IconText } from '../label/IconText';

type Entry = Numeric | readonly Numeric[] | ItemPair;

export interface IconTextOptions {
  /** The left edge of each label. */
  textLeft?: number;
  /** One for all entries or a list with one for each. */
  textColor?: Numeric | readonly Numeric[];
  strokeColor?: Numeric;
  stroke?: number;
  size?: number;
  /** The text that an entry's number is filled into, or a list with one for each. */
  i18nList?: number | readonly number[];
  /** The text gets how many the player holds and how many are needed. */
  isShowHave?: boolean;
  /** Shortens large numbers, to so many digits. */
  isAbb?: boolean;
  abbNum?: number;
  /** A tap doesn't open the item's details. */
  unCallBack?: boolean;
}

/**
 * Fills a group with icons and counts, using again those that are there. `keep` tells how many other children the
 * group has. An entry without a count shows how many the player holds.
 */
export function addIconText(
  group: Group,
  entries: readonly Entry[],
  keep = 0,
  options: IconTextOptions = {},
): void {
  const places = Math.max(group.children.length - keep, entries.length);
  for (let index = 0; index < places; index++) {
    const name = `haveIT${index}`;
    const entry = entries[index];
    let cell = group.children.find((child) => child instanceof IconText && child.name === name) as
      | IconText
      | undefined;
    if (entry !== undefined) {
      cell ??= group.addChild(Object.assign(new IconText(), { name }));
      fill(cell, entry, index, options);
    }
    if (!cell) continue;
    cell.visible = entry !== undefined;
    cell.includeInLayout = entry !== undefined;
  }
}

function fill(cell: IconText, entry: Entry, index: number, options: IconTextOptions): void {
  const { textLeft, textColor, strokeColor, stroke, size, i18nList, isShowHave, unCallBack } = options;
  const { k: itemId, v: count } = readEntry(entry);
  if (textLeft !== undefined) cell.setTextLeft(textLeft);
  if (size !== undefined) cell.getLab().size = size;
  cell.setLbColor(ofEntry(textColor, index), strokeColor, stroke);

  const abbreviate = (value: Numeric) =>
    options.isAbb ? getResourcesStr(Number(value), options.abbNum ?? 2) : value;
  const textId = ofEntry(i18nList, index);
  const read = () => {
    const held = abbreviate(ItemUtils.getItemCount(itemId));
    const shown = count === undefined ? held : abbreviate(count);
    if (!textId) return String(shown);
    return isShowHave ? trRich(textId, held, shown) : trRich(textId, shown);
  };
  cell.initHeld(itemId, read, unCallBack);
}

function readEntry(entry: Entry): { k: Numeric; v: Numeric | undefined } {
  if (typeof entry === 'number') return { k: entry, v: undefined };
  if (typeof entry === 'string') return entry.includes(':') ? toPair(entry) : { k: entry, v: undefined };
  if (Array.isArray(entry)) return { k: entry[0] ?? 0, v: entry[1] };
  return entry as ItemPair;
}

function ofEntry<Value>(values: Value | readonly Value[] | undefined, index: number): Value | undefined {
  return Array.isArray(values) ? values[index] : (values as Value | undefined);
}
