/*
 * Draws whichever deal dealOf returns for the id this view is open under, and runs it when the
 * button is tapped. The deal supplies all texts, the person and the action, so a new kind of deal
 * needs no branch here.
 */
import { setShown } from '@/common/display/setShown';
import { say } from '@/common/growth/wording';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { BaseView } from '@/framework/view/BaseView';
import { type Deal, dealOf } from './deals';
import type { SectModel } from './SectModel';

/** The salary, the challenge of the leader and the betrayal: a person, terms, an amount and a button. */
export class SectDealView extends skinned(BaseView<SectModel>, 'SectDealViewSkin') {
  override refresh(): void {
    const { title, lines, button, showPerson, condition, amount, isSettled } = this.#deal;
    this.commDlg.textId = title;
    if (showPerson) showPerson(this.sectRole);
    else this.sectRole.setAvatar();
    // The labels take the lines by position. A deal with two lines leaves undefined for the third
    // and fourth label.
    [this.contentLb, this.contentLb2, this.contentLb3, this.contentLb4].forEach((label, index) => {
      say(label, lines[index]);
    });
    say(this.conditionLb, condition);
    if (amount) this.costIconText.initItem(amount.itemId, amount.text);
    setShown(this.costIconText, amount !== undefined);
    this.doBtn.textId = button;
    this.doBtn.look = isSettled ? 'grey' : 'gold';
    // A deal without an amount hides the cost and cannot be run from the button.
    this.doBtn.setUsable(amount !== undefined);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.doBtn, () => {
      // The view closes only if run reports success with a truthy result; otherwise it stays open.
      if (this.#deal.run()) this.closeSelf();
    });
  }

  /**
   * Built anew at each reading, so a tap acts on the model as it is then and not as it was last
   * drawn.
   */
  get #deal(): Deal {
    return dealOf(App.ViewManager.viewIdOf(this), this.model);
  }
}
