/*
 * Shows who asks for which card and lets the player give it. The tap only passes the `uid` of the
 * request to `give`, which NewyearGetView supplies; the view sends it and shows the gains.
 */
import { AvatarUtil } from '@/common/AvatarUtil';
import { ItemConfig } from '@/common/config/ItemConfig';
import { shortOf } from '@/common/shortage';
import { skinned } from '@/engine/ui/Component';
import type { Numeric } from '@/framework/helpers/rewards';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import type { CardRequest } from '../NewyearEvent';

const ASKS_FOR = 11867;
const NOT_HELD = 11859;

export interface GiveData extends CardRequest {
  give(uid: Numeric): void;
}

/** Somebody's request for a card. */
export class NewyearGetTwoItem extends skinned(BaseCell<GiveData>, 'NewyearGetTwoItemSkin') {
  constructor() {
    super();
    this.tap(this.giveBtn, () => this.data.give(this.data.uid));
  }

  protected override dataChanged(): void {
    const { fvo, tid } = this.data;
    this.head.update({ fvo });
    this.nameLb.text = fvo.n;
    this.descLb.textFlow = trRich(ASKS_FOR, ItemConfig.getItemName(tid));
    this.cardCell.update({ i: tid, c: 1 });
    // Giving takes one card, so the button refuses when the player holds none.
    this.giveBtn.setRefusal(() => shortOf({ k: Number(tid), v: 1 }, NOT_HELD));
    // The list of requests includes the player's own, which he can't fulfil himself.
    this.giveBtn.visible = !AvatarUtil.isMe(fvo.aid);
  }
}
