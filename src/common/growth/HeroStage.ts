import type { Container } from 'pixi.js';
import { Ease } from '@/engine/motion/Ease';
import { skinned } from '@/engine/ui/Component';
import { setGray } from '@/engine/ui/filters';
import { growFromMiddle } from '@/framework/DisplayUtils';
import { BasePart } from '@/framework/view/BasePart';
import { setShown } from '../display/setShown';
import { addStarImage } from '../display/stars';
import { say, type Wording } from './wording';

export interface HeroLook {
  name?: Wording | undefined;
  picture?: string | undefined;
  /** A small picture beside the name, such as a grade. */
  mark?: string | undefined;
  /** A line at its feet, such as its power. */
  note?: Wording | undefined;
  stars?: readonly [lit: number, total: number];
  isGray?: boolean;
}

const FLOAT = 1600;
/** How long the light behind it and the array at its feet take to turn once around. */
const TURN = 60_000;

/**
 * The face of a feature: a large picture in a light, over an array that turns, with name and stars. A figure that moves
 * goes into `figureGp`.
 */
export class HeroStage extends skinned(BasePart, 'HeroStageSkin') {
  show({
    name,
    picture = '',
    mark = '',
    note,
    stars: [lit, total] = [0, 0],
    isGray = false,
  }: HeroLook): void {
    say(this.nameLb, name);
    say(this.noteLb, note);
    this.heroImg.source = picture;
    setShown(this.markGp, mark !== '');
    this.markImg.source = mark;
    setGray(this.heroImg, isGray);
    addStarImage(this.starGp, total, lit);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    growFromMiddle(this.lightImg);
  }

  protected override enterStage(): void {
    super.enterStage();
    for (const part of [this.lightImg, this.arrayGp]) {
      this.tween<Container>(part, { loop: true })
        .set({ rotation: 0 })
        .to({ rotation: Math.PI * 2 }, TURN);
    }
    this.tween(this.heroImg, { loop: true })
      .to({ verticalCenter: -8 }, FLOAT, Ease.sineInOut)
      .to({ verticalCenter: 0 }, FLOAT, Ease.sineInOut);
  }
}
