/*
 * Shows one area of the chooser and colours its marks from the shared war model when the cell is
 * given its area. The selection is set apart from that: `setSelectImg` compares with `this.data`,
 * so the cell needs its area first.
 */
import { Palette } from '@/engine/Palette';
import { skinned } from '@/engine/ui/Component';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import { NewcitywarConfig } from './NewcitywarConfig';
import { warModel } from './warModel';

const AREA_NAME = 13952;
const UNSELECTED = 0xffde90;

/** An area by its number, with a mark for each of its mines that is held: green for the player's side. */
export class NewCityWarSelAreaItem extends skinned(BaseCell<number>, 'NewCityWarSelAreaItemSkin') {
  setSelectImg(area: number | undefined): void {
    this.bgImg.visible = area === this.data;
    this.areaLb.color = area === this.data ? Palette.brown : UNSELECTED;
  }

  protected override dataChanged(): void {
    const mineIds = NewcitywarConfig.minesOf(this.data);
    this.areaLb.textFlow = trRich(AREA_NAME, this.data);
    for (const [index, mark] of [this.img0, this.img1, this.img2, this.img3, this.img4].entries()) {
      // Positions past the area's last mine look up id 0, which stands for no mine.
      const mine = warModel().m.get(mineIds[index] ?? 0);
      mark.visible = Boolean(mine);
      mark.fillColor = warModel().isOnOwnSide(mine) ? Palette.jadeBright : Palette.red;
    }
  }
}
