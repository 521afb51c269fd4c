import { ActivityPage } from '@/common/activity/ActivityPage';
import { AwardState } from '@/common/activity/AwardState';
import { tiersInOrder } from '@/common/activity/tiers';
import { ShopType } from '@/common/config/ShopType';
import { GameUtils } from '@/common/GameUtils';
import { enter } from '@/common/gates';
import { skinned } from '@/engine/ui/Component';
import type { ItemTap } from '@/engine/ui/List';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { tr, trRich } from '@/framework/tr';
import type { Khactivity } from './carnivalRecord';
import type { SpendCell, SpendTier } from './KhactivityLeiXiaoItem';

/** The carnival's rewards for spending: the tiers in a row, and all of the chosen one below. */
export class KhactivityLeiXiaoView extends skinned(ActivityPage<Khactivity>, 'KhactivityLeiXiaoSkin') {
  /** The target of the tier that the player has chosen. */
  #chosen: number | undefined;

  override refresh(): void {
    const shown = this.#shown;
    this.tierList.items = this.#tiers.map(
      (tier): SpendCell => ({ ...tier, isSelect: tier.t === shown?.t, act: () => this.#act(tier) }),
    );
    this.detailGp.visible = shown !== undefined;
    if (!shown) return;
    const { t, rw, awdState } = shown;
    const isShort = awdState === AwardState.CANNOT_GET;
    this.costEd.text = t;
    this.targetLab.textFlow = isShort ? trRich(11152, t - this.event.state.acs) : '';
    this.selectList.show(strToCommIconRenderData(rw));
    this.costBtn.visible = awdState !== AwardState.HAVE_GOT;
    this.getImg.visible = awdState === AwardState.HAVE_GOT;
    this.costBtn.label = tr(isShort ? 11153 : 11158);
    this.costBtn.look = isShort ? 'jade' : 'gold';
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.listen(this.tierList, 'itemtap', ({ item }: ItemTap) => {
      this.#chosen = (item as SpendCell).t;
      this.refresh();
    });
    this.tap(this.costBtn, () => {
      const shown = this.#shown;
      if (!shown) return;
      this.#act(shown);
      if (shown.awdState === AwardState.CANNOT_GET) this.closeSelf();
    });
  }

  get #tiers(): SpendTier[] {
    const { state, texts } = this.event;
    return tiersInOrder(texts.cost, state.acs, state.costTake);
  }

  /** Until the player chooses, the first: what can be claimed, else what comes next. */
  get #shown(): SpendTier | undefined {
    const tiers = this.#tiers;
    return tiers.find(({ t }) => t === this.#chosen) ?? tiers[0];
  }

  #act({ t, rw, awdState }: SpendTier): void {
    if (awdState === AwardState.CANNOT_GET) enter(ViewConst.Shop, ShopType.XYF);
    else if (awdState === AwardState.CAN_GET && !GameUtils.isFullBag(rw)) void this.#claim(t);
  }

  /** A tier that was claimed gives way to the next, unless the player has turned to another one meanwhile. */
  async #claim(t: number): Promise<void> {
    const isDone = await this.answerTo(this.applyFunc(ProtoType.ACT_SXDRAWCOST_REQ, t));
    if (!isDone || (this.#chosen ?? t) !== t) return;
    this.#chosen = undefined;
    this.refresh();
  }
}
