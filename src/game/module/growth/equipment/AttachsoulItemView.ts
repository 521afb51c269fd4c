/*
 * Fills one row of the soul list. The row's data names the soul, while its level is read from the
 * shared equipment model and the figures for that level from EquipmentConfig. A locked soul shows
 * what unlocks it; an open one shows its stars, its present gain and what the next level brings.
 * The texts are worked out when data is set, so the list has to hand out new items after a soul
 * has risen.
 */
import { addStarImage } from '@/common/display/stars';
import { say } from '@/common/growth/wording';
import { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import { EquipmentConfig, type SoulRow } from './EquipmentConfig';
import { soulNeeds } from './EquipmentModel';
import { equipmentModel } from './findPiece';

/** A soul with its stars and what its next level brings, or what it takes to unlock it. */
export class AttachsoulItemView extends skinned(
  BaseCell<SoulRow & { isSelect: boolean }>,
  'AttachSoulItemSkin',
) {
  protected override dataChanged(): void {
    const { id, pos, protype, des1, openneed, isSelect } = this.data;
    const model = equipmentModel();
    const level = model.soulLevel(id);
    // A level without a row of its own counts as 0 stars and 0 levels.
    const { starlv = 0, soullv = 0 } = EquipmentConfig.getSoulproData(level) ?? {};
    const needs = soulNeeds(openneed);
    // An openneed of "10,2" asks for strengthening 10 and advancing 2; the same numbers, in the
    // same order, fill the tip below.
    const isOpen = model.isUnlockSeal(pos, ...needs);
    this.imgSelect.visible = isSelect;
    this.attrLb.textFlow = trRich(10243, new Rich(des1));
    say(this.lbLock, isOpen ? undefined : 10254);
    say(this.tipLb, isOpen ? undefined : trRich(10258, ...needs));
    say(this.levelLb, isOpen ? trRich(10264, starlv, soullv) : undefined);
    say(this.addLb, isOpen ? trRich(10263, percent(level, protype)) : undefined);
    say(this.nextLb, isOpen ? this.#nextStep(level) : undefined);
    addStarImage(this.starGp, isOpen ? starlv : 0, starlv, undefined, undefined, 0.55);
  }

  #nextStep(level: number): Rich {
    const { protype, starprotype, des1, des2 } = this.data;
    // Levels are taken to run from 1 without gaps, so the number of rows is also the highest
    // level: with 50 rows, level 50 is the top.
    const isTop = level >= EquipmentConfig.soulupgrade.size;
    // The top has no row above it, so its own figures are read again.
    const next = isTop ? level : level + 1;
    const { starlv = 0, upstarneed } = EquipmentConfig.getSoulproData(next) ?? {};
    const starGain = new Rich(`${upstarneed ? des2 : des1}+${percent(next, starprotype)}`);
    if (isTop) return trRich(10257, starGain);
    // A level that costs upstarneed is worded by its star, with the gain of the star property;
    // other levels are worded by the gain of the ordinary property.
    return upstarneed ? trRich(10256, starlv, starGain) : trRich(10255, percent(next, protype));
  }
}

function percent(level: number, type: number): string {
  return `${EquipmentConfig.getSoulproValue(level, type)}%`;
}
