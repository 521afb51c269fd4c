/*
 * Offers buttons that open confirm, purchase, help and reward popups, each with a sample record.
 * Small openers hold a default record and spread the caller's fields over it, so an entry states
 * just what differs. The tables map a button's caption to a function, and choices turns a table
 * into the content of a section. Nothing opens until such a function is called, though records
 * passed as arguments are built on import. Popup callbacks mostly go through tell, which returns a
 * handler and does not act by itself.
 */
import { agreesOnce } from '@/common/agreesOnce';
import { ItemIds } from '@/common/config/ItemIds';
import { TipsConfig } from '@/common/config/TipsConfig';
import type { CommonTipView, ConfirmRecord } from '@/common/popup/confirm/CommonTipView';
import type { BuyData } from '@/common/popup/count/CommBuyView';
import type { ShopBuyData } from '@/common/popup/count/CommonShopBuyView';
import type { ExchangeBuyData } from '@/common/popup/count/NewyearExchangeBuyView';
import type { RewardShowData } from '@/common/popup/RewardShowView';
import { canPay, helps } from '@/common/shortage';
import { Rich } from '@/engine/text/Rich';
import type { Group } from '@/engine/ui/Group';
import { App } from '@/framework/App';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { MessageRecord } from '@/framework/net/message';
import { services } from '@/framework/services';
import { choices, tell, told } from '../choices';
import type { GalleryPage } from '../GalleryPage';
import { green, page, section } from '../parts';
import { offerPopups } from '../popups';

/**
 * Fields in the record win over the two default callbacks, even when their value is undefined. The
 * opened view is returned so that callers can chain createIconText, createTimerHandler or
 * setContextLeft; the cast is unchecked, so a chained call needs a viewId whose view has that
 * method.
 */
function ask(record: ConfirmRecord, viewId: number = ViewConst.CommonTipView): CommonTipView {
  return App.ViewManager.open(viewId, {
    rightCallBack: tell('确定'),
    closeCallBack: tell('关闭'),
    ...record,
  }) as CommonTipView;
}

const QUESTION = { contStr: '确定要放弃当前的历练吗？途中所得将不予保留。' };

const questions = {
  询问: () => ask(QUESTION),
  费用: () => {
    const contStr = new Rich(`是否花费仙石购买${green('挑战令')}？`);
    const record = { contStr, botTipStr: '今日还可购买 3 次', rightBtnStr: '购买' };
    ask(record).createIconText(null, { itemId: ItemIds.gold, needNum: 50 });
  },
  买不起: () =>
    ask({ contStr: '是否立即完成炼制？' }).createIconText(null, { itemId: ItemIds.gold, needNum: 12_000 }),
  不再提示: () => ask({ contStr: '本次挑战将消耗一枚挑战令', tipCallBack: tell('不再提示') }),
  // Waits for the answer and acts just when it is truthy. The last pair of brackets is needed,
  // because tell only makes the handler.
  只问一次: async () => {
    if (await agreesOnce('galleryAsk', '本次挑战将消耗一枚挑战令')) tell('挑战')();
  },
  // Setting rightCallBack to undefined removes the default handler; leaving the key out would keep
  // it.
  通知: () =>
    ask({
      title: '周重置',
      contStr: '新的一周已经开始，地宫重新开启。',
      rightCallBack: undefined,
    }).createTimerHandler(9),
  限时: () =>
    ask({ contStr: '青莲剑仙申请加入队伍', leftBtnStr: '拒绝', rightBtnStr: '同意' }).createTimerHandler(20),
  条件: () =>
    ask({
      title: '双修飞升',
      contStr: new Rich(
        `一、双方境界达到${green('元婴期')}<br/>二、通关秘境${green('万妖谷')}<br/>三、已结为道侣，且亲密度不低于${green(9999)}`,
      ),
      rightBtnStr: '前往',
    }).setContextLeft(),
  两种做法: () =>
    ask(
      {
        title: '扫荡',
        contStr: '选择扫荡次数',
        leftBtnStr: '扫荡一次',
        leftBtnBgStr: 'com_btn_yellow_png',
        leftCallBack: tell('一次'),
        rightBtnStr: '扫荡五次',
      },
      ViewConst.CommonTipNewView,
    ),
  // The sentence has 24 characters, so the repeat makes 576, enough to show how the popup copes
  // with long content.
  长文: () => ask({ contStr: '天地不仁，以万物为刍狗；圣人不仁，以百姓为刍狗。'.repeat(24) }),
  引导: () => ask({ contStr: '是否跳过新手引导？' }, ViewConst.GuideAskView),
};

