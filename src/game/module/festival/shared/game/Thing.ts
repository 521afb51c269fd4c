import { popImage, pushImage } from '@/common/display/pool';
import { Group } from '@/engine/ui/Group';
import type { Image } from '@/engine/ui/Image';
import type { EffectOptions } from '@/framework/effects/EffectOptions';
import { Scope } from '@/framework/view/Scope';
import { showClip } from './clips';

/**
 * Something on a `Field`. What it shows lies around its x and y. Its look and all that is started in its scope go when
 * it leaves the field.
 */
export class Thing<Data> extends Group {
  readonly scope = new Scope();

  /** What the game's rules know of it. */
  constructor(public data: Data) {
    super();
    this.includeInLayout = false;
    this.eventMode = 'none';
  }

  /** Shows a picture, with its middle on the thing's place. */
  picture(source: string): Image {
    const image = this.addChild(popImage(source));
    image.anchor.set(0.5);
    this.scope.own(() => pushImage(this.removeChild(image)));
    return image;
  }

  /** Plays a clip there. Returns what takes it away. */
  clip(name: string, options?: EffectOptions): () => void {
    return showClip(this.scope, this, name, options);
  }
}
