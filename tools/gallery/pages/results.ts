import { AttrId } from '@/common/config/AttrId';
import { ItemIds } from '@/common/config/ItemIds';
import { addStarImage } from '@/common/display/stars';
import { ItemUtils } from '@/common/ItemUtils';
import { ExchangeType } from '@/common/popup/exchange/ExchangeType';
import { exchangeShops } from '@/common/popup/exchange/exchangeShops';
import type { DrawResultRecord } from '@/common/popup/result/CommDrawResultView';
import type { ObtainedRecord } from '@/common/popup/result/CommGetView';
import type { ResultRecord } from '@/common/popup/result/CommResultView';
import type { FightDefeat } from '@/common/popup/result/FightResLoseView';
import type { FightWin } from '@/common/popup/result/FightResWinView';
import type { DefeatTip } from '@/common/popup/result/FightTipLoseView';
import { resultSources } from '@/common/popup/result/resultSources';
import type { RecordTexts } from '@/common/popup/reward/CommRecordView';
import type { RewardPreview } from '@/common/popup/reward/CommRewardPreviewView';
import type { RewardOffer } from '@/common/popup/reward/CommRewardShowView';
import type { OddsTable } from '@/common/popup/reward/ProbabilityView';
import { Palette } from '@/engine/Palette';
import { Rich } from '@/engine/text/Rich';
import { Group } from '@/engine/ui/Group';
import { App } from '@/framework/App';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { toPairList } from '@/framework/helpers/rewards';
import { ViewConst } from '@/framework/ids/ViewConst';
import { choices, tell, told } from '../choices';
import type { GalleryPage } from '../GalleryPage';
import { green, page, section } from '../parts';
import { offerPopups } from '../popups';

/**
 * Pairs are joined by semicolons, with no separator at the end. The same text feeds both
 * strToCommIconRenderData and toPairList, or goes to a view unparsed.
 */
const LOOT = '1002:20;1205:5;1303:50;1106:2;1403:1';
const MUCH = '1001:10;1002:20;1011:1;1106:2;1205:5;1208:3;1303:50;1403:1;1503:2;1104:30';

/** What game modules will say. */
function pretend(): void {
  const advice = [
    'jsjm_btn_zhuangbei_png',
    'jsjm_btn_gongfa_png',
    'jsjm_btn_lingchong_png',
    'jsjm_btn_fabao_png',
  ];
  // Writes into an object shared with the popups, so these answers stay in force after the page is
  // left. The four advice entries get jumpId 900 to 903 by position.
  Object.assign(resultSources, {
    advice: () => advice.map((picture, index) => ({ jumpId: 900 + index, picture })),
    comfort: tell('首充活动'),
    pet: () => ({
      model: 3001,
      attr: `${AttrId.GONGJI}:320;${AttrId.FANGYU}:180;${AttrId.QIXUE}:5400;${AttrId.SPEED}:60`,
    }),
    childForm: () => ({ model: 1002, name: '灵犀仙童', skillname: '清心咒' }),
  });
  // Belongs to one call of pretend: building the page again registers a new shop whose counts
  // start from zero.
  const taken = new Map<unknown, number>();
  // Each tuple is reward, price and limit, and its position becomes the row's id. The const
  // assertion keeps them as tuples, so the destructuring below gets exact types.
  const goods = [
    ['1011:1', '1103:100;1104:300', 5],
    ['1205:10', '1002:20', 0],
    ['1303:5', '1103:9000', 2],
    ['1403:1', '1103:10;1104:10;1106:10', 1],
  ] as const;
  exchangeShops.set(ExchangeType.FISHING, {
    title: 123,
    // Reads the counts when called, so rows asked for after an exchange carry the new hasExchange;
    // an id not yet counted gives 0.
    rows: () =>
      goods.map(([reward, dedicate, num], id) => ({
        ...{ id, reward, dedicate, num, hasExchange: taken.get(id) ?? 0 },
        isShowNoLimit: true,
      })),
    // The count must go up before the view is opened again, or the rows would be built from the
    // old figure. For id 0 the first exchange stores 1 and reports row 1.
    exchange: (id) => {
      taken.set(id, (taken.get(id) ?? 0) + 1);
      tell(`兑换了第 ${Number(id) + 1} 行`)();
      App.ViewManager.open(ViewConst.ExchangeView, ExchangeType.FISHING);
    },
  });
}

/**
 * Adds a default close handler that an entry may replace; the rest of the record goes through as
 * given.
 */
const result = (record: ResultRecord) => () =>
  App.ViewManager.open(ViewConst.CommResultView, { closeClicked: tell('结果已关闭'), ...record });

/**
 * rewardList is given in three forms here: the raw pair string, the list from toPairList and an
 * empty array. Keep an example of each when changing entries, since the view has to take them all.
 */
