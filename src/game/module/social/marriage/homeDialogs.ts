/*
 * Holds the dialogs that the home view opens: buying material, turning the house into a mansion,
 * and ascending together. For the ascension, control runs from ascendTogether through the
 * conditions to the price, and each stage may end in a toast instead. The functions keep no state
 * of their own; they read the models and config tables when called, and send a request once the
 * player has agreed.
 */
import { AvatarUtil } from '@/common/AvatarUtil';
import { CultivationConfig } from '@/common/config/CultivationConfig';
import { ItemConfig } from '@/common/config/ItemConfig';
import { confirm } from '@/common/confirm';
import { ItemUtils } from '@/common/ItemUtils';
import { CommonTipView, type ConfirmRecord } from '@/common/popup/confirm/CommonTipView';
import { canPay, says } from '@/common/shortage';
import { App } from '@/framework/App';
import { toPair } from '@/framework/helpers/rewards';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { applyFunc } from '@/framework/module/applyFunc';
import { toast } from '@/framework/toast';
import { tr, trRich } from '@/framework/tr';
import { DragonConfig } from '@/game/module/adventure/dragon/DragonConfig';
import { ImmortalConfig } from '@/game/module/adventure/immortal/ImmortalConfig';
import { ImmortalType, selRewardType } from '@/game/module/adventure/immortal/ImmortalConst';
import { MarriageConfig } from './MarriageConfig';

const BUY_TITLE = 10940;
const BUY = 11011;
const MOST = 999;

const RAISE_GRADE = 10939;
const ENOUGH = 3292;
const NOT_ENOUGH = 3311;

const ASCEND_TITLE = 10968;
const CONDITIONS = 10947;
const INVITE = 10948;
const PRICE = 10949;
const INVITED_ALREADY = 10971;
const NO_SPOUSE = 10970;
const TOO_LOW = 10950;
const NOT_ASCENDED = 10969;
const SHORT = 762;

const ascension = () => App.ControllerManager.getControllerModel(ControllerConst.Immortal);
/**
 * Read anew at each call, since the spouse can change while a popup is open.
 */
const spouse = () => App.ControllerManager.getControllerModel(ControllerConst.Marriage).sd;

/** Opens the question popup, for who adds to it. */
export function openTip(record: ConfirmRecord): CommonTipView | undefined {
  // The result of open is narrowed by instanceof, so callers must be ready for undefined.
  const tip = App.ViewManager.open(ViewConst.CommonTipView, record);
  return tip instanceof CommonTipView ? tip : undefined;
}

/** Sells what the house is built with. */
export function offerMaterial(): void {
  // In both pairs k is the item and v a count: what one purchase costs, and what it brings.
  const price = MarriageConfig.getPair('itemPrice');
  const material = MarriageConfig.getPair('bulidItem');
  const name = ItemConfig.getItemName(material.k);
  App.ViewManager.open(ViewConst.CommBuy, {
    title: tr(BUY_TITLE, name),
    desc: trRich(BUY, material.v, name),
    buyId: material.k,
    costId: price.k,
    costPriceOne: price.v,
    useNum: 1,
    canUseNum: MOST,
    isHideRemain: true,
    sumbitCB: (count) => applyFunc(ProtoType.MARRIAGE_BUY_REQ, count),
  });
}

/** Offers to make a mansion of the house. */
export async function offerMansion(): Promise<void> {
  const { k, v } = MarriageConfig.getPair('lvupCost');
  const held = ItemUtils.getItemCount(k);
  // A shortage only changes the wording: 3 held of 5 needed shows the text for too few, and the
  // question is asked all the same. canPay decides after the player agrees.
  const line = { icon: ItemConfig.getItemIcon(k), text: trRich(held >= v ? ENOUGH : NOT_ENOUGH, held, v) };
  const agrees = await confirm({ contStr: trRich(RAISE_GRADE, ItemConfig.getItemName(k)), line });
  if (agrees && canPay({ k, v }, says())) applyFunc(ProtoType.MARRIAGE_HOUSEGRADE_REQ);
}

/** Opens the questions of an ascension together, if they wait. Whom they are asked already goes on where he is. */
export function openCoupleQuestions(): boolean {
  const { st, qs } = ascension();
  const wait = st === ImmortalType.marriage && qs !== undefined;
  // An open view is left alone, yet the function still returns true, so callers learn that
  // questions wait and do not go on to a refresh or to the conditions.
  if (wait && !App.ViewManager.isOpen(ViewConst.ImmortalSelReward))
    App.ViewManager.open(ViewConst.ImmortalSelReward, selRewardType.lead);
  return wait;
}

/** Goes on with an ascension together, or offers to begin one. */
export function ascendTogether(): void {
  // The order matters: an invitation that already runs on the other side wins over the player's
  // own time, then come waiting questions, and the conditions are told only when none of these
  // holds.
  if (ascension().getOtherCD() > 0) toast(INVITED_ALREADY);
  else if (ascension().getMyselfCD() > 0) App.ViewManager.open(ViewConst.ImmortalLeadSelectView);
  else if (!openCoupleQuestions()) tellConditions();
}

function tellConditions(): void {
  const realm = (key: string) => CultivationConfig.getBoundaryName(ImmortalConfig.getInitNumber(key));
  // Takes the number of chapters as the id of the last one, which holds as long as ids count up
  // from 1 without gaps.
  const lastChapter = DragonConfig.getDragonDataById(DragonConfig.chapter.size);
  openTip({
    title: tr(ASCEND_TITLE),
    contStr: trRich(CONDITIONS, realm('marriageLv'), lastChapter?.name, realm('immLv')),
    rightBtnStr: tr(INVITE),
    rightCallBack: () => {
      // The checks run at the tap and stop at the first that fails, so the player is told one
      // reason at a time.
      if (!spouse()) toast(NO_SPOUSE);
      else if (AvatarUtil.getLv() < ImmortalConfig.getInitNumber('marriageLv')) toast(TOO_LOW);
      else if (!ascension().getIsFlyUp()) toast(NOT_ASCENDED);
      else tellPrice();
    },
  })?.setContextLeft();
}

async function tellPrice(): Promise<void> {
  const item = toPair(ImmortalConfig.getInitValue('guideItem'));
  const cost = toPair(ImmortalConfig.getInitValue('guideCost'));
  // The item is named as the price if enough of it is held; otherwise the cost is shown, even when
  // that is short as well.
  const { k, v } = ItemUtils.isItemEnough(item) ? item : cost;
  const contStr = trRich(PRICE, v, ItemConfig.getItemName(k));
  if (!(await confirm({ title: tr(ASCEND_TITLE), contStr }))) return;
  // Tested after the answer, because the stock may have changed meanwhile. Either price is enough,
  // and the request carries only the spouse's id, not which of the two was shown.
  if (![item, cost].some((price) => ItemUtils.isItemEnough(price))) toast(SHORT);
  else applyFunc(ProtoType.IMMORTAL_SENDMARRYINV_REQ, spouse()?.aid);
}
