/*
 * Lets the player choose how many of one training item to feed to a pet, then sends that number
 * and closes. The most that can be chosen is worked out on opening, from the items held, the
 * experience still lacking and what one item gives.
 */
import { ItemConfig } from '@/common/config/ItemConfig';
import { usefulCount } from '@/common/growth/usefulCount';
import { ItemUtils } from '@/common/ItemUtils';
import { qualityName } from '@/common/item/qualityName';
import { typeOnPad } from '@/common/popup/count/typeOnPad';
import { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { toPairList } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { PetConfig } from './PetConfig';
import type { PetModel } from './PetModel';

const DESCRIPTION = 3002;

/** Feeds a pet so many of a training item. */
export class PetTrainUseView extends skinned(BaseView<PetModel>, 'PetTrainUseViewSkin') {
  override open(tid: number, itemId: number): void {
    super.open(tid, itemId);
    const { name = '', desc = '', quality } = ItemConfig.getItemData(itemId) ?? {};
    this.commDlg.title = name;
    this.itemIcon.update({ i: itemId, c: 0 }, false);
    this.nameLb.textFlow = qualityName(quality, name);
    this.descLb.textFlow = trRich(DESCRIPTION, new Rich(desc));
    // What one item gives is found in the configured pairs by its id; an item that isn't listed
    // counts as 0.
    const each = toPairList(PetConfig.getInitValue('xwItem')).find(({ k }) => k === itemId)?.v ?? 0;
    // What is fed beyond the last level would be lost.
    const lack = this.model.expToTop(this.model.pet(tid));
    // With 700 lacking and 300 from each item the limit is 3: two would give 600 and fall short.
    this.stepper.most = usefulCount(ItemUtils.getItemCount(itemId), lack, each);
    this.stepper.value = 1;
    this.tap(this.useBtn, () => {
      // The number is read at the tap, and the view closes without waiting for the reply.
      void this.applyFunc(ProtoType.PET_BDYITEM_REQ, tid, itemId, this.stepper.value);
      this.closeSelf();
    });
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    typeOnPad(this, this.stepper);
  }
}
