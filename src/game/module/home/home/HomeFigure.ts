import { AvaGender } from '@/common/config/FaceType';
import { addLvUpEffect } from '@/common/display/motions';
import { BodyScale } from '@/common/figure/BodyScale';
import { Ease } from '@/engine/motion/Ease';
import { playKeyframes } from '@/engine/motion/playKeyframes';
import { skinned } from '@/engine/ui/Component';
import { Image } from '@/engine/ui/Image';
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { BasePart } from '@/framework/view/BasePart';
import { JINDAN_RINGS } from './effects';

const RING = 'zjm_halo_core_png';
const NEW_REALM = 'zjm_fonts_jjts_png';

/** What surrounds the player on each stage of the way, up to this level; a golden core also draws in rings of light. */
const REALMS = [
  { upTo: 10, clip: 'lianqi', x: 130, y: 196, hasRings: false },
  { upTo: 20, clip: 'zhuji', x: 230, y: 75, hasRings: false },
  { upTo: Number.POSITIVE_INFINITY, clip: 'jindan', x: 230, y: 75, hasRings: true },
] as const;

/** The levels of a realm, and how many realms have a light of their own. */
const LEVELS = 10;
const AURAS = 9;

/** The player's figure, deep in meditation: it breathes, and the air around it shows how far the player has come. */
export class HomeFigure extends skinned(BasePart, 'HomeFigureSkin') {
  readonly #rings = JINDAN_RINGS.map(() => {
    const ring = this.ringGp.addChild(new Image(RING));
    ring.anchor.set(0.5);
    return ring;
  });
  #realm: (typeof REALMS)[number] | undefined;
  #leaveRealm: (() => void) | undefined;

  open(): void {
    this.close();
    this.beginScope();
    const { width, height } = this.bodyGp;
    this.bodyGp.origin.set(width / 2, height);
    // It grows upwards: its feet stay in the lotus.
    this.effectGp.origin.set(width / 2, height);
    this.effectGp.blendMode = 'add';
    this.tween(this.bodyGp, { loop: true })
      .to({ scale: { x: 1.004, y: 1.014 } }, 1900, Ease.sineInOut)
      .to({ scale: 1 }, 2300, Ease.sineInOut);
    this.tween(this.auraGp, { loop: true })
      .set({ scale: 0.97, alpha: 0.75 })
      .to({ scale: 1.03, alpha: 1 }, 2100, Ease.sineInOut)
      .to({ scale: 0.97, alpha: 0.75 }, 2100, Ease.sineInOut);
    this.clip(this.moteGp, 'zjm_sparks', { offsetX: 90, offsetY: 200, scale: 1.7, alpha: 0.8 });
  }

  close(): void {
    this.endScope();
    this.#realm = undefined;
  }

  /** Shows the role as it looks now. Its light rises without the title, which would be read twice. */
  updateBody(): void {
    this.avatarBodyEffect.isHideTitle();
    const role = App.ControllerManager.getControllerModel(ControllerConst.Avatar);
    const { MALE, FEMALE } = BodyScale.BIG;
    const scale = role.getGe() === AvaGender.FEMALE ? FEMALE : MALE;
    for (const body of [this.avatarBody, this.avatarBodyEffect]) {
      body.scale.set(scale);
      body.meditate();
      body.update(role);
    }
  }

  /** Shows how far the role has come. */
  updateRealm(level: number): void {
    this.auraImg.source = `zjm_aureole_${Math.min(AURAS, Math.ceil(level / LEVELS))}_png`;
    const realm = REALMS.find(({ upTo }) => level <= upTo)!;
    if (realm === this.#realm) return;
    this.#realm = realm;
    this.#leaveRealm?.();
    const { clip, x, y, hasRings } = realm;
    const effect = this.clip(this.realmGp, clip, { offsetX: x, offsetY: y });
    const rings = hasRings ? playKeyframes(this.#rings, JINDAN_RINGS, { loop: true }) : undefined;
    this.ringGp.visible = hasRings;
    this.#leaveRealm = this.own(() => {
      effect?.destroy();
      rings?.stop();
    });
  }

  /** The player has reached a new level: a figure of light rises behind it. */
  celebrate(): void {
    const { effectGp } = this;
    effectGp.visible = true;
    this.clip(this.moteGp, 'stateUp', { playNum: 1, offsetX: 150, offsetY: 320, scale: 1.6 });
    addLvUpEffect(this.wordGp, NEW_REALM);
    this.tween(effectGp)
      .set({ alpha: 0, scale: 1.1 })
      .wait(1240)
      .set({ alpha: 0.5 })
      .to({ alpha: 0, scale: 1.24 }, 750)
      .set({ visible: false });
  }
}
