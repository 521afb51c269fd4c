/*
 * Draws one quality of car as a cell: its look, the mark of selection, the sign for double rewards
 * and the reward cells, from an option that ClanDoorEscortEscortView builds.
 */
import { skinned } from '@/engine/ui/Component';
import { BaseCell } from '@/framework/view/BaseCell';
import type { EscortRow } from './ClanEscortConfig';
import { rewardCells, showCar } from './cars';

export interface CarOption {
  cfg: EscortRow;
  /**
   * True for the quality that the model holds for the player's next car.
   */
  isSelect: boolean;
  isDouble: boolean;
}

/** A quality of car with its reward. */
export class ClanDoorEscortEscortItem extends skinned(BaseCell<CarOption>, 'ClanDoorEscortEscortItemSkin') {
  protected override dataChanged(): void {
    const { cfg, isSelect, isDouble } = this.data;
    showCar(this, cfg.quality);
    this.selImg.visible = isSelect;
    this.doubleImg.visible = isDouble;
    this.rewards.show(rewardCells(cfg.escortaward, isDouble));
  }
}
