/*
 * Lets the player choose how many of one material to cast and sends the request. Opening stores
 * the material and sets the count to 1; refresh fills in the texts, limits the count to what is
 * held and decides whether the button may be used. The level check is shared with the screen that
 * casts everything at once.
 */
import { AvatarUtil } from '@/common/AvatarUtil';
import { ItemConfig } from '@/common/config/ItemConfig';
import { say } from '@/common/growth/wording';
import { qualityName } from '@/common/item/qualityName';
import { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import type { ItemVo, Numeric } from '@/framework/helpers/rewards';
import { toNumber } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import type { BaseModel } from '@/framework/module/BaseModel';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import type { FaBaoModel } from './FaBaoModel';

const LEVEL_TOO_LOW = 3147;

/** Whether the player has the level that a material asks for. */
export function mayCast(itemId: Numeric): boolean {
  return AvatarUtil.getLv() >= toNumber(ItemConfig.getItemData(itemId)?.useparam);
}

/** Asks how many of a material to cast into a treasure. */
export class FaBaoCastTipView extends skinned(BaseView<FaBaoModel>, 'FaBaoCastTipSkin') {
  #item: ItemVo = { i: 0, c: 1 };

  override open(tid: number, id: number, item: ItemVo): void {
    super.open(tid, id, item);
    this.#item = item;
    this.stepper.value = 1;
    this.tap(this.useBtn, () => {
      // The count is read at the tap and not when the view opens, so id 8 with the stepper at 3
      // sends "8:3".
      this.applyFunc(ProtoType.FABAO_CAST_REQ, tid, `${id}:${this.stepper.value}`);
      this.closeSelf();
    });
  }

  override updateByModel(model: BaseModel): void {
    // News of the role come all the time, and leave the count that the player has chosen.
    if (model === this.model) this.stepper.value = 1;
    super.updateByModel(model);
  }

  override refresh(): void {
    const item = this.#item;
    const held = this.model.getFaBaoMetailCount(toNumber(item.i));
    const { name = '', desc = '', quality } = ItemConfig.getItemData(item.i) ?? {};
    this.commDlg.title = name;
    this.icon.data = { item, showNum: false };
    say(this.nameLb, qualityName(quality, name));
    say(this.heldLb, trRich(13161, held));
    say(this.descLb, trRich(3002, new Rich(desc)));
    this.stepper.most = held;
    // Given as a function, so the level can be looked up anew when the button asks; undefined
    // means no refusal.
    this.useBtn.setRefusal(() => (mayCast(item.i) ? undefined : LEVEL_TOO_LOW));
  }
}
