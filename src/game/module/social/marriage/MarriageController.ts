/*
 * Connects the marriage module to the rest of the game: it registers views and components,
 * describes each request and push, and removes wedding cards whose time has run out. What the
 * server sends is merged into the model first, and the `after` steps then open a card, show a
 * toast or close a view. The same model is shared by all the module's views, which learn of
 * changes by message id.
 */
import { weddingGrades } from '@/common/cell/weddingGrades';
import { homePieces } from '@/common/frame/homePieces';
import { registerComponents } from '@/engine/ui/registry';
import { App } from '@/framework/App';
import type { Numeric } from '@/framework/helpers/rewards';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseController } from '@/framework/module/BaseController';
import { follow } from '@/framework/module/hearing';
import { ModuleScope } from '@/framework/module/ModuleScope';
import { toast } from '@/framework/toast';
import { LayerManager } from '@/framework/view/layers';
import { MarriageActivePriceView } from './MarriageActivePriceView';
import { MarriageBlessView } from './MarriageBlessView';
import { MarriageBookItem } from './MarriageBookItem';
import { MarriageBookView } from './MarriageBookView';
import { MarriageBrideItem } from './MarriageBrideItem';
import { MarriageBrideView, PROPOSED } from './MarriageBrideView';
import { MarriageCardType, MarriageConst, MarriageNews, ProposalAnswer } from './MarriageConst';
import { MarriageCouple } from './MarriageCouple';
import { MarriageHomeExpView } from './MarriageHomeExpView';
import { MarriageHomePiece } from './MarriageHomePiece';
import { MarriageHomeSkillTipView } from './MarriageHomeSkillTipView';
import { MarriageHomeView } from './MarriageHomeView';
import { MarriageMainView } from './MarriageMainView';
import { type MarriageBody, MarriageModel } from './MarriageModel';
import { MarriageProposeView } from './MarriageProposeView';
import { MarriageShowView } from './MarriageShowView';
import { MarriageSimpleBrideView } from './MarriageSimpleBrideView';
import { MarriageTipsView } from './MarriageTipsView';

registerComponents('marriage', {
  MarriageActivePriceView,
  MarriageBookItem,
  MarriageBrideItem,
  MarriageCouple,
});

const REGISTERED = 10932;
const DECLINED = 11005;

/** Two players marry and share a home; others bless their wedding. */
export class MarriageController extends BaseController<MarriageModel> {
  /**
   * Holds the single wait for the next card to run out; it is begun anew on a reset and at each
   * look at the cards.
   */
  readonly #cardTimer = new ModuleScope();

