/*
 * Shows one mail with a single button, which claims or deletes depending on `isClaimable`. Each
 * update takes the mail anew from the model, so a claim that has gone through turns the button to
 * deletion. The actions themselves are functions that the mail controller registers, and `shownId`
 * tells it which mail is being read.
 */
import { ButtonType } from '@/common/button/ButtonType';
import { ItemConfig } from '@/common/config/ItemConfig';
import { setShown } from '@/common/display/setShown';
import { skinned } from '@/engine/ui/Component';
import { isAmong } from '@/framework/helpers/isAmong';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import type { Numeric } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import type { BaseModel } from '@/framework/module/BaseModel';
import { toast } from '@/framework/toast';
import { BaseView } from '@/framework/view/BaseView';
import { contentOf, isClaimable, type Mail, senderOf, titleOf } from './Mail';
import { MailConst } from './MailConst';
import type { MailModel } from './MailModel';

const CLAIM = 9002;
const DELETE = 9003;
const DELETED = 9052;

/** One mail. Its button claims the rewards, and deletes it once there are none to claim. */
export class MailContentView extends skinned(BaseView<MailModel>, 'MailContentSkin') {
  #mail!: Mail;

  override open(mail: Mail): void {
    super.open(mail);
    this.#mail = mail;
    this.model.shownId = mail.id;
    // An id left behind would keep `#expire` from removing this mail later.
    this.own(() => {
      this.model.shownId = undefined;
    });
    this.tap(this.actionBtn, () => this.#act());
  }

  override refresh(): void {
    const mail = this.#mail;
    const rewards = mail.r ?? [];
    this.commDlg.title = titleOf(mail);
    this.contentLb.textFlow = contentOf(mail);
    this.senderLb.textFlow = senderOf(mail);
    setShown(this.rewardGp, rewards.length > 0);
    // Rewards without item data are left out of the row, but still count for the group and for
    // claiming.
    this.rewardRow.show(strToCommIconRenderData(rewards.filter(({ k }) => ItemConfig.getItemData(k))));
    this.isReceive.visible = !isClaimable(mail);
    this.actionBtn.textId = isClaimable(mail) ? CLAIM : DELETE;
    this.actionBtn.setButtonType(isClaimable(mail) ? ButtonType.YELLOW : ButtonType.RED2);
  }

  override updateByModel(_model: BaseModel, change?: unknown, ids: readonly Numeric[] = []): void {
    const mail = this.#mail;
    // If the model no longer holds the mail, the last known copy stays on the screen.
    this.#mail = this.model.getMailById(mail.id) ?? mail;
    // `ids` are the mails that the push deleted; the screen closes only if its own is among them.
    if (change === ProtoType.MAIL_SYSTEMDEL_PUSH && isAmong(ids, mail.id)) this.closeSelf();
    else this.refreshSoon();
  }

  #act(): void {
    const mail = this.#mail;
    if (isClaimable(mail)) {
      void this.applyFunc(MailConst.CLAIM_MAIL, mail);
      return;
    }
    // The controller takes the mail out of the model without waiting for an answer, so the screen
    // can close at once.
    this.applyFunc(MailConst.DELETE_MAIL, mail);
    this.closeSelf();
    toast(DELETED);
  }
}
