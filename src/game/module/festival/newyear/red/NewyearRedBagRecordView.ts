/*
 * Lists the takers of a bag and the player's own share. A refresh looks the bag up in the state by
 * its uid and keeps what it finds, so the list follows new takers and still has something to show
 * once the bag is gone from the state.
 */
import { ActivityPage } from '@/common/activity/ActivityPage';
import { ItemConfig } from '@/common/config/ItemConfig';
import { skinned } from '@/engine/ui/Component';
import { trRich } from '@/framework/tr';
import type { NewyearEvent, RedBag } from '../NewyearEvent';
import type { ShareData } from './NewyearRedBagRecordItem';
import { moneyOf, ownShare, redBagGetOut } from './redBags';

const OWN_SHARE = 11894;
const TAKEN = 11914;

/** Who took how much from a red bag. */
export class NewyearRedBagRecordView extends skinned(ActivityPage<NewyearEvent>, 'NewyearRedBagRecordSkin') {
  /** As it was last seen: it may be taken away while its takers are shown. */
  #bag!: RedBag;

  override open(bag: RedBag): void {
    // Set before super.open, because refresh cannot do without it.
    this.#bag = bag;
    super.open();
    this.topView();
    this.head.update({ fvo: bag.sender });
    this.nameLb.text = bag.sender.n;
    for (const part of [this.rectBg, this.closeBtn]) this.tap(part, () => this.closeSelf());
  }

  override refresh(): void {
    const bag = redBagGetOut(this.event, this.#bag).vo;
    this.#bag = bag;
    const { took = [], total } = bag;
    // The money's item comes from the bag's grade in the settings; 0 stands in when no grade
    // matches.
    const itemId = moneyOf(bag)?.i ?? 0;
    const share = ownShare(bag);
    this.shareLb.visible = share !== undefined;
    if (share) this.shareLb.textFlow = trRich(OWN_SHARE, `${share.num}${ItemConfig.getItemName(itemId)}`);
    this.countLb.textFlow = trRich(TAKEN, took.length, total);
    // A share has no item of its own, so the bag's is copied into the row for its cell.
    this.list.items = took.map((each): ShareData => ({ ...each, itemId }));
  }
}
