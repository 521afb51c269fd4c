/*
 * Shows the running chapter: its map, its star counts and a list of buildings that the camera can
 * visit. `open` makes a new map layer for the run and has it removed along with the view.
 * `refresh` writes the labels and the list from the model and passes the run on to the layer,
 * while `updateByModel` decides which changes call for that.
 */
import type { GridPos } from '@/common/map/GridPos';
import { skinned } from '@/engine/ui/Component';
import type { ItemTap } from '@/engine/ui/List';
import { ProtoType } from '@/framework/ids/ProtoType';
import type { BaseModel } from '@/framework/module/BaseModel';
import { SoundConst } from '@/framework/sound/SoundConst';
import { BaseView } from '@/framework/view/BaseView';
import { DragonadvConfig } from './DragonadvConfig';
import { MAX_STAR } from './DragonadvConst';
import { DragonadvMapLayer } from './DragonadvMapLayer';
import type { DragonadvModel } from './DragonadvModel';
import { TaskState } from './DragonadvTaskItem';

const CAMERA_TIME = 400;

/** The run through a chapter: its map, and the list of its buildings. */
export class DragonadvMapView extends skinned(BaseView<DragonadvModel>, 'DragonadvMapViewSkin') {
  mapLayer: DragonadvMapLayer | undefined;
  /**
   * The state of the run as last drawn, by which `refresh` notices a change.
   */
  #state: number | undefined;

  override open(): void {
    super.open();
    this.closeTaskList();
    const run = this.model.dvo;
    if (!run) return;
    const layer = new DragonadvMapLayer(run, () => this.closeTaskList());
    this.mapLayer = layer;
    // Noted at once, so a run already at its exit isn't taken for one that has just got there.
    this.#state = run.st;
    layer.open(this.fullDlg);
    layer.showMonsterRefrsh();
    this.own(() => layer.removeFromParent());
    this.playMusic(SoundConst.fight1);
  }

  override refresh(): void {
    const run = this.model.dvo;
    if (!run) {
      this.closeSelf();
      return;
    }
    this.nameLb.text = DragonadvConfig.getChapter(run.id)?.name;
    const most = DragonadvConfig.getChapterStarMax(run.id);
    // With 4 buildings the most is 12, so 7 stars read as 7/12.
    this.starLb.text = `${run.getStarAll()}/${most}`;
    this.bestLb.text = `${this.model.getChapterStar(run.id)}/${most}`;
    const buildings = DragonadvConfig.getMapDict(run.id).entries.filter(
      ([, { eventId, isMain }]) => isMain && DragonadvConfig.isBuilding(eventId),
    );
    this.taskList.items = buildings.map(([cell, { eventId }]) => ({
      cell,
      text: DragonadvConfig.getEventData(eventId)?.name,
      star: MAX_STAR,
      won: run.getStar(eventId),
      state: run.getEventIsPass(eventId) ? TaskState.done : TaskState.open,
    }));
    this.mapLayer?.setCurDragon(run);
    // Comes after `setCurDragon`, which makes the exit that is to appear here.
    if (run.st !== this.#state) this.mapLayer?.showExportRefrsh();
    this.#state = run.st;
  }

  override updateByModel(model: BaseModel, changeId?: number): void {
    // A move changes neither stars nor buildings, and the figure has already flown there.
    if (model !== this.model || changeId === ProtoType.DADV_MOVE_RES) return;
    this.refreshSoon();
    if (changeId !== ProtoType.DADV_LOAD_RES) return;
    // The load brings a new run, which the map has to know first.
    this.refreshIfDue();
    // The refresh closes the view if the load brought no run.
    if (this.isShow()) this.mapLayer?.placeFigure();
  }

  closeTaskList(): void {
    this.taskGp.visible = false;
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.taskBtn, () => {
      this.taskGp.visible = !this.taskGp.visible;
    });
    this.listen(this.taskList, 'itemtap', ({ item }: ItemTap<{ cell: GridPos }>) => {
      this.closeTaskList();
      this.mapLayer?.cameraToDotPos(item.cell, CAMERA_TIME);
    });
  }
}