const results = {
  胜利: result({ isSucceed: true, succeedText: '势如破竹，一举拿下万妖谷第三层', rewardList: LOOT }),
  三星: result({ isSucceed: true, starList: [3, 2], rewardList: '1002:20;1205:5;1303:50', showName: true }),
  失败: result({ isSucceed: false, failText: '技不如人，且回去潜心修炼' }),
  失败有得: result({ isSucceed: false, failText: '虽败犹荣，略有所获', rewardList: '1002:2' }),
  平局: result({ isFlat: true, text: '与北冥散人不分胜负', textPoint: 420, descText: '', rewardList: [] }),
  获得奖励: result({ rewardList: toPairList(LOOT) }),
  十件: result({ rewardList: MUCH, showName: true, nameColor: Palette.title }),
  城战: result({
    isSucceed: true,
    text: '我方兵力 -120，剩余 880；北冥散人兵力 -460，剩余 540',
    textPoint: 380,
    rewardList: '1002:20;1205:5',
    isNeedIconText: true,
    iconID: 1106,
    iconStr: new Rich(`${green(12)}/1`),
    isNeedBtn: true,
    btnLb: '继续攻打',
    btnClicked: tell('继续攻打'),
  }),
  计分: result({
    text: '本局得分 1280',
    textColor: 0xfbf0ca,
    textPoint: 330,
    descText: '小屋 400　雪人 680　圣袜 200',
    descColor: 0xfbf0ca,
    descTextY: 400,
  }),
  慢关: result({ isSucceed: true, succeedText: '一秒之后再关闭', delayClose: true }),
};

/**
 * A fresh LOOT is parsed for each opening, even where the entry's own rws then replaces it.
 */
const draw = (record: Partial<DrawResultRecord>) => () =>
  App.ViewManager.open(ViewConst.CommDrawResultView, {
    rws: strToCommIconRenderData(LOOT),
    okHandler: () => ItemUtils.showItems(LOOT),
    ...record,
  } satisfies DrawResultRecord);

/**
 * Labels, handlers and costs belong together by position: the first button asks for 1 of item
 * 1106, the second for 1000. Entries share this object, so it must not be changed in place.
 */
const again = {
  btnData: {
    num: 2,
    label: ['再抽一次', '再抽十次'],
    handler: [tell('再抽一次'), tell('再抽十次')],
  },
  costData: [
    { itemData: { k: 1106, v: 1 }, rsData: { k: ItemIds.gold, v: 100 } },
    { itemData: { k: 1106, v: 1000 }, rsData: { k: ItemIds.gold, v: 1000 } },
  ],
};

/**
 * 三种 puts a free cost ahead of the two shared ones, giving three costs for its three labels. 三十件
 * joins the ten pairs three times with semicolons, so there is no empty pair at the seams.
 */
const draws = {
  一件: draw({ rws: strToCommIconRenderData('1011:1') }),
  五件: draw({ ...again, desLab: new Rich(`额外获得 ${green('灵草*10')}`) }),
  十连: draw({ rws: strToCommIconRenderData(MUCH), ...again }),
  三种: draw({
    btnData: { num: 3, label: ['一次', '十次', '五十次'] },
    costData: [{ isFree: true }, ...again.costData],
  }),
  三十件: draw({ rws: strToCommIconRenderData([MUCH, MUCH, MUCH].join(';')) }),
};

const obtained = (record: ObtainedRecord) => () =>
  App.ViewManager.open(ViewConst.CommGet, { isBgEff: true, closeCB: tell('看过了'), ...record });

/**
 * Each entry sets a different field, itemId, petVo or childActiveVo, so the same view is seen with
 * all three kinds of content.
 */
const news = {
  道具: obtained({ itemId: 1011, descStr: '服之可增百年修为' }),
  灵宠: obtained({ petVo: { tid: 1 } }),
  仙童: obtained({ childActiveVo: { skinId: 1 } }),
};

const win = (record: FightWin) => () =>
  App.ViewManager.open(ViewConst.FightResWin, { closeCB: tell('确定'), ...record });
const lose = (record: FightDefeat) => () =>
  App.ViewManager.open(ViewConst.FightResLose, { closeCB: tell('已关闭'), ...record });

function stars(): Group {
  const row = new Group();
  row.layout = 'row gap=12';
  addStarImage(row, 3, 2, 'lq_img_star05_png', 'lq_img_star06_png');
  return row;
}

