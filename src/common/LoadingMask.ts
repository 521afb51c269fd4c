/*
 * Dims the whole screen with a half-transparent shade and plays a clip at its centre. `open`
 * starts the clip and joins the tips layer, `close` undoes both without destroying anything, so
 * one object serves many waits.
 */
import { Group } from '@/engine/ui/Group';
import { Rect } from '@/engine/ui/Rect';
import { MCUtils } from '@/framework/effects/MCUtils';
import { LayerManager } from '@/framework/view/layers';

const CLIP = 'loadingGif';

/** Lies over everything and takes all touches while the game waits for something outside it. */
export class LoadingMask extends Group {
  readonly #turning = new Group();

  constructor() {
    super();
    this.percentWidth = 100;
    this.percentHeight = 100;
    this.eventMode = 'static';
    const shade = Object.assign(new Rect(), { percentWidth: 100, percentHeight: 100, fillAlpha: 0.5 });
    Object.assign(this.#turning, { width: 124, height: 124, horizontalCenter: 0, verticalCenter: 0 });
    this.addChild(shade, this.#turning);
  }

  open(): void {
    // `open` may come twice without a `close`: the earlier clip goes first, so that the two don't
    // pile up.
    MCUtils.getInstance().removeEffect(this.#turning, CLIP);
    MCUtils.getInstance().addUIEffect(this.#turning, CLIP);
    LayerManager.UI_Tips.addChild(this);
  }

  close(): void {
    MCUtils.getInstance().removeEffect(this.#turning, CLIP);
    this.removeFromParent();
  }
}
