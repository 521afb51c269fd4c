/*
 * Draws a secret good in one of three states (locked, sold out or on sale) and lets the player
 * choose how many to buy. A tap opens the common purchase popup, which gets its figures and its
 * two handlers from here; the request leaves only through `okHandler`. Drawing and popup both take
 * the stock from `clanStock`, where a good without a limit has an infinite `left`.
 */
import { ColorUtils } from '@/common/color/ColorUtils';
import { ItemConfig } from '@/common/config/ItemConfig';
import { joinRich, rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { toItemVo, toPair } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { applyFunc } from '@/framework/module/applyFunc';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import { ClanBuildEnum } from '../ClanConst';
import type { ClanShopRow } from '../clanRows';
import { clanModel } from '../clanScreens';
import { clanStock, mayBuy } from './goods';

const LOCKED = 12439;
const NO_LIMIT = 11944;
/** The names of the periods of a limit follow this id. */
const PERIODS = 9230;
const ANY_NUMBER = 10714;
const LEFT = 6115;
const MOST_AT_ONCE = 999;

/** A secret good. */
export class ClanTreasureSecretItem extends skinned(BaseCell<ClanShopRow>, 'ClanTreasureSecretItemSkin') {
  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.buyBtn, () => {
      // Taken at the tap, so the popup keeps to this good even if the cell is given another row
      // meanwhile.
      const good = this.data;
      App.ViewManager.open(ViewConst.CommShopBuyView, () => {
        // Read inside the callback, so the stock is that of the moment when the popup asks for its
        // data. With 3 left the most is 3; without a limit it is 999.
        const { left } = clanStock(good);
        const isLimited = Number.isFinite(left);
        return {
          itemvo: toItemVo(good.reward),
          canUseNum: isLimited ? left : MOST_AT_ONCE,
          cost: toPair(good.dedicate),
          tipStr: isLimited ? trRich(LEFT, left) : trRich(ANY_NUMBER),
          checkHandler: (count) => mayBuy(good, count),
          okHandler: (count) => void applyFunc(ProtoType.CLAN_SHOP_REQ, good.id, count),
        };
      });
    });
  }

  protected override dataChanged(): void {
    const good = this.data;
    const item = toItemVo(good.reward);
    const { left, isSoldOut } = clanStock(good);
    // Reaching the level is enough: with `unlock` 3, a building of level 2 is locked and one of
    // level 3 is open.
    const isLocked = clanModel().clan.getBuildLv(ClanBuildEnum.treasure) < good.unlock;
    this.icon.update(item, true);
    this.nameLb.text = ItemConfig.getItemName(item.i);
    this.nameLb.color = ColorUtils.getColorByQuaily(ItemConfig.getItemData(item.i)?.quality);
    this.costIcon.setPrice(toPair(good.dedicate));
    this.soldImg.visible = isSoldOut;
    // The empty text clears what an earlier row may have left in the label.
    this.lockLb.textFlow = isLocked ? trRich(LOCKED, good.unlock) : '';
    this.buyBtn.visible = this.limitLb.visible = !isLocked && !isSoldOut;
    // A good with `limit` 1 and 2 left takes its period's name from text 9231, followed by the
    // number 2.
    this.limitLb.textFlow = Number.isFinite(left)
      ? joinRich([trRich(PERIODS + Number(good.limit)), rich(String(left))], '：')
      : trRich(NO_LIMIT);
  }
}
