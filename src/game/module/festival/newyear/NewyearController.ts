/*
 * Hands the shared activity controller one description of the new-year event: its state, texts,
 * screens, popups and a row per request, whose `body` turns the arguments of a call into what is
 * sent. The constructor then registers what is reached from outside the event: the gate before the
 * main screen, the jump that leads to it and the handler of shared chat links. `tabs` takes the
 * event and builds the pages of the main screen, asking the helper of each page whether its red
 * dot is lit.
 */
import { ActEnterConfig } from '@/common/activity/ActEnterConfig';
import { ActivityEventController } from '@/common/activity/ActivityEventController';
import { ActivityIds } from '@/common/activity/ActivityIds';
import type { ActivityTab } from '@/common/activity/ActivityRecord';
import { TabbedActivityView, type TabbedLook } from '@/common/activity/TabbedActivityView';
import { chatLinks, ShareType } from '@/common/chat/chatChannels';
import { ViewMapingIndex } from '@/common/config/ViewMapingIndex';
import { gates } from '@/common/gates';
import { ViewMapUtils } from '@/common/ViewMapUtils';
import { registerComponents } from '@/engine/ui/registry';
import type { Numeric } from '@/framework/helpers/rewards';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { RequestRow } from '@/framework/module/rows';
import { toast } from '@/framework/toast';
import { tr, trRich } from '@/framework/tr';
import { FULL_PAGE } from '@/game/module/festival/shared/holiday/HolidayRecord';
import { collectRedPoint } from './cards/cards';
import { NewyearCollectItem } from './cards/NewyearCollectItem';
import { NewyearCollectView } from './cards/NewyearCollectView';
import { NewyearGetView } from './cards/NewyearGetView';
import { NewyearCopyTips } from './hunt/NewyearCopyTips';
import { NewyearCopyView } from './hunt/NewyearCopyView';
import type { HuntMove } from './hunt/NewyearMapLayer';
import { NewyearMapView } from './hunt/NewyearMapView';
import { NewyearResultView } from './hunt/NewyearResultView';
import { NewyearRewardView } from './hunt/NewyearRewardView';
import { type NewyearEvent, type NewyearState, newyearOwn, newyearState, newyearTexts } from './NewyearEvent';
import { isBuyEff, NewyearBuyItem } from './pages/NewyearBuyItem';
import { NewyearBuyView } from './pages/NewyearBuyView';
import { exchangeRedPoint, NewyearExchangeView } from './pages/NewyearExchangeView';
import { NewyearSignInView } from './pages/NewyearSignInView';
import { NewyearTaskView } from './pages/NewyearTaskView';
import { NewyearTile } from './pages/NewyearTile';
import { NewyearView } from './pages/NewyearView';
import { NewyearYhjlItem } from './pages/NewyearYhjlItem';
import { isSignInEff } from './pages/signDays';
import { isTaskEff } from './pages/taskLists';
import { NewyearComSendView } from './red/NewyearComSendView';
import { NewyearRedBagItem } from './red/NewyearRedBagItem';
import { NewyearRedBagOpenView } from './red/NewyearRedBagOpenView';
import { NewyearRedBagRecordItem } from './red/NewyearRedBagRecordItem';
import { NewyearRedBagRecordView } from './red/NewyearRedBagRecordView';
import { NewyearRedBagView } from './red/NewyearRedBagView';
import { NewyearRedDropView } from './red/NewyearRedDropView';
import { NewyearRedQiangItem } from './red/NewyearRedQiangItem';
import { NewyearRedSendItem } from './red/NewyearRedSendItem';
import { NewyearRedSendView } from './red/NewyearRedSendView';
import { redBagRedPoint } from './red/redBags';
import { newyearRules, takeNews } from './takeNews';

// Runs when the module loads, so the names are registered before a controller is constructed. The
// two cells of NewyearGetView don't go through this list, since that view hands their classes to
// its panel directly.
registerComponents('newyear', {
  NewyearBuyItem,
  NewyearCollectItem,
  NewyearRedBagItem,
  NewyearRedBagRecordItem,
  NewyearRedQiangItem,
  NewyearRedSendItem,
  NewyearTile,
  NewyearYhjlItem,
});

/**
 * The text id that the gate gives as its obstacle while the event doesn't exist.
 */
const NOT_RUNNING = 3377;
/**
 * The toast for a chat link that is followed after the event has ended.
 */
const LINK_TOO_LATE = 9123;

/** The new-year event: sign-in, tasks, packs, a shop, a hunt on a map, cards that players trade, and red bags. */
export class NewyearController extends ActivityEventController<
  NewyearState,
  typeof newyearTexts,
  TabbedLook,
  typeof newyearOwn