const fights = {
  战胜: win({ obList: toPairList(LOOT), successStr: '击败守关大妖，声名远播' }),
  // Wrapped in its own arrow so that stars() runs at each opening. Passed straight to win, one
  // group would be made on import and handed to every view opened from this button.
  战胜有星: () => win({ obList: toPairList('1002:20;1205:5'), exorStars: stars(), desc: '两星通关' })(),
  两个按钮: win({ obList: toPairList('1002:20'), leftLb: true, leftCB: tell('取消'), tipLb: '自动挑战中' }),
  战败: lose({ failStr: '对方战力远胜于你', obList: toPairList('1002:2') }),
  战败另有: lose({
    failBg: 'jsjm_img_tzsb_png',
    failStr: '挑战失败',
    failMore: [
      { str: new Rich('<u>邀请好友助战</u>'), ver: -28, callBack: tell('邀请好友') },
      { str: new Rich('<u>购买鼓舞</u>'), ver: 28, callBack: tell('购买鼓舞') },
    ],
  }),
  战败提示: () =>
    App.ViewManager.open(ViewConst.FightTipLose, {
      contStr: '此番未能取胜，先提升实力再来挑战。',
      rightCallBack: tell('知道了'),
      closeCallBack: tell('关闭'),
    } satisfies DefeatTip),
};

const offer = (record: Partial<RewardOffer>) => () =>
  App.ViewManager.open(ViewConst.CommRewardShowView, {
    iconList: strToCommIconRenderData(LOOT),
    rightBC: tell('找回'),
    ...record,
  } satisfies RewardOffer);

/**
 * Cutting by index gives lower places less: the first place gets all ten rewards of MUCH, the
 * second nine, and 51-200 the last five.
 */
const preview: RewardPreview = {
  itemList: ['1', '2', '3', '4-10', '11-50', '51-200'].map((place, index) => ({
    rankStr: `第${place}名`,
    rewardList: strToCommIconRenderData(MUCH.split(';').slice(index).join(';')),
  })),
  tipsStr: '活动结束后，奖励寄往信箱',
};

/**
 * The shares are plain text and nothing here adds them up; as written they make 100%.
 */
const odds: OddsTable = {
  title: '灵宠概率',
  dataList: [
    { name: '九尾灵狐', radio: '1%' },
    { name: '玄水龟', radio: '4%' },
    { name: '青鸾', radio: '15%' },
    { name: '灵草', radio: '80%' },
  ],
};

const lists = {
  找回奖励: offer({
    cont: '是否找回昨日错过的历练奖励？',
    isHideLeftBtn: true,
    rightLb: '找回',
    icontext: { isCost: true, itemId: ItemIds.gold, needNum: 50 },
  }),
  任务奖励: offer({
    title: '第三日',
    iconList: strToCommIconRenderData('1011:1;1205:5'),
    isHideLeftBtn: true,
  }),
  七件奖励: offer({ cont: '是否购买此礼包？', iconList: strToCommIconRenderData(MUCH) }),
  // The pool is one string in two halves split by a bar, whose entries carry a number after the
  // item pair. Those numbers add up to 1000 over both halves.
  奖池: () =>
    App.ViewManager.open(
      ViewConst.CommRewardDetailView,
      '1011:1,1;1403:1,4;1208:1,10|1001:5,100;1002:5,100;1106:2,120;1205:3,165;1303:5,200;1503:1,300',
    ),
  名次奖励: () => App.ViewManager.open(ViewConst.CommRewardPreview, preview),
  概率: () => App.ViewManager.open(ViewConst.Probability, odds),
  // Thirty records, one pair each, with the three names in turn. The third name holds angle
  // brackets, which shows how the view treats markup characters in a player's name. The index
  // modulo 3 is always in range, hence the assertion.
  抽取记录: () =>
    App.ViewManager.open(ViewConst.CommRecord, {
      voList: toPairList(`${MUCH};${MUCH};${MUCH}`).map((ob, index) => ({
        name: ['云中客', '北冥散人', '<青莲>剑仙'][index % 3]!,
        ob,
      })),
    } satisfies RecordTexts),
  暂无记录: () => App.ViewManager.open(ViewConst.CommRecord, { title: '膜拜记录', desLab: '暂无记录' }),
  兑换: () => App.ViewManager.open(ViewConst.ExchangeView, ExchangeType.FISHING),
  // pretend registers no shop under 99, so this shows what the view does with an unknown one.
  没有此店: () => App.ViewManager.open(ViewConst.ExchangeView, 99),
};

function popups(): Group {
  offerPopups();
  // Must run before a button is pressed, because the popups look up their sources and the exchange
  // shop when they open.
  pretend();
  return page(
    section('结果', choices(results)),
    section('抽取', choices(draws)),
    section('获得', choices(news)),
    section('战斗', choices(fights)),
    section('奖励与兑换', choices(lists)),
    section('回答', told),
  );
}

export const resultPages: GalleryPage[] = [{ module: 'common', name: '结果', make: popups }];
