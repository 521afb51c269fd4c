/*
 * Shows how far one side of a treasure is trained and lets the player train it with items.
 * `standing` works out name, value and cap, and both the cell's bar and the check in `train` rely
 * on it. A tap opens the amount screen with a callback, and that callback sends the request for
 * each amount chosen there.
 */
import { ItemUtils } from '@/common/ItemUtils';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { toNumber } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { applyFunc } from '@/framework/module/applyFunc';
import { toast } from '@/framework/toast';
import { BaseCell } from '@/framework/view/BaseCell';
import { LingBaoConfig } from './LingBaoConfig';
import { lingBaoModel } from './lingBaoLooks';

export interface SideOf {
  tid: number;
  side: number;
}

const AT_CAP = 11468;
const TRAINED = 11469;

/** Where a side of a treasure stands. */
export function standing({ tid, side }: SideOf) {
  const { fAttr, sw } = lingBaoModel().getLingBaoVoById(tid);
  const name = LingBaoConfig.side.get(side)?.sidename ?? '';
  // The cap is found by place, not by key: side 3 reads the third pair of `maxattr`, so that
  // column has to list the sides in order from 1. A side without a pair has a cap of 0.
  return { name, value: toNumber(fAttr[side]) + sw, cap: LingBaoConfig.getVoMaxAttr(tid)[side - 1]?.v ?? 0 };
}

/**
 * Reads the standing anew on each call, because the amount screen can stay open over several
 * choices. At the cap it tells the player and sends nothing.
 */
async function train(which: SideOf, item: number, amount: number): Promise<void> {
  const { name, value, cap } = standing(which);
  if (value >= cap) return toast(AT_CAP, name);
  const answer = await applyFunc(ProtoType.SOULTREASURE_ATTR_REQ, which.tid, item, amount, which.side);
  // A failed or repeated answer brings no message.
  if (answer?.ok && !answer.repeated) toast(TRAINED, name, lingBaoModel().ae);
}

/** One of the four sides of a treasure, with the way to train it. */
export class LingBaoAttrItem extends skinned(BaseCell<SideOf>, 'LingBaoAttrItemSkin') {
  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.addBtn, () => {
      const { data } = this;
      const items = LingBaoConfig.getSideItems(data.side).map((i) => ({ i, c: ItemUtils.getItemCount(i) }));
      App.ViewManager.open(
        ViewConst.LingBaoAttrUpView,
        data.tid,
        items,
        (item: number, amount: number) => void train(data, item, amount),
      );
    });
  }

  protected override dataChanged(): void {
    const { name, value, cap } = standing(this.data);
    this.nameLab.text = name;
    Object.assign(this.expBar, { maximum: cap, value });
  }
}
