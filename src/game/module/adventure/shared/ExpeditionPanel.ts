import { confirm } from '@/common/confirm';
import type { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import type { ItemTap } from '@/engine/ui/List';
import { strayTaps } from '@/engine/ui/StrayTaps';
import { App } from '@/framework/App';
import { formatByType } from '@/framework/helpers/durationText';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { toast } from '@/framework/toast';
import { tr, trRich } from '@/framework/tr';
import { BasePart } from '@/framework/view/BasePart';
import type { ChapterEntry } from './chapterEntries';
import { studyTip } from './studyTip';

const PLAIN = 3002;
const CHOSEN = 3266;
const CALL_BACK = 3291;
const NOT_LEARNT = 3301;
const NOT_CLEARED = 3303;

/** What sets the expeditions of the dungeon and of the map adventure apart. */
export interface ExpeditionMode {
  chapters(): ChapterEntry[];
  /** The name of the chapter that the soul is out in, if it is. */
  place(): string | undefined;
  /** The text ids of the main button. */
  labels: { start: number; stop: number };
  saleView: number;
  chosen(chapter: ChapterEntry): void;
  start(): void;
  stop(): void;
}

const soul = () => App.ControllerManager.getControllerModel(ControllerConst.SoulOut);

/** What both expeditions show: the chapters to choose from, the time of the run at hand, and the buttons. */
export class ExpeditionPanel extends skinned(BasePart, 'ExpeditionPanelSkin') {
  chooseMap: ChapterEntry | undefined;
  #mode: ExpeditionMode | undefined;
  #wasOut = false;

  /** Chooses that chapter, or else the first if it is cleared. */
  open(mode: ExpeditionMode, chapterId?: number): void {
    this.#mode = mode;
    this.#wasOut = false;
    const first = mode.chapters().find(({ id }) => chapterId === undefined || id === chapterId);
    if (first?.isPass) this.selectMap(first);
  }

  refresh(): void {
    const mode = this.#mode;
    if (!mode) return;
    const isOut = mode.place() !== undefined;
    // Who calls the soul back just as it comes home doesn't mean to pay for another journey.
    if (this.#wasOut && !isOut) strayTaps.guard(this.outBtn);
    this.#wasOut = isOut;
    this.listView.items = mode
      .chapters()
      .map((entry) => ({ ...entry, isChoose: entry.id === this.chooseMap?.id }));
    this.outingGp.visible = isOut;
    this.outBtn.label = tr(isOut ? mode.labels.stop : mode.labels.start);
    this.outBtn.look = isOut ? 'jade' : 'gold';
  }

  selectMap(chapter: ChapterEntry): void {
    if (!chapter.isPass) {
      toast(NOT_CLEARED);
      return;
    }
    this.chooseMap = chapter;
    this.chooseLb.textFlow = trRich(CHOSEN, chapter.name);
    this.#mode?.chosen(chapter);
    this.refresh();
  }

  /** Shows the milliseconds that are left of a run. */
  showProgress(left: number, whole: number, caption: Rich): void {
    this.outingBar.maximum = whole;
    this.outingBar.value = whole - left;
    this.barLb.textFlow = trRich(PLAIN, formatByType(left, 3));
    this.outingLb.textFlow = caption;
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.listen(this.listView, 'itemtap', ({ item }: ItemTap<ChapterEntry>) => this.selectMap(item));
    this.tap(this.outBtn, () => void this.#onOutBtnClick());
    this.tap(this.jishouBtn, () => {
      if (!soul().canAutoSale) studyTip('sell');
      else if (this.#mode) App.ViewManager.open(this.#mode.saleView);
    });
  }

  async #onOutBtnClick(): Promise<void> {
    const mode = this.#mode;
    const place = mode?.place();
    if (place !== undefined) {
      if (await confirm({ contStr: trRich(CALL_BACK, place) })) mode?.stop();
    } else if (soul().isLearn) mode?.start();
    else {
      studyTip('soulOut');
      toast(NOT_LEARNT);
    }
  }
}
