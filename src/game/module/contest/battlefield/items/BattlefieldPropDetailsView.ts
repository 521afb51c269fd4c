/*
 * Shows one consumable and how many of it the player holds. The description is set once on
 * opening, while the count is taken from the model at each `refresh`.
 */
import { skinned } from '@/engine/ui/Component';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { BattlefieldConfig } from '../BattlefieldConfig';
import { BattlefieldItemType } from '../BattlefieldConst';
import type { BattlefieldModel } from '../BattlefieldModel';
import { showThing } from './showThing';

const HELD = 14092;
const USE = 14093;

/** What a consumable does. */
export class BattlefieldPropDetailsView extends skinned(
  BaseView<BattlefieldModel>,
  'BattlefieldPropDetailsViewSkin',
) {
  #tid = 0;

  override open(tid: number): void {
    super.open(tid);
    this.#tid = tid;
    showThing(this, { type: BattlefieldItemType.prop, tid });
    this.descLb.textFlow = trRich(USE, BattlefieldConfig.getDescription(BattlefieldItemType.prop, tid));
  }

  override refresh(): void {
    // The bag has one entry per consumable, so equal ones add up: with id 8, a bag of [8, 8] gives
    // 2 and [8, 4] gives 1.
    this.numLb.textFlow = trRich(HELD, this.model.i.filter((held) => held === this.#tid).length);
  }
}
