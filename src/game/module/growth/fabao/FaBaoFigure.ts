import { MovieClip } from '@/engine/motion/MovieClip';
import { Action } from '@/framework/effects/clipNames';
import type { FabaoVo } from './FabaoVo';

/** A treasure's animated figure, standing on its own point. */
export class FaBaoFigure extends MovieClip {
  constructor() {
    super();
    this.includeInLayout = false;
    this.eventMode = 'none';
  }

  /** A clip that is shown already runs on. */
  show(treasure: FabaoVo | undefined): void {
    const { picture = '', anchorx = 0, anchory = 0 } = treasure?.getSkin() ?? {};
    this.visible = picture !== '';
    this.pivot.set(anchorx, anchory);
    if (picture === this.source) return;
    this.source = picture;
    if (picture) this.play(Action.Stand);
    else this.stop();
  }
}
