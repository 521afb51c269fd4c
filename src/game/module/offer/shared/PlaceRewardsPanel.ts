import type { ActivityBaseModel } from '@/common/activity/ActivityBaseModel';
import type { CommRewardData } from '@/common/cell/CommRewardItem';
import { setShown } from '@/common/display/setShown';
import { type ContentOf, type PanelHabits, panelPopup } from '@/common/pages/panelScreens';
import { placesOf } from '@/common/rank/awards';
import { joinRich, type Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import type { RankAward } from '@/framework/helpers/awards';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { tr, trRich } from '@/framework/tr';
import { BasePart } from '@/framework/view/BasePart';
import { openBoard } from './boards';

export interface PlaceRewards {
  title: string;
  /** The texts of both headings, and of the line below. */
  heads: readonly [place: number, reward: number];
  tip: number;
  awards: readonly RankAward[];
  /** How a range of places is worded; without it the first three have medals. */
  places?(award: RankAward): Rich;
  /** What is said of the player. */
  lines?: readonly Rich[];
  /** A board that is loaded for those lines, and a button that leads to it. */
  board?: { id: number; textId: number; open(): void } | undefined;
}

/** What the places of an event's board bring, with the player's own standing. */
export class PlaceRewardsPanel extends skinned(BasePart, 'PlaceRewardsPanelSkin') {
  #board: PlaceRewards['board'];

  constructor() {
    super();
    this.tap(this.boardBtn, () => this.#board?.open());
  }

  show({ heads, tip, awards, places, lines = [], board }: PlaceRewards): void {
    this.placeLb.textFlow = trRich(heads[0]);
    this.rewardLb.textFlow = trRich(heads[1]);
    this.tipLb.textFlow = trRich(tip);
    this.list.items = awards.map(
      (award): CommRewardData => ({
        txt: places?.(award) ?? placesOf(award),
        reward: strToCommIconRenderData(award.items),
        isStr: places !== undefined,
      }),
    );
    this.ownLb.textFlow = joinRich(lines, '　　');
    setShown(this.ownLb, lines.length > 0);
    setShown(this.boardBtn, board !== undefined);
    this.boardBtn.label = board ? tr(board.textId) : '';
    const isOtherBoard = board?.id !== this.#board?.id;
    this.#board = board;
    if (board && isOtherBoard) openBoard(board.id);
  }
}

/** The popup of an event's rewards by place. */
export function placeRewardsPopup<Event extends ActivityBaseModel>(
  content: ContentOf<Event, PlaceRewards>,
  habits?: PanelHabits<Event, PlaceRewardsPanel>,
) {
  return panelPopup<Event, PlaceRewards, PlaceRewardsPanel>(() => new PlaceRewardsPanel(), content, habits);
}

/** Words a single place with one text, and a range with another that gets its first and last place. */
export function placesBy(single: number, several: number): (award: RankAward) => Rich {
  return ({ rank1, rank2 }) => (rank1 === rank2 ? trRich(single, rank1) : trRich(several, rank1, rank2));
}
