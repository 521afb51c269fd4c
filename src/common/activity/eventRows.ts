import type { Rich } from '@/engine/text/Rich';
import { App } from '@/framework/App';
import { formatTextFlow } from '@/framework/helpers/format';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import {
  type Numeric,
  type Reward,
  strArraytoItemVo,
  toItemVo,
  toNumber,
  toPairList,
} from '@/framework/helpers/rewards';
import { ViewConst } from '@/framework/ids/ViewConst';
import { tr, trRich } from '@/framework/tr';
import type { CommShopData } from '../cell/CommShopItem';
import { GameUtils } from '../GameUtils';
import type { ShortageOptions } from '../ItemUtils';
import { ItemUtils } from '../ItemUtils';
import type { CommGiftItemData } from '../label/CommGiftItem';
import type { CommTaskItemData } from '../label/CommTaskItem';
import { payOrTip } from '../payOrTip';
import { buyProduct } from '../products';
import { ViewMapUtils } from '../ViewMapUtils';
import type { ActivityBaseModel } from './ActivityBaseModel';
import { type Limited, limitLine, type Stock } from './offers';
import type { TaskRecord } from './tasks';

const CLAIM = 1029;
const GO = 6066;
const PLAY_ON = 11496;

/** The kind of task that only asks to be online, so there is nowhere to go. */
const TIME_ONLINE = 570;

/** The most that a buy dialog offers where there is no limit. */
const MOST = 999;

/** Whether a price is written as tables write that of what costs nothing. */
export function isFree(price: string): boolean {
  return price === '' || price === '-1';
}

/** Whether something is still to be had, and the player has what it costs. */
export function canBuy({ price, isSoldOut }: { price: string; isSoldOut: boolean }): boolean {
  return !isSoldOut && (isFree(price) || ItemUtils.isAllItemsEnough(price));
}

type Event = Pick<ActivityBaseModel, 'isEnd' | 'isDark'>;

/** Checks a price and calls `pay` if the tap may go on; else it tells the player why not. */
export type PriceCheck = (price: string, pay: () => void) => unknown;

/** The check of rows that leave it to the server whether the player can pay. */
export const unchecked: PriceCheck = (_price, pay) => pay();

/** A button with another text, or in words from a table. Without a `tap` it waits. */
export function button(text: number | string, tap?: () => unknown) {
  return { label: typeof text === 'number' ? tr(text) : text, tap };
}

/** Something to reach. */
export interface Goal {
  /** The event whose end refuses taps. */
  event?: Event;
  text: string | Rich;
  reward: Reward;
  need: number;
  have: number;
  isClaimed: boolean;
  /** Where the server says so; else it is a matter of `have` and `need`. */
  isReached?: boolean;
  /** The line of the progress, where its texts don't do. */
  progress?: Rich;
  /** Whether its button glows once it is reached. */
  glows?: boolean;
  claim(): unknown;
  /** Leads to where it is reached; without it the button waits. */
  go?: (() => unknown) | ReturnType<typeof button> | undefined;
}

/** What the goals of a page read, by text ids. The line gets what the player has, and the target. */
export interface GoalTexts {
  claim: number;
  /** The button before, where it leads on and where it waits; else it reads as later. */
  go?: number;
  wait?: number;
  below?: number;
  reached?: number;
}

/** A goal for `CommTaskItem` in the usual words. A full bag stops its claim. */
export function goalRow(goal: Goal): CommTaskItemData {
  const claim = () => GameUtils.isFullBag(goal.reward) || goal.claim();
  return wordedRow({ claim: CLAIM, go: GO, wait: GO }, { ...goal, claim });
}

