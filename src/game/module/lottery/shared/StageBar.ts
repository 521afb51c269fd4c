import { stageFill, stageOffsets } from '@/common/boxes/stages';
import { skinned } from '@/engine/ui/Component';
import { BasePart } from '@/framework/view/BasePart';
import { type Stage, StageMark } from './StageMark';

const MOST_STAGES = 5;

/** A bar with stages along it, the lowest target first. Emits `stagetap` with the place of the one that is tapped. */
export class StageBar extends skinned(BasePart, 'StageBarSkin', {
  /** Any number of marks, each as far along the bar as its target is; else up to five at about even steps. */
  isToScale: false,
}) {
  readonly marks: StageMark[] = [];

  show(stages: readonly Stage[], reached: number): void {
    const { width } = this.bar;
    const targets = stages.map(({ t }) => t);
    const top = targets.at(-1) ?? 0;
    const offsets = this.isToScale
      ? targets.map((target) => (top ? (target / top) * width : 0))
      : stageOffsets(stages.length, width);
    const shown = this.isToScale ? stages : stages.slice(0, MOST_STAGES);
    this.bar.maximum = top;
    this.bar.value = (top * stageFill(targets, offsets, reached)) / width;
    while (this.marks.length < shown.length) this.#addMark();
    for (const [place, mark] of this.marks.entries()) {
      const stage = shown[place];
      mark.visible = stage !== undefined;
      if (!stage) continue;
      mark.x = offsets[place]! - mark.width / 2;
      mark.show(stage);
    }
  }

  #addMark(): void {
    const place = this.marks.length;
    const mark = this.marksGp.addChild(new StageMark());
    mark.includeInLayout = false;
    this.tap(mark, () => this.emit('stagetap', place));
    this.marks.push(mark);
  }
}