/**
 * Returns an opener, not a view, so it can stand directly in a table. The spread is shallow: a
 * cost given by the caller replaces the default as a whole, which is how 两种货币 swaps a single price
 * for an array. The satisfies check still covers the merged record.
 */
const shop = (data: Partial<ShopBuyData>) => () =>
  App.ViewManager.open(ViewConst.CommShopBuyView, {
    itemvo: { i: 1205, c: 2 },
    canUseNum: 20,
    cost: { k: ItemIds.gold, v: 120 },
    tipStr: new Rich(`今日还可购买 ${green(20)} 次`),
    okHandler: (count: number) => tell(`买了 ${count} 份`)(),
    checkCost: true,
    ...data,
  } satisfies ShopBuyData);

/**
 * The default names no price, so callers supply either costItems or costList.
 */
const exchange = (data: Partial<ExchangeBuyData>) => () =>
  App.ViewManager.open(ViewConst.NewyearExchangeBuyView, {
    tid: 7,
    getItem: { i: 1011, c: 1 },
    maxNum: 5,
    buyCallBack: ({ tid }, count) => tell(`第 ${tid} 行兑换 ${count} 次`)(),
    ...data,
  } satisfies ExchangeBuyData);

const buy = (data: Partial<BuyData>) => () =>
  App.ViewManager.open(ViewConst.CommBuy, {
    buyId: 1302,
    costId: ItemIds.gold,
    costPriceOne: 100,
    sumbitCB: (count) => tell(`买了 ${count} 件`)(),
    ...data,
  } satisfies BuyData);

/**
 * Entries made by shop, exchange and buy are already functions, so they need no arrow; the last
 * one opens its view directly and does.
 */
const counts = {
  商店: shop({}),
  两种货币: shop({
    cost: [
      { k: ItemIds.gold, v: 10 },
      { k: 1002, v: 300 },
    ],
    tipStr2: '全服剩余 318 份',
  }),
  免费: shop({ freeStr: '今日免费', btnStr: '领取', canUseNum: 1 }),
  售罄: shop({ canUseNum: 0 }),
  活动兑换: exchange({
    costItems: [
      { i: 1103, c: 100 },
      { i: 1104, c: 300 },
    ],
  }),
  积分兑换: exchange({ costList: [64, 20] }),
  购买: buy({}),
  补足: buy({
    title: '购买挑战次数',
    desc: '挑战令不足，是否补足？',
    useNum: 3,
    canUseNum: 99,
    isHideRemain: true,
  }),
  买不起一件: buy({ costPriceOne: 1000 }),
  使用: () =>
    App.ViewManager.open(ViewConst.CommUseNumView, {
      itemid: 1001,
      maxNum: 36,
      callFunc: (count: number) => tell(`用了 ${count} 个`)(),
    }),
};

/**
 * The right side runs only if canPay gives a truthy result, so a refusal never reports a payment.
 * Calling helps inside the arrow gets a fresh value for each press.
 */
const payments = {
  付得起: () => canPay('1002:100', helps()) && tell('付了')(),
  付不起: () => canPay('1002:12000', helps()) && tell('付了')(),
};

/**
 * The two strings are matched by line alone, so a name added to one needs a percentage at the same
 * place in the other. The five shares add up to 100%.
 */
