/*
 * Puts the sign-in cards on a carousel and opens it at the current day. The cards are made once
 * and placed in the carousel's cells; a refresh only hands them new data. Moving the carousel
 * unmasks the chosen card and adjusts the arrows.
 */
import { ActivityPage } from '@/common/activity/ActivityPage';
import { CircleList } from '@/common/list/CircleList';
import { skinned } from '@/engine/ui/Component';
import type { NewyearEvent } from '../NewyearEvent';
import { NewSignItem } from './NewSignItem';
import { DAY_COUNT } from './signDays';

const CARD = { width: 152, height: 472 };
const DISTANCE = 180;
const SIDE_SCALE = 0.92;

/** The seven days on a carousel. */
export class NewyearSignInView extends skinned(ActivityPage<NewyearEvent>, 'NewSignViewSkin') {
  readonly carousel = this.contentGp.addChild(
    new CircleList(
      { width: this.contentGp.width, height: this.contentGp.height },
      CARD,
      DISTANCE,
      SIDE_SCALE,
    ),
  );
  readonly cards = Array.from({ length: DAY_COUNT }, () => new NewSignItem());

  override open(): void {
    super.open();
    // `now` can run past the last card: with seven cards, a `now` of 9 opens at 7.
    this.carousel.setDefaultIndex(Math.min(this.event.state.now, DAY_COUNT));
  }

  override refresh(): void {
    for (const [place, card] of this.cards.entries()) card.data = { event: this.event, day: place + 1 };
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    const { carousel } = this;
    // `place` counts from 0 like the array, whereas the carousel's `currIndex` is used as a day
    // and counts from 1.
    carousel.setItemCallback((cell, place) => cell.addChild(this.cards[place]!));
    carousel.setItemCount(DAY_COUNT);
    carousel.setMovedCallback(() => this.#showChosen(carousel.currIndex));
    this.tap(this.leftBtn, () => carousel.jumpToNearly(carousel.currIndex - 1));
    this.tap(this.rightBtn, () => carousel.jumpToNearly(carousel.currIndex + 1));
  }

  /**
   * Day 1 matches place 0, so it unmasks the first card and hides the left arrow; the last day
   * hides the right one.
   */
  #showChosen(day: number): void {
    for (const [place, card] of this.cards.entries()) card.maskRect.visible = place + 1 !== day;
    this.leftBtn.visible = day > 1;
    this.rightBtn.visible = day < DAY_COUNT;
  }
}
