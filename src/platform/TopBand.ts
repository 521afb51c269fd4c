import { stage } from '@/engine/Stage';
import { Image } from '@/engine/ui/Image';
import { LayerManager } from '@/framework/view/layers';

/** Stages narrower than this share of their height are taller than the host's screens allow for. */
const TALL = 0.5;

/** A picture along the top of tall screens, where the host's own buttons lie. */
export class TopBand {
  image: Image | undefined;

  /** The band is as high as its picture unless told otherwise. */
  constructor(private readonly height: number | 'picture') {}

  show(): void {
    if (stage.width / stage.height >= TALL) return;
    this.image ??= Object.assign(new Image('kp_bg_bjt_jpg'), {
      width: stage.width,
      height: this.height === 'picture' ? Number.NaN : this.height,
      top: 0,
      horizontalCenter: 0,
    });
    if (this.image.parent !== LayerManager.UI_Tips) LayerManager.UI_Tips.addChild(this.image);
  }
}
