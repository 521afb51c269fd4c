/*
 * Lets the player move along a strip of chapter figures and spend an entry on the chosen one.
 * `chapterId` is what the parts share: after opening, `#moveTo` alone changes it, and only to a
 * reachable chapter, then redraws the labels and brings the strip to the matching stop. The arrows
 * and the end of a drag both go through it. An entry is agreed to first and then requested with
 * its payment; once the model reports a run, this view gives way to the one that shows it.
 */
import { agreesOnce } from '@/common/agreesOnce';
import { ItemConfig } from '@/common/config/ItemConfig';
import { ItemUtils } from '@/common/ItemUtils';
import { openHelp } from '@/common/popup/help/openHelp';
import { removeTweens } from '@/engine/motion/tween';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { BaseModel } from '@/framework/module/BaseModel';
import { toast } from '@/framework/toast';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { aimedAt, SLOT, stopsOf } from './chapterStrip';
import { SVModelComp } from './SVModelComp';
import { SwordValleyConfig } from './SwordValleyConfig';
import { Payment } from './SwordValleyConst';
import type { SwordValleyModel } from './SwordValleyModel';

const RECOMMENDED = 12502;
const FREE_ENTRIES = 12503;
const SHORT = 12506;
const ENOUGH = 12507;
const HELP = 12530;
const NOT_PASSED = 12560;
const CANNOT_PAY = 12561;

/** The two ways to use an entry: the request, the option not to be asked, and the questions. */
const CHALLENGE = {
  request: ProtoType.SWORDVALLEY_OPEN_REQ,
  option: 'swordvalleyChallenge',
  free: 12489,
  paid: 12567,
};
const SWEEP = {
  request: ProtoType.SWORDVALLEY_SWEEP_REQ,
  option: 'swordvalleySweep',
  free: 12565,
  paid: 12568,
};

const GLIDE = 200;
const ASIDE_SCALE = 0.8;

/** The chapters of one difficulty on a strip, to be entered or swept. */
export class SVDragonView extends skinned(BaseView<SwordValleyModel>, 'SVDragonSkin') {
  chapterId = 0;
  #stops = new Map<number, number>();
  #figures: SVModelComp[] = [];

  /**
   * The order matters: `#buildStrip` takes the difficulty from `chapterId`, and `#moveTo` needs
   * the stops that it makes. The time of 0 puts the strip in place without a glide.
   */
  override open(chapterId: number): void {
    super.open(chapterId);
    this.chapterId = chapterId;
    this.#buildStrip();
    this.#rescale();
    this.#moveTo(chapterId, 0);
    // A drag takes over from a glide still under way, which would otherwise go on pulling at
    // `scrollX`.
    this.listen(this.stripScr, 'scrollstart', () => removeTweens(this.stripScr));
    this.listen(this.stripScr, 'scrollend', () =>
      this.#moveTo(aimedAt(this.#stops, this.stripScr.scrollX, this.chapterId)),
    );
  }

