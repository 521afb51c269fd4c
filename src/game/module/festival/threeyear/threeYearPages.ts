/*
 * Builds the sign-in, the tasks, the shop, the bonuses and the thanks bag. Most pages pair a panel
 * with a function that turns the event into plain content, so a page holds no state of its own
 * here. `tasksOf` and `goodsOf` take the config rows of the run, which are then joined with the
 * player's counts in `event.state`. The red checks use these same helpers, so a mark and its page
 * agree. Taps send a request, start a purchase or leave for another screen.
 */
import { button, claimableFirst, wordedRow } from '@/common/activity/goalRows';
import { limitLine, withStock } from '@/common/activity/offers';
import { currenciesOf } from '@/common/activity/shopRows';
import { hasTaskToClaim } from '@/common/activity/tasks';
import { type CommShopData, CommShopItem } from '@/common/cell/CommShopItem';
import { GameUtils } from '@/common/GameUtils';
import { ItemUtils } from '@/common/ItemUtils';
import { CommTaskItem, type CommTaskItemData } from '@/common/label/CommTaskItem';
import type { GoalsContent, ShopContent } from '@/common/pages/pages';
import type { RowsContent } from '@/common/pages/RowsPanel';
import { listOf } from '@/common/pages/RowsPanel';
import { buyProduct, priceLabel } from '@/common/products';
import { canPay } from '@/common/shortage';
import { rich } from '@/engine/text/Rich';
import { formatTextFlow } from '@/framework/helpers/format';
import { strArraytoItemVo, toItemVo, toNumber } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { tr, trRich } from '@/framework/tr';
import { ofRun, whole } from '@/game/module/festival/shared/holiday/holidayRows';
import { OFFERING } from '@/game/module/festival/shared/holiday/luckyPrizes';
import { limited } from '@/game/module/festival/shared/holiday/soldRows';
import { isUnseen, leaveFor, shortcutOf } from '@/game/module/festival/shared/jubilee/jubilee';
import { jubileePage } from '@/game/module/festival/shared/jubilee/jubileePage';
import { jubileeSignIn } from '@/game/module/festival/shared/jubilee/jubileeSignIn';
import { type ThanksContent, ThanksPanel } from '@/game/module/festival/shared/jubilee/ThanksPanel';
import { thanksOf } from '@/game/module/festival/shared/jubilee/thanks';
import { ThreeYearConfig } from './ThreeYearConfig';
import { ThreeYearShopType, ThreeYearTaskType } from './ThreeYearConst';
import type { ThreeYearEvent } from './ThreeYearEvent';
import { type BonusData, ThreeYearRatioItem } from './ThreeYearRatioItem';

/**
 * The tabs appear in this order, and the task page looks up its first tab by position. Opened with
 * the recharge type it starts at index 1; an unknown or missing type gives -1, which is raised to
 * 0, the daily tab.
 */
const TASK_TABS = [
  { type: ThreeYearTaskType.daily, text: 14971 },
  { type: ThreeYearTaskType.recharge, text: 14972 },
  { type: ThreeYearTaskType.consume, text: 14973 },
];
const TASKS = { reached: 14974, below: 14975, claim: 14976, go: 14977, wait: 14978 };
const SHOP = { note: 14967, swap: 14968, price: 14969, unlimited: 14999, limited: 14970 };
/**
 * `fraction` and `jump` are keys of the config, not values: the first is looked up for the
 * percentage, the second for the place to go when the row is tapped.
 */
const BONUSES = [
  { icon: 'znqd_img_dt1_png', typeId: 14979, fraction: 'alcSuccess', jump: 'alcJump' },
  { icon: 'znqd_img_dt2_png', typeId: 14980, fraction: 'forSuccess', jump: 'forJump' },
  { icon: 'znqd_img_dt3_png', typeId: 14981, fraction: 'robSuccess', jump: 'robJump' },
];

export const signIn = jubileeSignIn<ThreeYearEvent>({
  title: '庆典签到',
  banner: 'sznqd_img_qd_banner_jpg',
  rows: whole(ThreeYearConfig.sign),
  dayText: 14945,
  claim: ProtoType.ANNIVERSARYRD_LOGINTAKE_REQ,
  catchUp: ProtoType.ANNIVERSARYRD_RETROACTIVE_REQ,
});

