/*
 * Runs a craft from a hall: the player turns a carousel to a stove, chooses a recipe, and one
 * button starts, stops or empties the run. The Craft in the model holds the shared state, such as
 * the chosen place, the wish for the best stove and the run itself, and the page reads it anew for
 * each drawing. refresh draws everything, while a timer repeats only the part that shows the run.
 * Places are counted from 1, so a stove's index in ownedStoves is its place less one. The two
 * classes at the end only name the craft.
 */
import { ItemConfig } from '@/common/config/ItemConfig';
import { heldCount } from '@/common/growth/costText';
import { richOf } from '@/common/growth/wording';
import { CircleList } from '@/common/list/CircleList';
import { Palette } from '@/engine/Palette';
import { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import type { Group } from '@/engine/ui/Group';
import { App } from '@/framework/App';
import { formatByType } from '@/framework/helpers/durationText';
import { formatTextFlow } from '@/framework/helpers/format';
import { ViewConst } from '@/framework/ids/ViewConst';
import { toast } from '@/framework/toast';
import { trRich } from '@/framework/tr';
import type { Craft } from '../craft/Craft';
import { ALCHEMY, type CraftKind, FORGING } from '../craft/CraftKind';
import { pressStove, rateLine, showStoveButton, startRun } from '../craft/runs';
import { StoveComp } from '../craft/StoveComp';
import type { StoveRow } from '../ProductConfig';
import { AlchemyVoOpt } from '../ProductConst';
import { ProductScreen } from '../ProductScreen';

const CHOOSE = 9010;
const NO_STOVE = 9030;
const NO_RECIPE = 9031;
const SHORT = 9025;
const FAILED = 9040;
const SUCCEEDED = 9041;
const OUTCOME = 9084;
const TIME_LEFT = 9085;
const START = 9061;
/** What the button reads, by the state of the run. */
const LABELS: Readonly<Record<number, number>> = {
  [AlchemyVoOpt.REFINING]: 9062,
  [AlchemyVoOpt.GET]: 9063,
  [AlchemyVoOpt.OK]: 9064,
};

/** The slots that one, two and three materials lie in. */
const SLOTS = [[], [0], [1, 2], [0, 1, 2]];

/** The page of a hall that runs its craft in one of the player's own stoves. */
abstract class RunPage extends skinned(ProductScreen, 'RunPageSkin') {
  protected abstract readonly kind: CraftKind;

  readonly #carousel = new CircleList({ width: 480, height: 130 }, { width: 136, height: 126 }, 160, 0.7);

  override open(): void {
    super.open();
    // Only the button, bar and time change by the second, so the carousel and the materials are
    // left alone.
    this.every(1000, () => this.#showRun());
  }

  override refresh(): void {
    const craft = this.#craft;
    const { recipe, ownedStoves, hasRun } = craft;
    // Has to come before the stove is read, because it may change curIndex, on which #stove and
    // both arrows depend.
    this.#settleStove();
    const stove = this.#stove;
    // The text describes the recipe's item if one is chosen, else the stove's own.
    const described = recipe?.item ?? stove?.item;
    this.#carousel.setItemCount(ownedStoves.length);
    // With three stoves, place 1 shows only the right arrow, place 2 both and place 3 only the
    // left.
    this.arrowLeftBtn.visible = craft.curIndex > 1;
    this.arrowRightBtn.visible = craft.curIndex < ownedStoves.length;
    this.descLb.textFlow = ownedStoves.length ? '' : trRich(this.kind.texts.noStoves);
    this.content.textFlow = described
      ? formatTextFlow(ItemConfig.getItemData(described)?.desc)
      : trRich(this.kind.texts.getAStove);
    this.gpAuto.setShow(craft.recommendCli);
    this.gpAuto.eventMode = hasRun ? 'none' : 'static';
    this.shield.visible = hasRun;
    this.slideBox.visible = !hasRun;
    this.slideBox.show(craft);
    this.ldCdr.visible = hasRun;
    this.successRate.textFlow = recipe && stove ? rateLine(craft.successIn(stove)) : '';
    // After a finished alchemy run the same label tells how many succeeded and failed, so this
    // must follow the line that sets the rate.
    if (this.kind === ALCHEMY && craft.st === AlchemyVoOpt.GET) {
      this.successRate.textFlow = trRich(OUTCOME, craft.scc, craft.fail);
    }
    this.#showRecipe();
    this.#showRun();
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    const carousel = this.mainGroup.addChild(this.#carousel);
    carousel.setItemCallback((cell, index) => this.#fill(cell, index));
    // Dragging is off during a run and while the best stove is wanted, since #settleStove would
    // put the old place back at the next refresh.
    carousel.setIsCanMoveCallback(() => !this.#craft.hasRun && !this.#craft.recommendCli);
    carousel.setMovedCallback(() => {
      // A move that ends on the stove already chosen needs no redraw.
      if (this.#craft.curIndex === carousel.currIndex) return;
      this.#craft.curIndex = carousel.currIndex;
      this.refresh();
    });
    this.tap(this.arrowLeftBtn, () => this.#turnTo(carousel.currIndex - 1));
    this.tap(this.arrowRightBtn, () => this.#turnTo(carousel.currIndex + 1));
    this.gpAuto.data = { text: '选用最好的炉子' };
    this.tap(this.gpAuto, () => this.#toggleBest());
    // It covers the stoves while a run keeps its own.
    this.tap(this.shield, () => toast(this.kind.texts.busy));
    this.tap(this.choiceBtn, () => {
      if (this.#craft.hasRun) toast(this.kind.texts.busy);
      else App.ViewManager.open(ViewConst.DanyaoChoice, this.kind.stove);
    });
    // pressStove decides by the state of the run. The callback is used only when there is none,
    // and does nothing without a stove.
    this.tap(this.btn, () =>
      pressStove(this.#craft, () => this.#stove && startRun(this.#craft, this.#stove)),
    );
  }

  get #craft(): Craft {
    return this.model.craft(this.kind.stove);
  }

  get #stove(): StoveRow | undefined {
    // At place 0, or with no stoves, this is undefined, and the callers allow for that.
    return this.#craft.ownedStoves[this.#craft.curIndex - 1];
  }

  /** A run keeps its stove; else the best one stays in the middle while the player wants that. */
  #settleStove(): void {
    const craft = this.#craft;
    const { ownedStoves, stoveId, recommendCli } = craft;
    // findIndex gives -1 for a stove that isn't found, so adding 1 makes it 0, which lets the next
    // choice through. A run in the third stove gives 2 + 1 = 3.
    const running = ownedStoves.findIndex(({ id }) => id === stoveId) + 1;
    // The last owned stove counts as the best. With four stoves, none of them running and the wish
    // on, the place becomes 4; with the wish off, curIndex stays as it was.
    craft.curIndex = running || (recommendCli && ownedStoves.length) || craft.curIndex;
    this.#carousel.currIndex = craft.curIndex;
  }

  #fill(cell: Group, index: number): void {
    const stove = this.#craft.ownedStoves[index];
    // The StoveComp is made at the first fill of a cell and found again later, so its tap is set
    // up only once.
    let item = cell.children.find((child) => child instanceof StoveComp);
    if (!item) {
      item = cell.addChild(Object.assign(new StoveComp(), { horizontalCenter: 0 }));
      this.tap(item, () => this.#turnTo(index + 1));
    }
    if (stove) item.data = { stove, isOwned: true, isFocused: stove === this.#stove };
  }

  #turnTo(place: number): void {
    if (this.#craft.hasRun) toast(this.kind.texts.busy);
    else {
      // Cleared before the refresh, or #settleStove would turn straight back to the last stove.
      this.#craft.recommendCli = false;
      this.#carousel.jumpToNearly(place);
      this.refresh();
    }
  }

  #toggleBest(): void {
    const craft = this.#craft;
    const best = craft.ownedStoves.length;
    // Without a stove the wish stays off, and the player is told why.
    craft.recommendCli = best > 0 && !craft.recommendCli;
    if (!best) toast(this.kind.texts.noBestStove);
    this.refresh();
  }

  #showRecipe(): void {
    const { recipe, cost, ob } = this.#craft;
    // More than three materials use the row for three, as there are only three cells.
    const slots = SLOTS[Math.min(3, cost.cost.length)] ?? [];
    [this.drugs0, this.drugs1, this.drugs2].forEach((cell, slot) => {
      // Two materials use slots [1, 2]: cell 0 gets index -1, finds no material and hides, while
      // cells 1 and 2 take materials 0 and 1.
      const material = cost.cost[slots.indexOf(slot)];
      cell.visible = material !== undefined;
      if (!material) return;
      const numStr = new Rich(`${heldCount(material, Palette.shortOnInk)}/${material.v}`);
      cell.data = { item: { i: material.k, c: 1 }, numStr, numSize: 20 };
    });
    this.plusIcon.visible = !recipe;
    this.effImg.visible = recipe !== undefined;
    // Without a recipe the cell gets no item. With one, the count is that of the product, or 0
    // while there is none.
    this.drugs3.data = { item: recipe && { i: recipe.item, c: ob?.v ?? 0 }, enable: true };
    this.drugs3Num.textFlow = richOf(recipe?.name ?? CHOOSE);
  }

  #showRun(): void {
    const craft = this.#craft;
    const { st, cd, progress, hasRun, hasEnded } = craft;
    // No state, or one that has no label of its own, reads as a start.
    showStoveButton(this.btn, craft, st === undefined ? START : (LABELS[st] ?? START));
    // During a run nothing is refused, because the button then stops or empties the stove and
    // needs neither recipe nor materials.
    this.btn.setRefusal(() => (this.#craft.hasRun ? undefined : this.#obstacle));
    // Once the time is up the bar is full, whatever progress says.
    this.ldCdr.value = hasRun && !cd.left() ? 100 : progress;
    this.labelDisplay.visible = hasRun;
    this.labelDisplay.textFlow = hasEnded
      ? trRich(st === AlchemyVoOpt.GET ? SUCCEEDED : FAILED)
      : trRich(TIME_LEFT, formatByType(cd.seconds() * 1000, 3));
  }

  /** The text that says why no run can begin. */
  get #obstacle(): number | undefined {
    // The order decides which text the player gets when several things are missing: first the
    // stove, then the recipe, then the materials.
    if (!this.#stove) return NO_STOVE;
    if (!this.#craft.recipe) return NO_RECIPE;
    return this.#craft.cost.short ? SHORT : undefined;
  }
}

export class AlchemyView extends RunPage {
  protected override readonly kind = ALCHEMY;
}

export class RefinerView extends RunPage {
  protected override readonly kind = FORGING;
}
