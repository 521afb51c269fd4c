/*
 * Shows the held buffs, one entry a kind, beside the run's health: held ids 3, 3 and 5 give 3
 * twice and 5 once. Without a run the health is 0 of 0.
 */
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { HeldBuffsView } from '@/game/module/adventure/shared/HeldBuffsView';
import { DiGongConfig } from './DiGongConfig';

/** The buffs and the health of the run through a palace. */
export class DiGongBuffView extends HeldBuffsView {
  override refresh(): void {
    const { digongVo } = App.ControllerManager.getControllerModel(ControllerConst.DiGong);
    const held = digongVo.initBuffData().map(({ id, num }) => ({ vo: DiGongConfig.buff.get(id), num }));
    this.showBuffs(held, digongVo.dvo?.hp ?? 0, digongVo.dvo?.thp ?? 0);
  }
}
