/*
 * Feeds the shared carnival pages from the tables in `HefuConfig` and the state the server sends.
 * The activity registered at the end hands over `look`, whose `source` returns closures over the
 * event model, and these work out goals, amounts, rank awards and goods when asked for a tab.
 * Server messages come in through `taken`, which files mission records in `own.mvo`, where
 * `missionGroup` looks them up by id. Taps leave through `applyFunc`, and `requests` shapes the
 * arguments into the body.
 */
import type { ActivityBaseModel } from '@/common/activity/ActivityBaseModel';
import { ActivityIds } from '@/common/activity/ActivityIds';
import type { ActivityTab } from '@/common/activity/ActivityRecord';
import { activity } from '@/common/activity/activity';
import { range } from '@/common/activity/readers';
import { TabbedActivityView } from '@/common/activity/TabbedActivityView';
import { hasTaskToClaim, type TaskRecord } from '@/common/activity/tasks';
import { RankIds } from '@/common/rank/RankIds';
import { ViewMapUtils } from '@/common/ViewMapUtils';
import { App } from '@/framework/App';
import { formatTextFlow } from '@/framework/helpers/format';
import { isAmong } from '@/framework/helpers/isAmong';
import { type Numeric, toItemVo, toPairList } from '@/framework/helpers/rewards';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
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
import { HefuConfig, HefuType, type MissionRow } from './HefuConfig';

/** What the server has said of each mission. */
const own = { mvo: {} as Record<string, TaskRecord> };

/**
 * The empty record stands for texts: nothing here is read from `event.texts`, since the tables
 * come from `HefuConfig`.
 */
type Hefu = ActivityBaseModel<typeof carnivalState, Record<never, never>, CarnivalLook, typeof own>;

/**
 * Any tab but recharge gets the spending set, the task tab included, so `groups` settles that tab
 * before it comes here.
 */
function totalOf({ state }: Hefu, tab: number) {
  const { rechargegoal, rechargerank, consumegoal, consumerank } = HefuConfig;
  return tab === CarnivalTab.recharge
    ? { kind: HefuType.Recharge, have: state.cz, textId: 11351, goals: rechargegoal, places: rechargerank }
    : { kind: HefuType.Spend, have: state.sf, textId: 11352, goals: consumegoal, places: consumerank };
}

/**
 * A mission the server hasn't mentioned has no record in `mvo`: it adds nothing to the red mark
 * and counts as progress 0, not claimed. The heading is the name of the first mission, or empty
 * for an empty group.
 */
function missionGroup(event: Hefu, missions: readonly MissionRow[]) {
  const { mvo } = event.own;
  return {
    name: missions[0]?.name ?? '',
    isRed: hasTaskToClaim(missions.flatMap(({ id }) => mvo[id] ?? [])),
    goals: missions.map(
      ({ id, txt2, count, point, connect }): CarnivalGoal => ({
        text: formatTextFlow(txt2, count),
        reward: point,
        need: Number(count),
        have: mvo[id]?.p ?? 0,
        isClaimed: Boolean(mvo[id]?.g),
        claim: () => void event.applyFunc(ProtoType.ACT_MERGECARNIVAL_GET_REQ, id),
        go: () => ViewMapUtils.jumpToDlg(connect),
      }),
    ),
  };
}

/**
 * `index` both marks a goal as claimed, by its presence in `state.ar[kind]`, and names it in the
 * claim, so the two must stay the same number.
 */
function totalGoals(event: Hefu, tab: number): CarnivalGoal[] {
  const { kind, have, textId, goals } = totalOf(event, tab);
  return goals.map(({ index, target, reward }) => ({
    text: trRich(textId, target),
    reward,
    need: Number(target),
    have,
    isClaimed: isAmong(event.state.ar[kind], index),
    // The order matters: the kind becomes `ty` and the index `tid` in the request's body.
    claim: () => void event.applyFunc(ProtoType.ACT_MERGECARNIVAL_REWARD_REQ, kind, index),
    go: () => goToAmount(event, tab),
  }));
}

/**
 * The model is looked up at each call, so loading this module asks nothing of the controller
 * manager.
 */
function source(): CarnivalSource {
  const event: Hefu = App.ControllerManager.getControllerModel(ControllerConst.Hefu);
  return {
    groups: (tab) =>
      tab === CarnivalTab.task
        ? HefuConfig.getMissionGroups().map((missions) => missionGroup(event, missions))
        : oneGroup(totalGoals(event, tab)),
    amount: (tab) => totalOf(event, tab).have,
    board: (tab) => (tab === CarnivalTab.recharge ? RankIds.HF_Recharge : RankIds.HF_Spend),
    awards: (tab) =>
      totalOf(event, tab).places.map(({ rankregion, reward }) => {
        const [rank1, rank2] = range(String(rankregion));
        return { rank1, rank2, items: toPairList(reward) };
      }),
    currency: HefuConfig.getInitNumber('exchangeId'),
    // Goods without an entry in `state.rt` count as bought 0 times.
    goods: () =>
      HefuConfig.shop.map(({ id, reward, dedicate, num }) => ({
        item: toItemVo(reward),
        price: toItemVo(dedicate),
        limit: Number(num),
        bought: event.state.rt[id] ?? 0,
        buy: () => void event.applyFunc(ProtoType.ACT_MERGECARNIVAL_EXCHANGE_REQ, id),
      })),
  };
}

const look: CarnivalLook = {
  title: 'hfkh_fonts_hfkh_png',
  background: 'hfkh_img_bg_jpg',
  banner: 'hfkh_img_banner_jpg',
  source,
};

/** The carnival after a merge of servers. Its tables stand in the game configuration. */
export const hefu = activity({
  name: 'Hefu',
  ids: [ActivityIds.HeFu],
  configs: [HefuConfig],
  screens: { HefuMainView: TabbedActivityView },
  popups: carnivalPopups,
  state: carnivalState,
  own,
  look,
  requests: {
    ACT_MERGECARNIVAL_GET_REQ: { body: (tid: Numeric) => ({ tid }) },
    ACT_MERGECARNIVAL_EXCHANGE_REQ: { body: (pid: Numeric) => ({ pid }) },
    ACT_MERGECARNIVAL_REWARD_REQ: { body: (ty: number, tid: Numeric) => ({ ty, tid }) },
  },
  // Either list may be absent. Records replace those of the same id and leave the others alone;
  // `mdys` is laid in last, so a mission in both lists ends up with its record from there.
  taken: ({ own }, { miss = [], mdys = [] }: { miss?: TaskRecord[]; mdys?: TaskRecord[] }) => {
    for (const mission of [...miss, ...mdys]) own.mvo[mission.id] = mission;
  },
  // Ids from the table are compared with `CarnivalTab`, hence `Number`. The tabs share one page,
  // which differs by tab id only.
  tabs: (): ActivityTab[] =>
    HefuConfig.button.map(({ id, name, img }) => ({
      id: Number(id),
      name,
      icon: img,
      page: { HefuTaskView: CarnivalPage },
      isRed: isTabRed(source(), Number(id)),
    })),
});
