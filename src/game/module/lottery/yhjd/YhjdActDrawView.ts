/*
 * Shows one page of nine eggs and turns a tap into a paid draw. The tap sets the struck position
 * and starts the shared Draw, which takes price, check, request and result from `#rules` and plays
 * the hammer as its effect. The payment choice lives in `event.own`, so the buttons, the price and
 * the request all read the same value. While a draw is busy the page isn't rebuilt, or the prize
 * would show before the hammer is down.
 */
import { ActivityPage } from '@/common/activity/ActivityPage';
import { ItemConfig } from '@/common/config/ItemConfig';
import { GameUtils } from '@/common/GameUtils';
import { Draw, type DrawRules } from '@/common/lottery/Draw';
import { pause } from '@/common/lottery/drawEffects';
import { canPay, says } from '@/common/shortage';
import { skinned } from '@/engine/ui/Component';
import { strayTaps } from '@/engine/ui/StrayTaps';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { ProtoType } from '@/framework/ids/ProtoType';
import { services } from '@/framework/services';
import { gainsOf } from '@/game/module/lottery/shared/prizes';
import type { Egg } from './YhjdActDrawItem';
import { curPage, EGGS_A_PAGE, type YhjdEvent } from './YhjdEvent';

const SHORT = 10930;
const SMASH_TIME = 1400;

/** The nine eggs of the page, what they may hold, and the choice of how to pay. */
export class YhjdActDrawView extends skinned(ActivityPage<YhjdEvent>, 'YhjdActDrawSkin') {
  /** The position of the egg that was tapped last. */
  #jingDanIndex = 0;
  /** The page that is shown, from 0. */
  #page: number | undefined;
  #eggs: readonly Egg[] = [];
  readonly #draw = new Draw(this, {
    rules: () => this.#rules(),
    effect: (_body, scope) => {
      // Only copies are flagged as struck. `#eggs` keeps its whole, unstruck eggs, and since `pos`
      // is compared with the tapped position exactly one cell plays the hammer.
      this.eggList.items = this.#eggs.map((egg) => ({ ...egg, isStruck: egg.pos === this.#jingDanIndex }));
      return pause(scope, SMASH_TIME);
    },
  });

  override open(activityId?: number): void {
    super.open(activityId);
    this.tap(this.itemBtn, () => this.#choose(1));
    this.tap(this.stoneBtn, () => this.#choose(2));
  }

  override refresh(): void {
    const { own, texts } = this.event;
    const { costItem, xianshiCost } = texts.cost;
    this.itemBtn.data = { isShow: own.selectIndex === 1, text: ItemConfig.getItemName(costItem.k) };
    this.stoneBtn.data = { isShow: own.selectIndex !== 1, text: ItemConfig.getItemName(xianshiCost.k) };
    this.itemCost.setCommCost(costItem.k, costItem.v);
    this.stoneCost.setCommCost(xianshiCost.k, xianshiCost.v);
    // The egg stays whole, and the page stays, until the hammer has come down.
    if (!this.#draw.isBusy) this.#showPage();
  }

  #showPage(): void {
    const { state, texts } = this.event;
    const page = curPage(this.event);
    // Who taps on as the ninth egg breaks doesn't mean one of the next page.
    if (this.#page !== undefined && page !== this.#page) strayTaps.guard(this.eggList);
    this.#page = page;
    this.pageLb.text = `${page + 1}/${texts.reward.length}`;
    this.prizeRow.show(strToCommIconRenderData(texts.reward[page]?.prizes.map(({ item }) => item)));
    this.#eggs = Array.from({ length: EGGS_A_PAGE }, (_, index): Egg => {
      // Positions and the pages in `rds` count from 1, while `page` and `index` count from 0. The
      // fifth egg of the first page has page 0 and index 4, so its prize is read from
      // `rds[1]?.[5]`. A page not yet begun has no entry, and all its eggs stay whole.
      const pos = index + 1;
      return { pos, showItem: state.rds[page + 1]?.[pos], isStruck: false, smash: () => this.#smash(pos) };
    });
    this.eggList.items = this.#eggs;
  }

  #choose(selectIndex: number): void {
    this.event.own.selectIndex = selectIndex;
    this.refresh();
  }

  #smash(pos: number): void {
    // A second tap must not move `#jingDanIndex` during a draw, for the effect and the request
    // both read it.
    if (this.#draw.isBusy) return;
    this.#jingDanIndex = pos;
    this.#draw.start(1);
  }

  #rules(): DrawRules {
    const { event } = this;
    const { own, texts } = event;
    return {
      price: () => ({ ticket: own.selectIndex === 1 ? texts.cost.costItem : texts.cost.xianshiCost }),
      may: ({ cost }) => canPay(cost, says(SHORT)) && GameUtils.isBagSpace(),
      send: () => this.applyFunc(ProtoType.ACT_GOLDENEGG_LOTTERY_REQ, own.selectIndex, this.#jingDanIndex),
      result: (body) => services.showItems(gainsOf(body)),
    };
  }
}
