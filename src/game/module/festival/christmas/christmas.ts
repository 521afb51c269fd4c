/*
 * Declares the event to the activity framework: its screens, starting state, requests and tabs. A
 * reply to the throw of the die gets its gains shown late, by the board after its walk, so the
 * common display leaves out replies with rts. The tabs come from two sources joined by id: tabsOf
 * knows the pages and their red marks, and the button table gives names, icons and order.
 */
import { ActivityIds } from '@/common/activity/ActivityIds';
import type { ActivityTab } from '@/common/activity/ActivityRecord';
import { activity } from '@/common/activity/activity';
import type { TabbedLook } from '@/common/activity/TabbedActivityView';
import { TabbedActivityView } from '@/common/activity/TabbedActivityView';
import { hasTaskToClaim } from '@/common/activity/tasks';
import { registerComponents } from '@/engine/ui/registry';
import type { Numeric } from '@/framework/helpers/rewards';
import type { RequestRow } from '@/framework/module/rows';
import type { FestivalOwn } from '@/game/module/festival/shared/template/FestivalRecord';
import { takeTasks } from '@/game/module/festival/shared/template/festivalTexts';
import { ChristmasChessItem } from './ChristmasChessItem';
import { ChristmasChessView } from './ChristmasChessView';
import { ChristmasChildAct, ChristmasConfig, ChristmasTaskType } from './ChristmasConfig';
import type { ChessBody, ChristmasEvent } from './ChristmasEvent';
import { christmasState, hasOrnament, isChessEff, isRewardBtnEff } from './ChristmasEvent';
import { ChristmasTreeView } from './ChristmasTreeView';
import {
  ChristmasBuyView,
  ChristmasShopView,
  ChristmasTaskView,
  ChristmasTreeRewardView,
} from './christmasLists';

// The board accepts a part of its skin as a cell only if it is an instance of this class.
registerComponents('christmas', { ChristmasChessItem });

const own: FestivalOwn = { tasks: [] };
const look: TabbedLook = {
  title: 'xysd_fonts_xysd_png',
  background: 'xysd_img_bg_jpg',
  help: 11673,
};

/** Christmas: a tree to dress, a board to go round, packs, tasks and a shop. */
export const christmas = activity({
  name: 'Christmas',
  ids: [ActivityIds.Christmas],
  configs: [ChristmasConfig],
  screens: { ChristmasMainView: TabbedActivityView, ChristmasTreeRewardView },
  group: 'release_christmas',
  look,
  state: christmasState,
  own,
  requests: {
    ACT_CHRISTMAS_REWARD_REQ: { body: (type: number, tid: Numeric) => ({ type, tid }) },
    ACT_CHRISTMAS_FLIGHT_REQ: { gains: false, lateGains: 'ob' } satisfies RequestRow<ChessBody>,
    ACT_CHRISTMAS_TREE_REQ: {},
    ACT_CHRISTMAS_MISSION_REQ: { body: (tid: Numeric) => ({ tid }) },
    ACT_CHRISTMAS_GIFT_REQ: { body: (tid: Numeric) => ({ tid }) },
    ACT_CHRISTMAS_SHOP_REQ: { body: (tid: Numeric) => ({ tid }) },
    ACT_CHRISTMAS_DICE_REQ: {},
  },
  // What comes with a route was won on the board, and is the board's to show.
  gains: ({ rts }) => !rts,
  // mdys is used only when miss is null or undefined; an empty list in miss still counts as the
  // answer.
  taken: ({ own }, { miss, mdys }, messageId) => takeTasks(own, miss ?? mdys, messageId),
  tabs: tabsOf,
});

/**
 * This has to stay a function declaration: activity is called above with tabsOf, and a const would
 * not yet have its value there.
 */
function tabsOf(event: ChristmasEvent): ActivityTab[] {
  // Shared by the packs and the tasks; the board and the shop bring their own, and the tree has
  // none.
  const banner = { banner: 'xysd_img_banner1_png' };
  // The marks are plain values, worked out at each call, so they are as fresh as the last call of
  // tabsOf. The name is left out of the type because the table supplies it.
  const pages: Readonly<Record<number, Omit<ActivityTab, 'name'>>> = {
    [ChristmasChildAct.tree]: {
      page: { ChristmasTreeView },
      isRed: hasOrnament() || isRewardBtnEff(event, ChristmasTaskType.tree),
    },
    [ChristmasChildAct.chess]: {
      page: { ChristmasChessView },
      banner: { i18: 11661 },
      isRed: isChessEff() || isRewardBtnEff(event, ChristmasTaskType.chess),
    },
    [ChristmasChildAct.buy]: { page: { ChristmasBuyView }, banner },
    [ChristmasChildAct.task]: { page: { ChristmasTaskView }, banner, isRed: hasTaskToClaim(event.own.tasks) },
    [ChristmasChildAct.shop]: { page: { ChristmasShopView }, banner: { banner: 'xysd_img_banner3_png' } },
  };
  // The table decides which tabs appear. A row with id 5 becomes the shop, a row with id 6 finds
  // no page and is dropped through the empty list, and a page without a row is not shown.
  return ChristmasConfig.button.rows.flatMap(({ id, name, img }) => {
    const page = pages[Number(id)];
    return page ? { ...page, id: Number(id), name, icon: img } : [];
  });
}
