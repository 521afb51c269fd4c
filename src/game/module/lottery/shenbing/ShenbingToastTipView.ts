/*
 * Builds one line of text from a record, once, in its constructor.
 */
import { skinned } from '@/engine/ui/Component';
import { trRich } from '@/framework/tr';
import { BasePart } from '@/framework/view/BasePart';
import { counted } from '@/game/module/lottery/shared/prizes';
import type { WeaponRecord } from './ShenbingEvent';

const LINE = 10527;
const MARGINS = 50;

/** A line that tells what somebody has drawn. */
export class ShenbingToastTipView extends skinned(BasePart, 'ShenbingToastTipSkin') {
  constructor({ n, ob }: WeaponRecord) {
    super();
    // Layout passes over the line, so whoever adds it has to place it.
    this.includeInLayout = false;
    this.textLb.textFlow = trRich(LINE, n, counted(ob));
    this.width = this.textLb.width + MARGINS;
  }
}
