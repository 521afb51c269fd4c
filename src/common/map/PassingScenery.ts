import { skinned } from '@/engine/ui/Component';
import { BasePart } from '@/framework/view/BasePart';

/**
 * Scenery that passes to the left without end: two pictures by turns, each half a round wide. In a place higher than
 * they are it is larger.
 */
export class PassingScenery extends skinned(BasePart, 'PassingScenerySkin', { pictureHeight: 500 }) {
  #motion = '';

  /** It takes so many milliseconds for a round; with 0 it stands still. */
  show(first: string, second: string, round: number, duration: number): void {
    // Two rounds, so that the widest window is filled to the end of the first. Each picture reaches below the next one
    // by more than a point of the screen, and none begins between two of them, or a line would show there.
    for (const [index, image] of [this.img1, this.img2, this.img3, this.img4].entries()) {
      const source = index % 2 ? second : first;
      Object.assign(image, { source, x: (index * round) / 2, width: round / 2 + 3, roundPixels: true });
    }
    if (this.#motion === `${round} ${duration}`) return;
    this.#motion = `${round} ${duration}`;
    this.beginScope();
    this.stripGp.x = 0;
    if (duration) this.tween(this.stripGp, { loop: true }).set({ x: 0 }).to({ x: -round }, duration);
  }

  protected override resized(width: number, height: number): void {
    super.resized(width, height);
    this.sceneGp.scale.set(Math.max(1, height / this.pictureHeight));
  }
}
