/*
 * Runs the exploration's two faces and keeps the selected area in step with the carousel. Turning
 * to the points only changes the state and asks the server; the visible face follows at the
 * refresh that the answer's model update sets off, and a failed request turns back to the areas.
 * Team and resource counts are redrawn on other updates too, so they stay current while points are
 * on their way.
 */
import { CircleList } from '@/common/list/CircleList';
import { CommArrow } from '@/common/list/CommArrow';
import { ExchangeType } from '@/common/popup/exchange/ExchangeType';
import { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import type { ItemTap } from '@/engine/ui/List';
import { App } from '@/framework/App';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { BaseModel } from '@/framework/module/BaseModel';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { BeastActConfig } from '../BeastActConfig';
import type { BeastActModel } from '../BeastActModel';
import { BeastActConst, EmbattleMode, ExploreFace } from '../BeastConst';
import { BeastSJYItem } from './BeastSJYItem';
import { teamCells } from './BeastTeamItem';
import type { ResEntry } from './ExploreDataVo';
import type { PointPlace } from './Outing';

const TIP = 7112;

const AREAS = 3;
const CARD = { width: 343, height: 499 };
const CARD_DISTANCE = 180;

/** The exploration: a carousel of areas or the points of one, above the player's three teams. */
export class BeastSJYView extends skinned(BaseView<BeastActModel>, 'BeastSJYViewSkin') {
  /** One of `ExploreFace`. The points show only when they have arrived. */
  viewType: number = ExploreFace.areas;
  /**
   * Counts from 1 to `AREAS`, as the carousel's `currIndex` does.
   */
  area = 1;

  readonly #carousel = new CircleList(this.contGrp, CARD, CARD_DISTANCE);
  readonly #cards = Array.from(
    { length: AREAS },
    (_, index) => new BeastSJYItem(index + 1, () => this.culView(ExploreFace.points)),
  );
  readonly #pointArrows = new CommArrow(this.itemScr, this.itemGrp, -20);
  /** The point that a revenge leads to, until the list has scrolled there. */
  #target: PointPlace | undefined;

  override open(): void {
    super.open();
    this.viewType = ExploreFace.areas;
    // The model keeps the area that was centred last, so the carousel returns to it when the view
    // opens again.
    this.#carousel.setDefaultIndex(this.model.centredArea);
    void this.applyFunc(ProtoType.MACHINEPLAY_EXPLORE_REFRESH_REQ);
    void this.applyFunc(ProtoType.MACHINEPLAY_EXPLORE_RESNUM_REQ);
  }

  /** Turns to the areas, or to the points of the selected area or of a target's. */
  culView(face: number, target?: PointPlace): void {
    this.viewType = face;
    // A turn without a target drops an older one, so the next list of points doesn't scroll to it.
    this.#target = target;
    if (face === ExploreFace.areas) {
      this.area = this.#carousel.currIndex;
      this.refresh();
      return;
    }
    // A target may lie in another area than the centred one, and the carousel doesn't move for it.
    // Turning back to the areas takes `area` from the carousel again.
    this.area = target?.eid ?? this.area;
    const row = BeastActConfig.explore.get(this.area);
    this.tipLab.textFlow = new Rich(row?.describe ?? '');
    this.banner.source = row?.banner ?? '';
    this.awardGrp.items = strToCommIconRenderData(BeastActConfig.getHarvest(this.area));
    this.itemScr.scrollY = 0;
    // There is no refresh here: until the answer comes, the face shown before stays in place of
    // points that aren't there yet.
    void this.#askForPoints();
  }

  override refresh(): void {
    const showsPoints = this.viewType === ExploreFace.points;
    this.viewGrp1.visible = !showsPoints;
    this.viewGrp2.visible = showsPoints;
    if (showsPoints) this.#showPoints();
    else this.tipLab.textFlow = trRich(TIP);
    this.#showTeamsAndCounts();
  }

  override updateByModel(_model: BaseModel, id?: number, touched: readonly PointPlace[] = []): void {
    const showsPoints = this.viewType === ExploreFace.points;
    // After a load the points are asked for again, as long as their face is the chosen one.
    if (id === ProtoType.MACHINEPLAY_LOAD_RES && showsPoints) void this.#askForPoints();
    // A push counts only if it touches the selected area: with area 1 selected, places in area 2
    // leave the points alone and redraw just teams and counts.
    const isTouched =
      id === ProtoType.MACHINEPLAY_EXPLORE_PUSH && touched.some(({ eid }) => eid === this.area);
    if (isTouched || id === BeastActConst.FightOver || id === ProtoType.MACHINEPLAY_EXPLORE_RESPOINT_RES)
      this.refreshSoon();
    else this.#showTeamsAndCounts();
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    const carousel = this.contGrp.addChild(this.#carousel);
    // The callback's index counts from 0, so index 0 gets the card of area 1. An index beyond the
    // cards adds nothing.
    carousel.setItemCallback((cell, index) => cell.addChild(...this.#cards.slice(index, index + 1)));
    carousel.setItemCount(AREAS);
    carousel.setMovedCallback(() => this.#settled());
    this.tap(this.lBtn, () => this.#step(-1));
    this.tap(this.rBtn, () => this.#step(1));
    this.tdbkBtn.viewData = [ViewConst.ExchangeView, ExchangeType.beastSJY];
    this.listen(this.itemGrp, 'itemtap', ({ item: { rid, vo } }: ItemTap<ResEntry>) => {
      // Whether the point is held is judged at the tap, so a holder who has become free since the
      // list was drawn leads to the choice of a team.
      if (vo && !vo.isFeel()) App.ViewManager.open(ViewConst.BeastTeamView, vo);
      else App.ViewManager.open(ViewConst.BeastSJYSelView, this.area, rid);
    });
  }

  /** Without its points an area can't be shown, so the carousel comes back. */
  async #askForPoints(): Promise<void> {
    const { area } = this;
    const answer = await this.applyFunc(ProtoType.MACHINEPLAY_EXPLORE_RESPOINT_REQ, area);
    // During the wait the player may have closed the view, turned back or gone to another area. A
    // failure then concerns nothing on show and must not turn the view.
    const isAwaited = this.isShow() && this.viewType === ExploreFace.points && this.area === area;
    if (!answer?.ok && isAwaited) this.culView(ExploreFace.areas);
  }

  /** Who turns on while the points of an area are still on their way has left it. */
  #step(way: number): void {
    // This also sets `area` to the centred one, so the step below counts from there and not from a
    // target's area.
    if (this.viewType === ExploreFace.points) this.culView(ExploreFace.areas);
    // Held within the areas: a step of 1 from area 3 stays at 3, and one of -1 from area 1 stays
    // at 1.
    this.area = Math.max(1, Math.min(AREAS, this.area + way));
    this.#carousel.jumpToNearly(this.area);
  }

  #settled(): void {
    const centred = this.#carousel.currIndex;
    this.model.centredArea = centred;
    // While the points are chosen, `area` belongs to them, and a carousel that comes to rest must
    // not change it.
    if (this.viewType === ExploreFace.areas) this.area = centred;
    for (const card of this.#cards) card.onCentred(centred);
    this.lBtn.visible = centred > 1;
    this.rBtn.visible = centred < AREAS;
  }

  #showPoints(): void {
    this.itemGrp.items = this.model.sjyVo.getResList(this.area);
    // `rid` counts from 1 and the list from 0, so point 7 is at index 6. The target is then
    // cleared, and later refreshes leave the scroll position to the player.
    if (this.#target) this.#pointArrows.toIndex(this.#target.rid - 1);
    this.#target = undefined;
  }

  #showTeamsAndCounts(): void {
    for (const card of this.#cards) card.updateRs();
    this.teamGrp.items = teamCells(true, ({ teamId, teamVo }) => {
      // A team that is out opens its details; a free one, or one that the model has no data for,
      // goes to its line-up.
      if (teamVo && !teamVo.isFeel()) App.ViewManager.open(ViewConst.BeastTeamView2, teamVo);
      else App.ViewManager.open(ViewConst.BeastEmbattleView, EmbattleMode.explore, teamId);
    });
  }
}
