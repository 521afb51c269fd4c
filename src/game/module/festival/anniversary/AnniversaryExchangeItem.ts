/*
 * Draws the rows of the exchange page and sends an exchange to the server. A row is either a
 * recipe, whose costs come from the fixed combination in its config, or a set of slots, whose
 * materials come from selectMap. Tapping the button of a slotted row with a gap leads to the
 * select view for that gap; once the slots are filled and the bag holds enough, the choices are
 * sent. Both kinds of row end in the same request.
 */
import { ItemConfig } from '@/common/config/ItemConfig';
import { ItemUtils } from '@/common/ItemUtils';
import type { CommIconData } from '@/common/item/CommIconRender';
import { getQualityFrame } from '@/common/item/itemLook';
import type { RowsContent } from '@/common/pages/RowsPanel';
import { canPay, says } from '@/common/shortage';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { MCUtils } from '@/framework/effects/MCUtils';
import { toItemVo, toPairList } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { toast } from '@/framework/toast';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import { AnniversaryConfig } from './AnniversaryConfig';
import { AnniversaryExchangeNum } from './AnniversaryConst';
import type { AnniversaryEvent } from './AnniversaryEvent';
import { type ExchangeData, exchangesOf, isRecipe, shortMaterial, slotsOf } from './exchangeRules';

const TEXTS = {
  note: 13410,
  short: 13411,
  enough: 13412,
  usedUp: 13477,
  left: 13478,
  choose: 13479,
  shortOf: 13310,
};

/** What the exchange page lists. */
export function exchangeList(event: AnniversaryEvent): RowsContent<ExchangeData> {
  return { cell: AnniversaryExchangeItem, rows: exchangesOf(event), note: trRich(TEXTS.note) };
}

/** A product with its recipe, or with slots that the player fills as he likes. */
export class AnniversaryExchangeItem extends skinned(BaseCell<ExchangeData>, 'AnniversaryExchangeItemSkin') {
  constructor() {
    super();
    // The kind of row is looked up at the tap, not here, because data is set after the constructor
    // and may change later.
    this.tap(this.exchangeBtn, () => (isRecipe(this.data.cfg) ? this.#makeRecipe() : this.#makeChoice()));
  }

  protected override dataChanged(): void {
    const { cfg, left, isEffect } = this.data;
    this.label = `exchange ${cfg.id}`;
    this.productCell.update(toItemVo(cfg.exreward));
    this.costList.items = isRecipe(cfg) ? this.#recipeCells() : this.#slotCells();
    // A count of 0 picks the used-up text; it also hides the button and shows the sold image
    // below, so the three agree.
    this.limitLb.textFlow = trRich(left ? TEXTS.left : TEXTS.usedUp, left, cfg.exchance);
    this.exchangeBtn.visible = left > 0;
    this.sellImg.visible = left === 0;
    MCUtils.getInstance().setLight(this.exchangeBtn, isEffect);
  }

  #recipeCells(): CommIconData[] {
    return toPairList(String(this.data.cfg.combination)).map(({ k, v }) => ({
      ...costCell(k, v),
      enable: true,
    }));
  }

  #slotCells(): CommIconData[] {
    const { cfg, selectMap } = this.data;
    // An empty slot becomes item 0 and gets a plus sign as its icon. The frame is borrowed from
    // the first material, so filled and empty slots look alike.
    return slotsOf(cfg).map((slot) => ({
      ...costCell(selectMap[slot] ?? 0, AnniversaryExchangeNum),
      ...(!selectMap[slot] && { iconStr: 'znqd_img_jia_png' }),
      bgStr: getQualityFrame(AnniversaryConfig.materials[0]),
      callBack: () => this.#choose(slot),
    }));
  }

  #choose(slot: number): void {
    const { cfg, selectMap } = this.data;
    App.ViewManager.open(ViewConst.AnniversaryExchangeSelectView, cfg.id, slot, selectMap[slot]);
  }

  #makeRecipe(): void {
    if (canPay(String(this.data.cfg.combination), says(TEXTS.shortOf))) this.#send('');
  }

  #makeChoice(): void {
    const { cfg, selectMap } = this.data;
    // Gaps become 0 to keep the positions: slots 1 to 3 with only 1 and 3 filled by 7 and 9 give
    // [7, 0, 9], and the select view opens for slot 2.
    const chosen = slotsOf(cfg).map((slot) => selectMap[slot] ?? 0);
    if (chosen.includes(0)) {
      toast(TEXTS.choose);
      // The index counts from 0 but slots count from 1.
      this.#choose(chosen.indexOf(0) + 1);
      return;
    }
    // The check runs over the whole choice because one material may fill several slots and must
    // then cover their sum.
    const short = shortMaterial(chosen);
    if (short) toast(TEXTS.shortOf, ItemConfig.getItemName(short, true));
    else this.#send(chosen.join(';'));
  }

  #send(choices: string): void {
    void this.data.event.applyFunc(ProtoType.ANNIVERSARY_EXCHANGE_REQ, this.data.cfg.id, 1, choices);
  }
}

/**
 * Item 0 stands for an empty slot: nothing is looked up in the bag, and the text reads as short, 0
 * of need.
 */
function costCell(itemId: number, need: number): CommIconData {
  const held = itemId ? ItemUtils.getItemCount(itemId) : 0;
  return {
    item: { i: itemId, c: itemId ? need : 0 },
    showNum: true,
    numStr: trRich(held < need ? TEXTS.short : TEXTS.enough, held, need),
  };
}
