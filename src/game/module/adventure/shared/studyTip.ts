/*
 * Puts together the dialog that sells one expedition feature. The price and the unlocking item
 * come from `SoulOutConfig`, the title and text from that item's config, and confirming sends the
 * item's id as the unlock request. The line with the held and needed amounts is worked out once,
 * when the dialog opens.
 */
import { ItemConfig } from '@/common/config/ItemConfig';
import { enter } from '@/common/gates';
import { ItemUtils } from '@/common/ItemUtils';
import { canPay, says } from '@/common/shortage';
import { Rich } from '@/engine/text/Rich';
import { App } from '@/framework/App';
import type { ItemPair } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { applyFunc } from '@/framework/module/applyFunc';
import { tr, trRich } from '@/framework/tr';
import { type SoulFeature, SoulOutConfig } from '@/game/module/adventure/soulout/SoulOutConfig';

const ENOUGH = 3292;
const LEARN = 3293;
const SHORT = 3311;
const TO_CARDS = 3312;
const QUICK_TRAVEL = 3313;
const BESIDE = 130;

/**
 * Both texts take the same two values, held first: with 3 held and 5 needed, `SHORT` is filled
 * with 3 and 5.
 */
export function heldAndNeeded(cost: ItemPair): Rich {
  const held = ItemUtils.getItemCount(cost.k);
  return trRich(ItemUtils.isItemEnough(cost) ? ENOUGH : SHORT, held, cost.v);
}

/** Offers to unlock a feature of the expeditions. Quick travel also comes with a card. */
export function studyTip(feature: SoulFeature): void {
  const { itemId, cost } = SoulOutConfig.getUnlock(feature);
  const { name, desc = '' } = ItemConfig.getItemData(itemId) ?? {};
  const isQuick = feature === 'tourism';
  App.ViewManager.open(ViewConst.CommonTipView, {
    title: name,
    contStr: isQuick ? trRich(QUICK_TRAVEL) : new Rich(desc),
    isLeftBtnShow: isQuick,
    leftBtnStr: tr(TO_CARDS),
    leftCallBack: () => enter(ViewConst.OfficialAct),
    rightBtnStr: tr(LEARN),
    // The cost is checked again at the tap, since the bag may have changed while the dialog stood
    // open.
    rightCallBack: () => {
      if (canPay(cost, says())) applyFunc(ProtoType.OB_UNLOCK_REQ, itemId);
    },
    line: {
      icon: ItemConfig.getItemIcon(cost.k),
      text: heldAndNeeded(cost),
      hor: isQuick ? BESIDE : 0,
    },
  });
}
