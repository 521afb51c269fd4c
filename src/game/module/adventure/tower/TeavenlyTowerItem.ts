/*
 * Draws one floor of a tower's list and starts it. How it looks follows from comparing its id with
 * the tower's current floor in the model. The battle button leads to the puzzle or to the
 * preparation of a fight, by the floor's type, and the help button to its details.
 */
import { NpcConfig } from '@/common/config/NpcConfig';
import { FigureClip } from '@/common/figure/FigureClip';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { NumberToChinese } from '@/framework/helpers/chineseNumber';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { applyFunc } from '@/framework/module/applyFunc';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import { hasRoom } from './hasRoom';
import type { TowerFloor } from './TeavenlyTowerConfig';
import { FLOORS_A_TOWER, GameType } from './TeavenlyTowerConst';

const FLOOR = 10270;

/** Where the clouds lie, how far aside they go, and in how many milliseconds. */
const CLOUDS = { left: 7, right: 0, aside: 418, time: 1000 };

/** A floor: passed, to be played, or under clouds. */
export class TeavenlyTowerItem extends skinned(BaseCell<TowerFloor>, 'TeavenlyTowerItemSkin') {
  readonly figure = this.mcGrp.addChild(Object.assign(new FigureClip(), { y: 100 }));

  /**
   * By the time this runs, `dataChanged` has hidden the clouds of a floor that became the current
   * one, so they are first put back and shown, then drawn apart to -418 and 418.
   */
  cloudEff(): void {
    const { left, right, aside, time } = CLOUDS;
    this.tween(this.cloudLeftImg).set({ x: left, visible: true }).to({ x: -aside }, time);
    this.tween(this.cloudRightImg).set({ x: right, visible: true }).to({ x: aside }, time);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    // With a full bag `hasRoom` shows its toast and the floor isn't begun.
    this.tap(this.btnBattle, () => hasRoom() && this.#begin());
    this.tap(this.btnHelp, () => App.ViewManager.open(ViewConst.TeavenlyTowerDetailView, this.data));
  }

  protected override dataChanged(): void {
    const model = App.ControllerManager.getControllerModel(ControllerConst.tower);
    const { mons = 0 } = this.data;
    const [id, kind, type] = [Number(this.data.id), Number(this.data.type), Number(this.data.dragontype)];
    const now = model.getTowerNow(type);
    // Once the whole tower is passed, the current floor is the top one and already beaten, hence
    // the second condition.
    const isAhead = id >= now && !model.isTowerAll(type);
    // With floor 7 current, 8 is 'unluck', 7 is 'battle' and 6 is 'tongguan'. In a finished tower
    // the top floor is 'tongguan' too.
    this.currentState = id > now ? 'unluck' : isAhead ? 'battle' : 'tongguan';
    this.cloudLeftImg.visible = this.cloudRightImg.visible = id > now;
    this.cloudLeftImg.x = CLOUDS.left;
    this.cloudRightImg.x = CLOUDS.right;
    this.tongguanImg.visible = kind === GameType.GAME;
    this.mcGrp.visible = kind !== GameType.GAME;
    // Ids of further towers carry the tower in front, and the remainder leaves the floor: 2064
    // becomes 64.
    this.floorLb.textFlow = trRich(FLOOR, NumberToChinese(id % FLOORS_A_TOWER));
    // Only id 1 has the first picture; the lowest floor of a further tower, such as 2001, uses the
    // second.
    this.bgImg.source = `tdt_img_t${id === 1 ? 1 : 2}_${type}_png`;

    // A beaten floor or a puzzle has no figure, and neither has a fight without a boss in the
    // config. The figure is cleared then, as the row may have shown one for its former data.
    const boss = isAhead && kind === GameType.FIGHT ? NpcConfig.getBoss(mons) : undefined;
    if (boss) this.figure.show(boss.model);
    else this.figure.clear();
  }

  #begin(): void {
    const id = Number(this.data.id);
    if (Number(this.data.type) === GameType.GAME) {
      App.ViewManager.open(ViewConst.TeavenlyTowerGameView, id);
      return;
    }
    // Only handed over here: the request goes out when the fight's window calls it, not when that
    // window opens.
    const submitCB = () => void applyFunc(ProtoType.TOWER_START_FIGHT_REQ, id);
    // Ids up to `FLOORS_A_TOWER` belong to the first tower and pass undefined as the last
    // argument; 2064 is passed as it is.
    App.ViewManager.open(
      ViewConst.DragonMonster,
      { groupId: Number(this.data.mons), submitCB },
      id > FLOORS_A_TOWER ? id : undefined,
    );
  }
}
