/*
 * Sets the picture of a disciple's health and keeps it pulsing. Both show and entering the stage
 * start the pulse, because it runs just when the mark is visible and on stage, whichever comes
 * first.
 */
import { skinned } from '@/engine/ui/Component';
import type { Group } from '@/engine/ui/Group';
import { BasePart } from '@/framework/view/BasePart';
import { ClanDiscipleHealthTagType } from '../ClanConst';
import type { DiscipleVo } from '../DiscipleVo';

const BEAT = 800;

/** The pulsing mark of a disciple's health, around its own point. */
export class HealthTag extends skinned(BasePart, 'HealthTagSkin') {
  /** Without a disciple it hides. */
  show(disciple: DiscipleVo | false | undefined): void {
    this.visible = Boolean(disciple);
    this.tagImg.source = this.echoImg.source = disciple
      ? (ClanDiscipleHealthTagType[disciple.getHealthState()] ?? '')
      : '';
    this.#pulse();
  }

  protected override enterStage(): void {
    super.enterStage();
    this.#pulse();
  }

  #pulse(): void {
    this.beginScope();
    if (!this.visible || !this.onStage) return;
    const beat = (group: Group, from: number, to: number) =>
      this.tween(group, { loop: true })
        .set({ scale: 1.02, alpha: from })
        .to({ scale: 0.9, alpha: to }, BEAT)
        .to({ scale: 1.02, alpha: from }, BEAT);
    beat(this.tagGp, 1, 1);
    // The echo fades from 0.2 to nothing and back over two beats, while the mark keeps full alpha
    // and changes in size alone.
    beat(this.echoGp, 0.2, 0);
  }
}
