import type { SkeletonResource } from '@/engine/loader/readResource';
import { resources } from '@/engine/loader/resources';
import { Ease } from '@/engine/motion/Ease';
import type { SkeletonJson } from '@/engine/motion/SkeletonJson';
import { removeTweens, tween } from '@/engine/motion/tween';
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
  #meditates = false;
  #draws = 0;
  /** Who is drawn, or is about to be. */
  #name: string | undefined;
  #rest: (() => void) | undefined;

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

  /** From the next look on shows the clothes as this picture, without motion, until they are forgotten. */
  setIcon(picture: string): void {
    this.#icon = picture;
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

  /** Deep in meditation on a lotus: with closed eyes, and with crossed legs in clothes that can sit. */
  meditate(): void {
    this.#meditates = true;
    this.isCloseEyes();
    this.clothSke.play('sit');
  }

  setTitleScale(scale: number): void {
    this.titleImg.scale.set(scale);
  }

  protected override enterStage(): void {
    super.enterStage();
    this.#liven();
  }

  protected override leaveStage(): void {
    super.leaveStage();
    removeTweens(this.shadeGp);
    this.#rest?.();
  }

  /** In moving clothes the hair sways too, and now and then one sees the closed eyes of the base. */
  #liven(): void {
    this.#rest?.();
    if (!this.onStage || !this.clothSke.source) return;
    const { eyesImg, backHairImg } = this;
    backHairImg.origin.set(backHairImg.width / 2, backHairImg.height / 2);
    const pause = 2600 + Math.random() * 2400;
    const motions = [
      tween(eyesImg, { loop: true }).wait(pause).set({ alpha: 0 }).wait(130).set({ alpha: 1 }),
      tween(backHairImg, { loop: true })
        .set({ rotation: -0.014 })
        .to({ rotation: 0.014 }, 2100, Ease.sineInOut)
        .to({ rotation: -0.014 }, 2100, Ease.sineInOut),
    ];
    this.#rest = () => {
      for (const motion of motions) motion.stop();
      eyesImg.alpha = 1;
      backHairImg.rotation = 0;
    };
  }

  /** What is there already shows at once: a frame later a row that is used again would show its former face once more. */
  async #draw(): Promise<void> {
    const draw = ++this.#draws;
    const look = this.#look;
    if (!look) return;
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
      this.#name = look.n;
      await resources.loadAll(needed);
      if (draw !== this.#draws || this.destroyed) return;
    }
    this.shadeGp.visible = false;

    this.#name = look.n;
    const isMan = look.ge === AvaGender.MALE;
    this.currentState = isMan ? 'male' : '';
    this.#showHead(parts);
    // Clothes that no table knows leave the former ones on.
    if (animation || icon) {
      this.clothImg.source = animation ? '' : (icon ?? '');
      this.clothSke.source = animation ?? '';
      if (this.#meditates) this.#takeSeat(isMan);
    }
    this.#liven();
    this.visionMc.source = (!this.#hidesVision && parts.vision) || '';
    this.titleImg.source = (!this.#hidesTitle && parts.title) || '';
    // Somebody who looks to the left is mirrored, but his title isn't.
    this.titleImg.scaleX = Math.abs(this.titleImg.scaleX) * Math.sign(this.scaleX);
  }

  /** A lotus is as large as who sits on it. Who can't sit stands in it, smaller, with the hem behind the petals. */
  #takeSeat(isMan: boolean): void {
    const { clothSke, poseGp } = this;
    const art = resources.getRes<SkeletonResource>(`${clothSke.source}_ske_json`);
    const sits = (art?.data as SkeletonJson | undefined)?.animations.sit !== undefined;
    poseGp.origin.set(poseGp.width / 2, poseGp.height);
    poseGp.scale.set(sits ? 1 : 0.84);
    // Men's faces lie lower in their pictures. All sit equally high.
    if (sits) poseGp.y = isMan ? -30 : 0;
    else poseGp.y = -177;
  }

  #clear(): void {
    this.#showHead({ face: new Map(), base: '' });
    for (const part of [this.clothImg, this.clothSke, this.visionMc, this.titleImg]) part.source = '';
    // Somebody is there already, as the name beside him says.
    if (this.#meditates) return;
    this.shadeGp.visible = true;
    tween(this.shadeGp).set({ alpha: 0 }).wait(100).to({ alpha: 0.25 }, 200);
  }

  #showHead({ face, base, frontHair = '', backHair = '', mask = '' }: Head): void {
    for (const [type, image] of this.#faceImages) image.source = face.get(type) ?? '';
    this.bodyImg.source = base;
    this.hairImg.source = frontHair;
    this.backHairImg.source = backHair;
    this.maskImg.source = mask;
  }
}
