/*
 * Recruits disciples by normal or special draws. While a candidate of one kind waits, the button
 * of that kind leads to the decision on him; otherwise it draws. `#draw` checks the limit and the
 * cost, `#recruit` sends the request, and `#decideOn` opens the candidate once the answer is
 * there.
 */
import { ItemUtils } from '@/common/ItemUtils';
import type { IconTextBtnData } from '@/common/label/IconTextBtn';
import { canPay, helps } from '@/common/shortage';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import type { ItemPair } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { toast } from '@/framework/toast';
import { tr, trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { ClanConfig } from '../ClanConfig';
import type { ClanModel } from '../ClanModel';
import { SHORT_OF } from '../clanScreens';
import type { DiscipleVo } from '../DiscipleVo';

const NONE_LEFT = 1435;
const LEFT = 12203;
const LOOK_AT = 1436;
const RECRUIT = 1437;
const USED_UP = 1438;
const COST = 12265;

/** Draws candidates, normally or specially. One who waits is decided on before the next is drawn. */
export class DiscipleGetView extends skinned(BaseView<ClanModel>, 'DiscipleGetViewSkin') {
  override refresh(): void {
    const left = this.#drawsLeft;
    this.leftLb.textFlow = trRich(left < 1 ? NONE_LEFT : LEFT, left, ClanConfig.getInitNumber('normalNum'));
    this.normalBtn.data = this.#button(true);
    // A waiting candidate keeps the button lit even at zero draws, as looking at him uses none.
    this.normalBtn.setBtnGray(!this.#waiting(true) && this.#drawsLeft <= 0);
    this.specialBtn.data = this.#button(false);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.normalPoolBtn, () => App.ViewManager.open(ViewConst.DiscipleGetDetailView, true));
    this.tap(this.specialPoolBtn, () => App.ViewManager.open(ViewConst.DiscipleGetDetailView));
  }

  get #drawsLeft(): number {
    // A `normalNum` of 5 and an `rn` of 3 leave 2; an `rn` above the limit gives 0, not a negative
    // count.
    return Math.max(0, ClanConfig.getInitNumber('normalNum') - this.model.clan.rn);
  }

  #waiting(isNormal: boolean): DiscipleVo | undefined {
    // `Boolean` lets a missing or numeric `isn` compare with the flag. The last match is taken, or
    // undefined if nobody waits.
    return [...this.model.clan.w.values()].filter(({ isn }) => Boolean(isn) === isNormal).at(-1);
  }

  #button(isNormal: boolean): IconTextBtnData {
    const backcall = () => this.#draw(isNormal);
    if (this.#waiting(isNormal)) return { btnLb: tr(LOOK_AT), backcall };
    const { k, v } = drawCost(isNormal);
    return { btnLb: tr(RECRUIT), itemId: k, needNum: v, i18id1: COST, i18id2: COST, backcall };
  }

  #draw(isNormal: boolean): void {
    // Must come first, so that a candidate can be decided on with no draws and no means left.
    if (this.#waiting(isNormal)) this.#decideOn(isNormal);
    else if (isNormal && this.#drawsLeft <= 0) toast(USED_UP);
    else if (canPay(drawCost(isNormal), helps(SHORT_OF))) void this.#recruit(isNormal);
  }

  async #recruit(isNormal: boolean): Promise<void> {
    // He is looked up only after the answer, because before it the model doesn't hold him yet.
    if (await this.answerTo(this.applyFunc(ProtoType.CLAN_DRAW_REQ, isNormal))) this.#decideOn(isNormal);
  }

  #decideOn(isNormal: boolean): void {
    const candidate = this.#waiting(isNormal);
    if (candidate) App.ViewManager.open(ViewConst.DiscipleGetSureView, candidate);
  }
}

/** A special draw takes the ticket where the player has one. */
function drawCost(isNormal: boolean): ItemPair {
  if (isNormal) return ClanConfig.getInitCost('normalCost');
  const ticket = ClanConfig.getInitCost('specialItem');
  // If the ticket cost is 1 and the player holds one, the ticket is the price; with none it is
  // `specialCost`. The button and the check both ask here, so they follow the same rule.
  return ItemUtils.isItemEnough(ticket) ? ticket : ClanConfig.getInitCost('specialCost');
}
