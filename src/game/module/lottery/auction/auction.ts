import { ActivityIds } from '@/common/activity/ActivityIds';
import { activity } from '@/common/activity/activity';
import { registerComponents } from '@/engine/ui/registry';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { countdown, setById } from '@/framework/module/rules';
import { trRich } from '@/framework/tr';
import { AuctionActItem } from './AuctionActItem';
import { AuctionActMainView } from './AuctionActMainView';
import { AuctionActTipView } from './AuctionActTipView';
import type { AuctionEvent, AuctionOwn } from './AuctionEvent';
import { auctionState, auctionTexts } from './AuctionEvent';
import { nextPhase } from './bidding';

const LEADS = 12868;
const TOO_LATE = 12867;

/** The state of a bid that somebody else was quicker than. Its body tells how the sale stands now. */
const OVERTAKEN = 1011;

registerComponents('auction', { AuctionActItem });

const own: AuctionOwn = { phase: {}, openRed: true };

/** The black market: items go to the highest bidder, round by round. */
export const auction = activity({
  name: 'AuctionAct',
  ids: [ActivityIds.AuctionAct],
  screens: { AuctionActMainView, AuctionActTipView },
  group: 'release_1111',
  state: auctionState,
  own,
  rules: { a: setById(), ua: setById().into('a'), cd: countdown('ms') },
  texts: auctionTexts,
  requests: {
    BLACK_MARKET_CD_REQ: {},
    BLACK_MARKET_OFFER_REQ: {
      body: (id: number, p: number) => ({ id, p }),
      // Others may raise the price between two taps.
      oneAtATime: (id: number) => `bid ${id}`,
      good: [OVERTAKEN],
      close: ViewConst.AuctionActTipView,
      toast: (_body, _args, { head }) => trRich(head.state === OVERTAKEN ? TOO_LATE : LEADS),
    },
  },
  taken: ({ own, state }, body, messageId) => {
    own.phase = nextPhase(own.phase, body, state.cd.left() > 0);
    if (messageId === ProtoType.BLACK_MARKET_CD_RES) own.openRed = false;
  },
  red: isLit,
  // The answer of `red` is kept, yet a round may end without a word from the server.
  show: (event) => ({ showEff: isLit(event) }),
});

/** It glows until the player has looked in, and then while a round runs. */
function isLit({ own, state }: AuctionEvent): boolean {
  return own.openRed || (own.phase.c !== undefined && state.cd.left() > 0);
}
