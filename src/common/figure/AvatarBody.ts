import { resources } from '@/engine/loader/resources';
import { Component, skinned } from '@/engine/ui/Component';
import type { Image } from '@/engine/ui/Image';
import { AvaGender, FaceType } from '../config/FaceType';
import { GameUtils } from '../GameUtils';
import { type FigureParts, figureParts, type Look, ownLook } from './look';

type Head = Pick<FigureParts, 'face' | 'base'> & Partial<FigureParts>;

/**
 * The figure of a role, put together from its face and dress. It changes all at once, when the pictures are there;
 * a look that is replaced before that never shows. Only another person's figure goes at once.
 */
export class AvatarBody extends skinned(Component, 'AvatarBodySkin') {
  readonly #faceImages = new Map<number, Image>([
    [FaceType.FACE, this.faceImg],
    [FaceType.EYEBROW, this.eyebrowImg],
    [FaceType.EYES, this.eyesImg],
    [FaceType.NOSE, this.noseImg],
    [FaceType.MOUTH, this.mouthImg],
    [FaceType.ORNAMENT, this.ornamentImg],
    [FaceType.BEARD, this.beardImg],
  ]);
  #look: Look | undefined;
  /** A plain picture of clothes that a portrait has set. */
  #icon = '';
  #hidesVision = false;
  #hidesTitle = false;
  #draws = 0;
  /** Who is drawn. */
  #name: string | undefined;

  /** Shows the player's own role. */
  update({ avatarInfo }: { readonly avatarInfo?: Look }): void {
    this.updatePeople(avatarInfo && ownLook(avatarInfo));
  }

  /** Shows anybody, by the record that listings bring. */
  updatePeople(look: Look | undefined): void {
    if (!look) return;
    this.#look = look;
    void this.#draw();
  }

  /** Shows the clothes as this picture, without motion, until they are forgotten. */
  setIcon(picture: string): void {
    this.#icon = picture;
    void this.#draw();
  }

  /** Forgets the clothes shown, so that the next look brings its own. */
  clearClothesId(): void {
    this.#icon = '';
  }

  isHideVision(hidden = true): void {
    this.#hidesVision = hidden;
    void this.#draw();
  }

  isHideTitle(hidden = true): void {
    this.#hidesTitle = hidden;
    void this.#draw();
  }

  isCloseEyes(closed = true): void {
    // The base has closed eyes; open ones lie on them.
    this.eyesImg.visible = !closed;
  }

  setTitleScale(scale: number): void {
    this.titleImg.scale.set(scale);
  }

  async #draw(): Promise<void> {
    const draw = ++this.#draws;
    const isNewest = () => draw === this.#draws && !this.destroyed;
    // Whoever changes several things at once gets one drawing.
    await undefined;
    const look = this.#look;
    if (!look || !isNewest()) return;
    const parts = figureParts(look);
    const { clothes } = parts;
    const icon = this.#icon || clothes?.cloth;
    const animation = !this.#icon && GameUtils.isSupportDbMesh() ? clothes?.animation : '';
    const needed = [
      ...parts.face.values(),
      parts.base,
      parts.frontHair,
      parts.backHair,
      parts.mask,
      animation ? `${animation}_ske_json` : icon,
    ].filter((name): name is string => Boolean(name));
    if (!needed.every((name) => resources.getRes(name))) {
      // A cell that is used again must not show the former face beside the new name.
      if (look.n !== this.#name) this.#clear();
      await resources.loadAll(needed);
      if (!isNewest()) return;
    }

    this.#name = look.n;
    this.currentState = look.ge === AvaGender.MALE ? 'male' : '';
    this.#showHead(parts);
    // Clothes that no table knows leave the former ones on.
    if (animation || icon) {
      this.clothImg.source = animation ? '' : (icon ?? '');
      this.clothSke.source = animation ?? '';
    }
    this.visionMc.source = (!this.#hidesVision && parts.vision) || '';
    this.titleImg.source = (!this.#hidesTitle && parts.title) || '';
  }

  #clear(): void {
    this.#showHead({ face: new Map(), base: '' });
    for (const part of [this.clothImg, this.clothSke, this.visionMc, this.titleImg]) part.source = '';
  }

  #showHead({ face, base, frontHair = '', backHair = '', mask = '' }: Head): void {
    for (const [type, image] of this.#faceImages) image.source = face.get(type) ?? '';
    this.bodyImg.source = base;
    this.hairImg.source = frontHair;
    this.backHairImg.source = backHair;
    this.maskImg.source = mask;
  }
}