  constructor() {
    super(ControllerConst.Marriage, new MarriageModel());
    this.views(LayerManager.UI_Main, {
      MarriageMainView,
      MarriageShowView,
      MarriageProposeView,
      MarriageBookView,
      MarriageTipsView,
      MarriageHomeView,
      MarriageBrideView,
      MarriageHomeSkillTipView,
      MarriageHomeExpView,
      MarriageBlessView,
    });
    this.views(LayerManager.UI_Popup, { MarriageSimpleBrideView });
    weddingGrades.cell = () => MarriageBrideItem;
    // Shared by requests and pushes, so both name their gains in the same field, `ob`.
    const common = { gains: 'ob' } as const;
    this.requests<MarriageBody>(
      {
        MARRIAGE_LOAD_REQ: { load: '加载Marriage数据完成' },
        MARRIAGE_MARRY_REQ: {
          body: (targetId: number, grade: number) => ({ targetId, grade }),
          // Another grade would make another proposal, and each is paid for.
          oneAtATime: true,
          toast: PROPOSED,
          close: ViewConst.MarriageBrideView,
        },
        MARRIAGE_REPLYPROPOSAL_REQ: {
          body: (type: number) => ({ type }),
          merge: (body, [answer]) => {
            this.model.updateData(body);
            // Whom the player has refused no longer keeps him from proposing.
            if (answer === ProposalAnswer.refuse) this.model.endProposal();
          },
          // Only an answer that brings `house` shows the wedding card; without it, as when nothing
          // came of the proposal, no view opens.
          after: ({ house }) => {
            if (house) showCard(MarriageCardType.wedding);
          },
        },
        MARRIAGE_DIVORCE_REQ: {
          // The body goes in before divorce(), so whatever it still says of the couple can't undo
          // the divorce in the model.
          merge: (body) => {
            this.model.updateData(body);
            this.model.divorce();
          },
        },
        MARRIAGE_APPLY_REQ: { toast: REGISTERED },
        MARRIAGE_LOADAPPLIES_REQ: {},
        MARRIAGE_QUERY_REQ: {
          body: (name: string) => ({ name }),
          latest: true,
          // Who has given up the search may have chosen another partner by now.
          merge: (body) =>
            void (App.ViewManager.isOpen(ViewConst.MarriageTipsView) && this.model.updateData(body)),
        },
        MARRIAGE_GIFT_REQ: {
          body: (uid: Numeric, opt: number) => ({ uid, opt }),
          // The key holds the card's id, so cards 5 and 6 can be answered side by side, while two
          // answers to card 5 share one key.
          oneAtATime: (uid: Numeric) => `card ${uid}`,
          // The card goes whether the player blessed or passed. MarriageBlessView looks for its
          // `uid` among the model's cards on this answer and closes when it is missing, so
          // dropping the card is what ends the view.
          merge: (body, [uid]) => {
            this.model.updateData(body);
            this.model.dropCards((card) => card.uid === uid);
          },
        },
        MARRIAGE_BUY_REQ: { body: (num: number) => ({ num }) },
        MARRIAGE_HOUSEGRADE_REQ: {},
        MARRIAGE_HOUSEUP_REQ: {},
        MARRIAGE_HOUSEUPALL_REQ: {},
        MARRIAGE_HOUSEEXPGET_REQ: {},
        MARRIAGE_CUL_REQ: {},
        MARRIAGE_CULCALC_REQ: {},
      },
      common,
    );
    this.pushes<MarriageBody>(
      {
        MARRIAGE_PUSH: { merge: (body) => this.#takeNews(body), after: ({ state }) => this.#tell(state) },
        MARRIAGE_SYS_PUSH: {},
      },
      common,
    );
    this.registerFunc(MarriageConst.ENTER, () => {
      // Asked first, so neither view opens for a player who may not enter yet.
      if (!this.model.isEnter()) return;
      App.ViewManager.open(this.model.sd ? ViewConst.MarriageHomeView : ViewConst.MarriageShowView);
    });
    follow(this.id, () => this.#watchCards());
    homePieces.wedding = () => new MarriageHomePiece();
  }

  override onReset(): void {
    this.#cardTimer.begin();
  }

  /**
   * Takes the body in before the state is looked at, so that divorce() and endProposal() have the
   * last word. An accepted proposal is over just as a declined one is; a new proposal from
   * somebody else leaves the player's own pending one alone.
   */
  #takeNews(body: MarriageBody): void {
    const { state } = body;
    this.model.updateData(body);
    if (state === MarriageNews.divorced) this.model.divorce();
    else if (state === MarriageNews.accepted || state === MarriageNews.declined) this.model.endProposal();
  }

  /**
   * Shows the player what #takeNews has stored. A push without a state matches no branch and so
   * changes the model silently.
   */
  #tell(state: number | undefined): void {
    if (state === MarriageNews.proposed) showCard(MarriageCardType.proposal);
    else if (state === MarriageNews.accepted) showCard(MarriageCardType.wedding);
    else if (state === MarriageNews.declined) toast(DECLINED);
    else if (state === MarriageNews.divorced) App.ViewManager.close(ViewConst.MarriageHomeView);
  }

  /** Waits for the first wedding card to run out. */
  #watchCards(): void {
    // Stands before the check for cards, so it happens even when none is left.
    this.#cardTimer.begin();
    const times = this.model.cvs.map(({ cd }) => cd.left());
    // One wait for the shortest time is enough. With 5 and 9 left it waits 6: the extra 1 lets the
    // first card reach zero, as #dropOldCards keeps a card that has any time left. Without the
    // length check, Math.min of nothing would give Infinity.
    if (times.length) this.#cardTimer.every(Math.min(...times) + 1, () => this.#dropOldCards(), 1);
  }

  #dropOldCards(): void {
    // Removes every card at zero, not just the one waited for, so cards that end together go
    // together.
    this.model.dropCards(({ cd }) => !cd.left());
    // Uses the id of a blessing's answer because MarriageBlessView closes only on that message or
    // on a fresh load; a notice without it would leave a card open that has run out.
    this.model.notify(ProtoType.MARRIAGE_GIFT_RES);
  }
}

/**
 * The type, a MarriageCardType, is all that is handed over, so the model must hold the couple
 * before this is called.
 */
function showCard(type: number): void {
  App.ViewManager.open(ViewConst.MarriageSimpleBrideView, type);
}
