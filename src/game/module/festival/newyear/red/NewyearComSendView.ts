/*
 * Shows the chosen grade and audience of a red bag and sends the request for it. The wording
 * follows the type, while shares and money come from the grade that the choice before it passed
 * on.
 */
import { ActivityPage } from '@/common/activity/ActivityPage';
import { skinned } from '@/engine/ui/Component';
import { ProtoType } from '@/framework/ids/ProtoType';
import { tr, trRich } from '@/framework/tr';
import type { NewyearEvent } from '../NewyearEvent';
import { AMOUNT, type Sending, textsOf } from './redBags';

const SHARES = 11888;

/** A red bag before it is sent. It stays open for the next one. */
export class NewyearComSendView extends skinned(ActivityPage<NewyearEvent>, 'NewyearComSendSkin') {
  override open({ type, redBagData: { tid, totalNum, money } }: Sending): void {
    super.open();
    const { title, description, name } = textsOf(type);
    this.commDlg.title = tr(title);
    this.descLb.textFlow = trRich(description);
    this.sharesLb.textFlow = trRich(SHARES, totalNum);
    this.figure.setName(tr(name));
    this.figure.setIcon(money.i, AMOUNT, money.c);
    // The request names the item and the audience; the amounts on show are not sent along.
    this.tap(this.sendBtn, () => void this.applyFunc(ProtoType.ACT_HAPPY_LUCKYMONEY_REQ, tid, type));
  }
}
