/*
 * Supplies the page and the two popups that the carnivals share. Everything shown comes from
 * `look.source()`, asked anew on each build, so the code here needs no knowledge of where a
 * carnival keeps its tables. The tab id decides the form: the task tab has goals and the currency
 * held, while recharging and spending add a board and its place rewards. The popups are opened
 * with the activity's id, and the reward popup also needs the tab.
 */
import type { ActivityBaseModel } from '@/common/activity/ActivityBaseModel';
import { claimedLast, goalRow } from '@/common/activity/goalRows';
import type { TemplateReaders } from '@/common/activity/readers';
import { HefuRankItem } from '@/common/cell/HefuRankItem';
import { HefuTaskItem } from '@/common/cell/HefuTaskItem';
import { ItemConfig } from '@/common/config/ItemConfig';
import { ItemUtils } from '@/common/ItemUtils';
import type { CommTaskItemData } from '@/common/label/CommTaskItem';
import { shopPopup } from '@/common/pages/pages';
import { App } from '@/framework/App';
import { formatTextFlow } from '@/framework/helpers/format';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { ServerBody } from '@/framework/module/rows';
import { tr, trRich } from '@/framework/tr';
import type { BoardContent, BoardTab } from '@/game/module/offer/shared/BoardPanel';
import { boardPage } from '@/game/module/offer/shared/boardPage';
import { askNextPage, heldBoard, placeLine } from '@/game/module/offer/shared/boards';
import { placeRewardsPopup } from '@/game/module/offer/shared/PlaceRewardsPanel';
import { type CarnivalGoal, type CarnivalLook, CarnivalTab } from './CarnivalSource';

type Carnival = ActivityBaseModel<ServerBody, TemplateReaders, CarnivalLook>;

function goalRows(goals: readonly CarnivalGoal[]): CommTaskItemData[] {
  // `glows` stands after the spread so that it holds for every goal.
  return claimedLast(goals.map((goal) => goalRow({ ...goal, glows: false })));
}

function boardTab(board: number, tab: number): BoardTab {
  return {
    name: '排行榜',
    cell: HefuRankItem,
    heads: [tr(975), `${tr(1407)} / ${tr(10398)}`, tr(tab === CarnivalTab.recharge ? 11342 : 11345)],
    rows: heldBoard(board).getRankListDatas(),
    // The board is loaded in pages, and reaching the end of the list asks for the next.
    onEnd: () => askNextPage(board),
  };
}

/** The page of a tab: its goals, and for recharging and spending their board. */
export const CarnivalPage = boardPage(({ id, look }: Carnival, { args }): BoardContent => {
  // Without an argument the page falls back to the task tab.
  const tab = Number(args[0] ?? CarnivalTab.task);
  const source = look.source();
  // The raw goals are taken out of each group and replaced by finished rows, while its name and
  // red mark pass through.
  const lists = source.groups(tab).map(({ goals, ...group }) => ({ ...group, rows: goalRows(goals) }));
  const shop = { textId: 11353, tap: () => App.ViewManager.open(ViewConst.HefuShopView, id) };
  if (tab === CarnivalTab.task) {
    const held = formatTextFlow(
      '{0}：{1}',
      ItemConfig.getItemName(source.currency),
      ItemUtils.getItemCount(source.currency),
    );
    // A single list needs no tabs of its own and is shown directly. With no list at all the rows
    // are undefined.
    const content = lists.length > 1 ? { tabs: lists } : { rows: lists[0]?.rows };
    return { ...content, cell: HefuTaskItem, lines: [held], buttons: [shop] };
  }
  const board = source.board(tab);
  // Stays undefined while the player has no rank, and then the line about the place is left out.
  const place = heldBoard(board).getMyRank()?.r;
  return {
    board,
    cell: HefuTaskItem,
    tabs: [...lists, boardTab(board, tab)],
    lines: place ? [trRich(1411, place)] : undefined,
    buttons: [
      { label: '排名奖励', tap: () => App.ViewManager.open(ViewConst.HefuRewardView, id, tab) },
      shop,
    ],
  };
});

const HefuRewardView = placeRewardsPopup(({ look }: Carnival, { args }) => {
  // There is no fallback here: a missing tab gives NaN, which is then treated as spending.
  const tab = Number(args[0]);
  const source = look.source();
  const [title, amount] = tab === CarnivalTab.recharge ? [11348, 11347] : [11349, 11350];
  return {
    title: tr(title),
    heads: [1066, 1049],
    tip: 10624,
    awards: source.awards(tab),
    lines: [placeLine(10399, source.board(tab)), trRich(amount, source.amount(tab))],
  };
});

const HefuShopView = shopPopup(({ look }: Carnival) => {
  // The source carries both the goods and the currency, so the wallet shows what this carnival's
  // shop is paid with.
  const source = look.source();
  return {
    title: tr(11353),
    note: trRich(11339),
    wallet: { label: '', items: [source.currency], countText: 11165 },
    rows: source.goods().map(({ item, price, limit, bought, buy }) => ({
      exchange: item,
      needItem: [price],
      txt: trRich(128, bought, limit),
      isSellOut: bought >= limit,
      callback: buy,
    })),
  };
});

/** The popups of both carnivals. They are opened with the id of the one to show. */
export const carnivalPopups = { HefuRewardView, HefuShopView };