/** A goal in words of the page's own, whose button does no more than its `claim`. */
export function wordedRow(texts: GoalTexts, goal: Goal): CommTaskItemData {
  const { event, need, have, isClaimed, isReached = have >= need, glows = true, claim, go } = goal;
  const line = have >= need ? texts.reached : texts.below;
  const before = typeof go === 'object' ? go : button((go ? texts.go : texts.wait) ?? texts.claim, go);
  const { label, tap } = isReached ? button(texts.claim, claim) : before;
  const isClaimable = isReached && !isClaimed;
  return {
    event: goal.text,
    iconList: strToCommIconRenderData(goal.reward),
    needMax: need,
    cur: have,
    progress: goal.progress ?? (line ? trRich(line, have, need) : undefined),
    isReceive: isClaimed,
    isClaimable,
    glows: glows && isReached && !event?.isDark,
    look: isClaimable ? 'gold' : 'jade',
    btnLb: label,
    btnState: isReached || tap !== undefined,
    callback: () => event?.isEnd(true) || isClaimed || tap?.(),
  };
}

/** What is claimed shows its stamp alone, without the progress. */
export function stampAlone(row: CommTaskItemData): CommTaskItemData {
  return row.isReceive ? { ...row, cur: undefined } : row;
}

/** Rows of goals, those that are claimed behind the others. */
export function claimedLast(rows: readonly CommTaskItemData[]): CommTaskItemData[] {
  return [...rows].sort((one, other) => Number(Boolean(one.isReceive)) - Number(Boolean(other.isReceive)));
}

/** Rows of goals: first what can be claimed, last what is claimed. */
export function claimableFirst(rows: readonly CommTaskItemData[]): CommTaskItemData[] {
  return claimedLast([...rows.filter((row) => row.isClaimable), ...rows.filter((row) => !row.isClaimable)]);
}

/** What the texts or tables of an event say of a task. */
export interface Task {
  /** Tasks of some kinds count seconds, which are shown as minutes. */
  mode: Numeric;
  count: Numeric;
  reward: string;
  /** Its text, with a place for the count. */
  text: string;
  /** The jump to where it is done. */
  connect?: Numeric;
}

/** A task of an event for `CommTaskItem`, with what the server says of it. */
export function taskRow(task: Task, { p, f, g }: TaskRecord, claim: () => unknown): CommTaskItemData {
  const { mode, count, reward, text, connect } = task;
  const need = GameUtils.taskTransform(mode, toNumber(count));
  const jump = () => toNumber(connect) > 0 && ViewMapUtils.jumpToDlg(connect!);
  return goalRow({
    text: formatTextFlow(text, need),
    reward,
    need,
    have: GameUtils.taskTransform(mode, p),
    isReached: Boolean(f),
    isClaimed: Boolean(g),
    claim,
    go: button(need === toNumber(count) ? GO : PLAY_ON, Number(mode) === TIME_ONLINE ? undefined : jump),
  });
}

/** What packs and the rows of shops have in common. */
interface OfferStyle<Offer> {
  /** The line of the limit, where it isn't the usual `limitLine`. */
  limit?(offer: Offer): Rich;
  /** In place of `payOrTip`: `unchecked`, or a check with words of its own. */
  check?: PriceCheck;
  /** Whether its button glows. */
  glows?(offer: Offer): boolean;
  /** What the button reads where it costs nothing. */
  freeText?: number;
}

/** A pack that is paid with an item, or with money. */
export interface Pack extends Limited, Stock {
  name: string | Rich;
  reward: string;
  /** 1 for an item, "1001:5", and 2 for a product, by its id. Without a price, or with "-1", it is free. */
  type: Numeric;
  dedicate: string;
}

/** How the packs of one list are worded and checked. */
export interface PackStyle extends OfferStyle<Pack> {
  /** The text that a price in money is filled into. */
  priceText?: number;
  /** What is sold out has a stamp in place of its button, unless that only turns gray. */
  soldOut?: 'stamp' | 'gray';
  /** False where a tap doesn't ask for the event's end or for room in the bag. */
  checksEnd?: boolean;
  checksBag?: boolean;
}