/** It opens with one of `ThreeYearTaskType`, or with the daily tasks. */
export const ThreeYearTaskView = jubileePage<ThreeYearEvent, GoalsContent>(
  { title: '庆典任务', banner: 'sznqd_img_rw_banner_jpg' },
  listOf(CommTaskItem),
  (event, { args: [first] }) => ({
    tabSkin: 'ThreeYearTaskTabSkin',
    firstTab: Math.max(
      0,
      TASK_TABS.findIndex(({ type }) => type === first),
    ),
    tabs: TASK_TABS.map(({ type, text }) => ({
      name: tr(text),
      rows: taskRows(event, type),
      isRed: hasTaskWaiting(event, type),
    })),
  }),
);

/**
 * The mark must be the same name that `isShopRed` tests, or seeing the page would not put out the
 * hub's glow.
 */
export const ThreeYearShopView = jubileePage<ThreeYearEvent, ShopContent>(
  { title: '庆典商店', banner: 'sznqd_img_sd_banner_jpg', mark: 'isShopJoin' },
  listOf(CommShopItem),
  (event) => {
    const goods = goodsOf(event);
    // The set keeps the first of equal currencies, with the configured ones in front: a list of 5
    // and 7 with goods priced in 7 and 9 gives 5, 7, 9.
    return {
      note: trRich(SHOP.note),
      wallet: { label: '拥有：', items: [...new Set([...ThreeYearConfig.shopList, ...currenciesOf(goods)])] },
      rows: goods.map((row) => shopRowOf(event, row)),
    };
  },
);

export const ThreeYearRatioView = jubileePage<ThreeYearEvent, RowsContent<BonusData>>(
  { title: '鸿运加持', banner: 'sznqd_img_jc_banner_jpg', mark: 'isRatioJoin' },
  listOf(ThreeYearRatioItem),
  (event) => ({
    rows: BONUSES.map(({ icon, typeId, fraction, jump }) => ({
      icon,
      typeId,
      percent: ThreeYearConfig.bonus(fraction),
      go: () => {
        // After the end the tap stops here. Otherwise the jump is looked up at the tap, and
        // `leaveFor` is given both this page and the hub.
        if (event.isEnd(true)) return;
        leaveFor(ThreeYearConfig.getInitValue(jump), ['ThreeYearRatioView', 'ThreeYearMainView']);
      },
    })),
  }),
);

export const ThreeYearBagView = jubileePage<ThreeYearEvent, ThanksContent>(
  { title: '感恩福袋', banner: 'sznqd_img_fd_banner_jpg' },
  () => new ThanksPanel(),
  (event) => {
    // Both the day count in the text and the reward come from this one lookup, so they belong
    // together.
    const { count, reward } = thanksOf(ThreeYearConfig.thanksgiving.rows, event.state);
    return {
      event,
      reward,
      claim: ProtoType.ANNIVERSARYRD_REWARD_REQ,
      hero: 'sznqd_img_fd_png',
      line: rich(`道友已在仙途同行 ${count} 天，特备薄礼，聊表谢意`),
      links: ThreeYearConfig.bagList.map(([name, jump]) => ({
        text: formatTextFlow('<u>{0}</u>', name),
        // The right side runs only while the event is not over, so `||` acts as the guard.
        go: () => event.isEnd(true) || leaveFor(jump, ['ThreeYearBagView', 'ThreeYearMainView']),
      })),
    };
  },
);

/**
 * Goes through the same tabs as the page, so it is red exactly when one of them is.
 */
export function isTaskRed(event: ThreeYearEvent): boolean {
  return TASK_TABS.some(({ type }) => hasTaskWaiting(event, type));
}

/**
 * There is no test for the end, as goods paid with items can still be had then. Goods sold as
 * products never light it up; only an unseen page or an affordable swap does.
 */
export function isShopRed(event: ThreeYearEvent): boolean {
  return isUnseen(event, 'isShopJoin') || goodsOf(event).some(isAffordable);
}

/**
 * The conversion lets a type written as text match: '2' counts as 2.
 */
