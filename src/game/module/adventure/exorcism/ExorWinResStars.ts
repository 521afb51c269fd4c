import { Component, skinned } from '@/engine/ui/Component';
import { setGray } from '@/engine/ui/filters';

/** The three stars of a stage. */
export class ExorWinResStars extends skinned(Component, 'ExorWinResStarsSkin') {
  constructor(count = 0) {
    super();
    this.setStar(count);
  }

  /** Lights so many, and greys the rest. */
  setStar(count: number): void {
    for (const [index, star] of [this.starImg1, this.starImg2, this.starImg3].entries())
      setGray(star, index >= count);
  }
}