> {
  constructor() {
    // This object is built before `this` may be used, so whatever needs the model has to be a
    // function that is called later or be set up after `super`.
    super({
      name: 'Newyear',
      ids: [ActivityIds.newyear],
      group: 'release_newyear',
      look: {
        title: 'newyear_fonts_title_png',
        background: 'newyear_img_bg_jpg',
        banner: 'newyear_img_banner_jpg',
        help: 11836,
        time: { textId: 11878 },
        tabGlow: 'zmqd_db_dltx_1',
      },
      state: newyearState,
      own: newyearOwn,
      texts: newyearTexts,
      rules: newyearRules,
      taken: takeNews,
      darkAtEnd: true,
      // True when `rmm` is missing, 0 or otherwise falsy. The rows for moving and for giving a
      // card override this with `gains: false`.
      gains: ({ rmm }) => !rmm,
      tabs,
      screens: {
        NewyearMainView: TabbedActivityView,
        NewyearCopyTips,
        NewyearResultView,
        NewyearCollectView,
        NewyearGetView,
        NewyearRewardView,
        NewyearMapView,
        NewyearRedSendView,
        NewyearComSendView,
      },
      popups: { NewyearRedDropView, NewyearRedBagOpenView, NewyearRedBagRecordView },
      requests: {
        ACT_HAPPY_SIGN_REQ: {},
        ACT_HAPPY_RENEW_REQ: { body: (index: number) => ({ index }) },
        ACT_HAPPY_TASKREWARD_REQ: { body: (id: Numeric) => ({ id }) },
        ACT_HAPPY_FIREWORKS_REQ: { body: (id: number) => ({ id }) },
        ACT_HAPPY_RECHARGE_REQ: { body: (id: number) => ({ id }) },
        ACT_HAPPY_CONSUME_REQ: { body: (id: number) => ({ id }) },
        ACT_HAPPY_BUGGIFT_REQ: { body: (index: Numeric) => ({ index }) },
        ACT_HAPPY_SHOP_REQ: { body: (id: Numeric, num: number) => ({ id, num }) },
        ACT_HAPPY_ENTER_REQ: { replace: true },
        ACT_HAPPY_MOVE_REQ: {
          body: (move: string) => ({ move }),
          repeats: true,
          // Listeners get the whole answer as their one argument, typed as a `HuntMove`. The row
          // for taking from a red bag passes on the `uid` of the request instead.
          notify: (body) => [body],
          gains: false,
          lateGains: 'ob',
        } satisfies RequestRow<HuntMove>,
        ACT_HAPPY_GO_REQ: {},
        ACT_HAPPY_BUYSHIELD_REQ: {},
        ACT_HAPPY_CARDSHOP_REQ: { body: (tid: number, num: number) => ({ tid, num }) },
        ACT_HAPPY_ASK_REQ: { body: (tid: number) => ({ tid }), toast: 11870 },
        ACT_HAPPY_WITHDRAWAL_REQ: { toast: 11873 },
        ACT_HAPPY_GIVEAWAY_REQ: {
          // With `gains: false`, what the giver gains isn't shown along with the answer.
          // NewyearGetView takes it from `ob` and shows it 1200 ms later, so that the toast stands
          // alone first. Both settings and that call have to change together.
          body: (uid: Numeric) => ({ uid }),
          toast: 11868,
          gains: false,
          lateGains: 'ob',
        },
        ACT_HAPPY_LUCKYMONEY_REQ: { body: (tid: number, type: number) => ({ tid, type }) },
        ACT_HAPPY_TAKEMONEY_REQ: { body: (uid: Numeric) => ({ uid }), notify: (_body, [uid]) => [uid] },
      },
      pushes: { ACT_HAPPY_USESHIELD_RES: {} },
    });

    // Without a row for this activity the fallback `{}` leaves both values undefined instead of
    // failing here. They are read once, at construction.
    const { lv, imm } = ActEnterConfig.getActConf(ActivityIds.newyear) ?? {};
    gates.set(ViewConst.NewyearMainView, {
      level: lv,
      ascension: imm,
      // Asks the model at each call, unlike the two conditions above, so the gate follows an event
      // that starts or stops during the session. Undefined means that nothing is in the way.
      obstacle: () => (this.model.isExist ? undefined : NOT_RUNNING),
    });
    ViewMapUtils.jumps.set(ViewMapingIndex.Newyear2021, ViewConst.NewyearMainView);
    // A link stays in the chat after it was sent, so the handler checks the event when the link is
    // followed. While the event runs it returns 'jump'; after the end it shows the toast itself
    // and returns 'refused'.
    chatLinks.set(ShareType.newYear, () => {
      if (!this.model.isEnd()) return 'jump';
      toast(LINK_TOO_LATE);
      return 'refused';
    });
  }
}

/**
 * The dots are plain values computed during this call, so they show the state of that moment and
 * change only when the tabs are built again. The first page has neither a dot nor a banner of its
 * own.
 */
function tabs(event: NewyearEvent): ActivityTab[] {
  // Wraps a text as a banner that changes only the description. The pages for tasks, cards and red
  // bags use `FULL_PAGE` instead.
  const saying = (textId: number) => ({ desc: trRich(textId) });
  return [
    { name: tr(11826), page: { NewyearView } },
    { name: tr(11827), page: { NewyearSignInView }, isRed: isSignInEff(event), banner: saying(11841) },
    { name: tr(11828), page: { NewyearTaskView }, isRed: isTaskEff(event), banner: FULL_PAGE },
    { name: tr(11829), page: { NewyearBuyView }, isRed: isBuyEff(event), banner: saying(11877) },
    { name: tr(11830), page: { NewyearCopyView }, isRed: collectRedPoint(event), banner: FULL_PAGE },
    { name: tr(11831), page: { NewyearExchangeView }, isRed: exchangeRedPoint(event), banner: saying(11854) },
    { name: tr(11832), page: { NewyearRedBagView }, isRed: redBagRedPoint(event), banner: FULL_PAGE },
  ];
}
