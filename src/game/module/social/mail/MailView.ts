import { ItemIds } from '@/common/config/ItemIds';
import { setList } from '@/common/list/setList';
import { addArrows } from '@/common/popup/addArrows';
import { joinRich, rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import type { Numeric } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import type { BaseModel } from '@/framework/module/BaseModel';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { isClaimable, isExpired } from './Mail';
import { MailConst } from './MailConst';
import type { MailModel } from './MailModel';

const COUNT = 9001;

/** The mailbox. While it is open it clears away what has expired. */
export class MailView extends skinned(BaseView<MailModel>, 'MailViewSkin') {
  override open(): void {
    super.open();
    this.fullDlg.addHomeHeadIds([ItemIds.stone, ItemIds.prestige, ItemIds.exp]);
    addArrows(this, this.mailScr, this.mailList).setEndCallback(() => this.#loadMore());
    const tried = new Set<Numeric>();
    this.every(1000, () => void this.#expire(tried));
  }

  override refresh(): void {
    const { listData, total } = this.model;
    this.notYet.visible = !total;
    this.capacityLb.textFlow = joinRich([trRich(COUNT), rich(total)], '');
    setList(this.mailList, listData);
    this.deleteBtn.setUsable(this.model.isDeletable());
    this.receiveBtn.setUsable(this.model.isReceivable());
    // What can be claimed may lie further down; and a list without rows has no end that would ask for more.
    if (!this.model.isReceivable()) this.#loadMore();
  }

  override updateByModel(_model: BaseModel, change?: unknown): void {
    this.refreshSoon();
    if (change === MailConst.DELETE_ALL_MODEL) this.mailScr.scrollY = 0;
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.deleteBtn, () => void this.applyFunc(MailConst.DELETE_ALL_MODEL));
    this.tap(this.receiveBtn, () => void this.applyFunc(MailConst.RECEIVE_ALL));
  }

  #loadMore(): void {
    if (this.model.hasMore()) void this.applyFunc(ProtoType.MAIL_LOAD_REQ, this.model.listData.length);
  }

  /**
   * Each mail is tried once an opening, so that a refusal doesn't come again every second. Those with rewards go one
   * after another: the next has only the room in the bag that the one before leaves.
   */
  async #expire(tried: Set<Numeric>): Promise<void> {
    for (const mail of this.model.listData) {
      if (tried.has(mail.id) || mail.id === this.model.shownId || !isExpired(mail)) continue;
      tried.add(mail.id);
      const cleared = this.applyFunc(MailConst.EXPIRE_MAIL, mail);
      if (isClaimable(mail)) await cleared;
    }
  }
}
