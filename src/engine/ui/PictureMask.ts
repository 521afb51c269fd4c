import { AlphaMask, type Container, ExtensionType, extensions, Sprite } from 'pixi.js';
import { isBox } from './Box';

/**
 * Lets a picture mask others as it is drawn: stretched over its box, and by how solid it is. PixiJS takes it in its
 * natural size and by how red it is.
 */
class PictureMask extends AlphaMask {
  static override readonly extension = { type: ExtensionType.MaskEffect, priority: 1 } as never;

  static override test(mask: unknown): boolean {
    return mask instanceof Sprite && isBox(mask);
  }

  constructor(options?: { mask: Container }) {
    super(options);
    // PixiJS sets it anew for each object that is masked.
    Object.defineProperty(this, 'channel', { get: () => 'alpha', set: () => {} });
  }

  override init(mask: Container): void {
    super.init(mask);
    this.renderMaskToTexture = true;
    mask.renderable = true;
    mask.includeInBuild = false;
  }
}

extensions.add(PictureMask);
