import { setShown } from '@/common/display/setShown';
import { timedModes } from '@/common/timedModes';
import { stage } from '@/engine/Stage';
import { skinned } from '@/engine/ui/Component';
import { strayTaps } from '@/engine/ui/StrayTaps';
import { BasePart } from '@/framework/view/BasePart';
import { LayerManager } from '@/framework/view/layers';
import { timedEntries } from './timedEntries';

/** How high the quest, the realm and the chat stand at the foot of the screen. */
const FOOT = 412;

/**
 * The contests and maps that open by the clock. Folded up, the most urgent one stands for all; a tap on it shows them
 * all. They are put away as soon as the player turns to anything else: they lie over his figure.
 */
export class CrossEntries extends skinned(BasePart, 'CrossEntriesSkin') {
  #isFolded = true;
  #order = '';

  /** Shows what there is now, as folded as the player left it. */
  update(): void {
    const entries = timedEntries(timedModes);
    const order = entries.map(({ actId }) => actId).join();
    // Who reaches for one must not meet another that has just taken its place.
    if (!this.#isFolded && order !== this.#order) strayTaps.guardGone(this.crossGp);
    this.#order = order;
    const onRunOut = () => this.update();
    this.list.items = entries.map((entry) => ({ ...entry, onRunOut }));
    const last = entries.at(-1);
    if (last) this.crossBtn.data = { ...last, backcall: () => this.#fold(false), onRunOut };
    setShown(this, entries.length > 0);
    this.#fold(this.#isFolded);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.crossImg.eventMode = 'static';
    this.listen(this.moreGp, 'pointertap', () => this.#fold(false));
    this.listen(this.crossImg, 'pointertap', () => this.#fold(true));
    this.listen(LayerManager.UI_Main, 'childAdded', () => this.#fold(true));
    this.listen(this.aroundGp, 'pointertap', () => this.#fold(true));
  }

  #fold(isFolded: boolean): void {
    // The first entry lies where the one was that has stood for all.
    if (isFolded !== this.#isFolded) strayTaps.guard();
    this.#isFolded = isFolded;
    setShown(this.crossBtn, isFolded);
    const count = this.list.items.length;
    this.countLb.text = String(count);
    this.moreGp.visible = isFolded && count > 1;
    setShown(this.crossGp, !isFolded);
    this.aroundGp.visible = !isFolded;
    // Many of them reach up instead of down over the quest.
    const { y } = stage.toLocal({ x: 0, y: 0 }, this);
    this.crossGp.top = Math.min(this.crossBtn.y, stage.height - FOOT - y - this.crossGp.height);
  }
}
