import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { BasePart } from '@/framework/view/BasePart';
import type { LegionDuelModel } from '../LegionDuelModel';

/** A page of the duel's screen. What it starts ends when the player leaves it. */
export class DuelPage extends BasePart {
  protected get model(): LegionDuelModel {
    return App.ControllerManager.getControllerModel(ControllerConst.LegionDuel);
  }

  enter(): void {
    this.refresh();
    this.every(1000, () => this.tick());
  }

  leave(): void {
    this.beginScope();
  }

  /** The duel has changed while the page is shown. */
  hear(_messageId?: number, ..._args: (number | undefined)[]): void {
    this.refresh();
  }

  protected refresh(): void {}

  /** A second has passed. */
  protected tick(): void {}
}
