/*
 * Draws a beast's picture at the size and mirroring of its slot and sets up its blood bar, which
 * BeastFightView later lowers hit by hit.
 */
import { Component, skinned } from '@/engine/ui/Component';
import { BeastConfig } from '../BeastConfig';
import type { FieldSlot } from './BeastPos';
import type { BeastUnit } from './BeastReport';

/** A beast on the field, with its blood. */
export class BeastFightItem extends skinned(Component, 'BeastFightItemSkin') {
  constructor(unit: BeastUnit, { iconSize, scaleX }: FieldSlot) {
    super();
    // The slots of the left side have scaleX -1, so the sign alone tells the side.
    const isLeft = scaleX < 0;
    this.beastImg.source = BeastConfig.base.get(unit.id)?.iconbig ?? '';
    this.beastImg.setSize(iconSize, iconSize);
    this.beastImg.scale.x = scaleX;
    this.bar.fullImg = isLeft ? 'zd_bar_npcal_png' : 'zd_bar_npcah_png';
    this.bar.direction = isLeft ? 'right' : 'left';
    this.bar.maximum = unit.thp;
    this.bar.value = unit.hp;
  }
}
