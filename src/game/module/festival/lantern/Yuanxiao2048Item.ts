/*
 * Plays the slide of one board cell and then leaves the tile it ends with. Each new `Tile` first
 * shows `was`, then its `aniList` steps are queued on a single tween of `allGp`, and as each step
 * ends `#rest` puts the group back in the middle with that step's level.
 */
import { skinned } from '@/engine/ui/Component';
import { BaseCell } from '@/framework/view/BaseCell';
import { HiElevenNumberImg, isHorizontal, type Tile } from './tiles';
import { YuanxiaoConfig } from './YuanxiaoConfig';

/** Points a millisecond. */
const HiElevenNumberSpeed = 1.3;
const GAP = 6;
const FLASH = 300;
const SIGNS: Readonly<Record<string, number>> = { up: -1, left: -1, down: 1, right: 1 };

/** A cell of the board. Its tile slides out of it, and it shows the next one when that arrives. */
export class Yuanxiao2048Item extends skinned(BaseCell<Tile>, 'Yuanxiao2048ItemSkin') {
  /**
   * A tile whose steps are all 'none' is drawn at rest and starts no tween.
   */
  protected override dataChanged(): void {
    const { was, aniList } = this.data;
    this.box1Img.visible = this.box2Img.visible = false;
    this.#rest(was);
    if (aniList.every(([kind]) => kind === 'none')) return;
    const motion = this.tween(this.allGp);
    const { x, y } = this.allGp;
    let gone = 0;
    for (const [kind, distance, level, flash] of aniList) {
      // Distances count from the cell itself, so what earlier steps covered is taken off: 2 and
      // then 3 cells give ways of 2 and 1.
      const way = Math.max(distance - gone, 0) * ((isHorizontal(kind) ? this.width : this.height) + GAP);
      const time = Math.floor(way / HiElevenNumberSpeed);
      const shift = way * (SIGNS[kind] ?? 0);
      gone += distance;
      // A kind without a sign gives no shift, yet its way still costs time, so the level changes
      // only after that wait.
      if (shift) motion.to(isHorizontal(kind) ? { x: x + shift, y } : { x, y: y + shift }, time);
      else if (time) motion.wait(time);
      motion.call(() => this.#rest(level));
      if (flash) this.#flash();
    }
  }

  #rest(level: number): void {
    const label = HiElevenNumberImg[level] ?? '';
    this.numLb.text = label;
    this.iconImg.source = YuanxiaoConfig.get2048Res(label);
    this.plateImg.visible = level > 0;
    this.allGp.position.set(this.width / 2, this.height / 2);
  }

  #flash(): void {
    for (const [box, dim, bright] of [
      [this.box1Img, 0.5, 1],
      [this.box2Img, 0.2, 0.5],
    ] as const) {
      // Five legs of 300 ms: the first box pulses between 0.5 and 1, the second between 0.2 and
      // 0.5, and both fade out.
      const glow = this.tween(Object.assign(box, { visible: true, alpha: dim }));
      for (const alpha of [bright, dim, bright, dim, 0]) glow.to({ alpha }, FLASH);
    }
  }
}
