/*
 * Lists the souvenirs and, for the chosen one, shows how many were used and offers to use those
 * that are held. Opening picks the first that can be used now; a tap stores another row and
 * redraws. The view keeps nothing but that choice, and the model counts what is used and usable.
 */
import { step } from '@/common/growth/step';
import { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { jyan_mc_tx } from '@/framework/effects/descriptors';
import { toNumber } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { ChildConfig, type SouvenirRow } from './ChildConfig';
import type { ChildModel } from './ChildModel';
import { usedAndHeld } from './childTexts';

const USED_UP = 13899;
const NONE = 409;

/** The souvenirs of all places, which give the child attributes, each kind up to a limit. */
export class ChildJnpView extends skinned(BaseView<ChildModel>, 'ChildJnpSkin') {
  /**
   * refresh() finds the selected slot by comparing objects, so this must be one of the rows of
   * ChildConfig.souvenir, not a copy.
   */
  #chosen: SouvenirRow | undefined;

  override open(): void {
    super.open();
    const { rows } = ChildConfig.souvenir;
    const place = rows.findIndex((row) => this.model.getUsable(row) > 0);
    // If nothing can be used, place is -1 and the first row is chosen. It stays undefined only for
    // an empty table, where refresh() stops after the list.
    this.#chosen = rows[place] ?? rows[0];
    this.souvenirList.reveal(place);
  }

  override refresh(): void {
    const { model } = this;
    const chosen = this.#chosen;
    const slots = ChildConfig.souvenir.rows.map((row) => ({
      row,
      item: toNumber(row.souvenirid),
      isSelected: row === chosen,
      glows: model.getUsable(row) > 0 && jyan_mc_tx,
    }));
    this.souvenirList.show(slots, ({ row }) => {
      this.#chosen = row;
      this.refresh();
    });
    if (!chosen) return;
    const gives = model.getJnpAttr();
    const usable = model.getUsable(chosen);
    // Tested before the lack of items, because usable is 0 at the limit too and the button would
    // give the wrong reason.
    const isUsedUp = model.getUsed(chosen) >= toNumber(chosen.limit);
    this.panel.show({
      step: step({ cost: { k: toNumber(chosen.souvenirid), v: 1 } }),
      heading: 13894,
      now: Object.keys(gives).length ? gives : trRich(641),
      costText: usedAndHeld,
      note: new Rich(`${trRich(9073)}${model.getUsed(chosen)}/${chosen.limit}`),
      button: {
        label: 11414,
        needs: step({ blocked: isUsedUp ? USED_UP : !usable && NONE }),
        // Uses up all that it may in one request, counted when the button is tapped: with a limit
        // of 50, 48 used and 5 held, it sends 2.
        run: () => this.applyFunc(ProtoType.CHILD_USE_REQ, `${chosen.souvenirid}:${model.getUsable(chosen)}`),
      },
    });
  }
}
