/*
 * Lets the player mark one of two held consumables to give up for the one on the ground. A tap
 * only moves the mark; the replace button, wired through `offer`, acts on it.
 */
import { skinned } from '@/engine/ui/Component';
import { ProtoType } from '@/framework/ids/ProtoType';
import { BattlefieldItemType } from '../BattlefieldConst';
import type { MapObject } from '../battlefieldRecords';
import { ReplaceView } from './ReplaceView';
import { showThing } from './showThing';

const GONE = 14150;

/** The bag is full: which of its two consumables makes room? */
export class BattlefieldPropView extends skinned(ReplaceView, 'BattlefieldPropViewSkin') {
  #chosen = 0;

  override open(object: MapObject, bag: readonly number[]): void {
    super.open();
    showThing(this, { type: BattlefieldItemType.prop, tid: object.tid });
    [this.leftPanel, this.rightPanel].forEach((panel, slot) => {
      panel.init(bag[slot]);
      this.tap(panel, () => this.#choose(slot));
    });
    this.#choose(0);
    // A function, since the choice may still change after `offer` has been called.
    const slot = () => this.#chosen;
    // Compares contents, as arrays are equal only to themselves: [2, 4] becomes "2,4", and a bag
    // of [4] no longer matches.
    const isCurrent = () => String(this.model.i) === String(bag);
    const request = ProtoType.WAN_XIAN_PICK_ITEM_REQ;
    this.offer(this.replaceBtn, { object, request, slot, goneText: GONE, isCurrent });
  }

  #choose(slot: number): void {
    this.#chosen = slot;
    this.leftPanel.setSelect(slot === 0);
    this.rightPanel.setSelect(slot === 1);
  }
}