  override refresh(): void {
    const { chapterId, model } = this;
    const chapter = SwordValleyConfig.chapter.get(chapterId);
    this.nameLb.text = chapter?.name ?? '';
    // The keys of the stops are chapter ids. With chapters 4 to 6, the left arrow is hidden at 4
    // and the right one at 6.
    this.leftBtn.visible = chapterId > Math.min(...this.#stops.keys());
    this.rightBtn.visible = chapterId < Math.max(...this.#stops.keys());
    this.recommendLb.textFlow = trRich(RECOMMENDED, chapter?.recommend);
    this.timesLb.textFlow = trRich(FREE_ENTRIES, model.freeEntriesLeft);
    this.rewardRow.show(strToCommIconRenderData(chapter?.viewreward, false, false));
    const { k, v } = model.entryCost;
    this.challengeBtn.setRefusal(() => this.#refusal);
    // A chapter not yet passed is refused before the price is even looked at.
    this.sweepBtn.setRefusal(() => (this.#isPassed ? this.#refusal : NOT_PASSED));
    for (const cost of [this.leftlb, this.rightlb]) {
      cost.setCommCost(k, v, ENOUGH, SHORT);
      cost.visible = model.freeEntriesLeft === 0;
    }
  }

  override updateByModel(_model: BaseModel, changeId?: unknown): void {
    // An open reply that has led to a run replaces this view; any other change, a sweep's reply
    // included, just redraws it.
    if (changeId !== ProtoType.SWORDVALLEY_OPEN_RES || !this.model.isInRun) {
      this.refreshSoon();
      return;
    }
    this.closeSelf();
    App.ViewManager.open(ViewConst.SVMonsterView);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.setResGp('release_swordvalley');
    SwordValleyConfig.noSlideOnScrollerEnd(this.stripScr);
    this.tap(this.fullDlg.helpBtn, () => openHelp(HELP));
    this.tap(this.shopBtn, () => this.applyFunc(ProtoType.SWORDVALLEY_CD_REQ));
    this.tap(this.leftBtn, () => this.#moveTo(this.chapterId - 1));
    this.tap(this.rightBtn, () => (this.#isPassed ? this.#moveTo(this.chapterId + 1) : toast(NOT_PASSED)));
    this.tap(this.challengeBtn, () => this.#useEntry(CHALLENGE));
    this.tap(this.sweepBtn, () => this.#useEntry(SWEEP));
  }

  get #difficulty(): number {
    return SwordValleyConfig.difficultyOf(this.chapterId);
  }

  get #isPassed(): boolean {
    return this.model.ps.includes(this.chapterId);
  }

  /** Why no entry is to be had. */
  get #refusal(): number | undefined {
    const { freeEntriesLeft, entryCost } = this.model;
    return freeEntriesLeft > 0 || ItemUtils.isItemEnough(entryCost) ? undefined : CANNOT_PAY;
  }

  #buildStrip(): void {
    const chapters = SwordValleyConfig.getChapterIdsByDifficulty(this.#difficulty);
    const figures = chapters.map((id, place) =>
      Object.assign(new SVModelComp(id), { x: SLOT.width * (place + 1) }),
    );
    this.#stops = stopsOf(chapters);
    this.#figures = figures;
    // With 3 chapters the figures stand at 1, 2 and 3 slot widths on a strip 5 wide, which leaves
    // room before the first and after the last for either to be scrolled to.
    this.stripGp.width = SLOT.width * (chapters.length + 2);
    for (const figure of figures) this.stripGp.addChild(figure);
    this.own(() => {
      for (const figure of figures) figure.removeFromParent();
    });
  }

  /** A chapter out of reach sends the strip back to the current one. */
  #moveTo(target: number, time = GLIDE): void {
    const isReachable = this.model.isReachable(target, this.#difficulty);
    if (isReachable) this.chapterId = target;
    const scrollX = this.#stops.get(this.chapterId) ?? 0;
    // Two tweens on `scrollX` would work against each other, so the old one goes before a new one
    // starts or the position is set.
    removeTweens(this.stripScr);
    this.refresh();
    // Only a reachable target can skip the glide. A refused one glides back and then tells the
    // player why.
    if (isReachable && !time) {
      this.stripScr.scrollX = scrollX;
      return;
    }
    this.tween(this.stripScr)
      .to({ scrollX }, GLIDE)
      .call(() => {
        // A drag may have cut short the glide to this chapter.
        this.#rescale();
        if (!isReachable) toast(NOT_PASSED);
      });
  }

  /**
   * After opening, this runs when a glide has ended, so the figures change size once the strip has
   * come to rest.
   */
  #rescale(): void {
    for (const figure of this.#figures)
      figure.setMcGpScale(figure.chapterId === this.chapterId ? 1 : ASIDE_SCALE);
  }

  async #useEntry(use: typeof CHALLENGE | typeof SWEEP): Promise<void> {
    const { request, option, free, paid } = use;
    // Chapter, price and free count are noted before the question, since the strip and the model
    // may change while it is open. The request is for the chapter that was asked about.
    const { chapterId } = this;
    const { entryCost: cost, freeEntriesLeft } = this.model;
    const isFree = freeEntriesLeft > 0;
    if (!isFree && this.#refusal) {
      toast(this.#refusal);
      return;
    }
    const question = isFree ? trRich(free) : trRich(paid, ItemConfig.getItemName(cost.k), cost.v);
    if (!(await agreesOnce(option, question))) return;
    // If 1 free entry was left at the question and none is now, the second round goes by the paid
    // price instead.
    const { entryCost, freeEntriesLeft: left } = this.model;
    // The reply to an earlier entry may have come since, which raises the price: then he is asked anew.
    if (entryCost.v !== cost.v || left !== freeEntriesLeft) void this.#useEntry(use);
    else void this.applyFunc(request, chapterId, isFree ? Payment.free : Payment.item);
  }
}
