/*
 * Turns one table cell of a layer into a picture, chosen by its type when the part is built.
 * `param` means something else for each type, so `iconOf` looks it up in a different table or
 * setting each time. Start and portal cells get no icon; the portal gets its clip once the part is
 * on stage.
 */
import { NpcConfig } from '@/common/config/NpcConfig';
import { skinned } from '@/engine/ui/Component';
import { BasePart } from '@/framework/view/BasePart';
import { EmpyreanConfig, type LayerCell } from './EmpyreanConfig';
import { EmpyreanCellType } from './EmpyreanConst';

/** A cloud of a layer with what waits on it. Its own point is its middle. */
export class EmpyreanCell extends skinned(BasePart, 'EmpyreanCellSkin') {
  constructor(
    readonly cell: LayerCell,
    private readonly difficulty: number,
  ) {
    super();
    this.includeInLayout = false;
    this.pivot.set(this.width / 2, this.height / 2);
    this.iconImg.source = iconOf(cell) ?? '';
    this.bossLb.visible = cell.type === EmpyreanCellType.boss;
    // A `boxIcon` entry such as "2:src,3" gives a box of type 2 three stars; a missing count gives
    // none.
    const stars = cell.type === EmpyreanCellType.box ? EmpyreanConfig.getChestsIcon(cell.param).n : 0;
    this.starLb.text = '★'.repeat(stars);
  }

  protected override enterStage(): void {
    super.enterStage();
    if (this.cell.type === EmpyreanCellType.portal)
      this.clip(this.effGrp, EmpyreanConfig.getEndPointEffStr(this.difficulty), { centred: true });
  }
}

function iconOf({ type, param }: LayerCell): string | undefined {
  switch (type) {
    case EmpyreanCellType.monster:
      return NpcConfig.getBoss(param)?.image;
    case EmpyreanCellType.boss:
      return NpcConfig.getBoss(EmpyreanConfig.boss.get(param)?.npcid ?? 0)?.image;
    case EmpyreanCellType.box:
      return EmpyreanConfig.getChestsIcon(param).src;
    case EmpyreanCellType.buff:
      return 'ctm_img_buff_png';
  }
  return undefined;
}
