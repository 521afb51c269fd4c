/*
 * Walks the player over the map of a run and keeps the page in step with `event.state.map`, the
 * one record of where the run stands. The map layer asks for the start, the icons and what happens
 * on arrival, then hands the moves to #move, which sends them, redraws, plays a fight and shows
 * the outcome. A missing map means that the run is over, and the page then closes itself.
 */
import { ActivityPage } from '@/common/activity/ActivityPage';
import { NpcConfig } from '@/common/config/NpcConfig';
import { playThenResult } from '@/common/fight/playThenResult';
import { type GridPos, isSameCell } from '@/common/map/GridPos';
import { MapExit } from '@/common/map/MapExit';
import { MapLayer } from '@/common/map/MapLayer';
import { meetMonster } from '@/common/map/meetMonster';
import type { Arrival, WalkOn } from '@/common/map/WalkRules';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { gainsToPairs, type ItemPair } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { BaseModel } from '@/framework/module/BaseModel';
import { services } from '@/framework/services';
import { SoundConst } from '@/framework/sound/SoundConst';
import { toast } from '@/framework/toast';
import { DragonConfig } from '@/game/module/adventure/dragon/DragonConfig';
import { NewYearDragonConst } from '@/game/module/festival/shared/NewYearDragonConst';
import { FestivalConfig } from './FestivalConfig';
import type { NewYearActEvent } from './NewYearActEvent';

const RUN_ENDED = 3399;
const ENDS_RUN: readonly unknown[] = [ProtoType.ACTIVITY_RESET_PUSH, ProtoType.ACTIVITY_REMOVE_PUSH];

/** A run of the celebration: past the monsters, or through them, to the exit. */
export class NewYearActMapView extends skinned(ActivityPage<NewYearActEvent>, 'NewYearActMapSkin') {
  readonly mapLayer: MapLayer = new MapLayer({
    param: NewYearDragonConst,
    stepTime: DragonConfig.mapMoveTime,
    start: () => this.#run && { cell: this.#run.now, background: 'fb_map_fs1_jpg' },
    reveal: (cell) => {
      const group = this.#groupOn(cell);
      return group && !this.#isExit(cell) ? { icon: NpcConfig.getBoss(group)?.image } : undefined;
    },
    // This reads `#exit`, which is initialised after `mapLayer`, so it may only be called once the
    // view is constructed. The two fields must keep their order, because `#exit` is added to the
    // layer's floor.
    drawn: () => this.#placeExit(),
    arrive: (cell) => this.#arrive(cell),
    send: (moves) => this.#move(moves),
  });
  readonly #exit = this.mapLayer.floorGroup.addChild(new MapExit());

  override open(): void {
    super.open();
    this.fullDlg.titleImgStr = FestivalConfig.getInitValue('mapName');
    this.fullDlg.addHomeHeadIds([]);
    this.mapLayer.open(this.fullDlg);
    this.playMusic(SoundConst.fight1);
  }

  /** A move whose reply was lost may count, and may have been the last. */
  override comeBack(): void {
    if (this.#run) this.mapLayer.rebuild();
    else this.closeSelf();
  }

  override updateByModel(model: BaseModel, changeId?: unknown): void {
    if (model !== this.event) return;
    // While the walk has tasks, #move deals with the reply itself. Without them nobody else would
    // redraw the map or close a finished run.
    if (changeId === ProtoType.ACT_CELEBRATE_MOVE_RES && !this.mapLayer.walk.hasTasks) this.comeBack();
    if (!ENDS_RUN.includes(changeId)) return;
    toast(RUN_ENDED);
    this.closeSelf();
  }

  get #run() {
    return this.event.state.map;
  }

  #groupOn(cell: GridPos): number | undefined {
    // Gives undefined without a run, without monsters or without a match; if a cell is listed
    // twice, the first entry counts.
    return this.#run?.ms?.find(({ k }) => isSameCell(k, cell))?.v;
  }

  #isExit(cell: GridPos): boolean {
    return isSameCell(this.#run?.exit, cell);
  }

  #placeExit(): void {
    const exit = this.#run?.exit;
    this.#exit.visible = Boolean(exit);
    if (exit) this.#exit.position.copyFrom(this.mapLayer.grid.centreOf(exit));
  }

  #arrive(cell: GridPos): Arrival {
    // The exit is tested before the monsters, as in `reveal`, so a group listed on the exit cell
    // is neither drawn nor met.
    if (this.#isExit(cell)) return { waits: true, sent: () => void this.closeSelf() };
    const group = this.#groupOn(cell);
    return group ? meetMonster(group) : 'go';
  }

  async #move(moves: string): Promise<WalkOn> {
    const answer = await this.applyFunc(ProtoType.ACT_CELEBRATE_MOVE_REQ, moves);
    // No answer and a refusal are treated alike: the walk is told to go back, and nothing is
    // redrawn or shown.
    if (!answer?.ok) return 'back';
    const { rst, ob: gains } = answer.body;
    const ob = gainsToPairs(gains);
    if (this.isShow()) this.mapLayer.rebuild();
    await playThenResult(rst, { background: 'zd_bg_zdcj01_jpg' });
    // The page may have been closed while the fight played, so it is asked again here. The gains
    // are shown either way, only through `services` when the page is gone.
    if (this.isShow()) this.#showOutcome(ob);
    else if (ob?.length) services.showItems(ob);
    return 'stay';
  }

  /** A reply without a map has ended the run. */
  #showOutcome(found: ItemPair[] | undefined): void {
    // Read after the reply, so this is the new cell of the player: the exit appears if it is the
    // one, otherwise the icon on it is removed.
    const now = this.#run?.now;
    if (!now) this.closeSelf();
    else if (this.#isExit(now)) this.#exit.appear();
    else this.mapLayer.icons.remove(now);
    if (found?.length) App.ViewManager.open(ViewConst.DragonGetItem, found, null, false, true);
  }
}
