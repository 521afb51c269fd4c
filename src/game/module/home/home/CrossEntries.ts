import { setShown } from '@/common/display/setShown';
import { timedModes } from '@/common/timedModes';
import { stage } from '@/engine/Stage';
import { skinned } from '@/engine/ui/Component';
import { strayTaps } from '@/engine/ui/StrayTaps';
import { BasePart } from '@/framework/view/BasePart';
import { timedEntries } from './timedEntries';

/** How high the quest, the realm and the chat stand at the foot of the screen. */
const FOOT = 412;

/**
 * The contests and maps that open by the clock. Folded up, the most urgent one stands for all; a tap on it shows them
 * all.
 */
export class CrossEntries extends skinned(BasePart, 'CrossEntriesSkin') {
  #isFolded = true;
  #shown = '';

  /** Shows what there is now, as folded as the player left it; after none at all, folded up. */
  update(): void {
    const onRunOut = () => this.update();
    const entries = timedEntries(timedModes).map((entry) => ({ ...entry, onRunOut }));
    const ids = entries.map(({ actId }) => actId).join();
    this.#isFolded ||= !ids;
    // Another one may take the place of the one that the player reaches for.
    if (!this.#isFolded && ids !== this.#shown) strayTaps.guard(this.crossGp);
    this.#shown = ids;
    this.list.items = entries;
    const last = entries.at(-1);
    if (last) this.crossBtn.data = { ...last, backcall: () => this.#fold(false) };
    setShown(this, last !== undefined);
    setShown(this.crossBtn, this.#isFolded);
    setShown(this.crossGp, !this.#isFolded);
    // Many of them reach up instead of down over the quest.
    const { y } = stage.toLocal({ x: 0, y: 0 }, this);
    this.crossGp.top = Math.min(this.crossBtn.y, stage.height - FOOT - y - this.crossGp.height);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.crossImg.eventMode = 'static';
    this.listen(this.crossImg, 'pointertap', () => this.#fold(true));
  }

  #fold(isFolded: boolean): void {
    // The first entry lies where the one was that has stood for all.
    strayTaps.guard();
    this.#isFolded = isFolded;
    this.update();
  }
}
