import { Texture } from 'pixi.js';
import { Palette } from '@/engine/Palette';
import { skinned } from '@/engine/ui/Component';
import type { Image } from '@/engine/ui/Image';
import { PlainButton } from '@/engine/ui/PlainButton';

/** A picture that is tapped, with a text on it if it has one. It shrinks about its centre while it is pressed. */
export class StageImageBtn extends skinned(PlainButton, 'StageImageBtnSkin', {
  /** The picture by resource name. */
  bgStr: '',
  /** Corners of the picture that keep their size; see `Image`. */
  grid: '',
  color: Palette.brown,
  /** What the picture reads, for as long as it isn't there. */
  words: '',
}) {
  get bgImg(): Image {
    return this.picture;
  }

  /** Shows a picture at this size, which becomes the button's. */
  setBgStr(name: string, width: number, height: number): void {
    this.bgStr = name;
    this.setSize(width, height);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.picture.on('load', this.#showPlain, this);
    this.#showPlain();
  }

  protected override propertyChanged(): void {
    if (this.picture) this.#showPlain();
  }

  protected override updateState(): void {
    super.updateState();
    // The button itself stays as large as it is, or a finger at its edge would slip off.
    this.face.origin.set(this.width / 2, this.height / 2);
    this.face.scale.set(this.isDown ? 0.9 : 1);
  }

  #showPlain(): void {
    this.plainGp.visible = this.words !== '' && this.picture.picture === Texture.EMPTY;
  }
}
