/*
 * Runs a timed ladder of recharge gifts and shows the next one in a popup. The number of claimed
 * gifts picks the gift, `rungState` tells whether it can be claimed, and `climb` either claims it
 * or leads to the store. A claim is booked in `hasGot`, which moves the popup on to the following
 * gift. The controller also hooks into the result screens, so that a defeat can open the same
 * popup.
 */
import type { ActivityBaseModel } from '@/common/activity/ActivityBaseModel';
import { ActivityIds } from '@/common/activity/ActivityIds';
import { AwardState } from '@/common/activity/AwardState';
import { activity } from '@/common/activity/activity';
import { number, pairs, rows, text } from '@/common/activity/readers';
import { SettingIds } from '@/common/config/SettingIds';
import { markSeen } from '@/common/markSeen';
import { resultSources } from '@/common/popup/result/resultSources';
import { App } from '@/framework/App';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { Countdown } from '@/framework/module/Countdown';
import { toast } from '@/framework/toast';
import { tr, trRich } from '@/framework/tr';
import { offerPopup } from '@/game/module/offer/shared/offerScreens';
import { climb, hasRungToClaim, heroOf, ladderState, rungState } from './ladder';

/**
 * Adds a countdown of its own to the common ladder progress; popup, entry and `isPopUI` all take
 * the remaining time from it.
 */
const state = { ...ladderState, cd: new Countdown() };
const texts = { reward: rows({ target: number, acc: number, rw: pairs, icon: text }) };
type Accumulate = ActivityBaseModel<typeof state, typeof texts>;

/** Whether a defeat brings the offer up. Only a player's first one can, whatever comes of it. */
function isPopUI({ state }: Accumulate): boolean {
  // `markSeen` has to come first: the defeat is then used up even when a gift was already taken or
  // the time is over.
  return markSeen(SettingIds.isFirstFial) && state.hasGot.length === 0 && state.cd.left() > 0;
}

const AccumulateActView = offerPopup((event: Accumulate, screen) => {
  const { state } = event;
  // Works because gifts are taken in order: with 2 taken, index 2 is the third gift. Once all are
  // taken there is no rung and the popup gets no content.
  const rung = event.texts.reward[state.hasGot.length];
  if (!rung) return undefined;
  // Picks label, look and glow. With 60 recharged of 100 the button is jade and leads to the
  // store; at 100 it turns gold and claims.
  const isClaimable = rungState(rung, state) === AwardState.CAN_GET;
  return {
    banner: 'schl_img_banner_jpg',
    caption: rung.icon,
    amount: String(rung.acc),
    hero: heroOf(rung, 750),
    time: { left: state.cd, textId: 11395, endText: 10306 },
    lines: [3364, trRich(3365, state.r)],
    reward: strToCommIconRenderData(rung.rw, false, true, false, { bgStr: 'schl_img_wpk_png' }),
    action: {
      label: tr(isClaimable ? 192 : 3366),
      look: isClaimable ? 'gold' : 'jade',
      glows: isClaimable && state.cd.left() > 0,
      tap: () => {
        // Asked at the tap, since the time can run out while the popup is open.
        if (state.cd.left())
          climb(rung, state, screen, (acc) => event.applyFunc(ProtoType.ACT_ACCBIGGIFT_REQ, acc));
        else toast(3377);
      },
    },
  };
});

const entry = activity({
  name: 'AccumulateAct',
  ids: [ActivityIds.ACCUMULATEACT],
  popups: { AccumulateAct: AccumulateActView },
  group: 'release_accumulateAct',
  state,
  texts,
  requests: { ACT_ACCBIGGIFT_REQ: { body: (id: number) => ({ id }), claims: 'hasGot' } },
  red: (event) => hasRungToClaim(event.texts.reward, event.state),
  // Hidden as soon as the time is over or the last gift is taken, whichever comes first.
  show: ({ state, texts }) => {
    const cd = state.cd.seconds();
    return { cd, isShow: cd > 0 && state.hasGot.length < texts.reward.length, showEff: true };
  },
});

/** A short offer with a time of its own, which also comforts a player after his first defeat. */
export const accumulateAct = {
  ...entry,
  controller: class extends entry.controller {
    /**
     * Sets the one `comfort` hook of the result screens. `actData` is tested before `isPopUI`, so
     * a defeat without event data doesn't use up the player's first one.
     */
    constructor() {
      super();
      resultSources.comfort = () => {
        if (this.model.actData && isPopUI(this.model)) App.ViewManager.open(ViewConst.AccumulateAct);
      };
    }
  },
};
