import { skinned } from '@/engine/ui/Component';
import { ProtoType } from '@/framework/ids/ProtoType';
import { Countdown } from '@/framework/module/Countdown';
import { BaseView } from '@/framework/view/BaseView';
import { BattlefieldConfig } from '../BattlefieldConfig';
import type { BattlefieldModel } from '../BattlefieldModel';

const SECONDS = 5;

/** Who has been drawn into the game. It begins after a few seconds, or at a tap. */
export class BattlefieldMatchShowView extends skinned(
  BaseView<BattlefieldModel>,
  'BattlefieldMatchShowViewSkin',
) {
  override open(): void {
    super.open();
    const enter = () => void this.#enter();
    this.commDlg.setCloseBtnVisible(false);
    this.commDlg.setRectBgClick(false);
    this.tap(this.enterBtn, enter);
    this.countdown(this.timeLb, new Countdown(SECONDS), { format: 3, onEnd: enter });
  }

  override refresh(): void {
    const players = [...this.model.game.p.values()];
    const length = Math.max(players.length, BattlefieldConfig.getInitNumber('playerNum'));
    this.list.items = Array.from({ length }, (_, index) => players[index] ?? {});
  }

  /** Who isn't let in is back at the gate. */
  async #enter(): Promise<void> {
    const answer = await this.applyFunc(ProtoType.WAN_XIAN_ENTER_REQ);
    if (answer?.ok || answer?.repeated) return;
    this.model.clearData();
    this.model.isMatch = false;
    this.closeSelf();
  }
}
