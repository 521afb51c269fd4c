import type { Rich } from '@/engine/text/Rich';
import { App } from '@/framework/App';
import { formatTextFlow } from '@/framework/helpers/format';
import { type Numeric, type Reward, strArraytoItemVo, toItemVo, toNumber } from '@/framework/helpers/rewards';
import { ViewConst } from '@/framework/ids/ViewConst';
import { tr } from '@/framework/tr';
import type { CommShopData } from '../cell/CommShopItem';
import { GameUtils } from '../GameUtils';
import { goalItem } from '../goal/goals';
import type { CommGiftItemData } from '../label/CommGiftItem';
import type { CommTaskItemData } from '../label/CommTaskItem';
import { payOrTip } from '../payOrTip';
import type { ExchangeBuyData } from '../popup/count/NewyearExchangeBuyView';
import { buyProduct } from '../products';
import { ViewMapUtils } from '../ViewMapUtils';
import type { ActivityBaseModel } from './ActivityBaseModel';
import { AwardState } from './AwardState';
import { type Limited, limitLine, type Stock } from './offers';
import type { TaskRecord } from './tasks';

const CLAIM = 1029;
const GO = 6066;
const PLAY_ON = 11496;

/** The kind of task that only asks to be online, so there is nowhere to go. */
const TIME_ONLINE = 570;

/** The most that a buy dialog offers where there is no limit. */
const MOST = 999;

type Event = Pick<ActivityBaseModel, 'isEnd'>;

/** Something to reach in an event. */
export interface Goal {
  event: Event;
  text: string | Rich;
  reward: Reward;
  need: number;
  have: number;
  isClaimed: boolean;
  /** Where the server says so; else it is a matter of `have` and `need`. */
  isReached?: boolean;
  claim(): void;
  /** Leads to where it is reached; without it the button waits. */
  go?: (() => void) | undefined;
  /** What the button reads until then. */
  goText?: number;
}

/** A goal of an event for `CommTaskItem`. The button waits where there is nowhere to go. */
export function goalRow({ event, need, have, isClaimed, claim, go, ...goal }: Goal): CommTaskItemData {
  const { isReached = have >= need, goText = GO } = goal;
  const reached = isReached ? AwardState.CAN_GET : AwardState.CANNOT_GET;
  const row = goalItem({
    ...goal,
    state: isClaimed ? AwardState.HAVE_GOT : reached,
    claim: () => GameUtils.isFullBag(goal.reward) || claim(),
    go: () => go?.(),
  });
  return {
    ...row,
    needMax: need,
    cur: have,
    btnLb: tr(isReached ? CLAIM : goText),
    btnState: isReached || go !== undefined,
    callback: () => event.isEnd(true) || row.callback?.(),
  };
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
export function taskRow(event: Event, task: Task, record: TaskRecord, claim: () => void): CommTaskItemData {
  const { mode, count, reward, text, connect } = task;
  const need = GameUtils.taskTransform(mode, toNumber(count));
  const canGo = Number(mode) !== TIME_ONLINE && toNumber(connect) > 0;
  return goalRow({
    event,
    reward,
    need,
    have: GameUtils.taskTransform(mode, record.p),
    text: formatTextFlow(text, need),
    isReached: Boolean(record.f),
    isClaimed: Boolean(record.g),
    claim,
    go: canGo ? () => void ViewMapUtils.jumpToDlg(connect!) : undefined,
    goText: need === toNumber(count) ? GO : PLAY_ON,
  });
}

/** A pack that is paid with an item, or with money. */
export interface Pack extends Limited, Stock {
  name: string;
  reward: string;
  /** 1 for an item, "1001:5", and 2 for a product, by its id. */
  type: Numeric;
  dedicate: string;
}

/** A pack for `CommGiftItem`. What is paid with items, `take` asks the server for. */
export function packRow(event: Event, pack: Pack, take: () => void): CommGiftItemData {
  const { name, reward, dedicate, left } = pack;
  const type = Number(pack.type) === 1 ? 1 : 2;
  return {
    name,
    reward,
    type,
    dedicate,
    limit: limitLine(pack),
    limitNum: left,
    callback: () => {
      if (event.isEnd(true) || GameUtils.isFullBag(reward)) return;
      if (type === 2) void buyProduct(dedicate);
      else payOrTip(dedicate, take);
    },
  };
}

/** A row of an event's shop. */
export interface Goods extends Limited, Stock {
  /** The item and its price: "1001:1" and "1002:50;1003:1". */
  item: string;
  price: string;
}

/** A row of an event's shop for `CommShopItem`: who can pay is asked how many, and `buy` asks the server for them. */
export function shopRow(goods: Goods, buy: (count: number) => void): CommShopData {
  const { id, item, price, left, isSoldOut } = goods;
  const needItem = strArraytoItemVo(price);
  const offer: ExchangeBuyData = {
    tid: id,
    getItem: toItemVo(item),
    costItems: needItem,
    maxNum: Math.min(left, MOST),
    buyCallBack: (_offer, count) => buy(count),
  };
  return {
    exchange: offer.getItem,
    needItem,
    txt: limitLine(goods),
    isSellOut: isSoldOut,
    callback: () => void payOrTip(price, () => App.ViewManager.open(ViewConst.NewyearExchangeBuyView, offer)),
  };
}
