/*
 * Declares an activity with a page of reward tiers by place. For each tier stateOf weighs whether
 * the event is over, the player's place on the held board and the claimed flag. The rows of the
 * page and the red mark both go through it, so they agree on what can be claimed.
 */
import type { ActivityBaseModel } from '@/common/activity/ActivityBaseModel';
import { ActivityIds } from '@/common/activity/ActivityIds';
import { type AwardData, AwardItem } from '@/common/activity/AwardItem';
import { AwardState, type AwardStateValue } from '@/common/activity/AwardState';
import { activity } from '@/common/activity/activity';
import { placesOf } from '@/common/rank/awards';
import { RankIds } from '@/common/rank/RankIds';
import { App } from '@/framework/App';
import type { RankAward } from '@/framework/helpers/awards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { set } from '@/framework/module/rules';
import { trRich } from '@/framework/tr';
import { boardPage, timedBanner } from '@/game/module/offer/shared/boardPage';
import { heldBoard, placeLine } from '@/game/module/offer/shared/boards';
import { raceAwards } from './raceRows';
import { XianliPhRankView } from './XianliPhRankView';

const BOARD = RankIds.Xianli;

const state = { claimed: false as boolean | number };
const texts = { rank: raceAwards };

type PowerRace = ActivityBaseModel<typeof state, typeof texts>;

/** Once the time is over, the tier that holds the player's place can be claimed. */
function stateOf(event: PowerRace, { rank1, rank2 }: RankAward): AwardStateValue {
  // Without a place, or before the board has come, nothing can be claimed. Both bounds belong to
  // the tier: place 10 fits a tier of 2 to 10, but not one of 11 to 20.
  const place = heldBoard(BOARD).getMyRank()?.r;
  if (!event.isEnd() || !place || place < rank1 || place > rank2) return AwardState.CANNOT_GET;
  // One flag stands for the whole race, not for a tier. It is read only for the tier that holds
  // the place.
  return event.state.claimed ? AwardState.HAVE_GOT : AwardState.CAN_GET;
}

const XianliPhActView = boardPage((event: PowerRace) => ({
  banner: timedBanner(event, 'kfhd_img_xlph_png'),
  help: 10009,
  board: BOARD,
  asksAtEnd: true,
  cell: AwardItem,
  rows: event.texts.rank.map(
    (award): AwardData => ({
      title: trRich(10392, placesOf(award)),
      rw: award.items,
      awdState: stateOf(event, award),
      claimText: 192,
      // The request names no tier, so the server isn't told which row was tapped.
      claim: () => void event.applyFunc(ProtoType.ACT_POWER_RANK_REQ),
    }),
  ),
  note: trRich(10393),
  lines: [placeLine(10394, BOARD)],
  buttons: [{ textId: 10391, tap: () => App.ViewManager.open(ViewConst.XianliPhRankView) }],
}));

/** The race of a new server by combat power. Its rewards are claimed when it is over. */
export const powerRace = activity({
  name: 'XianliPhAct',
  ids: [ActivityIds.XIANLIRANKACT],
  page: { XianliPhActView },
  popups: { XianliPhRankView },
  group: 'release_xlphAct',
  state,
  rules: { claimed: set.notZero },
  texts,
  requests: { ACT_POWER_RANK_REQ: {} },
  // stateOf demands the end of the event, so there is no mark while the race runs.
  red: (event): boolean => event.texts.rank.some((award) => stateOf(event, award) === AwardState.CAN_GET),
});
