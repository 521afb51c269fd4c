/*
 * Puts the clip of a chapter into its group on entering the stage, and lets the strip set its size
 * and shade.
 */
import { skinned } from '@/engine/ui/Component';
import { BrightnessFilter } from '@/engine/ui/filters';
import { Action } from '@/framework/effects/clipNames';
import { MCUtils } from '@/framework/effects/MCUtils';
import { BasePart } from '@/framework/view/BasePart';
import { SwordValleyConfig } from './SwordValleyConfig';

const FOOT = { x: 180, y: 480 };
const DIMMED = 0.6;

/** The figure of a chapter on the strip. */
export class SVModelComp extends skinned(BasePart, 'SVModelCompSkin') {
  constructor(readonly chapterId: number) {
    super();
  }

  /** At any scale but 1 it stands in the shade. */
  setMcGpScale(scale: number): void {
    // The clip is placed at this same point, so a figure scaled to 0.8 shrinks towards its feet
    // and stays on the ground.
    this.mcGp.origin.copyFrom(FOOT);
    this.mcGp.scale.set(scale);
    this.mcGp.filters = scale === 1 ? [] : [new BrightnessFilter(DIMMED)];
  }

  protected override enterStage(): void {
    super.enterStage();
    const model = SwordValleyConfig.chapter.get(this.chapterId)?.model;
    if (model) MCUtils.getInstance().addSkinEffect(this.mcGp, model, Action.Show, FOOT);
  }
}