const odds = {
  itemNameLb: '九转金丹<br/>混沌源晶<br/>护身金符<br/>寒潭莲子<br/>灵草',
  itemPerLb: '0.50%<br/>1.50%<br/>8.00%<br/>20.00%<br/>70.00%',
};

const explanations = {
  玩法说明: () => App.ViewManager.open(ViewConst.HelpDetailView, TipsConfig.getHelpContent(3)),
  长说明: () =>
    App.ViewManager.open(ViewConst.HelpDetailView, `${TipsConfig.getHelpContent(5)}<br/>`.repeat(14), '地宫'),
  概率: () =>
    App.ViewManager.open(ViewConst.CommTipsView, {
      itemNameLb: new Rich(odds.itemNameLb),
      itemPerLb: new Rich(odds.itemPerLb),
    }),
  概率全: () =>
    App.ViewManager.open(ViewConst.CommTipsView, {
      title: '摇钱树',
      bg: 'lb_img_tab_png',
      itemLb: '所得',
      perLb: '几率',
      itemNameLb: new Rich(odds.itemNameLb),
      itemPerLb: new Rich(odds.itemPerLb),
      descLb: '每十次必得一件珍品。',
    }),
  功法: () =>
    App.ViewManager.open(ViewConst.CommSkillTipView, {
      icon: 'item_1001_png',
      name: '太虚剑意',
      desc1: '出手时有三成几率追加一道剑气，造成攻击力八成的伤害。',
      desc2: '剑气命中后，令对方两回合内无法回复气血。',
      desc3: '先天功法',
    }),
  一种功效: () =>
    App.ViewManager.open(ViewConst.CommSkillTipView, {
      icon: 'item_1002_png',
      name: '龟息功',
      desc1: '每回合回复百分之二的气血。',
    }),
};

/**
 * The default render data is parsed anew for each opening, while data passed in by an entry is
 * parsed once on import and shared by all its openings.
 */
const reward = (data: Partial<RewardShowData>) => () =>
  App.ViewManager.open(ViewConst.RewardShow, {
    renderData: strToCommIconRenderData('1002:20;1205:5;1303:50;1106:2;1403:1'),
    btnData: { label: '领取', handler: tell('领取') },
    ...data,
  } satisfies RewardShowData);

/**
 * In 许多 the five pairs carry a trailing semicolon so that eight repeats join up into forty; the
 * slice then drops the last separator, which would otherwise leave an empty entry.
 */
const rewards = {
  奖励: reward({ title: '连胜奖励', topLab: new Rich(`累计获胜 ${green(10)} 场可领取`) }),
  两件: reward({ renderData: strToCommIconRenderData('1011:1;1208:3'), botLab: '奖励将于次日零时重置' }),
  已领取: reward({ btnData: { isHide: true }, btnPosImg: 'com_img_gnztbq2_png' }),
  另一个: () =>
    App.ViewManager.open(ViewConst.RewardShowNew, {
      renderData: strToCommIconRenderData('1205:5'),
      topLab: '守擂成功',
    } satisfies RewardShowData),
  许多: reward({
    renderData: strToCommIconRenderData('1002:20;1205:5;1303:50;1106:2;1403:1;'.repeat(8).slice(0, -1)),
  }),
};

/**
 * Makes one button per state code. The messages carry just a state and an empty body, so the cast
 * is needed to pass them as full records.
 */
const refusals = Object.fromEntries(
  [401, 402, 500, -3].map((state) => [
    String(state),
    () => services.serverTip({ head: { state }, body: {} } as MessageRecord),
  ]),
);

function popups(): Group {
  // Called while the page is being built, so whatever it sets up is in place before a button can
  // be pressed.
  offerPopups();
  return page(
    section('询问', choices(questions)),
    section('数量', choices(counts)),
    section('付费', choices(payments)),
    section('说明', choices(explanations)),
    section('奖励', choices(rewards)),
    section('服务器拒绝', choices(refusals)),
    section('回答', told),
  );
}

export const questionPages: GalleryPage[] = [{ module: 'common', name: '弹窗', make: popups }];
