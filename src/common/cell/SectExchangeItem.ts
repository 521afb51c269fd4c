import type { Words } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { type Cost, costToPairs, gainsToPairs, type Numeric, toItemVo } from '@/framework/helpers/rewards';
import { toast } from '@/framework/toast';
import { tr, trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import { GameUtils } from '../GameUtils';
import { ItemUtils } from '../ItemUtils';
import { type ExchangeLimit, exchangeLimit, LimitKind } from './exchangeLimit';
import type { ExchangeCostData } from './SectExchangeIconRender';

const EXCHANGE = 123;
const NOT_AFFORDABLE = 132;
const LIMIT_REACHED = 133;
const NO_ROOM = 3141;

const RESETS: Readonly<Record<number, number>> = {
  [LimitKind.LEFT]: 9232,
  [LimitKind.WEEK]: 9233,
  [LimitKind.MONTH]: 9234,
};

/** Where the arrow and the reward stand behind three or more costs. */
const ARROW_X = 287;
const REWARD_X = 349;

/** One thing that can be had for others. */
export interface ExchangeData extends ExchangeLimit {
  id: Numeric;
  /** The item received, "1001:10". */
  reward: string;
  /** What it costs. */
  dedicate: Cost;
  isShowResetLb?: boolean;
  /** The costs also say how many the player holds. */
  showsHeld?: boolean;
  /** A text in place of that of the limit. */
  lockStr?: Words;
  /** No toast when the limit is reached. */
  isNoDayReset?: boolean;
  /** Asked before anything else; it tells the player itself why not. */
  refuses?: () => boolean;
  /** Does it, once the limit, the costs and the room in the bag have been checked. */
  exchangeFunc?: (data: ExchangeData) => void;
}

/** A row of an exchange: the costs, an arrow, the reward, how often it can be had, and a button. */
export class SectExchangeItem extends skinned(BaseCell<ExchangeData>, 'SectExchangeItemSkin') {
  /** Whether the player has already learned what an item teaches; the shop module fills it in. */
  static isLearned: (itemId: number) => boolean = () => false;

  constructor() {
    super();
    this.tap(this.exchangeBtn, () => this.#exchange());
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.exchangeBtn.label = tr(EXCHANGE);
    this.exchangeBtn.costs = true;
  }

  protected override dataChanged(): void {
    const { id, reward, dedicate, limit = 0, isShowResetLb = false, lockStr, showsHeld } = this.data;
    this.label = `exchange ${id}`;
    const item = toItemVo(reward);
    this.getIcon.data = { item, showName: true, nameVCenter: 67, nameSize: 24 };

    const costs = costToPairs(dedicate).map(
      ({ k, v }): ExchangeCostData => ({
        itemVo: { i: k },
        hasNum: ItemUtils.getItemCount(k),
        costNum: v,
        showsHeld,
      }),
    );
    this.costList.items = costs;
    // One or two costs leave room, into which the rest of the row moves.
    const free = Math.floor((this.contGrp.width * ([0, 2, 1][costs.length] ?? 0)) / 3);
    this.exchangeImg.x = ARROW_X - free;
    this.getIcon.x = REWARD_X - free;

    const { text, isReached, isSoldOut } = exchangeLimit(this.data);
    const isLearned = SectExchangeItem.isLearned(item.i);
    this.exchangLb.visible = text !== undefined && !isLearned;
    this.exchangLb.textFlow = lockStr || text;
    this.exchangeBtn.visible = !isLearned && !isSoldOut;
    this.exchangeBtn.setGrey(Boolean(lockStr) || isReached || !this.#isAffordable);
    this.overImg.visible = isLearned;
    this.saleOutImg.visible = isSoldOut && !isLearned;
    this.resetLb.visible = isShowResetLb;
    this.resetLb.textFlow = RESETS[Number(limit)] ? trRich(RESETS[Number(limit)]!) : '';
  }

  get #isAffordable(): boolean {
    return costToPairs(this.data.dedicate).every((pair) => ItemUtils.isItemEnough(pair));
  }

  #exchange(): void {
    const { data } = this;
    if (data.refuses?.()) return;
    const reward = gainsToPairs(data.reward);
    if (exchangeLimit(data).isSoldOut) {
      if (!data.isNoDayReset) toast(LIMIT_REACHED);
    } else if (!this.#isAffordable) {
      toast(NOT_AFFORDABLE);
    } else if (!ItemUtils.getIsHasSpace(reward)) {
      toast(NO_ROOM);
    } else if (!GameUtils.isFullBag(reward)) data.exchangeFunc?.(data);
  }
}