function tasksOf(event: ThreeYearEvent, type: number) {
  return ofRun(ThreeYearConfig.mission)(event).filter((task) => Number(task.type) === type);
}

function hasTaskWaiting(event: ThreeYearEvent, type: number): boolean {
  // A task without an entry in `ms` yields an empty list, which `flatMap` drops, so only tasks
  // with recorded progress are asked about. Once the event is dark, no task counts as waiting.
  return !event.isDark && hasTaskToClaim(tasksOf(event, type).flatMap(({ id }) => event.state.ms[id] ?? []));
}

/**
 * Joins each task with its progress and leaves the final order to `claimableFirst`.
 */
function taskRows(event: ThreeYearEvent, type: number): CommTaskItemData[] {
  const rows = tasksOf(event, type).map(({ id, mode, count, describe, reward, getlink }) => {
    // Without an entry all three are undefined, and the row then counts as neither reached nor
    // claimed.
    const { p, f, g } = event.state.ms[id] ?? {};
    // Both numbers pass through the same conversion for the task's mode, so they can be compared
    // and shown in one unit.
    const [have, need] = [GameUtils.taskTransform(mode, p), GameUtils.taskTransform(mode, toNumber(count))];
    const shortcut = shortcutOf(getlink, ['ThreeYearMainView', 'ThreeYearTaskView']);
    // Both an empty link and -1 mean none; comparing as text catches -1 as number or string. The
    // button's words are the part before the first colon: 'Shop:5' gives 'Shop', while ':5' falls
    // back to the standard text.
    const isLinked = Boolean(getlink) && String(getlink) !== '-1';
    return wordedRow(TASKS, {
      event,
      text: formatTextFlow(describe, need),
      reward,
      need,
      have,
      isReached: Boolean(f),
      isClaimed: Boolean(g),
      claim: () => event.applyFunc(ProtoType.ANNIVERSARYRD_MISSIONREWARD_REQ, id),
      // A link gives the button its words also where it leads nowhere.
      go: isLinked ? button(String(getlink).split(':')[0] || TASKS.go, shortcut?.tap) : undefined,
    });
  });
  return claimableFirst(rows);
}

/**
 * Derived from `goodsOf`, so a field added there reaches the functions below without a second
 * declaration.
 */
type Goods = ReturnType<typeof goodsOf>[number];

function goodsOf(event: ThreeYearEvent) {
  const goods = ofRun(ThreeYearConfig.shop)(event).map((row) => {
    // A row of the buying kind gets a product and an empty price; any other has no product and
    // keeps its cost. The code below tells the two apart by whether `product` is undefined, so
    // that must hold for every swap.
    const product = Number(row.type) === ThreeYearShopType.buy ? row.buy : undefined;
    return { ...limited(row), product, price: product === undefined ? row.cost : '' };
  });
  return withStock(goods, event.state.sp);
}

function isAffordable({ product, price, isSoldOut }: Goods): boolean {
  // The product test comes first, so the empty price of such goods is never measured against the
  // bag.
  return product === undefined && !isSoldOut && ItemUtils.isAllItemsEnough(price);
}

/** A tap buys one. What is paid with items is still sold after the end. */
function shopRowOf(event: ThreeYearEvent, goods: Goods): CommShopData {
  const { id, item, product, price, isSoldOut } = goods;
  // The request goes out only if `canPay` agrees. The 1 is the count that the request's body
  // expects after the id.
  const swap = () => canPay(price, OFFERING) && event.applyFunc(ProtoType.ANNIVERSARYRD_SHOP_REQ, id, 1);
  return {
    exchange: toItemVo(item),
    needItem: strArraytoItemVo(price),
    txt: limitLine({ ...goods, limit: 0 }, SHOP),
    isSellOut: isSoldOut,
    btnLb: product === undefined ? tr(SHOP.swap) : priceLabel(product, SHOP.price),
    glows: isAffordable(goods),
    checksBag: false,
    // Only the product branch asks about the end. `void` drops the result, so that the callback
    // returns nothing whichever branch ran.
    callback: () => void (product === undefined ? swap() : event.isEnd(true) || buyProduct(product)),
  };
}
