/*
 * Shows the altar's bags as tabs and, for the chosen one, its banner, price and tiers. The chosen
 * bag is the one piece of state kept here; what is bought, reached and claimed comes from the
 * model. A tap on a tab goes through select, which stores the bag and calls refresh, and refresh
 * rebuilds the whole window from the two. Buying, silencing and claiming just send a request and
 * change nothing here themselves.
 */
import { AvatarUtil } from '@/common/AvatarUtil';
import { AwardState } from '@/common/activity/AwardState';
import { CultivationConfig } from '@/common/config/CultivationConfig';
import { ItemIds } from '@/common/config/ItemIds';
import { ItemUtils } from '@/common/ItemUtils';
import type { CommTaskItemData } from '@/common/label/CommTaskItem';
import { buyProduct, showPrice } from '@/common/products';
import { Palette } from '@/engine/Palette';
import { skinned } from '@/engine/ui/Component';
import type { ItemTap } from '@/engine/ui/List';
import { formatTextFlow } from '@/framework/helpers/format';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import type { Numeric } from '@/framework/helpers/rewards';
import { toPairList } from '@/framework/helpers/rewards';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { toast } from '@/framework/toast';
import { tr, trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import type { BagRow } from './GiftBagConfig';
import { GiftBagConfig } from './GiftBagConfig';
import type { BagTier, GiftBagModel } from './GiftBagModel';

const TEXTS = { price: 3342, bought: 10150, silence: 9158, noSpace: 3145 };

/** The kinds of growth whose levels have names. */
const REALM = 1;
const BODY = 5;

/** The bags of the altar, and the tiers of the chosen one. */
export class GiftBagMainView extends skinned(BaseView<GiftBagModel>, 'GiftBagMainSkin') {
  #bag: BagRow | undefined;

  override open(): void {
    super.open();
    // The bag with id 1 is chosen at each opening. If the table has none, refresh returns early
    // and the buttons do nothing until a tab is tapped.
    this.#bag = GiftBagConfig.icon.find({ id: 1 });
    this.fullDlg.addHomeHeadIds([ItemIds.stone, ItemIds.prestige, ItemIds.gold]);
    this.listen(this.tabList, 'itemtap', ({ item }: ItemTap) => this.select(item as BagRow));
    this.tap(this.buyBtn, () => void (this.#bag && buyProduct(this.#bag.type)));
    this.tap(this.skipBtn, () => {
      const option = this.#bag && GiftBagConfig.optionOf(this.#bag);
      if (option)
        void this.applyControllerFunc(ControllerConst.Setting, ProtoType.SETTING_SELECT_REQ, option);
    });
  }

  select(bag: BagRow): void {
    // Compared by id, since the tabs hold copies of the rows made in refresh and the objects
    // themselves would differ.
    if (bag.id === this.#bag?.id) return;
    this.#bag = bag;
    this.refresh();
    // Just a change of bag goes back to the top. A refresh after a claim leaves the player where
    // he was in the list.
    this.tierScr.scrollY = 0;
  }

  override refresh(): void {
    const bag = this.#bag;
    if (!bag) return;
    const isBought = this.model.isRecharge(bag.type);
    // A bag gets its tab once the player's level reaches its lv: at level 20 a bag with lv 20 is
    // shown and one with lv 21 is not.
    this.tabList.items = GiftBagConfig.icon.rows
      .filter(({ lv }) => Number(lv) <= AvatarUtil.getLv())
      .map((row) => ({ ...row, isSelect: row.id === bag.id }));
    this.bannerImg.source = `fb_img_banner0${bag.id}_png`;
    this.numLb.text = bag.rebate;
    this.txtLb.textFlow = formatTextFlow(bag.txt);
    this.tierList.items = this.model.getDatasByType(bag.type).map((tier) => this.#rowOf(tier));
    // Silencing is offered for unbought bags that have an option. Once a bag is bought, the
    // model's mark ignores the option, so the button would have no effect.
    this.skipBtn.visible = !isBought && GiftBagConfig.optionOf(bag) !== undefined;
    this.skipBtn.data = { isShow: this.model.isSilenced(bag), text: trRich(TEXTS.silence) };
    showPrice(this.buyBtn, bag.type, TEXTS.price);
    // The bought state is laid over what showPrice has set, so these lines must stay after that
    // call.
    if (!isBought) return;
    this.buyBtn.label = tr(TEXTS.bought);
    this.buyBtn.setUsable(false);
  }

  #rowOf({ id, type2, conditions, reward, test, awdState }: BagTier): CommTaskItemData {
    const isReached = awdState !== AwardState.CANNOT_GET;
    // A reached or claimed tier shows its target as the value, so a growth of 45 against 30 reads
    // 30/30. One that is not reached shows the real value in red, or 0 when the model has none for
    // that kind.
    const value = isReached ? conditions : this.model.getValue(type2);
    const progress = `<font color="${isReached ? Palette.enough : Palette.red}"> (${value}</font>/${conditions})`;
    return {
      event: formatTextFlow(test + progress, targetName(Number(type2), conditions)),
      iconList: strToCommIconRenderData(reward),
      isReceive: awdState === AwardState.HAVE_GOT,
      isClaimable: isReached,
      btnState: isReached,
      itemW: this.bannerImg.width,
      // Room in the player's bag is checked at the tap, so a full bag gives a toast and no request
      // is sent.
      callback: () => {
        if (ItemUtils.getIsHasSpace(toPairList(reward)))
          void this.applyFunc(ProtoType.GIFTBAG_CLAIM_REWARD_REQ, id);
        else toast(TEXTS.noSpace);
      },
    };
  }
}

/**
 * Realm and body levels are shown by their names; targets of other kinds stay plain numbers.
 */
function targetName(kind: number, target: Numeric): Numeric {
  if (kind === REALM) return CultivationConfig.getBoundaryName(target);
  return kind === BODY ? CultivationConfig.getBodyName(target) : target;
}
