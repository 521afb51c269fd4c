import type { BagIcon } from '@/common/bag/bagIcons';
import type { GridCell } from '@/common/bag/GridCell';
import { ItemConfig } from '@/common/config/ItemConfig';
import { skinned } from '@/engine/ui/Component';
import { trRich } from '@/framework/tr';
import { BasePart } from '@/framework/view/BasePart';
import { EquipmentConfig } from './EquipmentConfig';
import { EquipTab } from './EquipmentConst';
import type { EquipmentVo } from './EquipmentVo';
import { equipmentModel, findPiece } from './findPiece';

const STRENGTHENED = 10299;
const ADVANCED = 10300;
const BOB = 300;

/** A piece in its frame, with an arrow when it is better than the one worn, or with the levels of a position. */
export class EquipmentIcon extends skinned(BasePart, 'EquipmentIconSkin') implements BagIcon {
  show({ num, tid, uid, isWarehouse }: GridCell, wornAt?: number): void {
    const piece = num > 0 ? findPiece(uid, isWarehouse) : undefined;
    this.#draw(num > 0 ? Number(tid) : undefined, wornAt ? undefined : piece);
    this.setLevel(wornAt);
  }

  update(piece: EquipmentVo): void {
    this.#draw(piece.tid, piece);
  }

  /** Shows how far a position has come, in the ways that are open. An empty one that hasn't begun says nothing. */
  setLevel(position: number | undefined): void {
    const model = equipmentModel();
    const strengthened = position ? model.strengthenLevel(position) : 0;
    const advanced = position ? model.advanceLevel(position) : 0;
    const tells = (level: number) => Boolean(position) && (this.slot.visible || level > 0);
    this.upLv.visible = tells(strengthened) && EquipmentConfig.isOpenSealcut(EquipTab.STR);
    this.adLv.visible = tells(advanced) && EquipmentConfig.isOpenSealcut(EquipTab.ADV);
    this.upLv.textFlow = trRich(STRENGTHENED, strengthened);
    this.adLv.textFlow = trRich(ADVANCED, EquipmentConfig.stageText(advanced));
  }

  protected override enterStage(): void {
    super.enterStage();
    this.tween(this.jianTouImg, { loop: true }).to({ y: 6 }, BOB).to({ y: 10 }, BOB);
  }

  #draw(itemId: number | undefined, compared: EquipmentVo | undefined): void {
    this.slot.visible = itemId !== undefined;
    this.slot.data = { item: itemId, frame: frameOf(itemId) };
    this.jianTouImg.visible = compared !== undefined && equipmentModel().isBetter(compared);
  }
}

/** Forged pieces have a frame of their own. */
export function frameOf(itemId: number | undefined): string {
  return Number(ItemConfig.getItemData(itemId)?.forge) === 1 ? 'com_img_wpk2_png' : 'com_img_wpk1_png';
}
