/*
 * Shows a floor's reward with the clears recorded for it, and offers to replay a puzzle. Opening
 * keeps the floor and asks the server for its records; each redraw then reads them from the model,
 * ranks them and decides whether the replay button is seen.
 */
import { setShown } from '@/common/display/setShown';
import { setList } from '@/common/list/setList';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseView } from '@/framework/view/BaseView';
import { hasRoom } from './hasRoom';
import type { TowerFloor } from './TeavenlyTowerConfig';
import { GameType } from './TeavenlyTowerConst';
import type { TeavenlyTowerModel } from './TeavenlyTowerModel';

/** A floor's reward and its three recorded clears. A passed puzzle may be played again from here. */
export class TeavenlyTowerDetailView extends skinned(
  BaseView<TeavenlyTowerModel>,
  'TeavenlyTowerDetailSkin',
) {
  #floor!: TowerFloor;

  override open(floor: TowerFloor): void {
    super.open(floor);
    this.#floor = floor;
    this.rewardRow.show(strToCommIconRenderData(floor.reward));
    this.eachConnection(() => void this.applyFunc(ProtoType.TOWER_VIEW_REQ, Number(floor.id)));
  }

  override refresh(): void {
    // Copied because `sort` works in place and would otherwise reorder the model's own array. A
    // floor without an entry gives an empty list.
    const clears = [...(this.model.getThreePlayerData(this.#floor.id) ?? [])];
    // Puzzles go by time, the quickest first: 31, 25 and 40 become 25, 31 and 40 with ranks 1 to
    // 3. Fights keep the order of the model.
    if (Number(this.#floor.type) === GameType.GAME)
      clears.sort((one, other) => (one.time ?? 0) - (other.time ?? 0));
    setList(
      this.list,
      clears.map((clear, index) => ({ ...clear, rank: index + 1 })),
    );
    setShown(this.replayBtn, this.model.isReplayable(this.#floor));
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.okBtn, () => this.closeSelf());
    this.tap(this.replayBtn, () => {
      if (!hasRoom()) return;
      App.ViewManager.open(ViewConst.TeavenlyTowerGameView, Number(this.#floor.id));
      this.closeSelf();
    });
  }
}
