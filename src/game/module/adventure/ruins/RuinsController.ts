/*
 * Wires up the ruins: it registers components and screens and describes, for each request, how its
 * arguments become a body, what is passed on to the screens and how gains are shown. By default
 * screens receive the body and the request's last argument through `notify`; moves pass their own
 * set. Ranking requests take a detour through `lookOn`, which adds the page that the model expects
 * next, and `merge` then decides whether the reply still fits.
 */
import { tellLateFight } from '@/common/fight/playThenResult';
import { gates } from '@/common/gates';
import { PlayId } from '@/common/hubs/PlayId';
import { playCards } from '@/common/hubs/playCards';
import { registerComponents } from '@/engine/ui/registry';
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseController } from '@/framework/module/BaseController';
import type { Answer } from '@/framework/module/rows';
import { unsent } from '@/framework/module/unsent';
import { LayerManager } from '@/framework/view/layers';
import { RuinsBossView } from './RuinsBossView';
import { RuinsBoxItem } from './RuinsBoxItem';
import { RuinsBoxView } from './RuinsBoxView';
import { RuinsBtn } from './RuinsBtn';
import { RuinsBuffItem } from './RuinsBuffItem';
import { RuinsBuyView } from './RuinsBuyView';
import { RuinsCardItem } from './RuinsCardItem';
import { RuinsCardView } from './RuinsCardView';
import { RuinsCodeView } from './RuinsCodeView';
import { RuinsConfig } from './RuinsConfig';
import type { RuinsBody } from './RuinsConst';
import { RuinsDesc } from './RuinsDesc';
import { RuinsDiceView } from './RuinsDiceView';
import { RuinsEventView } from './RuinsEventView';
import { RuinsGuessView } from './RuinsGuessView';
import { RuinsMapView } from './RuinsMapView';
import { RuinsModel } from './RuinsModel';
import { RuinsPlayChessView } from './RuinsPlayChessView';
import { RuinsQiYuView } from './RuinsQiYuView';
import { RuinsRankView } from './RuinsRankView';
import { RuinsReplyItem } from './RuinsReplyItem';
import { RuinsReplyView } from './RuinsReplyView';
import { RuinsResultView } from './RuinsResultView';
import { RuinsShopItem } from './RuinsShopItem';
import { RuinsShopView } from './RuinsShopView';
import { RuinsView } from './RuinsView';

// Runs on import, so the components are known before the constructor registers the views that
// contain them.
registerComponents('ruins', {
  RuinsBtn,
  RuinsDesc,
  RuinsBuffItem,
  RuinsCardItem,
  RuinsReplyItem,
  RuinsShopItem,
  RuinsBoxItem,
});

const PAGE = 20;

/** The ruins: floors of cells, on each of which a boss, a trap, a shop or a small game waits. */
export class RuinsController extends BaseController<RuinsModel> {
  /** The floor whose ranking was asked for last. */
  #rankedFloor: unknown;

