/*
 * Joins the model's held buff ids and counts with their config rows and passes them on with the
 * current and full health, reading the model anew at each refresh.
 */
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { HeldBuffsView } from '@/game/module/adventure/shared/HeldBuffsView';
import { ShenmoConfig } from './ShenmoConfig';

/** The buffs and the health of the run through a chapter. */
export class ShenmoBuffView extends HeldBuffsView {
  override refresh(): void {
    const model = App.ControllerManager.getControllerModel(ControllerConst.Shenmo);
    const held = model.initBuffData().map(({ id, num }) => ({ vo: ShenmoConfig.buff.get(id), num }));
    this.showBuffs(held, model.hp, model.thp);
  }
}
