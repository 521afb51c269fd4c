import { ItemConfig } from '@/common/config/ItemConfig';
import type { ItemPair, Numeric } from '@/framework/helpers/rewards';

/** The kinds of choices whose label names an item. */
const WITH_ITEM = ['2', '3'];

/** What the button of a choice reads. */
export function choiceLabel(option: string, items: Numeric | undefined): string {
  const [kind = '', label = ''] = option.split('|');
  if (!WITH_ITEM.includes(kind) || !items || Number(items) === 0) return label;
  const [k, v] = String(items).split(/[:,]/).map(Number);
  return withItem(label, { k: k ?? 0, v: v ?? 0 });
}

/** Fills a text with a count and the name of its item. */
export function withItem(text: string, { k, v }: ItemPair): string {
  return text.replace('{0}', () => `${v}${ItemConfig.getItemName(k)}`);
}
