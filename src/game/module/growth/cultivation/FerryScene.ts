import { AlphaFilter, type Container } from 'pixi.js';
import { AvaGender } from '@/common/config/FaceType';
import { setImageColor } from '@/common/display/colours';
import { BodyScale } from '@/common/figure/BodyScale';
import type { MovieClip } from '@/engine/motion/MovieClip';
import { type KeyframeRow, playKeyframes } from '@/engine/motion/playKeyframes';
import { Palette } from '@/engine/Palette';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import type { EffectOptions } from '@/framework/effects/EffectOptions';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { BasePart } from '@/framework/view/BasePart';
import { HIDE, type Motions, type Tribulation } from './tribulations';

/** How large a figure is, and where it and its shadow stand. */
const FEMALE = { scale: BodyScale.BIG.FEMALE, centre: -6, shadow: 180 };
const MALE = { scale: BodyScale.BIG.MALE, centre: -31, shadow: 170 };

/** Milliseconds: the view draws back, power gathers, and so much later the shield stands. */
const DRAW_BACK = 670;
const SHIELD_AFTER = 2410;
/** After the outcome: until the smoke of a failure, until the last light of a success, and how long that fades in. */
const SMOKE_AFTER = 3000;
const LIGHT_AFTER = 2500;
const LIGHT_FADE = 3500;

/** Who waits for the tribulation under the open sky, and what comes down there. */
export class FerryScene extends skinned(BasePart, 'FerrySceneSkin') {
  /** How dark the silhouette is: it fades as one shape, not part by part. */
  readonly #shade = new AlphaFilter();
  #shield: MovieClip | undefined;

  /** Shows the role as it looks now. */
  updateBody(): void {
    const role = App.ControllerManager.getControllerModel(ControllerConst.Avatar);
    const { scale, centre, shadow } = role.getGe() === AvaGender.FEMALE ? FEMALE : MALE;
    for (const body of [this.avatarBody, this.avatarBody1]) {
      body.scale.set(scale);
      body.verticalCenter = centre;
      body.isCloseEyes();
      body.isHideTitle();
      body.update(role);
    }
    this.shadowImg.verticalCenter = shadow;
  }

  /** Plays a tribulation. One that is withstood calls back when it is time for the new features. */
  play(tribulation: Tribulation, isWithstood: boolean, showFeatures: () => void): void {
    const { scale, storm, outcomeAt, showsFeaturesAtOnce } = tribulation;
    this.shadowImg.visible = false;
    this.animate([
      [this.bodyGp, {}, [DRAW_BACK, { scale }]],
      [this.imgBgGp, {}, [DRAW_BACK, { scale }]],
    ]);
    this.after(DRAW_BACK, () => this.#gather(tribulation));
    storm(this);
    this.after(outcomeAt, () => (isWithstood ? this.#shine() : this.#smoulder()));
    if (isWithstood)
      this.after(outcomeAt + LIGHT_AFTER + (showsFeaturesAtOnce ? 0 : LIGHT_FADE), showFeatures);
  }

  /** How it looks afterwards, without any motion. */
  showEnd(isWithstood: boolean): void {
    this.shadowImg.visible = false;
    for (const group of [this.bodyGp, this.imgBgGp]) group.scale.set(0.41);
    this.#showSilhouette();
    this.imgGy1.scale.set(1.23);
    this.imgGy3.visible = isWithstood;
    for (const part of [this.imgDark, this.imgGy1]) {
      part.visible = true;
      part.alpha = 1;
    }
  }

  /** Plays a clip around the middle of a holder. */
  effect(holder: Container, name: string, options?: EffectOptions): MovieClip | undefined {
    const clip = this.clip(holder, name, options);
    clip?.anchor.set(0.5);
    return clip;
  }

  /** Shows parts and plays keyframes on them; each row begins with its part. */
  animate(rows: readonly Motions[], loop = false): void {
    const parts = rows.map(([part]) => part);
    const keyframes = rows.map(
      ([, start, ...steps], index): KeyframeRow => [index, { ...start, visible: true }, ...steps],
    );
    const motion = playKeyframes(parts, keyframes, { loop });
    this.own(() => motion.stop());
  }

  dropShield(): void {
    if (this.#shield) App.MCUtils.removeMc(this.#shield);
    this.#shield = undefined;
  }

  #showSilhouette(): void {
    const { avatarBody1 } = this;
    setImageColor(avatarBody1, Palette.black);
    avatarBody1.filters = [avatarBody1.filters ?? [], this.#shade].flat();
    avatarBody1.visible = true;
  }

  #gather({ gathering, shield, shieldGlow }: Tribulation): void {
    this.#showSilhouette();
    this.tween(this.#shade).set({ alpha: 0 }).to({ alpha: 0.93 }, 2250);
    this.effect(this.llxsEff, gathering, { playNum: 5 });
    this.animate([
      [this.imgDark, { alpha: 0 }, [2250, { alpha: 1 }]],
      [this.llxsEff, { scale: 1.5 }, 2600, [800, { scale: 0.75 }], [350, { scale: 0.6 }], HIDE],
      [this.imgGy, { alpha: 0 }, [1580, { alpha: 1 }], 920, [1660, { alpha: 0 }], HIDE],
    ]);
    this.after(SHIELD_AFTER, () => {
      this.#shield = this.effect(this.leidun, shield, { scale: 1.3 });
      this.animate([
        [this.leidun, { alpha: 0 }, [790, { alpha: 1 }]],
        [this.imgGy1, { alpha: 0, scale: shieldGlow }, [790, { alpha: 1 }]],
      ]);
    });
  }

  #shine(): void {
    this.effect(this.xhfmEff1, 'xhfmAct1', { scale: 1.5 });
    this.effect(this.hdhEff, 'hdhAct', { scale: 1.5, playNum: 1 });
    this.animate([[this.imgGy3, { alpha: 0 }, 1400, [1700, { alpha: 1 }]]]);
    this.after(LIGHT_AFTER, () => {
      this.effect(this.xhfmEff2, 'xhfmAct2', { scale: 1.5 });
      this.animate([[this.xhfmEff2, { alpha: 0 }, [LIGHT_FADE, { alpha: 1 }]]]);
    });
  }

  #smoulder(): void {
    this.effect(this.loseEff1, 'loseDianhuAct', { playNum: 6 });
    this.after(SMOKE_AFTER, () => this.effect(this.loseEff2, 'loseMaoyanAct'));
  }
}
