/*
 * Fills the two tabs of a ranking screen: the places with their draw points, and the rewards for
 * ranges of places. Pages are asked for one after the other, and `placeLines` and `ownLines` build
 * the lines from what the event's state holds of them. That state outlives the view, so it is
 * emptied at opening and at closing, and the paging then starts again from the first page.
 */
import type { Rich } from '@/engine/text/Rich';
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import type { Answer } from '@/framework/module/rows';
import { tr, trRich } from '@/framework/tr';
import { ofRun } from '@/game/module/festival/shared/holiday/holidayRows';
import type { PlaceLine } from '@/game/module/festival/shared/ranking/PlaceItem';
import { type PlacesContent, PlacesView, readPlaces } from '@/game/module/festival/shared/ranking/PlacesView';
import { CelebrateConfig } from './CelebrateConfig';
import { type CelebrateEvent, noRanking } from './CelebrateEvent';

const TITLE = 14652;
const RANKING = { tab: 14653, columns: [14655, 14656, 14657], note: 14661, nobody: 14696, threshold: 14697 };
const OWN = { place: 14658, value: 14659, none: 14660 };
const REWARDS = { tab: 14654, columns: [14662, 14663], places: [14664, 14665] } as const;
const PAGE = { least: 20, most: 100 };

/** Who has the most draw points, and what the places bring. Places that nobody holds say what they ask for. */
export class CelebrateDrawRankView extends PlacesView {
  override open(tab?: number): void {
    // A page may have come after the last closing.
    forgetRanking();
    super.open(tab);
  }

  override close(): void {
    forgetRanking();
    super.close();
  }

  protected override boards(): PlacesContent {
    const both = { title: tr(TITLE), note: trRich(RANKING.note) };
    return {
      tabs: [RANKING.tab, REWARDS.tab],
      ranking: {
        ...both,
        columns: RANKING.columns.map((id) => tr(id)),
        more: () => this.#loadPage(),
        hasCome,
        rows: () => placeLines(!this.awaitsReplies),
        own: ownLines,
      },
      rewards: {
        ...both,
        columns: REWARDS.columns.map((id) => tr(id)),
        texts: REWARDS.places,
        rows: ranges(),
      },
    };
  }

  #loadPage(): Promise<Answer> | null {
    const { currPage, allPage } = event().state;
    // Before the first page both numbers are 0, so without the test of `currPage` itself that page
    // would never be asked for.
    if (currPage && currPage >= allPage) return null;
    // A page reaches to the last rewarded place, within 20 to 100: a last place of 50 asks for 50,
    // one of 150 for 100, and no ranges at all for 20.
    const size = Math.min(Math.max(ranges().at(-1)?.last ?? 0, PAGE.least), PAGE.most);
    return this.applyFunc(ProtoType.CHRISTMASTWO_LOADRANK_REQ, currPage + 1, size);
  }
}

function event(): CelebrateEvent {
  return App.ControllerManager.getControllerModel(ControllerConst.Celebrate);
}

function ranges() {
  // The order matters: the page size and the number of lines are both taken from the last row.
  return ofRun(CelebrateConfig.drawRank)(event())
    .map((row) => ({ ...row, ...readPlaces(row.rank) }))
    .sort((one, other) => one.last - other.last);
}

/** Whether the first page is there. */
function hasCome(): boolean {
  return event().state.currPage > 0;
}

function forgetRanking(): void {
  Object.assign(event().state, noRanking());
}

/** That nobody holds a place is said only once the server has answered. */
function placeLines(isKnown: boolean): PlaceLine[] {
  const [held, all] = [event().state.as, ranges()];
  // The 0 keeps an empty ranking from giving minus infinity. With places 1 to 3 held and rewards
  // down to 20 there are 20 lines, 17 of them without a holder.
  const lastHeld = Math.max(0, ...Object.keys(held).map(Number));
  return Array.from({ length: Math.max(lastHeld, all.at(-1)?.last ?? 0) }, (_, index) => {
    const place = index + 1;
    const holder = held[place];
    if (holder) return { place, name: holder.act?.n ?? '', value: String(holder.sdjf ?? 0) };
    const threshold = all.find(({ first, last }) => first <= place && place <= last)?.threshold ?? 0;
    return {
      place,
      name: isKnown ? trRich(RANKING.nobody) : '',
      value: trRich(RANKING.threshold, threshold),
    };
  });
}

function ownLines(): [Rich, Rich] {
  const { r = 0, sdjf = 0 } = event().state.me;
  // A place that is 0 or missing reads as none, and points below 0 show as 0.
  return [trRich(OWN.place, r > 0 ? r : trRich(OWN.none)), trRich(OWN.value, Math.max(0, sdjf))];
}
