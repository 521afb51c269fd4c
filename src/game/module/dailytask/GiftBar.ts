import { Component, skinned } from '../../../engine/ui/Component';
import { App } from '../../../framework/App';
import { ControllerConst } from '../../../framework/ids/ControllerConst';
import { type DailyGiftRow, DailyTaskConfig, DailyTaskType } from './DailyTaskConfig';
import { GiftChest } from './GiftChest';

/** The points of the day or the week on their way past the gifts that they bring. */
export class GiftBar extends skinned(Component, 'GiftBarSkin', { title: '' }) {
  #type: number = DailyTaskType.day;
  #chests: readonly GiftChest[] = [];

  /** Shows the gifts of one kind; a tap on one calls back. */
  open(type: number, onTap: (gift: DailyGiftRow) => void): void {
    this.#type = type;
    const gifts = DailyTaskConfig.getConfByType(type);
    const most = gifts.at(-1)?.limit ?? 1;
    this.#chests = gifts.map((gift) => {
      const chest = new GiftChest(gift);
      chest.x = (gift.limit / most) * this.chestGp.width - chest.width / 2;
      chest.on('pointertap', () => onTap(gift));
      return chest;
    });
    this.chestGp.addChild(...this.#chests);
    this.bar.maximum = most;
  }

  refresh(): void {
    const model = App.ControllerManager.getControllerModel(ControllerConst.DailyTask);
    const points = model.pointsFor({ type: this.#type });
    this.pointLb.text = String(points);
    this.bar.value = points;
    for (const chest of this.#chests) chest.show(model.stateOf(chest.gift));
  }
}