/** A pack for `CommGiftItem`. What is free or paid with items, `take` asks the server for. */
export function packRow(event: Event, pack: Pack, take: () => void, style: PackStyle = {}): CommGiftItemData {
  const { name, reward, dedicate, left, isSoldOut } = pack;
  const { limit = limitLine, check = payOrTip, priceText, freeText = CLAIM, soldOut = 'stamp' } = style;
  const { checksEnd = true, checksBag = true } = style;
  const type = Number(pack.type);
  return {
    name,
    reward,
    type: type === 1 ? 1 : 2,
    dedicate,
    priceText,
    btnLb: isFree(dedicate) ? tr(freeText) : undefined,
    limit: limit(pack),
    limitNum: left,
    isReward: isSoldOut && soldOut === 'stamp',
    glows: style.glows?.(pack) && !event.isDark,
    callback: () => {
      if ((checksEnd && event.isEnd(true)) || (checksBag && GameUtils.isFullBag(reward))) return;
      if (isFree(dedicate)) take();
      else if (type === 1) check(dedicate, take);
      else if (type === 2) void buyProduct(dedicate);
    },
  };
}

/** A row of an event's shop. */
export interface Goods extends Limited, Stock {
  /** The item and its price: "1001:1" and "1002:50;1003:1". Without a price, or with "-1", it is free. */
  item: string;
  price: string;
}

/** How the rows of one shop are worded and checked. */
export interface ShopStyle extends OfferStyle<Goods> {
  buyText?: number;
  /** Asks for the count with the dialog of stores, with these lines; the second gets how many are left. */
  storeDialog?: {
    unlimitedText: number;
    leftText: number;
    buyText?: number;
    freeText?: number;
    /** Stands in place of the price of what is free. */
    freeLine?: number;
  } & ShortageOptions;
  /** The texts of a price that the player holds, and of one that is short. */
  costTexts?: readonly [enough: number, short: number];
  /** False where a tap doesn't ask for room in the bag. */
  checksBag?: boolean;
  /** The goods as they are by then: fewer may be left while the player chooses how many he wants. */
  now?(): readonly Goods[];
}

/** A row of an event's shop for `CommShopItem`: who can pay is asked how many, and `buy` asks the server for them. */
export function shopRow(goods: Goods, buy: (count: number) => void, style: ShopStyle = {}): CommShopData {
  const { limit = limitLine, check = payOrTip, buyText, freeText = buyText } = style;
  const price = isFree(goods.price) ? '' : goods.price;
  const label = price ? buyText : freeText;
  const ask = () => askCount({ ...goods, price }, buy, style);
  return {
    exchange: toItemVo(goods.item),
    needItem: strArraytoItemVo(price),
    txt: limit(goods),
    isSellOut: goods.isSoldOut,
    btnLb: label ? tr(label) : undefined,
    glows: style.glows?.(goods),
    costTexts: style.costTexts,
    checksBag: style.checksBag,
    callback: () => void (price ? check(price, ask) : ask()),
  };
}

/** The items that the rows of a shop cost, each once. */
export function currenciesOf(goods: readonly Pick<Goods, 'price'>[]): number[] {
  const pairs = goods.flatMap(({ price }) => (isFree(price) ? [] : toPairList(price)));
  return [...new Set(pairs.map(({ k }) => k))];
}

function askCount(goods: Goods, buy: (count: number) => void, { storeDialog, now }: ShopStyle): void {
  const { id, item, price } = goods;
  const stockNow = (): Stock => now?.().find((other) => other.id === id) ?? goods;
  const mostOf = (left: number) => (Number.isFinite(left) ? left : MOST);
  if (!storeDialog) {
    App.ViewManager.open(ViewConst.NewyearExchangeBuyView, () => ({
      tid: id,
      getItem: toItemVo(item),
      costItems: strArraytoItemVo(price),
      maxNum: mostOf(stockNow().left),
      buyCallBack: (_offer: unknown, count: number) => buy(count),
    }));
    return;
  }
  const { unlimitedText, leftText, buyText, freeText = buyText, freeLine, ...shortage } = storeDialog;
  const label = price ? buyText : freeText;
  App.ViewManager.open(ViewConst.CommShopBuyView, () => {
    const { left } = stockNow();
    return {
      itemvo: toItemVo(item),
      canUseNum: mostOf(left),
      cost: price ? toPairList(price) : undefined,
      checkCost: price !== '',
      ...shortage,
      tipStr: Number.isFinite(left) ? trRich(leftText, left) : trRich(unlimitedText),
      btnStr: label ? tr(label) : undefined,
      freeStr: !price && freeLine ? trRich(freeLine) : undefined,
      okHandler: buy,
    };
  });
}
