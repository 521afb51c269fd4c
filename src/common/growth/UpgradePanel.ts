import { stage } from '@/engine/Stage';
import { skinned } from '@/engine/ui/Component';
import { BasePart } from '@/framework/view/BasePart';
import { addLvUpEffect } from '../display/motions';
import { setShown } from '../display/setShown';
import type { CostItemData } from './CostItem';
import type { Column, Comparison } from './columns';
import type { CostText } from './costText';
import type { StepAction } from './StepButton';
import type { Step } from './step';
import { say, type Wording } from './wording';

/** How a panel looks at the top. What isn't named here goes: next column, cost, note and buttons. */
interface TopLook {
  /** What stands in the place of cost and buttons: a text, a picture. */
  text?: Wording;
  image?: string;
  /** The button stays, gray, and reads this. */
  button?: number | string;
  /** The next column stays and shows this. */
  next?: Column;
  keepsCost?: boolean;
}

/** All that a panel shows. */
export interface Upgrade extends Partial<Comparison> {
  step: Step;
  /** Where a step brings only a part of a level: the panel then celebrates those that raise it. */
  level?: number;
  /** A line above everything. */
  heading?: Wording;
  /** Experience. At the top the bar is full. */
  bar?: { value: number; maximum: number; text?: Wording | undefined };
  costText?: CostText;
  /** Shown in place of the step's cost. */
  items?: readonly CostItemData[];
  /** A line above the buttons, such as a condition, and what a tap on it does. */
  note?: Wording | undefined;
  onNote?: () => void;
  button: StepAction;
  /**
   * A second button to its left: one key, choosing what is used up. One that raises others too brings a step of its own,
   * and stays while only the thing shown is at the top.
   */
  twin?: (StepAction & { step?: Step }) | undefined;
  top?: TopLook;
}

/** How far above the middle of the stage a screen has its hero, and a popup its title. */
const HERO = 305;

/**
 * Attributes now and next, a cost and a button, on the paper of its screen. What a page's skin puts inside it stands below
 * the columns, and scrolls with them.
 */
export class UpgradePanel extends skinned(BasePart, 'UpgradePanelSkin') {
  #onNote: (() => void) | undefined;
  #level = 0;
  #hasRisen = true;

  show(upgrade: Upgrade): void {
    const { step, level, now, next, top = {} } = upgrade;
    this.#hasRisen = level === undefined || level > this.#level;
    this.#level = level ?? 0;
    say(this.headingLb, upgrade.heading);
    setShown(this.columns, now !== undefined || next !== undefined);
    this.columns.show({ ...upgrade, now, next: step.top ? top.next : next });
    // A price with nothing above it stands in the middle of the paper.
    const hasBody = this.bodyGp.children.some(({ visible }) => visible);
    for (const part of [this.scroller, this.lineRect]) setShown(part, hasBody);
    this.#showBar(upgrade);
    this.#showCost(upgrade);
    say(this.noteLb, step.top ? undefined : upgrade.note);
    this.#onNote = upgrade.onNote;
    say(this.fullLb, step.top ? top.text : undefined);
    this.fullImg.source = top.image ?? '';
    setShown(this.fullImg, step.top && top.image !== undefined);
    this.#showButtons(upgrade);
  }

  /** Lets the word of success rise over the hero, or over the title of a popup: a step is taken. */
  celebrate(picture?: string): void {
    if (!this.#hasRisen) return;
    this.effectGp.y = this.toLocal({ x: 0, y: stage.height / 2 - HERO }, stage).y;
    addLvUpEffect(this.effectGp, picture);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.noteLb, () => this.#onNote?.());
  }

  protected override enterStage(): void {
    super.enterStage();
    const own: unknown[] = [this.mainGp, this.effectGp];
    for (const child of this.children.filter((part) => !own.includes(part))) this.bodyGp.addChild(child);
  }

  #showBar({ bar, step }: Upgrade): void {
    setShown(this.barGp, bar !== undefined);
    this.expBar.maximum = (!step.top && bar?.maximum) || 1;
    this.expBar.value = step.top ? 1 : (bar?.value ?? 0);
    say(this.expBar.labelDisplay, bar?.text);
  }

  #showCost({ step, items, costText, top }: Upgrade): void {
    if (step.top && !top?.keepsCost) this.costRow.showItems([]);
    else if (items) this.costRow.showItems(items);
    else this.costRow.show(step.cost, costText);
  }

  #showButtons({ step, button, twin, top }: Upgrade): void {
    const label = step.top ? top?.button : button.label;
    const { step: twinStep = step } = twin ?? {};
    const hasTwin = twin !== undefined && !twinStep.top;
    setShown(this.buttonGp, label !== undefined || hasTwin);
    setShown(this.upBtn, label !== undefined);
    this.upBtn.show(step, { ...button, label: label ?? '' });
    setShown(this.twinBtn, hasTwin);
    if (twin) this.twinBtn.show(twinStep, twin);
  }
}
