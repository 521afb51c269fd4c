import { setShown } from '@/common/display/setShown';
import { FigureClip } from '@/common/figure/FigureClip';
import { type DrawContent, DrawPanel } from '@/common/lottery/DrawPanel';
import { type KeyframeRow, playKeyframes } from '@/engine/motion/playKeyframes';
import { Component, skinned } from '@/engine/ui/Component';
import { Action } from '@/framework/effects/clipNames';
import type { Scope } from '@/framework/view/Scope';
import type { FeaturedPet } from './featuredPet';

const RISEN = { alpha: 0.6, angle: 0.75, y: 128 };
const FADED = { alpha: 0, angle: 1.2 };

/** A beam grows and two rings rise; from 720 milliseconds on the light bursts. */
const LIGHTS = [
  [
    'img0',
    { alpha: 0.3, scaleX: 1, scaleY: 0.5 },
    [380, { alpha: 0.79, scaleY: 1.47 }],
    [170, { alpha: 1, scaleY: 1.65 }],
    [90, { alpha: 0.75, scaleY: 1.78 }],
    [340, { alpha: 0 }],
  ],
  ['img1', { alpha: 0, scaleX: 1.8, angle: 0, y: 370 }, 160, [560, RISEN], [330, FADED]],
  ['img2', { alpha: 0, scale: 1.8, angle: 0, y: 370 }, [160, { alpha: 0.5 }], [560, RISEN], [330, FADED]],
  ['eff2Gp', { visible: false }, 720, [0, { visible: true }]],
  ['img3', { alpha: 1, scale: 3 }, 720, [330, { alpha: 0 }]],
  ['img4', { alpha: 1, scale: 1.3 }, 720, [330, { alpha: 0, scale: 3.21 }]],
  ['img5', { alpha: 1, scale: 4 }, 720, [380, { alpha: 0, scale: 6 }]],
] as const satisfies KeyframeRow[];

/** The circle under the pet, its name and skill, and the lights of a draw. */
const Altar = skinned(Component, 'PetComeViewSkin');

export interface PetComeContent extends DrawContent {
  pet: FeaturedPet;
  /** A number of the server's, once it has said one. */
  count: number | undefined;
  /** Shows what the pet can do. */
  preview(): void;
}

/** The draw of the divine pet, which stands in a circle of trigrams. */
export class PetComePanel extends DrawPanel {
  readonly #altar = this.heroGp.addChild(new Altar());
  readonly #figure = this.#altar.petGp.addChild(new FigureClip());
  #content: PetComeContent | undefined;

  constructor() {
    super();
    for (const part of [this.#altar.ckGp, this.#altar.petGp]) {
      this.tap(part, () => this.#content?.preview());
    }
  }

  override show(content: PetComeContent): void {
    const { pet, count } = content;
    const { minLb, nameLb, skillImg } = this.#altar;
    super.show(content);
    minLb.text = String(count ?? '');
    nameLb.text = pet.name;
    skillImg.source = pet.skillIcon;
    setShown(skillImg, pet.skillIcon !== '');
    if (pet.model === undefined) this.#figure.clear();
    else this.#figure.show(pet.model, Action.Stand2);
    this.#content = content;
  }

  protected override idle(): void {
    this.clip(this.#altar.effGp, 'pet_bagua', { x: 0, y: 0 });
  }

  protected override playEffect(scope: Scope): Promise<unknown> {
    const { lightGp } = this.#altar;
    const motion = playKeyframes(this.#altar, LIGHTS);
    lightGp.visible = true;
    scope.own(() => {
      motion.stop();
      lightGp.visible = false;
    });
    return motion.finished;
  }
}
