/*
 * Draws a good of the clan shop and buys one piece of it on a tap. The cell holds just the id, so
 * both the tap and the drawing look the row up in `ClanConfig.shop`; stock and affordability come
 * from the helpers that the secret goods use too.
 */
import { Palette } from '@/engine/Palette';
import { skinned } from '@/engine/ui/Component';
import { toItemVo, toPair } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { applyFunc } from '@/framework/module/applyFunc';
import { BaseCell } from '@/framework/view/BaseCell';
import { ClanConfig } from '../ClanConfig';
import { clanStock, mayBuy } from './goods';

const BUY = 33;
const SOLD_OUT = 12438;

/** An ordinary good, by its id. */
export class ClanTreasureOrdinaryItem extends skinned(BaseCell<number>, 'ClanTreasureOrdinaryItemSkin') {
  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.buyBtn, () => {
      const good = ClanConfig.shop.get(this.data);
      // `mayBuy` comes last because it shows a toast when it refuses.
      if (good && mayBuy(good, 1)) applyFunc(ProtoType.CLAN_SHOP_REQ, good.id, 1);
    });
  }

  protected override dataChanged(): void {
    const good = ClanConfig.shop.get(this.data);
    // An id without a row leaves the cell as it was drawn before.
    if (!good) return;
    const { isSoldOut } = clanStock(good);
    this.icon.data = { item: toItemVo(good.reward), showName: true, showNum: true, nameColor: Palette.white };
    this.costIcon.setPrice(toPair(good.dedicate));
    this.buyBtn.textId = isSoldOut ? SOLD_OUT : BUY;
    this.buyBtn.setUsable(!isSoldOut);
  }
}
