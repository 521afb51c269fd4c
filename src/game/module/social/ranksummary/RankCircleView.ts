/*
 * Draws the formation that fits the stored type and level, with the sum of its attributes. A
 * missing record counts as type 0 and level 0.
 */
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import type { LookRow } from '@/game/module/growth/circle/CircleConfig';
import { CircleConfig } from '@/game/module/growth/circle/CircleConfig';
import { RankFigureView } from './RankFigureView';

const TITLE = 14039;

/** Another player's formation. */
export class RankCircleView extends RankFigureView {
  #look: LookRow | undefined;

  override refresh(): void {
    const record = this.model.clvo ?? {};
    const look = CircleConfig.getLook(record.t ?? 0, record.clv ?? 0);
    // The same look is not shown again, so a refresh doesn't restart it.
    if (look !== this.#look) this.circle.show(look);
    this.#look = look;
    this.showSum(TITLE, App.ControllerManager.getControllerModel(ControllerConst.Circle).getAttr(record));
  }
}
