/*
 * Lists the rewards by place for the kind it is opened with, using the heads and rows of the
 * shared award view.
 */
import { placesOf } from '@/common/rank/awards';
import type { Rich } from '@/engine/text/Rich';
import type { RankAward } from '@/framework/helpers/awards';
import { trRich } from '@/framework/tr';
import { ClimbAwardView } from './ClimbAwardView';
import { ClimbConfig } from './ClimbConfig';
import { ClimbRankAwardConst } from './ClimbConst';

const WEEKLY = 10701;
const TITLE = 10728;
const PLACE = 10729;
const PLACES = 10730;
const DAILY = 10731;

/** What the places of a day bring, or those of a week. */
export class ClimbWeekRankAwardView extends ClimbAwardView {
  override open(kind: number): void {
    super.open(kind);
    this.showHeads(TITLE, PLACE);
    // Any other kind sets the heads but no rows. Only the weekly tip takes a value, the configured
    // reward time.
    if (kind === ClimbRankAwardConst.DayAward) this.#show(ClimbConfig.dayAwards, trRich(DAILY));
    else if (kind === ClimbRankAwardConst.WeedAward)
      this.#show(ClimbConfig.weekAwards, trRich(WEEKLY, ClimbConfig.getrewardTime()));
  }

  #show(awards: readonly RankAward[], tip: Rich): void {
    // One award may stand for several places, so there is a row per award, not per place.
    this.showRows(
      awards.map((award) => ({ txt: trRich(PLACES, placesOf(award)), items: award.items })),
      tip,
    );
  }
}
