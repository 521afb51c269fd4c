/*
 * Shows the mails that the model holds, fetches more when the player reads to the end, and sends
 * the two bulk actions. Opening it also starts the expiry run, which goes on in the background
 * while the list is already in use.
 */
import { ItemIds } from '@/common/config/ItemIds';
import { setList } from '@/common/list/setList';
import { onReadToEnd } from '@/common/popup/onReadToEnd';
import { joinRich, rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { ProtoType } from '@/framework/ids/ProtoType';
import type { BaseModel } from '@/framework/module/BaseModel';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { isExpired } from './Mail';
import { MailConst } from './MailConst';
import type { MailModel } from './MailModel';

const COUNT = 9001;

/** The mailbox. It clears away what has expired when it opens. */
export class MailView extends skinned(BaseView<MailModel>, 'MailViewSkin') {
  override open(): void {
    super.open();
    this.fullDlg.addHomeHeadIds([ItemIds.stone, ItemIds.prestige, ItemIds.exp]);
    onReadToEnd(this, this.mailScr, () => this.#loadMore());
    void this.#expire();
  }

  override refresh(): void {
    const { listData, total } = this.model;
    // Goes by the server's total, not by the held mails: with none held but 5 on the server, the
    // notice stays hidden.
    this.notYet.visible = !total;
    this.capacityLb.textFlow = joinRich([trRich(COUNT), rich(total)], '');
    setList(this.mailList, listData);
    this.deleteBtn.setUsable(this.model.isDeletable());
    this.receiveBtn.setUsable(this.model.isReceivable());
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
    // The number of held mails tells where to go on: 20 held of 35 asks with 20, while 35 of 35
    // asks for nothing.
    if (this.model.hasMore()) void this.applyFunc(ProtoType.MAIL_LOAD_REQ, this.model.listData.length);
  }

  /** One after another: the next has only the room in the bag that the one before leaves. */
  async #expire(): Promise<void> {
    // The filter makes its own array before the first await, so mails that are removed meanwhile
    // don't disturb the loop.
    for (const mail of this.model.listData.filter(isExpired))
      await this.applyFunc(MailConst.EXPIRE_MAIL, mail);
  }
}
