/*
 * Fits this carnival's template and state to the shared `CarnivalSource`, so that the common pages
 * and popups can show it. `totalOf` picks the total, text, goals and awards of a tab, `goalsOf`
 * turns those into claimable goals, and `source` wraps both with the goods of the shop. The model
 * is looked up whenever `source` is called, which lets `look` be built before the activity is
 * registered.
 */
import type { ActivityBaseModel } from '@/common/activity/ActivityBaseModel';
import { ActivityIds } from '@/common/activity/ActivityIds';
import type { ActivityTab } from '@/common/activity/ActivityRecord';
import { activity } from '@/common/activity/activity';
import { TabbedActivityView } from '@/common/activity/TabbedActivityView';
import { RankIds } from '@/common/rank/RankIds';
import { App } from '@/framework/App';
import { initAwards, initAwards2, initAwards3 } from '@/framework/helpers/awards';
import { isAmong } from '@/framework/helpers/isAmong';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { toast } from '@/framework/toast';
import { trRich } from '@/framework/tr';
import {
  type CarnivalGoal,
  type CarnivalLook,
  type CarnivalSource,
  CarnivalTab,
  carnivalState,
  goToAmount,
  isTabRed,
  oneGroup,
} from './CarnivalSource';
import { CarnivalPage, carnivalPopups } from './carnivalPages';

const CURRENCY = 79039;
const COME_BACK = 11219;

/** The goals of the first tab count against `lg`. */
const state = { ...carnivalState, lg: 0 };
/**
 * The first three hold the goals of the task, recharge and spend tabs, the next two the place
 * awards of the recharge and spend boards, and `note` the goods of the shop.
 */
const texts = {
  cost: initAwards2,
  rank: initAwards2,
  desc: initAwards2,
  reward: initAwards,
  more: initAwards,
  note: initAwards3,
};

type Double11 = ActivityBaseModel<typeof state, typeof texts, CarnivalLook>;

function totalOf({ state, texts }: Double11, tab: number) {
  // The task tab has no board, hence no awards. Any tab that is neither this nor recharging counts
  // as spending.
  if (tab === CarnivalTab.task) return { have: state.lg, textId: 11218, goals: texts.cost, awards: [] };
  return tab === CarnivalTab.recharge
    ? { have: state.cz, textId: 10220, goals: texts.rank, awards: texts.reward }
    : { have: state.sf, textId: 10225, goals: texts.desc, awards: texts.more };
}

function goalsOf(event: Double11, tab: number): CarnivalGoal[] {
  const { have, textId, goals } = totalOf(event, tab);
  // The threshold serves as target, as id in the claim and as the mark looked up in `ar`. A goal
  // of 100 in the recharge tab is claimed with that tab's id and 100.
  return goals.map(({ value, items }) => ({
    text: trRich(textId, value),
    reward: items.map(({ i, c }) => ({ k: i, v: c })),
    need: value,
    have,
    isClaimed: isAmong(event.state.ar[tab], value),
    claim: () => void event.applyFunc(ProtoType.ACT_ELEVENCARNIVAL_REWARD_REQ, tab, value),
    // Tasks can't be hurried along by a purchase, so a tap only shows a message. The other tabs
    // lead to the store.
    go: () => (tab === CarnivalTab.task ? toast(COME_BACK) : goToAmount(event, tab)),
  }));
}

function source(): CarnivalSource {
  const event: Double11 = App.ControllerManager.getControllerModel(ControllerConst.Double11);
  return {
    groups: (tab) => oneGroup(goalsOf(event, tab)),
    amount: (tab) => totalOf(event, tab).have,
    // The task tab would get the spending board here, but the shared page returns before it asks
    // for one.
    board: (tab) => (tab === CarnivalTab.recharge ? RankIds.Double11_Recharge : RankIds.Double11_Spend),
    awards: (tab) => totalOf(event, tab).awards,
    currency: CURRENCY,
    goods: () =>
      event.texts.note.flatMap(({ exchangeItem: [item], needItem: [price], value: limit }, index) => {
        // Rows count from 1 in the template's order and are numbered before incomplete ones drop
        // out. If the second entry lacks a price, the third is still bought and counted as row 3.
        const row = index + 1;
        const buy = () => void event.applyFunc(ProtoType.ACT_ELEVENCARNIVAL_EXCHANGE_REQ, row);
        // An empty array makes `flatMap` skip the entry. A row never bought has no count in `rt`
        // and reads as 0.
        return item && price ? { item, price, limit, bought: event.state.rt[row] ?? 0, buy } : [];
      }),
  };
}

const look: CarnivalLook = {
  title: 'ssy_fonts_ssy_png',
  background: 'ssy_img_bg_jpg',
  banner: 'ssy_img_banner_jpg',
  source,
};

const TABS = [
  { id: CarnivalTab.task, name: '登录有礼' },
  { id: CarnivalTab.recharge, name: '累计充值' },
  { id: CarnivalTab.spend, name: '累计消费' },
];

/** The carnival of the eleventh month. Its tables stand in its template. */
export const double11 = activity({
  name: 'Double11',
  ids: [ActivityIds.Double11],
  screens: { Double11MainView: TabbedActivityView },
  popups: carnivalPopups,
  state,
  texts,
  look,
  requests: {
    ACT_ELEVENCARNIVAL_EXCHANGE_REQ: { body: (tid: number) => ({ tid }) },
    ACT_ELEVENCARNIVAL_REWARD_REQ: { body: (ty: number, tid: number) => ({ ty, tid }) },
  },
  // Built on each call, so the red marks follow the current state.
  tabs: (): ActivityTab[] =>
    TABS.map((tab) => ({
      ...tab,
      page: { Double11TaskView: CarnivalPage },
      isRed: isTabRed(source(), tab.id),
    })),
});
