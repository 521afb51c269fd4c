/*
 * Fills the shared ranking board with one tab for each floor. The model holds the places of a
 * single floor at a time, so `#choose` clears them before `#show` describes the new tab. The board
 * gets functions rather than values for rows and own place, which lets it read the model again
 * after each reply.
 */
import { RankBoardView } from '@/common/rank/RankBoardView';
import { Palette } from '@/engine/Palette';
import { Rect } from '@/engine/ui/Rect';
import { NumberToChinese } from '@/framework/helpers/chineseNumber';
import { DateUtils } from '@/framework/helpers/DateUtils';
import { ProtoType } from '@/framework/ids/ProtoType';
import { tr, trRich } from '@/framework/tr';
import { RuinsConfig } from './RuinsConfig';
import { RuinsUtil } from './RuinsUtil';

const TITLE = 12329;
const NOTE = 12704;
const PLACE = 975;
const NAME = 1407;
const POINTS = 12331;
const FLOOR = 10270;
const MY_PLACE = 10399;
const UNRANKED = 1335;
const POINTS_COLOUR = 0xecdd37;

/** Who has the most points on each floor. */
export class RuinsRankView extends RankBoardView {
  override open(): void {
    super.open();
    this.#choose(0);
  }

  /** The points are as bright as on the map of the ruins, so they lie on ink here too. */
  protected override childrenCreated(): void {
    super.childrenCreated();
    const plate = Object.assign(new Rect(), { radius: 18, fillColor: Palette.ink });
    Object.assign(plate, { right: 0, width: 220, top: -3, bottom: -3 });
    // Index 0 puts the plate behind its siblings, so it doesn't cover the label.
    this.myValueLb.parent?.addChildAt(plate, 0);
    Object.assign(this.myValueLb, { color: Palette.cream, right: 20 });
  }

  #choose(tab: number): void {
    RuinsUtil.model.clearRankInfo();
    this.#show(tab);
  }

  #show(tab: number): void {
    const { floors } = RuinsConfig;
    this.showBoard({
      title: tr(TITLE),
      note: trRich(NOTE),
      columns: [tr(PLACE), tr(NAME), tr(POINTS, '', '').slice(0, 3)],
      tabs: {
        names: floors.map((fid) => tr(FLOOR, NumberToChinese(fid))),
        chosen: tab,
        // If the check fails, the present tab is shown again and its places are kept, since only
        // `#choose` clears them.
        choose: (next) => (DateUtils.isGreaterThan() ? this.#choose(next) : this.#show(tab)),
      },
      rows: () => RuinsUtil.model.getRankListDatas(),
      // An empty list counts as come; only undefined, as `clearRankInfo` leaves it, means that no
      // reply is there yet.
      hasCome: () => RuinsUtil.model.as !== undefined,
      more: () => this.applyFunc(ProtoType.RUINS_RANK_REQ, floors[tab]),
      own: () => {
        const me = RuinsUtil.model.getMyRank();
        return [
          trRich(MY_PLACE, me && me.r > 0 ? me.r : trRich(UNRANKED)),
          trRich(POINTS, POINTS_COLOUR, me?.tsz ?? 0),
        ];
      },
    });
  }
}
