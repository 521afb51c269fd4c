import { skinned } from '@/engine/ui/Component';
import { BaseView } from '@/framework/view/BaseView';
import { DragonadvConfig } from './DragonadvConfig';

const A_PAGE = 9;
const A_ROW = 3;
/** The height of a row of cards, and what parts it from the next. */
const [ROW, GAP] = [210, 12];

/** The album of the sealed bosses. */
export class FengYaoView extends skinned(BaseView, 'FengYaoViewSkin') {
  #first = 0;

  override open(): void {
    this.setResGp('release_fengYao');
    super.open();
    this.#first = 0;
  }

  override refresh(): void {
    const cards = DragonadvConfig.FYconfs;
    this.list.items = cards.slice(this.#first, this.#first + A_PAGE);
    // As high as a full page, or as all cards there are: turning the pages doesn't move the buttons.
    this.list.height = Math.ceil(Math.min(cards.length, A_PAGE) / A_ROW) * (ROW + GAP) - GAP;
    this.idxLab.text = `${this.#first / A_PAGE + 1} / ${Math.ceil(cards.length / A_PAGE)}`;
    this.LBtn.setUsable(this.#first > 0);
    this.RBtn.setUsable(this.#first + A_PAGE < cards.length);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.LBtn, () => this.#turnTo(this.#first - A_PAGE));
    this.tap(this.RBtn, () => this.#turnTo(this.#first + A_PAGE));
  }

  #turnTo(first: number): void {
    // The popup doesn't shrink under the finger.
    this.list.minHeight = this.list.height;
    this.#first = first;
    this.refresh();
  }
}
