/*
 * This popup shows the rewards of one grade and sends the claim for it. open() keeps the threshold
 * it is given, and both refresh() and #claim() compare it with the running total in the shared
 * event state.
 */
import { ActivityPage } from '@/common/activity/ActivityPage';
import { skinned } from '@/engine/ui/Component';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { ProtoType } from '@/framework/ids/ProtoType';
import { toast } from '@/framework/toast';
import { tr, trRich } from '@/framework/tr';
import type { ValuablesEvent } from './ValuablesEvent';

const TEXTS = { below: 12910, reached: 12911, claim: 12912, claimed: 12913, notReached: 12914 };

/** The rewards of a grade, and the button that claims them. */
export class ValuablesActSumTipView extends skinned(ActivityPage<ValuablesEvent>, 'ValuablesActSumTipSkin') {
  /**
   * The threshold of the grade, not its place in the list; it is also what the claim request
   * carries.
   */
  #grade = 0;

  override open(grade = 0): void {
    super.open();
    this.#grade = grade;
    this.tap(this.getBtn, () => this.#claim());
  }

  override refresh(): void {
    const [{ state, texts }, grade] = [this.event, this.#grade];
    const isClaimed = state.g.includes(grade);
    this.descLb.textFlow = trRich(state.tt >= grade ? TEXTS.reached : TEXTS.below, grade, state.tt, grade);
    // A threshold that matches no rank gives undefined here instead of throwing.
    this.rewardRow.show(strToCommIconRenderData(texts.rank.find(({ t }) => t === grade)?.rw));
    this.getBtn.label = tr(isClaimed ? TEXTS.claimed : TEXTS.claim);
    // Only a claimed grade makes the button unusable. Below the threshold it can still be tapped,
    // and #claim() answers with a toast.
    this.getBtn.setUsable(!isClaimed);
  }

  #claim(): void {
    if (this.event.isEnd(true)) return;
    if (this.event.state.tt < this.#grade) toast(TEXTS.notReached);
    else void this.applyFunc(ProtoType.YIBAO_CLAIM_REQ, this.#grade);
  }
}
