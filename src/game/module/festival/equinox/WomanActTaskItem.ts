/*
 * Draws one task of the chain from a ready-made node: its texts, first prize, claim label and the
 * bar to the next task. A tap anywhere on the cell runs the node's callback.
 */
import { AwardState, type AwardStateValue } from '@/common/activity/AwardState';
import { ItemConfig } from '@/common/config/ItemConfig';
import type { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import type { ItemPair } from '@/framework/helpers/rewards';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';

const CLAIM = 12026;

export interface TaskNode {
  event: Rich;
  progress: Rich;
  /** The first item of its reward. */
  prize: ItemPair;
  receive: AwardStateValue;
  /**
   * Drives the claimed picture and the colour of the bar, separately from receive, so the two must
   * agree.
   */
  isReceive: boolean;
  isLast: boolean;
  callback(): void;
}

/** A task of the chain, with the bar that leads to the next. */
export class WomanActTaskItem extends skinned(BaseCell<TaskNode>, 'WomanActTaskItemSkin') {
  constructor() {
    super();
    this.receiveLb.textFlow = trRich(CLAIM);
    // The data is read at the tap, so a cell given a new node calls that node's callback.
    this.tap(this, () => this.data.callback());
  }

  protected override dataChanged(): void {
    const { event, progress, prize, receive, isReceive, isLast } = this.data;
    this.descLb.textFlow = event;
    this.numLb.textFlow = progress;
    this.iconImg.source = ItemConfig.getItemIcon(prize.k);
    this.valueLb.text = prize.v;
    this.receiveLbGp.visible = receive === AwardState.CAN_GET;
    this.receiveImgGp.visible = isReceive;
    this.proImg.source = isReceive ? 'nszf_bar_yellow_png' : 'yh_bar_b_png';
    // The last task has no next one to lead to.
    this.proImg.visible = !isLast;
  }
}
