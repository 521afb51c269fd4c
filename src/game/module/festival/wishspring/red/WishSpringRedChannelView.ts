/*
 * Lets the player choose who receives a packet and sends it. Taps on the two options and on the OK
 * button all pass through #choose, which checks the guild, stores the channel and moves the tick,
 * so the stored channel and the visible tick agree.
 */
import { ActivityPage } from '@/common/activity/ActivityPage';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import type { Numeric } from '@/framework/helpers/rewards';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { toast } from '@/framework/toast';
import { trRich } from '@/framework/tr';
import { WishSpringRedChannelType } from '../WishSpringConst';

const TIP = 13715;
const NO_GUILD = 13717;

const { all, legion } = WishSpringRedChannelType;

/** Sends a packet to everybody, or to the player's guild. */
export class WishSpringRedChannelView extends skinned(ActivityPage, 'WishSpringRedChannelViewSkin') {
  #channel: number = all;

  override open(packetId?: Numeric): void {
    super.open();
    this.tipLb.textFlow = trRich(TIP);
    this.#choose(all);
    this.tap(this.allGp, () => this.#choose(all));
    this.tap(this.legionGp, () => this.#choose(legion));
    this.tap(this.okBtn, () => {
      // The choice is checked once more, since the guild may be gone since it was made. If it is
      // refused, the screen stays open with everybody ticked, and the next tap on OK sends to
      // everybody.
      if (!this.#choose(this.#channel)) return;
      void this.applyFunc(ProtoType.CHUNJIE_SEND_REQ, this.#channel, packetId);
      this.closeSelf();
    });
  }

  /** Without a guild the choice falls back to everybody, and the answer is false. */
  #choose(channel: number): boolean {
    // The guild is looked up only when the channel isn't `all`, which is allowed to every player.
    const isAllowed =
      channel === all || App.ControllerManager.getControllerModel(ControllerConst.Legion).getHasLegion();
    if (!isAllowed) toast(NO_GUILD);
    this.#channel = isAllowed ? channel : all;
    this.allTickImg.visible = this.#channel === all;
    this.legionTickImg.visible = this.#channel === legion;
    return isAllowed;
  }
}
