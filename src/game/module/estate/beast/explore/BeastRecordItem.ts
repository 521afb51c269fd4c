/*
 * Writes one event as a time and a description, whose text comes from the row of the record table
 * that the event's type names. Gains are put into that text as a colour and a list of items, other
 * events with their own arguments.
 */
import { ColorUtils } from '@/common/color/ColorUtils';
import { ItemConfig } from '@/common/config/ItemConfig';
import { type Rich, rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { DateUtils } from '@/framework/helpers/DateUtils';
import { formatTextFlow } from '@/framework/helpers/format';
import type { ItemPair, Numeric } from '@/framework/helpers/rewards';
import { BaseCell } from '@/framework/view/BaseCell';
import { BeastActConfig } from '../BeastActConfig';

const GAINS = 2;

/** Something that happened to a team. */
export interface TeamEvent {
  /** Its row in the table of records, and its time in seconds. */
  ty: number;
  t: number;
  args?: readonly Numeric[];
  /** What was gained. */
  aw?: readonly ItemPair[];
}

/** A line of a team's records. */
export class BeastRecordItem extends skinned(BaseCell<TeamEvent>, 'BeastRecordItemSkin') {
  protected override dataChanged(): void {
    const { ty, t, args, aw } = this.data;
    const row = BeastActConfig.record.get(ty);
    // The first three parts are left out here; the view's title shows them for the first record.
    this.titleLab.text = DateUtils.getTimeStr(t).slice(3).join(':');
    this.descLab.textFlow =
      Number(row?.type) === GAINS
        ? gainsLine(row?.describe, aw ?? [])
        : formatTextFlow(row?.describe, ...(args ?? []));
  }
}

function gainsLine(text: string | undefined, gains: readonly ItemPair[]): Rich {
  const [first] = gains;
  // The colour below needs a first item, so an event without gains has an empty line.
  if (!first) return rich('');
  const items = gains.map(({ k, v }) => `${ItemConfig.getItemName(k)}*${v} `).join('');
  // The first item's quality colours the text for all of them. Gains of 5 A and 3 B are listed as
  // "A*5 B*3 ".
  return formatTextFlow(text, ColorUtils.getColorByQuaily(ItemConfig.getItemQua(first.k)), items);
}
