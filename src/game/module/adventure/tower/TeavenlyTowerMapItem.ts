import { skinned } from '@/engine/ui/Component';
import { MCUtils } from '@/framework/effects/MCUtils';
import { BaseCell } from '@/framework/view/BaseCell';
import { MapType } from './TeavenlyTowerConst';

export interface MapCellData {
  /** Its picture; none for a cell without a channel. */
  resource: string;
  rotation: number;
  /** One of `MapType`. */
  type: number;
  /** The flow reaches it. */
  isLit: boolean;
  turn(): void;
}

export const CELL_SIZE = 120;
const DRY = 0.55;

const effectOf = ({ type }: MapCellData) => (type === MapType.map1 ? 'tiaozhuang' : 'guaiwan');

/** A cell of a puzzle's board. */
export class TeavenlyTowerMapItem extends skinned(BaseCell<MapCellData>, 'TeavenlyTowerMapItemSkin') {
  updateImg(rotation: number): void {
    this.mapImg.angle = rotation;
  }

  showEff(cell: MapCellData): void {
    this.clip(this.effGp, effectOf(cell), { offsetX: CELL_SIZE / 2, offsetY: CELL_SIZE / 2 });
    this.effGp.angle = cell.rotation;
  }

  removeEff(cell: MapCellData): void {
    MCUtils.getInstance().removeEffect(this.effGp, effectOf(cell));
  }

  /** The board makes its records anew at every move, and the flow shall not flicker. */
  protected override isSameRecord(): boolean {
    return true;
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.touchRect, () => this.data.turn());
  }

  protected override dataChanged(): void {
    const { data } = this;
    this.mapImg.source = data.resource;
    this.mapImg.alpha = data.isLit ? 1 : DRY;
    this.updateImg(data.rotation);
    if (data.isLit) this.showEff(data);
    else this.removeEff(data);
  }
}
