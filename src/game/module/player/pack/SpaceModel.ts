/*
 * Keeps the grids and rune counts of the ring. A load or reply goes through the rules, an item
 * update through `itemDataPush`, and both end by handing the counts to the equipment model, which
 * therefore needn't ask for them.
 */
import { fillGrids, type GridCell } from '@/common/bag/GridCell';
import { App } from '@/framework/App';
import type { ItemVo } from '@/framework/helpers/rewards';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { BaseModel } from '@/framework/module/BaseModel';
import { Countdown } from '@/framework/module/Countdown';
import type { MergeOptions } from '@/framework/module/merge';
import { countdown, set } from '@/framework/module/rules';

const GRIDS = 42;

/** The ring that holds the player's runes. */
export class SpaceModel extends BaseModel {
  static override readonly rules = {
    cs: set.into('spaceData'),
    is: set,
    cd: countdown('s').notZero.into('sortCd'),
  };

  spaceData: readonly GridCell[] = [];
  /** How many the player has of each rune, by its item id. */
  is: Readonly<Record<number, number>> = {};
  sortCd = new Countdown();

  /**
   * The rules must be applied first, or equipment would be told the old counts.
   */
  override updateData(body: object, options?: MergeOptions): void {
    super.updateData(body, options);
    this.#tellEquipment();
  }

  /** Takes the ring's part of an item update. */
  itemDataPush({ rcs, ri }: { rcs?: readonly GridCell[]; ri?: readonly ItemVo[] }): void {
    // The grids come whole and replace the old ones, while `ri` names changed runes alone. Without
    // `ri` the counts stay and equipment isn't told.
    if (rcs) this.spaceData = rcs;
    if (!ri) return;
    // Works on a copy, as the old object was handed to equipment. From {1: 4, 2: 6}, news of 1
    // with 0 and 3 with 2 gives {2: 6, 3: 2}.
    const counts = { ...this.is };
    for (const { i, c } of ri) {
      if (c > 0) counts[i] = c;
      else delete counts[i];
    }
    this.is = counts;
    this.#tellEquipment();
  }

  getItemNum(itemId: number): number {
    return this.is[itemId] ?? 0;
  }

  getSortCd(): number {
    return this.sortCd.seconds();
  }

  getPackGridsShow(): GridCell[] {
    return fillGrids(this.spaceData, GRIDS);
  }

  #tellEquipment(): void {
    // Without an equipment model nobody is told, and the counts are still kept.
    App.ControllerManager.getControllerModel(ControllerConst.Equipment)?.updataRuneData(this.is);
  }
}
