/*
 * Shows the model's last proposal either as a question with a time limit or as the card of a
 * finished wedding, depending on the type given to open. Buttons and the end of the time lead to
 * #finish, which adds the wedding toast, while a tap on the background goes straight to #leave.
 * From there a married player is taken home if the matchmaker's view is still open.
 */
import { say } from '@/common/growth/wording';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { toast } from '@/framework/toast';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { MarriageConfig } from './MarriageConfig';
import { MarriageCardType, PLAIN_GRADE, ProposalAnswer } from './MarriageConst';
import type { MarriageModel } from './MarriageModel';

const PROPOSAL = 10910;
const TIME_LEFT = 10913;
const WEDDING = 10914;
const WISHES = 10915;
const REFUSED = 10981;
const MARRIED = 10982;

/** Milliseconds. */
const OPENING_TAP = 600;

/** The card of a proposal, to accept or refuse, and that of the player's own wedding. */
export class MarriageSimpleBrideView extends skinned(BaseView<MarriageModel>, 'MarriageSimpleBrideSkin') {
  #isWedding = false;

  override open(type: number): void {
    super.open(type);
    const { mpv } = this.model;
    this.#isWedding = type === MarriageCardType.wedding;
    this.currentState = this.#isWedding ? 'typeTwo' : 'typeOne';
    this.commDlg.setCloseHandler(() => this.#finish());
    // It comes unasked, so a tap that was meant for what lay below must not send it away.
    this.after(OPENING_TAP, () => this.tap(this.commDlg.rectBg, () => this.#leave()));
    this.couple.show(mpv);
    this.jpImg.visible = mpv.grade === PLAIN_GRADE;
    this.hhImg.visible = mpv.grade !== PLAIN_GRADE;
    this.houseImg.source = MarriageConfig.getHomeIcon(mpv.grade);
    this.giftRow.show(strToCommIconRenderData(MarriageConfig.getGift(mpv.grade)));
    say(this.wordsLb, this.#isWedding ? WEDDING : trRich(PROPOSAL, mpv.sd?.n));
    if (this.#isWedding) say(this.noteLb, WISHES);
    else {
      // The delay lets open return before the view closes, even if the countdown were to call
      // onEnd at once.
      const onEnd = () => this.after(1, () => this.#finish());
      // Passed as a function because endProposal puts a new Countdown into mpv; one taken now
      // would keep running after the proposal has ended.
      this.countdown(this.noteLb, () => this.model.mpv.cd, { format: 1, textId: TIME_LEFT, onEnd });
    }
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    // The dialog's own background tap is off, so the delayed one from open is what sends the card
    // away.
    this.commDlg.setRectBgClick(false);
    this.tap(this.okBtn, () => this.#finish());
    // Accepting only sends the answer and leaves the card open, whereas refusing closes it without
    // waiting for a reply.
    this.tap(this.acceptBtn, () =>
      this.applyFunc(ProtoType.MARRIAGE_REPLYPROPOSAL_REQ, ProposalAnswer.accept),
    );
    this.tap(this.refuseBtn, () => {
      void this.applyFunc(ProtoType.MARRIAGE_REPLYPROPOSAL_REQ, ProposalAnswer.refuse);
      toast(REFUSED);
      this.#finish();
    });
  }

  #finish(): void {
    if (this.#isWedding) toast(MARRIED);
    this.#leave();
  }

  /** Who has married at the matchmaker's goes on to his home. */
  #leave(): void {
    // Both are needed: a spouse, and a matchmaker's view to replace. Otherwise only the card
    // closes.
    if (this.model.sd && App.ViewManager.isOpen(ViewConst.MarriageShowView)) {
      App.ViewManager.close(ViewConst.MarriageShowView);
      App.ViewManager.open(ViewConst.MarriageHomeView);
    }
    this.closeSelf();
  }
}
