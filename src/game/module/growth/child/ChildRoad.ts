import { skinned } from '@/engine/ui/Component';
import { BasePart } from '@/framework/view/BasePart';

/** Scenery that passes to the left without end: two pictures by turns, each half a round wide. */
export class ChildRoad extends skinned(BasePart, 'ChildRoadSkin') {
  #motion = '';

  /** It takes so many milliseconds for a round; with 0 it stands still. */
  show(first: string, second: string, round: number, duration: number): void {
    for (const [index, image] of [this.firstImg, this.secondImg, this.thirdImg].entries()) {
      Object.assign(image, {
        source: index === 1 ? second : first,
        x: (index * round) / 2,
        width: round / 2 + 1,
      });
    }
    // A picture that follows itself is turned round, so that its edges meet.
    const isTurned = first === second;
    Object.assign(this.secondImg, { anchorX: Number(isTurned), scaleX: isTurned ? -1 : 1 });
    if (this.#motion === `${round} ${duration}`) return;
    this.#motion = `${round} ${duration}`;
    this.beginScope();
    this.stripGp.x = 0;
    if (duration) this.tween(this.stripGp, { loop: true }).set({ x: 0 }).to({ x: -round }, duration);
  }
}
