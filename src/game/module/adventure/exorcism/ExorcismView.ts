/*
 * Shows one chapter of a mode and leads on to the stage, rank, sweep and star reward views.
 * Opening sets the chapter of both modes to the furthest open one and takes the mode from the
 * model; refreshing then draws all from the model, the mode and its chapter. Turning a page moves
 * the current mode's chapter alone, while switching also writes the mode to the model, where it
 * outlasts this view.
 */
import { AvatarUtil } from '@/common/AvatarUtil';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { jyan_mc_tx } from '@/framework/effects/descriptors';
import { MCUtils } from '@/framework/effects/MCUtils';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { BaseModel } from '@/framework/module/BaseModel';
import { toast } from '@/framework/toast';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { ExorcismConfig, type ExorcismStage } from './ExorcismConfig';
import { ExorcismPlayType } from './ExorcismConst';
import type { ExorcismModel } from './ExorcismModel';

const CHAPTER = 1750;
const STAGE_SHUT = 1775;
const NONE_PASSED = 11952;
const PASSED = 11953;
const HARD_SHUT = 11956;
const GLOW = { scale: 0.8, y: 42 };

const { Normal, Forever } = ExorcismPlayType;

/** One chapter of a mode with its six stages. */
export class ExorcismView extends skinned(BaseView<ExorcismModel>, 'ExorcismViewSkin') {
  playType: number = Normal;
  readonly #items = [this.item1, this.item2, this.item3, this.item4, this.item5, this.item6];
  /** The chapter that each mode shows. */
  #chapters: Record<number, number> = {};

  get chapter(): number {
    return this.#chapters[this.playType] ?? 1;
  }

  override open(): void {
    super.open();
    // Must come before the first drawing, which reads the chapter from here. The keys are the
    // modes, so `{ 1: 2, 2: 1 }` shows chapter 2 in normal and chapter 1 in hard mode.
    this.#chapters = { [Normal]: this.#lastChapter(Normal), [Forever]: this.#lastChapter(Forever) };
    this.playType = this.model.entryPlayType;
    this.#appear();
  }

  override refresh(): void {
    const { model, playType, chapter } = this;
    this.currentState = `type${playType}`;
    // Counts hard stages, whichever mode is shown.
    const passed = model.getTongNum();
    this.descLab.textFlow = trRich(passed > 0 ? PASSED : NONE_PASSED, passed);
    this.chapterLb.textFlow = trRich(CHAPTER, chapter);
    this.starLb.text = model.getChapterStar(chapter, playType);
    // The position in the chapter's list picks the item, so list and items must keep the same
    // order.
    for (const [index, stage] of ExorcismConfig.getChapterList(chapter, playType).entries()) {
      const isOpen = AvatarUtil.getIsLvEnough(stage.level) && model.isExorcismOpen(stage.id, playType);
      this.#items[index]?.setData(stage, model.starsOf(stage, playType), isOpen);
    }
    // The arrows are the only bounds for turning pages, as `#turnPage` checks none. With chapter 2
    // the furthest open, the right one is gone on chapter 2.
    this.leftGp.visible = chapter > 1;
    this.rightGp.visible = chapter < this.#lastChapter(playType);
    this.#showSweep();
    MCUtils.getInstance().setBtnEffect(this.pjBtn, jyan_mc_tx, model.isPjEff(playType), GLOW);
  }

  override updateByModel(_model: BaseModel, changeId?: number): void {
    // A sweep reply redraws just the glow of the sweep button; other changes redraw the whole
    // view.
    if (changeId === ProtoType.EXORCISM_SWEEP_RES || changeId === ProtoType.EXORCISM_HARD_SWEEP_RES)
      this.#showSweep();
    else this.refreshSoon();
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.setResGp('release_exorcism');
    this.tap(this.rankBtn, () => App.ViewManager.open(ViewConst.ExorcismRankView, this.playType));
    this.tap(this.sweepBtn, () => App.ViewManager.open(ViewConst.ExorcismSweepView, this.playType));
    this.tap(this.pjBtn, () => App.ViewManager.open(ViewConst.ExorcismPJView, this.playType));
    this.tap(this.leftGp, () => this.#turnPage(-1));
    this.tap(this.rightGp, () => this.#turnPage(1));
    this.tap(this.foreverBtn, () => this.#switchTo(Normal));
    this.tap(this.foreverBtn2, () => this.#switchTo(Forever));
    // An item has no stage until it is first drawn, and a tap before that does nothing.
    for (const item of this.#items) this.tap(item, () => item.conf && this.#visit(item.conf));
  }

  #appear(): void {
    // Comes first, because the rise starts from the width that drawing sets: at place 2, 0.9 wide,
    // the height peaks at 0.936. Drawn afterwards, a change of scale would undo the starting
    // height of 0.
    this.refresh();
    for (const item of this.#items) item.playAni();
  }

  #showSweep(): void {
    const { model, playType } = this;
    const isWaiting = !model.hasSwept(playType) && model.getSweepChapter(playType) !== undefined;
    MCUtils.getInstance().setBtnEffect(this.sweepBtn, jyan_mc_tx, isWaiting, GLOW);
  }

  #lastChapter(type: number): number {
    // Goes by the furthest open stage, not the furthest passed: a star on the last stage of
    // chapter 1 already gives chapter 2 if another stage follows.
    return Number(this.model.getLastExorcismVo(type)?.chapter ?? 1);
  }

  #turnPage(by: number): void {
    this.#chapters[this.playType] = this.chapter + by;
    this.#appear();
  }

  #switchTo(type: number): void {
    if (type === this.playType) return;
    if (type === Forever && !this.model.isCanOpen()) {
      const { chapter, point } = this.model.getOpenChapter() ?? {};
      toast(HARD_SHUT, chapter, point);
      return;
    }
    this.playType = this.model.entryPlayType = type;
    // Redraws without the rise that opening and paging play.
    this.refresh();
  }

  #visit({ id, level }: ExorcismStage): void {
    // The level is checked before the order of stages, so a stage barred by both doesn't bring the
    // `STAGE_SHUT` toast.
    if (!AvatarUtil.getIsLvEnough(level, true)) return;
    if (this.model.isExorcismOpen(id, this.playType))
      App.ViewManager.open(ViewConst.ExorChapterView, id, this.playType);
    else toast(STAGE_SHUT);
  }
}
