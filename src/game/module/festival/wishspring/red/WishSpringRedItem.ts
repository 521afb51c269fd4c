/*
 * Shows one red packet in the hall, either a packet that is out or a kind that the player still
 * holds and can send. Which of the two it is hangs on `vo` alone, and that decides which buttons,
 * labels and title are seen. Taps read `data` afresh, so the handlers bound once in the
 * constructor follow the cell when its data changes. Sending and grabbing first compare the
 * counters in the shared event state with limits from the config, and then either toast or go on
 * to a view or a request.
 */
import { CommTap } from '@/common/button/CommTap';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { jyan_mc_tx } from '@/framework/effects/descriptors';
import { MCUtils } from '@/framework/effects/MCUtils';
import { toPair } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { toast } from '@/framework/toast';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import { type RedPacket, wishEvent } from '../WishEvent';
import { type RedPacketRow, WishSpringConfig } from '../WishSpringConfig';
import { isOfPlayer, titleOf } from './packets';

const TEXTS = { record: 13706, held: 13709, grabLimit: 13723, got: 13725, empty: 13726, sendLimit: 13859 };
const NAME_WIDTH = 120;

/** A packet that is out, with `vo`, or a kind of which the player holds `num`. */
export interface RedItemData {
  /**
   * Undefined when the table has no row for a packet that is out; the cell then shows no new money
   * and falls back to the title of an event packet.
   */
  cfg: RedPacketRow | undefined;
  vo?: RedPacket;
  num?: number | undefined;
  /** The event runs. */
  isOpen: boolean;
}

/** A red packet in the hall. */
export class WishSpringRedItem extends skinned(BaseCell<RedItemData>, 'WishSpringRedItemSkin') {
  constructor() {
    super();
    this.tap(this.sendBtn, () => this.#send());
    this.tap(this.grabBtn, () => this.#grab());
    this.tap(
      this.recordLb,
      () => this.data.vo && App.ViewManager.open(ViewConst.WishSpringRedRecordView, this.data.vo),
    );
    // A packet that the player has a share of was opened when he grabbed it.
    this.tap(this.openImg, () => {
      // Only `y` is looked at, not `x`, so a packet that ran out before the player got a share
      // still opens the view.
      const { vo } = this.data;
      if (vo && !vo.y) App.ViewManager.open(ViewConst.WishSpringRedGetView, vo);
    });
  }

  protected override enterStage(): void {
    super.enterStage();
    new CommTap(this.recordLb);
  }

  protected override dataChanged(): void {
    const { cfg, vo, num, isOpen } = this.data;
    // Open means grabbed from or empty: with `x` set and no `y` the packet is still closed, while
    // `y`, or a missing `x`, opens it. A held kind has no `vo` and never counts as opened.
    const isOpened = vo !== undefined && Boolean(vo.y || !vo.x);
    const { k, v } = toPair(cfg?.money);
    this.openGp.visible = isOpened;
    this.closeGp.visible = !isOpened;
    for (const part of [this.sendBtn, this.countLb]) part.visible = !vo;
    for (const part of [this.grabBtn, this.closeLb]) part.visible = vo !== undefined;
    if (k) this.moneyIT.initItem(k, String(v));
    this.recordLb.textFlow = trRich(TEXTS.record);
    // Called on every change with the condition as a flag, so that an effect from earlier data is
    // switched off again as well.
    MCUtils.getInstance().setBtnEffect(this.grabBtn, jyan_mc_tx, isOpen && vo !== undefined && !isOpened, {
      scale: 0.75,
      y: 47,
    });
    if (!vo) {
      this.countLb.textFlow = trRich(TEXTS.held, num);
      return;
    }
    const title = isOpened ? this.openLb : this.closeLb;
    title.text = titleOf(vo);
    // Both cases assign a width, or the 120 of a player's title would stay when the label next
    // shows an event's.
    title.width = isOfPlayer(vo) ? NAME_WIDTH : Number.NaN;
    this.stateLb.textFlow = trRich(vo.y ? TEXTS.got : TEXTS.empty);
  }

  #send(): void {
    const limit = WishSpringConfig.getInitNumber('redpacketMax');
    // The limit itself is refused already: with a limit of 5, a count of 4 still opens the
    // channels and 5 toasts.
    if (wishEvent().state.sn >= limit) toast(TEXTS.sendLimit, limit);
    else if (this.data.cfg) App.ViewManager.open(ViewConst.WishSpringRedChannelView, this.data.cfg.id);
  }

  #grab(): void {
    const limit = WishSpringConfig.getInitNumber('redpacketLimit');
    // This check only spares a request. The cell changes nothing itself after asking; it waits for
    // new data.
    if (wishEvent().state.rn >= limit) toast(TEXTS.grabLimit, limit);
    else void wishEvent().applyFunc(ProtoType.CHUNJIE_REDPACKETREWARD_REQ, this.data.vo?.uid);
  }
}
