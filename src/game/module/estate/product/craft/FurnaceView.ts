/*
 * Drives the stove screen of one craft: the strip of stoves, the recipe and amount, the time of
 * the run and the main button. The state of the run lives in the `Craft` that the model gives for
 * `kind.stove`. The view itself keeps the level in focus, `targetLv`, and derives the stove, its
 * place in the strip and the success rate from it. Gestures change that level or act on the craft,
 * and `refresh` redraws from both. A subclass supplies `kind` and `look`, which must be there by
 * the time `childrenCreated` reads them.
 */
import { ItemConfig } from '@/common/config/ItemConfig';
import { confirm } from '@/common/confirm';
import { ItemUtils } from '@/common/ItemUtils';
import { openHelp } from '@/common/popup/help/openHelp';
import { removeTweens } from '@/engine/motion/tween';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { formatByType } from '@/framework/helpers/durationText';
import { toPair } from '@/framework/helpers/rewards';
import { ViewConst } from '@/framework/ids/ViewConst';
import { toast } from '@/framework/toast';
import { trRich } from '@/framework/tr';
import { ProductConfig, type StoveRow } from '../ProductConfig';
import { AlchemyVoOpt } from '../ProductConst';
import { ProductScreen } from '../ProductScreen';
import { eventBonus } from './bonuses';
import type { Craft } from './Craft';
import { ALCHEMY, type CraftKind } from './CraftKind';
import { pressStove, rateLine, showStoveButton, startRun } from './runs';
import { StoveComp } from './StoveComp';

const EXP = 12997;
const STOP = 9062;
const RECEIVE = 9063;
const CLEAR = 12783;
const OUTCOME = 13006;
const NO_RECIPE = 9031;

/** The width of a stove in the strip. */
const STOVE = 200;
const SECOND = 1000;

/** A furnace: a stove out of a strip, a recipe and an amount, then the run and its product. */
export abstract class FurnaceView extends skinned(ProductScreen, 'FurnaceSkin') {
  protected abstract readonly kind: CraftKind;
  protected abstract readonly look: { title: string; background: string; help: string };

  /** The level of the stove in focus. */
  targetLv = 0;

  /**
   * One cell for each stove of the craft, in table order, so that an index here is also a place in
   * `stoves`.
   */
  #cells: StoveComp[] = [];

