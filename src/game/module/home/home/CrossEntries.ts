import type { HomeActData } from '@/common/activity/HomeActItem';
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
  /** What the player looks at; nothing while they are folded up. */
  #shown: readonly HomeActData[] = [];

  /** Shows what there is now, as folded as the player left it. */
  update(): void {
    const entries = timedEntries(timedModes);
    // The next one after them all must not come up over his figure.
    if (!entries.length) this.#isFolded = true;
    const shown = this.#isFolded ? entries : this.#inPlace(entries);
    // Another row may move those that the player reaches for.
    const isLonger = this.#shown.length > 0 && shown.length > this.#shown.length;
    if (!this.#isFolded && isLonger) strayTaps.guardGone(this.crossGp);
    this.#shown = this.#isFolded ? [] : shown;
    const onRunOut = () => this.update();
    this.list.items = shown.map((entry) => ({ ...entry, onRunOut }));
    const last = entries.at(-1);
    if (last) this.crossBtn.data = { ...last, backcall: () => this.#fold(false), onRunOut };
    this.countLb.text = String(entries.length);
    this.moreGp.visible = this.#isFolded && entries.length > 1;
    setShown(this, entries.length > 0);
    setShown(this.crossBtn, this.#isFolded);
    setShown(this.crossGp, !this.#isFolded);
    this.aroundGp.visible = !this.#isFolded;
    // Many of them reach up instead of down over the quest.
    const { y } = stage.toLocal({ x: 0, y: 0 }, this);
    this.crossGp.top = Math.min(this.crossBtn.y, stage.height - FOOT - y - this.crossGp.height);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.crossImg.eventMode = 'static';
    this.listen(this.moreGp, 'pointertap', () => this.#fold(false));
    this.listen(this.crossImg, 'pointertap', () => this.#fold(true));
    this.listen(LayerManager.UI_Main, 'childAdded', () => this.#fold(true));
    this.listen(this.aroundGp, 'pointertap', () => this.#fold(true));
  }

  /** While the player looks at them, each keeps its place: one that ends leaves a gap, a new one comes last. */
  #inPlace(entries: readonly HomeActData[]): HomeActData[] {
    const places = new Map(this.#shown.map(({ actId }) => [actId, { actId, isShow: false } as HomeActData]));
    for (const entry of entries) places.set(entry.actId, entry);
    return [...places.values()];
  }

  #fold(isFolded: boolean): void {
    if (isFolded === this.#isFolded) return;
    // The first entry lies where the one was that has stood for all.
    strayTaps.guard();
    this.#isFolded = isFolded;
    this.update();
  }
}
