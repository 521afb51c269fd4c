/*
 * Shows an opponent's name, points and beasts, and sends a fight request with his id on a tap.
 */
import { skinned } from '@/engine/ui/Component';
import { ProtoType } from '@/framework/ids/ProtoType';
import { applyFunc } from '@/framework/module/applyFunc';
import { BaseCell } from '@/framework/view/BaseCell';
import { BeastVo } from '../BeastVo';
import type { BeastCell } from '../parts/BeastIcon';
import type { Opponent } from './DuelDataVo';

/** An opponent in the duel. */
export class BeastJDCItem extends skinned(BaseCell<Opponent>, 'BeastJDCItemSkin') {
  /** Whose beasts are shown. */
  #aid: number | undefined;

  protected override childrenCreated(): void {
    super.childrenCreated();
    // The id is read at the tap, so a cell that was given another opponent challenges the one it
    // shows now.
    this.tap(this.btn, () => applyFunc(ProtoType.MACHINEPLAY_DUEL_FIGHT_REQ, this.data.aid));
  }

  protected override dataChanged(): void {
    const { aid, n, jdjf = 0, us } = this.data;
    this.nameLab.text = n;
    this.pointsLab.text = String(jdjf);
    this.list.items = us.map(
      ({ tid, lv = 0 }): BeastCell => ({ beastVo: new BeastVo(tid).updateData({ lv }) }),
    );
    // Only another opponent sends the strip back to its start; an update of the same one keeps the
    // scrolled position.
    if (aid !== this.#aid) this.beastScr.scrollX = 0;
    this.#aid = aid;
  }
}
