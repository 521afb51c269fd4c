/*
 * Ties the spring wish event together: it names the state, the views that may open and the body of
 * each request to the server. Views send these requests through applyFunc, and their answers come
 * back into the shared state. Two paths are handled here by hand. The home screen may lead once to
 * the red packet hall, and a grabbed share is shown either in the packet's records or as plain
 * items, depending on where the player is by then.
 */
import { ActivityEventController } from '@/common/activity/ActivityEventController';
import { ActivityIds } from '@/common/activity/ActivityIds';
import { homeGreetings } from '@/common/frame/homePieces';
import { registerComponents } from '@/engine/ui/registry';
import { App } from '@/framework/App';
import type { Numeric } from '@/framework/helpers/rewards';
import { ViewConst } from '@/framework/ids/ViewConst';
import { setById } from '@/framework/module/rules';
import { services } from '@/framework/services';
import { WishSpringDrawExchangeView } from './draw/WishSpringDrawExchangeView';
import { WishSpringDrawShowView } from './draw/WishSpringDrawShowView';
import { WishSpringDrawView } from './draw/WishSpringDrawView';
import { WishSpringGameCellView } from './game/WishSpringGameCellView';
import { WishSpringGameTotalView } from './game/WishSpringGameTotalView';
import { WishSpringGameView } from './game/WishSpringGameView';
import { isOfPlayer } from './red/packets';
import { WishSpringRedChannelView } from './red/WishSpringRedChannelView';
import { WishSpringRedGetView } from './red/WishSpringRedGetView';
import { WishSpringRedHeadPanel } from './red/WishSpringRedHeadPanel';
import { WishSpringRedItem } from './red/WishSpringRedItem';
import { WishSpringRedRecordItem } from './red/WishSpringRedRecordItem';
import { WishSpringRedRecordView } from './red/WishSpringRedRecordView';
import { WishSpringRedView } from './red/WishSpringRedView';
import { wishEvent, wishOwn, wishState } from './WishEvent';
import { WishSpringFrame } from './WishSpringFrame';
import { WishSpringLoginView } from './WishSpringLoginView';
import { WishSpringMainView } from './WishSpringMainView';
import { WishSpringShopItem } from './WishSpringShopItem';
import { WishSpringShopView } from './WishSpringShopView';
import { WishSpringTaskView } from './WishSpringTaskView';
import { packetsToGrab, redEntries } from './wishRules';

// Runs as the module loads, so these parts are registered before a controller can be constructed.
registerComponents('wishspring', {
  WishSpringFrame,
  WishSpringRedHeadPanel,
  WishSpringRedItem,
  WishSpringRedRecordItem,
  WishSpringShopItem,
});

/** The spring wish event: sign-in, tasks, red packets, booths, a draw with its exchange, and a catch game. */
export class WishSpringController extends ActivityEventController<
  typeof wishState,
  Record<never, never>,
  undefined,
  typeof wishOwn
> {
  constructor() {
    // The state holds what the server says, while own holds flags that the client sets for itself,
    // such as hasGreeted.
    super({
      name: 'WishSpring',
      ids: [ActivityIds.WishSpring],
      group: 'release_1142',
      state: wishState,
      own: wishOwn,
      rules: { missions: setById() },
      // One entry that is exactly true makes the whole event red; includes compares strictly, so a
      // count such as 1 would not do.
      red: (event): boolean => Object.values(redEntries(event)).includes(true),
      darkAtEnd: true,
      popups: {
        WishSpringMainView,
        WishSpringLoginView,
        WishSpringTaskView,
        WishSpringRedView,
        WishSpringRedChannelView,
        WishSpringRedGetView,
        WishSpringRedRecordView,
        WishSpringShopView,
        WishSpringDrawView,
        WishSpringDrawShowView,
        WishSpringDrawExchangeView,
        WishSpringGameView,
        WishSpringGameCellView,
        WishSpringGameTotalView,
      },
      requests: {
        CHUNJIE_LOGINTAKE_REQ: { body: (day: number) => ({ day }) },
        CHUNJIE_RETROACTIVE_REQ: { body: (day: number) => ({ day }) },
        CHUNJIE_MISSIONREWARD_REQ: { body: (id: Numeric) => ({ id }) },
        CHUNJIE_BIGREWARD_REQ: {},
        CHUNJIE_GODREWARD_REQ: { body: (id: Numeric) => ({ id }) },
        CHUNJIE_SHOP_REQ: { body: (id: Numeric, n?: number) => ({ id, n }) },
        CHUNJIE_BUYGIFTS_REQ: { body: (id: Numeric) => ({ id }) },
        // Who has the pool refreshed can't draw from what he hasn't seen.
        CHUNJIE_DRAW_REQ: {
          // The draw and CHUNJIE_RESET_REQ must keep the same oneAtATime key, since it is what
          // ties the two together.
          body: (n: number, t: number) => ({ n, t }),
          oneAtATime: 'pool',
          gains: false,
          lateGains: 'ob',
        },
        CHUNJIE_RESET_REQ: { oneAtATime: 'pool' },
        CHUNJIE_SEND_REQ: { body: (t: number, rid: Numeric | undefined) => ({ t, rid }) },
        CHUNJIE_REDPACKETREWARD_REQ: {
          body: (uid: Numeric | undefined) => ({ uid }),
          gains: false,
          lateGains: 'ob',
          // The uid comes from the arguments of the request, the gains from its answer; showShare
          // needs both to find the packet and show its share.
          after: ({ ob }, [uid]: [Numeric]) => showShare(uid, ob),
        },
        CHUNJIE_GODSTART_REQ: { repeats: true },
        CHUNJIE_GODSAVE_REQ: { body: (s: number) => ({ s }), repeats: true },
        CHUNJIE_GODEND_REQ: { body: (s: number) => ({ s }) },
        CHUNJIE_REDPACKETDETAIL_REQ: { body: (uid: Numeric) => ({ uid }), latest: true },
      },
    });
    // Stands after super() because neither this.id nor the private method can be reached before it
    // returns.
    homeGreetings.set(this.id, () => this.#showWishSpring());
  }

  /** Once after the login the home screen leads to a packet that the event has handed out. */
  #showWishSpring(): void {
    const { own } = this.model;
    // On an empty list every() is true, so having nothing to grab also ends here, as does a list
    // with packets of players alone.
    if (own.hasGreeted || !this.mayGreet() || packetsToGrab(this.model).every(isOfPlayer)) return;
    // Set only after the checks have passed, so a visit to the home screen without a fitting
    // packet doesn't use up the one greeting.
    own.hasGreeted = true;
    App.ViewManager.open(ViewConst.WishSpringRedView);
  }
}

/** The records tell of the share in the hall. Who has gone on from there only sees it fly up. */
function showShare(uid: Numeric, gains: unknown): void {
  const packet = wishEvent().state.redMap[uid];
  // The answer may come when the packet is no longer in redMap or the hall is closed. The gains
  // are then shown without the records, so the player sees them in either case.
  if (!packet || !App.ViewManager.isOpen(ViewConst.WishSpringRedView)) {
    services.showItems(gains);
    return;
  }
  // The records of a packet that was grabbed just before close first, so that its share flies up too.
  App.ViewManager.close(ViewConst.WishSpringRedRecordView);
  // The records get a shallow copy of the packet, so setting a field on it leaves the entry in
  // redMap as it is.
  App.ViewManager.open(ViewConst.WishSpringRedRecordView, { ...packet }, true, gains);
}
