/*
 * Shows the chosen partner and the state of the player's proposal, and leads on to the matchmaker,
 * the wedding card or the home. refresh derives the button, the hint and the heads from the model,
 * and the taps test the model again before they open anything. Closing this view also closes the
 * popups of the search.
 */
import { AvatarUtil } from '@/common/AvatarUtil';
import { Palette } from '@/engine/Palette';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ViewConst } from '@/framework/ids/ViewConst';
import { toast } from '@/framework/toast';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { MarriageWish } from './MarriageConst';
import type { MarriageModel } from './MarriageModel';

const PROPOSE = 10896;
const WAITING = 11004;
const HINT = 10895;
const PROPOSAL_RUNS = 11003;
const NO_HOUSE = 10987;

/** The search for a partner ends when the player marries somebody else meanwhile. */
const POPUPS = [
  ViewConst.MarriageProposeView,
  ViewConst.MarriageBookView,
  ViewConst.MarriageTipsView,
  ViewConst.MarriageBrideView,
];

/** The matchmaker's: a single player chooses a partner and proposes. */
export class MarriageShowView extends skinned(BaseView<MarriageModel>, 'MarriageShowSkin') {
  #stopCounting: (() => void) | undefined;

  override open(): void {
    super.open();
    for (const popup of POPUPS) this.own(() => App.ViewManager.close(popup));
  }

  override refresh(): void {
    const { mpv, isProposalPending, curMarriageObj: partner } = this.model;
    // Only the player's own proposal counts as waiting. One that somebody made to him leaves the
    // button golden, though a tap then still tells that a proposal runs.
    const waits = isProposalPending && AvatarUtil.isMe(mpv.sd?.aid);
    this.marryBtn.textId = waits ? WAITING : PROPOSE;
    this.marryBtn.look = waits ? 'grey' : 'gold';
    // The earlier countdown must stop in both cases, or it would go on writing over the hint or
    // beside the new one.
    this.#stopCounting?.();
    if (waits)
      this.#stopCounting = this.countdown(this.tipsLab, mpv.cd, { format: 1, onEnd: () => this.refresh() });
    else this.tipsLab.textFlow = trRich(HINT);
    this.myIcon.update(undefined, Palette.text);
    this.headIcon.visible = partner !== undefined;
    this.inkGrp.visible = !partner;
    if (partner) this.headIcon.update({ fvo: partner }, Palette.text);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.clickGrp, () => this.#findPartner());
    this.tap(this.bookBtn, () => this.#askMatchmaker(MarriageWish.register));
    this.tap(this.marryBtn, () => {
      // Without a partner, or while a proposal runs, the tap goes to #findPartner, which sorts out
      // the two: a toast for the proposal, the matchmaker otherwise.
      if (this.model.isProposalPending || !this.model.curMarriageObj) this.#findPartner();
      else App.ViewManager.open(ViewConst.MarriageBrideView);
    });
    this.tap(this.homeBtn, () => {
      if (this.model.house.g) App.ViewManager.open(ViewConst.MarriageHomeView);
      else toast(NO_HOUSE);
    });
  }

  #findPartner(): void {
    if (this.model.isProposalPending) toast(PROPOSAL_RUNS);
    else this.#askMatchmaker(MarriageWish.find);
  }

  #askMatchmaker(wish: number): void {
    // checkMarriageCondition shows the reason itself, so a refusal needs no further message here.
    if (this.model.checkMarriageCondition()) App.ViewManager.open(ViewConst.MarriageProposeView, wish);
  }
}