  override open(): void {
    super.open();
    const first = toPair(ProductConfig.getInitValue('initAlchemy'), ',').v;
    // Opens at the higher of the setting's level and the best owned stove's. With 1 from the
    // setting and owned levels 1 and 3, that is 3; without an owned stove the setting decides
    // alone.
    this.#turnTo(Math.max(first, ...this.#craft.ownedStoves.map(({ lv }) => lv)));
    this.every(1000, () => this.#showProgress());
    this.clip(this.sparksGp, 'df_mc_huoxing', { centred: true, blendMode: 'add' });
  }

  override refresh(): void {
    const craft = this.#craft;
    const { nextExp, stoves, stoveId } = craft;
    // The server may tell of a run late, when the player has turned to another stove.
    const runningLv = ProductConfig.stove.get(stoveId)?.lv ?? this.targetLv;
    // This has to come before the cells are filled, because `isFocused`, the large picture and the
    // arrows all follow `targetLv`. Without a run `stoveId` is undefined and the focus stays where
    // it is.
    if (runningLv !== this.targetLv) this.#turnTo(runningLv);
    stoves.forEach((stove, index) => {
      const cell = this.#cells[index];
      if (cell) cell.data = { stove, isOwned: craft.owns(stove), isFocused: stove.lv === this.targetLv };
    });
    const focused = stoves[this.#place];
    this.heroImg.source = focused ? `df_img_stove${focused.id}_png` : '';
    this.leftarrow.visible = this.#place > 0;
    this.rightarrow.visible = this.#place < stoves.length - 1;
    this.title1img.source = craft.levelImage;
    this.maxlb.visible = nextExp === undefined;
    this.xlBtn.visible = this.explb.visible = nextExp !== undefined;
    this.explb.textFlow = trRich(EXP, craft.exp, nextExp);
    this.#showRecipe();
    this.#showProgress();
    this.#showButton();
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    const { title, background, help } = this.look;
    Object.assign(this.fullDlg, { titleImgStr: title, bgImgStr: background });
    this.nsBtn.visible = this.kind === ALCHEMY;
    this.#cells = this.#craft.stoves.map((_stove, index) =>
      this.ctgp.addChild(Object.assign(new StoveComp(), { x: (index + 1) * STOVE })),
    );
    // With room for one more at either end, the first and the last stove reach the middle.
    this.ctgp.width = (this.#cells.length + 2) * STOVE;
    // A drag rarely ends exactly on a stove: one that stops at 430 rounds to place 2, and the
    // strip then glides back to 400.
    this.listen(this.scr, 'scrollend', () => this.#focus(Math.round(this.scr.scrollX / STOVE)));
    this.tap(this.leftarrow, () => this.#focus(this.#place - 1));
    this.tap(this.rightarrow, () => this.#focus(this.#place + 1));
    this.tap(this.fullDlg.helpBtn, () => openHelp(help));
    this.tap(this.xlBtn, () => App.ViewManager.open(this.kind.researchView));
    for (const slot of [this.addimg, this.rimg]) this.tap(slot, () => this.#pickRecipe());
    this.tap(this.rbtn, () => pressStove(this.#craft, () => this.#start()));
  }

  get #craft(): Craft {
    return this.model.craft(this.kind.stove);
  }

  /** Where the stove in focus stands in the strip, from 0. */
  get #place(): number {
    // A level that no stove has makes `findIndex` give -1, which is raised to the first place.
    return Math.max(
      0,
      this.#craft.stoves.findIndex(({ lv }) => lv === this.targetLv),
    );
  }

  /**
   * The percentage shown and used for the run, capped: 90 from the table and a bonus of 20 give
   * 100, not 110. Without a stove it is 0, which also makes the main button unusable.
   */
  get #rate(): number {
    const stove = this.#craft.stoves[this.#place];
    return stove ? Math.min(100, this.#craft.successIn(stove) + eventBonus(this.kind)) : 0;
  }

  /**
   * Jumps without a glide. The level is set first because `#place` is derived from it, and a tween
   * still under way is removed so that it can't pull the strip elsewhere.
   */
  #turnTo(level: number): void {
    this.targetLv = level;
    removeTweens(this.scr);
    this.scr.scrollX = this.#place * STOVE;
  }

  #focus(place: number): void {
    if (!this.isShow()) return;
    // During a run the focus may not move: `targetLv` keeps its value, so the tween below carries
    // the strip back to the stove it came from. A place beyond either end finds no stove and has
    // the same effect.
    if (this.#craft.hasRun) toast(this.kind.texts.busy);
    else this.targetLv = this.#craft.stoves[place]?.lv ?? this.targetLv;
    removeTweens(this.scr);
    this.tween(this.scr).to({ scrollX: this.#place * STOVE }, 200);
    this.refresh();
  }

  #showRecipe(): void {
    const craft = this.#craft;
    const { recipe, hasRun } = craft;
    const burns = this.kind === ALCHEMY && craft.st === AlchemyVoOpt.REFINING;
    this.scope.redraw(() => {
      if (burns) this.clip(this.effgp, 'dfyh_mc_hy', { x: -102, y: -30 });
    });
    // The other parts build on `show1`, so it is set first. It stands for having neither recipe
    // nor run; a run whose recipe isn't in the table still shows the parts of a filled stove.
    this.addimg.visible = this.show1.visible = !recipe && !hasRun;
    this.rimg.visible = this.rname.visible = recipe !== undefined && !burns;
    this.show2.visible = this.sr.visible = !this.show1.visible;
    this.show3.visible = this.show2.visible && !hasRun;
    this.show4.visible = hasRun;
    if (recipe) {
      this.rimg.source = ItemConfig.getItemIcon(recipe.item);
      this.rname.text = ItemConfig.getItemName(recipe.item);
    }
    this.show2.show(craft.cost.cost);
    this.show3.show(craft);
    this.sr.textFlow = craft.hasEnded ? trRich(OUTCOME, ...this.#outcome) : rateLine(this.#rate);
  }

  /** Successes and failures of the ended run; forging counts none, since it makes one piece. */
  get #outcome(): [number, number] {
    const { st, amount, scc, fail } = this.#craft;
    // `OK` marks a run that failed as a whole, so an amount of 5 gives 0 successes and 5 failures,
    // whatever the separate counts say.
    if (st === AlchemyVoOpt.OK) return [0, amount];
    return this.kind === ALCHEMY ? [scc, fail] : [amount, 0];
  }

  #showProgress(): void {
    const { progress, hasEnded, st, cd } = this.#craft;
    const { succeeded, failed } = this.kind.texts;
    // It glides from second to second, but is full as soon as the words say so.
    this.bar.animation = hasEnded ? 0 : SECOND;
    this.bar.value = progress;
    if (hasEnded) this.bartip.textFlow = trRich(st === AlchemyVoOpt.GET ? succeeded : failed);
    else this.bartip.text = formatByType(cd.seconds() * 1000, 1);
  }

  #showButton(): void {
    const craft = this.#craft;
    const { st } = craft;
    // Without a state the button offers to start; a state that isn't listed here, such as a run
    // still refining, falls back to `STOP`.
    const labels: Record<number, number> = { [AlchemyVoOpt.OK]: CLEAR, [AlchemyVoOpt.GET]: RECEIVE };
    showStoveButton(this.rbtn, craft, st === undefined ? this.kind.texts.start : (labels[st] ?? STOP));
    // `sr` is hidden when there is neither recipe nor run, so `#showRecipe` must have run before
    // this.
    this.rbtn.setUsable(this.sr.visible && this.#rate > 0);
  }

  /** The stove in focus if the player owns it; else he learns where to get it. */
  #ownStove(): StoveRow | undefined {
    const stove = this.#craft.stoves[this.#place];
    // A missing stove is returned as undefined without a message; only a stove that exists but
    // isn't owned brings up the toast and the tips.
    if (!stove || this.#craft.owns(stove)) return stove;
    toast(this.kind.texts.stoveNotOwned);
    ItemUtils.showTips(stove.item);
    return undefined;
  }

  #pickRecipe(): void {
    const { texts, stove } = this.kind;
    if (!this.#ownStove()) return;
    if (this.#craft.hasRun) toast(texts.busy);
    else if (this.#craft.level < 1) toast(texts.unskilled);
    else App.ViewManager.open(ViewConst.FormulaSelectView, this.targetLv, stove);
  }

  /**
   * The first obstacle found ends the attempt: stove, recipe, materials, then the player's refusal
   * of the risk. At a rate of 100 the question is skipped. The stove is fixed before the wait for
   * the answer, so the run starts in the one that was checked even if the focus has moved since.
   */
  async #start(): Promise<void> {
    const craft = this.#craft;
    const { short } = craft.cost;
    const stove = this.#ownStove();
    if (!stove) return;
    if (!craft.recipe) toast(NO_RECIPE);
    else if (short) toast(this.kind.texts.short);
    else if (this.#rate >= 100 || (await confirm({ contStr: trRich(this.kind.texts.risky) })))
      startRun(craft, stove);
  }
}
