/*
 * Draws one engraving with its level, value and progress, and plays a short celebration when its
 * page asks for one. Level, experience and the last outcome are read from the shared model, so the
 * model must hold the reply before the celebration starts.
 */
import { AvatarConfig } from '@/common/config/AvatarConfig';
import { removeTweens } from '@/engine/motion/tween';
import { skinned } from '@/engine/ui/Component';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import { type EngraveRow, EquipmentConfig } from './EquipmentConfig';
import { equipmentModel } from './findPiece';

type Engraving = EngraveRow & { isSelect: boolean };

const VALUE = 10243;
const AT_THE_TOP = 1011;
const RISE = 800;

/** The word for an engraving that went better than usual. */
const OUTCOMES: Record<number, string> = { 2: 'zd_fonts_baoj_png', 3: 'zd_fonts_wanm_png' };

/** An engraving with its level and experience. */
export class SealcutItemView extends skinned(BaseCell<Engraving>, 'SealcutItemSkin') {
  /** Shows how an engraving went that had this level before. */
  celebrate(before: number): void {
    const { lbAdd, tipImg, imgSelect0 } = this;
    const hide = () => {
      for (const part of [lbAdd, tipImg, imgSelect0]) part.visible = false;
    };
    // Tweens of an earlier celebration must go first, or their last step would hide a part that
    // the new one has just shown.
    for (const part of [lbAdd, tipImg, imgSelect0]) removeTweens(part);
    hide();
    this.own(hide);
    this.tween(imgSelect0).set({ visible: true, alpha: 0.6 }).to({ alpha: 0 }, 750).set({ visible: false });
    const { id, protype } = this.data;
    const level = equipmentModel().engraveLevel(id);
    // An engraving may bring experience without a new level; then no gain rises, though the light
    // and an outcome can still show.
    if (level > before) {
      lbAdd.textFlow = trRich(VALUE, `+${EquipmentConfig.getSingleAdd(level, protype, before)}`);
      this.tween(lbAdd).set({ visible: true, y: 2 }).to({ y: -6 }, RISE).set({ visible: false });
    }
    // Outcomes other than 2 and 3 have no picture and end here.
    const outcome = OUTCOMES[equipmentModel().egt];
    if (!outcome) return;
    tipImg.source = outcome;
    this.tween(tipImg).set({ visible: true, y: 14 }).to({ y: 6 }, RISE).set({ visible: false });
  }

  protected override dataChanged(): void {
    const { id, protype, isSelect } = this.data;
    const { lv = 0, exp = 0 } = equipmentModel().engraveDic[id] ?? {};
    // The number of rows serves as the highest level, which holds as long as the rows are numbered
    // from 1 without gaps.
    const isTop = lv >= EquipmentConfig.engravepro.size;
    const value = Math.floor(EquipmentConfig.getEngraveproValue(lv, protype));
    this.imgSelect.visible = isSelect;
    this.nameLb.textFlow = trRich(10241, AvatarConfig.getAttrNameById(protype));
    this.levelLb.textFlow = trRich(10242, lv);
    this.addLb.textFlow = isTop ? trRich(AT_THE_TOP) : trRich(VALUE, `+${value}`);
    // The bar measures the way to the next level: at level 3 it takes the experience of row 4. At
    // the top there is no next row, so the last one is used.
    this.cdBar.maximum = EquipmentConfig.getEngraveproData(isTop ? lv : lv + 1)?.upgradeexp ?? 0;
    // Experience beyond the maximum fills the bar and no more: 120 of 100 is shown as 100.
    this.cdBar.value = Math.min(exp, this.cdBar.maximum);
  }

  /** The bag's news of what was paid don't cut the celebration short. */
  protected override isSameRecord(shown: Engraving, next: Engraving): boolean {
    // A change of isSelect alone still counts as the same engraving.
    return shown.id === next.id;
  }
}
