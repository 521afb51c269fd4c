/*
 * Sells offers in limited numbers and gives out boxes as a running total reaches their thresholds.
 * rowOf and boxesOf turn the activity's state into shop rows and a strip of boxes whenever the
 * popup's content is built. A tap on a row passes through withSpace and a question before the
 * purchase is sent, while a tap on a box claims it or shows what is in it. The lines of past
 * events are gathered in the state and handed to RecordView.
 */
import { type ActivityBaseModel, OPENINGS } from '@/common/activity/ActivityBaseModel';
import { ActivityIds } from '@/common/activity/ActivityIds';
import { AwardState } from '@/common/activity/AwardState';
import { activity } from '@/common/activity/activity';
import { awardState } from '@/common/activity/tiers';
import { agreesOnce } from '@/common/agreesOnce';
import { ItemConfig } from '@/common/config/ItemConfig';
import { SettingIds } from '@/common/config/SettingIds';
import { App } from '@/framework/App';
import type { ItemPair } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { trRich } from '@/framework/tr';
import { withSpace } from '@/game/module/offer/shared/actions';
import type { OfferRow } from '@/game/module/offer/shared/OfferItem';
import { Stamp } from '@/game/module/offer/shared/OfferItem';
import type { OfferContent } from '@/game/module/offer/shared/OfferPanel';
import { offerPopup, usualTime } from '@/game/module/offer/shared/offerScreens';
import { isUnchanged } from './discounts';
import type { ExemptionBox } from './ExemptionIcon';
import { ExemptionIcon } from './ExemptionIcon';
import { RecordView } from './RecordView';

const RECORDS = '记录';

interface Entry {
  id: number;
  rw: ItemPair;
  /** How often it can be bought. */
  n: number;
  cost: ItemPair;
}

const state = {
  cfs: [] as Entry[],
  nums: {} as Record<string, number>,
  /** The boxes, the thresholds of those that are taken, and the total that opens them. */
  tgs: [] as { t: number; rw?: ItemPair[] }[],
  hgt: [] as number[],
  total: 0,
  /** Lines of what has happened, with their markup. */
  rec: [] as string[],
};
type Exemption = ActivityBaseModel<typeof state>;

function rowOf(event: Exemption, { id, rw, n, cost }: Entry): OfferRow {
  // An id missing from nums counts as never bought: with n = 5 and nums of { 7: 2 }, entry 7 has 3
  // left and entry 8 has 5. At 0 or below, the row gets the sold-out stamp.
  const left = n - (event.state.nums[id] ?? 0);
  const name = ItemConfig.getItemName(rw.k);
  const question = trRich(11026, `${cost.v}${ItemConfig.getItemName(cost.k)}`, name, rw.v);
  const buy = async () => {
    if (!(await agreesOnce(SettingIds.exemption, question))) return;
    // Other offers may have come while the player was asked.
    const now = event.state.cfs.find((one) => one.id === id);
    // The request carries only the id, so without this comparison the player could pay a price he
    // never agreed to. An entry that has gone leaves now undefined, which counts as changed.
    if (isUnchanged([rw, now?.rw], [cost, now?.cost])) void event.applyFunc(ProtoType.ACT_BUYFREE_REQ, id);
  };
  return {
    name,
    limit: trRich(11016, left, n),
    reward: [rw],
    action: { cost, tap: () => withSpace([rw], buy) },
    stamp: left > 0 ? undefined : Stamp.soldOut,
  };
}

function boxesOf(event: Exemption): ExemptionBox[] {
  const { tgs, hgt, total } = event.state;
  return tgs.map(({ t, rw = [] }, i) => {
    // A box above the total is settled here; only a reached one is left to awardState, which also
    // gets the thresholds already taken. With a total of 300, the box at 500 can't be got yet.
    const awdState = total < t ? AwardState.CANNOT_GET : awardState(t, total, hgt);
    const claim = () => event.applyFunc(ProtoType.ACT_FREEBUY_GET_REQ, t);
    const tap = () => {
      if (awdState === AwardState.CAN_GET) withSpace(rw, claim);
      else if (rw.length) App.ViewManager.open(ViewConst.ArenaRewardTips, { reward: rw });
    };
    return { i, t, total, awdState, tap };
  });
}

const ExemptionView = offerPopup(
  (event: Exemption): OfferContent => ({
    banner: 'mdhd_img_banner_jpg',
    desc: `已累计 ${event.state.total}`,
    time: usualTime(event),
    rightAction: {
      label: RECORDS,
      look: 'jade',
      // The lines are read at the tap, so those that came after the content was built are
      // included.
      tap: () => App.ViewManager.open(ViewConst.RecordView, { title: RECORDS, content: event.state.rec }),
    },
    strip: { cell: ExemptionIcon, items: boxesOf(event) },
    rows: event.state.cfs.map((entry) => rowOf(event, entry)),
  }),
);

/** A shop with boxes for buying much. */
export const exemption = activity({
  name: 'Exemption',
  ids: [ActivityIds.Exemption],
  screens: { Exemption: ExemptionView },
  popups: { RecordView },
  state,
  requests: {
    ACT_BUYFREE_REQ: { body: (id: number) => ({ id }) },
    ACT_FREEBUY_GET_REQ: { body: (id: number) => ({ id }) },
  },
  taken: ({ state }, { rec }, messageId, before) => {
    // Answers outside OPENINGS bring only new lines, so the old ones are put back in front: [a, b]
    // before and [c] now give [a, b, c]. An opening answer is left as it came.
    if (rec && !OPENINGS.includes(messageId)) state.rec = [...before.rec, ...state.rec];
  },
  show: (event) => ({ showLoginEff: event.getDayLoginRed() > 0 }),
});
