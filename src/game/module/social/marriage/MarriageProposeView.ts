/*
 * Shows one of two prompts, chosen by the wish that open receives: to register in the book, or to
 * find a partner. The view closes itself once a registration succeeds or a search has put somebody
 * into the model's fo.
 */
import { setShown } from '@/common/display/setShown';
import { say } from '@/common/growth/wording';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { BaseModel } from '@/framework/module/BaseModel';
import { BaseView } from '@/framework/view/BaseView';
import { MarriageWish } from './MarriageConst';
import type { MarriageModel } from './MarriageModel';

const REGISTER = 11009;
const FIND = 10909;

/** The matchmaker asks: whether to enter the player in the book, or how to find a partner. */
export class MarriageProposeView extends skinned(BaseView<MarriageModel>, 'MarriageProposeSkin') {
  override open(wish?: number): void {
    super.open(wish);
    // Any wish other than register, a missing one included, shows the group for finding.
    const registers = wish === MarriageWish.register;
    setShown(this.motherGrp, registers);
    setShown(this.parentGrp, !registers);
    say(this.promptLb, registers ? REGISTER : FIND);
  }

  override updateByModel(_model: BaseModel, messageId: unknown): void {
    // One that was given up has found nobody.
    if (messageId === ProtoType.MARRIAGE_QUERY_RES && this.model.fo) this.closeSelf();
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.optionBtn0, () => App.ViewManager.open(ViewConst.MarriageBookView));
    this.tap(this.optionBtn3, () => {
      // The condition is tested again at the tap, as a proposal may have begun since the view
      // opened.
      if (this.model.checkMarriageCondition()) void this.#register();
    });
    for (const button of [this.optionBtn2, this.optionBtn4]) this.tap(button, () => this.closeSelf());
  }

  async #register(): Promise<void> {
    // A request that fails leaves the view open, so the player can try again.
    if (await this.answerTo(this.applyFunc(ProtoType.MARRIAGE_APPLY_REQ))) this.closeSelf();
  }
}
