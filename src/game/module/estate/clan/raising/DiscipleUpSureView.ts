/*
 * Puts the price of a promotion into a question and sends CLAN_UP_REQ once the player confirms.
 * The price comes from the disciple's quality row, both for the text and for the check.
 */
import { ItemConfig } from '@/common/config/ItemConfig';
import { canPay, helps } from '@/common/shortage';
import { skinned } from '@/engine/ui/Component';
import { toPair } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { trRich } from '@/framework/tr';
import { askAndClose, SHORT_OF } from '../clanScreens';
import { DiscipleScreen } from '../disciples/DiscipleScreen';

const QUESTION = 1478;

/** Asks before a disciple is promoted. */
export class DiscipleUpSureView extends skinned(DiscipleScreen, 'DiscipleUpSureViewSkin') {
  override refresh(): void {
    const { k, v } = toPair(this.disciple.qualityRow?.promotion);
    this.questionLb.textFlow = trRich(QUESTION, ItemConfig.getItemName(k), v);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.cancelBtn, () => this.closeSelf());
    this.tap(this.sureBtn, () => {
      const { uid, qualityRow } = this.disciple;
      // Payment is checked on the tap, not when the question is drawn; if it falls short, no
      // request goes out.
      if (canPay(qualityRow?.promotion, helps(SHORT_OF))) askAndClose(this, ProtoType.CLAN_UP_REQ, uid);
    });
  }
}