  constructor() {
    super(ControllerConst.Ruins, new RuinsModel());
    this.views(LayerManager.UI_Main, { RuinsView, RuinsMapView });
    this.views(LayerManager.UI_Popup, {
      RuinsRankView,
      RuinsShopView,
      RuinsEventView,
      RuinsBossView,
      RuinsCodeView,
      RuinsDiceView,
      RuinsReplyView,
      RuinsResultView,
      RuinsBoxView,
      RuinsBuyView,
      RuinsQiYuView,
      RuinsCardView,
      RuinsPlayChessView,
      RuinsGuessView,
    });
    // Screens get the body and the last argument: the box, the answer, or that the event was skipped.
    const notify = (body: RuinsBody, args: readonly unknown[]) => [body, args.at(-1)];
    // The screens of these games show what they bring.
    const shown = { gains: false, lateGains: 'ob' } as const;
    // The `notify` and `gains` at the end serve the entries that don't set their own. The card,
    // line and cup games turn `gains` off through `shown`, since their views take care of it, as
    // RuinsCardView does with `keepGains`. RUINS_RECORD_REQ and RUINS_OPEN_REQ share the name
    // 'run', so that the two aren't under way together.
    this.requests<RuinsBody>(
      {
        RUINS_LOAD_REQ: {},
        RUINS_RECORD_REQ: { oneAtATime: 'run' },
        RUINS_EXCHANGE_REQ: { body: (id: number, num: number) => ({ id, num }) },
        // A second floor would cost energy too, and take the place of the run that is just beginning.
        RUINS_OPEN_REQ: { body: (fid: number) => ({ fid }), oneAtATime: 'run' },
        RUINS_MOVE_REQ: {
          body: (gid: string, skip?: number) => ({ gid, skip }),
          // Takes `skip` by its position. The common `notify` would pick the last argument, which
          // is the cell's key, such as "2:3", when a move is sent with the key alone.
          notify: (body, [, skip], { isLate }) => [body, skip, isLate],
          // The map shows both when the walk is over, if the player hasn't left it.
          replay: ({ rst }) => !App.ViewManager.isOpen(ViewConst.RuinsMapView) && rst,
          // With the map closed no walk will end in showing the gains, so they are taken from `ob`
          // right away.
          gains: ({ ob }) => (App.ViewManager.isOpen(ViewConst.RuinsMapView) ? undefined : ob),
          lateGains: 'ob',
          outcome: tellLateFight,
        },
        RUINS_SWEEP_REQ: { body: (fid: number) => ({ fid }) },
        RUINS_STORE_REQ: { body: (id: number) => ({ id }) },
        RUINS_BOOK_REQ: { body: (id: number, answer: number) => ({ id, answer }) },
        RUINS_PSW_REQ: { body: (psw: number) => ({ psw }) },
        RUINS_GUESS_REQ: { body: (type: number) => ({ type }) },
        RUINS_CLOSE_REQ: { repeats: true },
        RUINS_REWARD_REQ: { body: (index: number) => ({ index }) },
        RUINS_RANK_REQ: {
          body: (fid: number, currPage: number | undefined, size: number | undefined) => ({
            fid,
            currPage,
            size,
          }),
          // Accepts a page only for the floor asked for last, and only if it is the one still due.
          // After a change from floor 1 to floor 2 a late page of floor 1 is dropped, and so is a
          // repeated page once `nextPage` has moved on. Otherwise rows of two floors could mix in
          // one list.
          merge: (body, [fid, page]) => {
            if (fid === this.#rankedFloor && page === this.model.nextPage) this.model.updateData(body);
          },
        },
        RUINS_ADVENTURE_REQ: { body: (option: number) => ({ option }) },
        RUINS_CARD_REQ: { ...shown, body: (first: number, second: number) => ({ first, second }) },
        RUINS_GOBANG_REQ: { ...shown, body: (index: number) => ({ index }) },
        RUINS_CUP_REQ: { ...shown, body: (index: number) => ({ index }) },
      },
      { notify, gains: 'ob' },
    );
    this.pushes<RuinsBody>({ RUINS_PUSH: { checked: true, notify } });
    // Screens ask with the floor alone; `lookOn` adds page and size before the request goes out.
    this.registerFunc(ProtoType.RUINS_RANK_REQ, this.lookOn);
    // The same level serves the gate of the screen and the card that leads to it, so the two can't
    // disagree.
    const level = RuinsConfig.getInitValue('openLv');
    gates.set(ViewConst.RuinsView, { level });
    playCards.set(PlayId.Ruins, { level, enter: () => App.ViewManager.open(ViewConst.RuinsView) });
  }

  /** Asks for the next page of a floor's ranking, if there is one. */
  async lookOn(fid: number): Promise<Answer> {
    // Noted before sending, because `merge` compares the reply with it.
    this.#rankedFloor = fid;
    const page = this.model.nextPage;
    // When no page is left nothing is sent, and the caller gets `unsent` instead of a reply.
    // `nextPage` takes no floor, so the model's list must have been reset before another floor is
    // asked for.
    return page === undefined ? unsent : this.send(ProtoType.RUINS_RANK_REQ, fid, page, PAGE);
  }
}
