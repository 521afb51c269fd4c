/*
 * Shows one dialog with two endings: who has automatic reading is told which book is queued, who
 * hasn't sees the price and, after a yes, sends the purchase. `question` holds what both endings
 * share, and each spread adds its own button text and extra line.
 */
import { ItemConfig } from '@/common/config/ItemConfig';
import { confirm } from '@/common/confirm';
import { heldCount } from '@/common/growth/costText';
import { ItemUtils } from '@/common/ItemUtils';
import { canPay, says } from '@/common/shortage';
import { App } from '@/framework/App';
import { toPair } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { applyFunc } from '@/framework/module/applyFunc';
import { tr, trRich } from '@/framework/tr';
import { ProductConfig } from '../ProductConfig';
import { production } from '../production';

const TITLE = 3164;
const EXPLANATION = 3181;
const OK = 3135;
const NEXT = 3170;
const NO_NEXT = 3199;
const BUY = 3182;
const PRICE = 3178;
const SHORT_OF = 3183;

/** Explains automatic reading, and sells it to who hasn't got it. */
export async function offerAutoReading(): Promise<void> {
  const { readAuto, nextReadId } = production();
  const question = { title: tr(TITLE), contStr: trRich(EXPLANATION), isLeftBtnShow: false };
  if (readAuto) {
    // An id without a row leaves `next` undefined, and the tip then says `NO_NEXT`.
    const next = ProductConfig.read.get(nextReadId);
    const botTipStr = next ? trRich(NEXT, next.name) : trRich(NO_NEXT);
    App.ViewManager.open(ViewConst.CommonTipNewView, { ...question, rightBtnStr: tr(OK), botTipStr });
    return;
  }
  const { k, v } = toPair(ProductConfig.getInitValue('godPrice'));
  const held = heldCount({ held: ItemUtils.getItemCount(k), v });
  const line = { icon: ItemConfig.getItemIcon(k), text: trRich(PRICE, held, v) };
  const agrees = await confirm({ ...question, rightBtnStr: tr(BUY), line });
  // A no stops before `canPay` runs; a yes sends the request once `k` and `v` pass that check.
  if (agrees && canPay({ k, v }, says(SHORT_OF))) applyFunc(ProtoType.PRODUCT_BOOKAUTO_REQ);
}
