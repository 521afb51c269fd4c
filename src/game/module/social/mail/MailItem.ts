/*
 * Fills one row of the mail list from its mail, and on a tap opens that mail and sends
 * MAIL_READ_REQ with its id. The row never sets `o` itself, so its pictures change only when
 * dataChanged runs again.
 */
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { DateUtils } from '@/framework/helpers/DateUtils';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { applyFunc } from '@/framework/module/applyFunc';
import { BaseCell } from '@/framework/view/BaseCell';
import { isClaimable, type Mail, previewOf, titleOf } from './Mail';

/** A mail in the list; a tap opens it. */
export class MailItem extends skinned(BaseCell<Mail>, 'MailItemSkin') {
  constructor() {
    super();
    this.tap(this, () => {
      // Taken at the tap, because the constructor runs before the cell has a mail.
      const mail = this.data;
      App.ViewManager.open(ViewConst.MailContent, mail);
      void applyFunc(ProtoType.MAIL_READ_REQ, mail.id);
    });
  }

  protected override dataChanged(): void {
    const mail = this.data;
    // A missing `o` counts as unread, just like 0.
    this.bgImg.source = mail.o ? 'yj_img_yidu_png' : 'yj_img_weidu_png';
    this.stateImg.source = mail.o ? 'yj_img_open_png' : 'yj_img_sealed_png';
    this.titleLb.text = titleOf(mail);
    this.dateLb.text = DateUtils.getFormatBySecond2(mail.st, 2);
    this.previewLb.textFlow = previewOf(mail);
    this.reward.visible = isClaimable(mail);
  }
}
