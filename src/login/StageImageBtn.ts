import { Palette } from '@/engine/Palette';
import { skinned } from '@/engine/ui/Component';
import type { Image } from '@/engine/ui/Image';
import { PlainButton } from '@/engine/ui/PlainButton';

/** What a finger needs, in points. */
const FINGER = 48;

/** A picture that is tapped, with a text on it if it has one. It shrinks about its centre while it is pressed. */
export class StageImageBtn extends skinned(PlainButton, 'StageImageBtnSkin', {
  /** The picture by resource name. */
  bgStr: '',
  /** Corners of the picture that keep their size; see `Image`. */
  grid: '',
  color: Palette.brown,
}) {
  get bgImg(): Image {
    return this.picture;
  }

  /** Shows a picture at this size, which becomes the button's. */
  setBgStr(name: string, width: number, height: number): void {
    this.bgStr = name;
    this.setSize(width, height);
  }

  override containsPoint({ x, y }: { x: number; y: number }): boolean {
    const besides = Math.max(0, FINGER - this.width) / 2;
    const above = Math.max(0, FINGER - this.height) / 2;
    return x >= -besides && y >= -above && x <= this.width + besides && y <= this.height + above;
  }

  protected override updateState(): void {
    super.updateState();
    // The button itself stays as large as it is, or a finger at its edge would slip off.
    this.face.origin.set(this.width / 2, this.height / 2);
    this.face.scale.set(this.isDown ? 0.9 : 1);
  }
}
