/*
 * Offers three recharge ladders that share one popup and differ in their `Theme`. `themedLadder`
 * makes an activity from a theme, and `LadderView` reads the same theme back as `event.look` for
 * the banner and the claim message. The count of claimed gifts chooses the gift on show, and
 * `climb` claims it or leads to the store. As claims are booked in `hasGot`, each success moves
 * the popup on by one gift.
 */
import type { ActivityBaseModel } from '@/common/activity/ActivityBaseModel';
import { ActivityConst } from '@/common/activity/ActivityConst';
import { ActivityIds } from '@/common/activity/ActivityIds';
import { AwardState } from '@/common/activity/AwardState';
import { activity } from '@/common/activity/activity';
import { list, number, pairs, rows, text } from '@/common/activity/readers';
import { ItemConfig } from '@/common/config/ItemConfig';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import type { MessageName } from '@/framework/ids/ProtoType';
import { ProtoType } from '@/framework/ids/ProtoType';
import { requestId } from '@/framework/module/requestId';
import { trRich } from '@/framework/tr';
import { offerPopup, timeOf } from '@/game/module/offer/shared/offerScreens';
import { climb, hasRungToClaim, heroOf, ladderState, rungState } from './ladder';

/**
 * What sets one ladder apart from the others.
 */
interface Theme {
  name: 'DuanzaoHhAct' | 'FabaoHhAct' | 'LingchongHhAct';
  id: number;
  /**
   * Used twice, as the key under `requests` and for the id that the popup's tap sends; both go
   * with the same `CLAIM`.
   */
  claim: MessageName;
  banner: string;
  group: string;
}

/** The gifts, and the title picture of each. */
const texts = { reward: rows({ acc: number, target: number, rw: pairs }), more: list(text) };
type Ladder = ActivityBaseModel<typeof ladderState, typeof texts, Theme>;

/**
 * The button's picture for each state of the gift on show.
 */
const BUTTON = {
  [AwardState.CANNOT_GET]: 'hhdl_btn_qwcz_png',
  [AwardState.CAN_GET]: 'hhdl_btn_lqjl_png',
  [AwardState.HAVE_GOT]: 'hhdl_btn_yicz_png',
};

/** The reply doesn't bring the list of claimed gifts. */
const CLAIM = { body: (id: number) => ({ id }), claims: 'hasGot' } as const;

const LadderView = offerPopup(
  (event: Ladder, screen) => {
    const { state, texts, look } = event;
    // Stays on the last gift once all are taken: with 3 gifts and 3 claims, `min(3, 2)` gives
    // index 2, shown as claimed. An empty list gives -1, hence no rung and no content.
    const place = Math.min(state.hasGot.length, texts.reward.length - 1);
    const rung = texts.reward[place];
    // An event that is over gets no content either, even with gifts left.
    if (!rung || event.isEnd()) return undefined;
    // Undefined for a gift without items, which then has neither description nor floating picture.
    const [first] = rung.rw;
    // Reached and unreached gifts both leave the button usable, as the latter leads to the store;
    // a claimed one disables it.
    const awdState = rungState(rung, state);
    return {
      banner: look.banner,
      caption: texts.more[place],
      desc: first && trRich(10491, ItemConfig.getItemName(first.k)),
      hero: heroOf(rung, 1500),
      time: { left: () => timeOf(event), textId: 10492, endText: 10306 },
      lines: [`累计充值 ${rung.acc}　豪礼 ${rung.target}`],
      reward: strToCommIconRenderData(rung.rw),
      price: { amount: 10489 },
      bar: { value: state.r, maximum: rung.acc, hasLabel: true },
      tip: 10490,
      action: {
        picture: BUTTON[awdState],
        isUsable: awdState !== AwardState.HAVE_GOT,
        // If the event has ended, the `||` stops here, with neither a claim nor a way to the
        // store.
        tap: () =>
          event.isEnd(true) ||
          climb(rung, state, screen, (acc) => event.applyFunc(requestId(look.claim, CLAIM), acc)),
      },
    };
  },
  {
    // The end itself leaves the popup open; the next news of the event closes it.
    ignores: [ActivityConst.ACTIVITY_TIME_UP, ActivityConst.ACTIVITY_RAN_OUT, ProtoType.ACTIVITY_END_PUSH],
  },
);

/**
 * `Name` keeps the literal name of the theme instead of the union of all three, so the entry's
 * type carries its own name.
 */
function themedLadder<Name extends Theme['name']>(look: Theme & { name: Name }) {
  const name: Name = look.name;
  return activity({
    name,
    ids: [look.id],
    popups: { [name]: LadderView },
    group: look.group,
    state: ladderState,
    texts,
    look,
    requests: { [look.claim]: CLAIM },
    red: (event) => hasRungToClaim(event.texts.reward, event.state),
    // Goes once the event ends or the last gift is taken. The popup itself can still show that
    // last gift as claimed.
    show: (event) => ({
      isShow: !event.isEnd() && event.state.hasGot.length < event.texts.reward.length,
      showLoginEff: event.getDayLoginRed() > 0,
    }),
  });
}

/** Gifts for smiths, collectors of treasures and keepers of pets, one after another as the player recharges. */
export const themedLadders = [
  themedLadder({
    name: 'DuanzaoHhAct',
    id: ActivityIds.DUANZAOHHACT,
    claim: 'ACT_EQUIPBIGGIFT_REQ',
    banner: 'hhdl_img_lb03_png',
    group: 'release_dzhhAct',
  }),
  themedLadder({
    name: 'FabaoHhAct',
    id: ActivityIds.FABAOHHACT,
    claim: 'ACT_FABAOBIGGIFT_REQ',
    banner: 'hhdl_img_lb01_png',
    group: 'release_fbhhAct',
  }),
  themedLadder({
    name: 'LingchongHhAct',
    id: ActivityIds.LINGCHONGHHACT,
    claim: 'ACT_PETBIGGIFT_REQ',
    banner: 'hhdl_img_lb02_png',
    group: 'release_lchhAct',
  }),
];
