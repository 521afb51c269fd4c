/*
 * Sizes and centres a picture in stage units. The fit is worked out on load and, while the image
 * is on the stage, again on window and stage changes.
 */
import { stage } from '@/engine/Stage';
import { Image } from '@/engine/ui/Image';

/** A picture that fills the whole window, also the free strips beside the stage, and keeps its proportions. */
export class CoverImage extends Image {
  constructor() {
    super();
    this.includeInLayout = false;
    this.on('load', this.fit, this);
  }

  fit(): void {
    const { width, height } = this.picture.orig;
    const scale = stage.scale.x;
    const window = { width: stage.windowSize.width / scale, height: stage.windowSize.height / scale };
    // The larger ratio covers both sides: a 1000 by 500 picture in a 500 by 500 window takes 1,
    // not 0.5.
    const larger = Math.max(window.width / width, window.height / height);
    this.setSize(width * larger, height * larger);
    this.position.set((stage.width - this.width) / 2, (stage.height - this.height) / 2);
  }

  protected override enterStage(): void {
    super.enterStage();
    stage.on('window', this.fit, this);
    stage.on('resize', this.fit, this);
  }

  protected override leaveStage(): void {
    super.leaveStage();
    stage.off('window', this.fit, this);
    stage.off('resize', this.fit, this);
  }
}
