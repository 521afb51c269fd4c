import type { ActivityBaseModel } from '@/common/activity/ActivityBaseModel';
import { ActivityIds } from '@/common/activity/ActivityIds';
import { activity } from '@/common/activity/activity';
import type { TaskRecord } from '@/common/activity/tasks';
import { registerComponents } from '@/engine/ui/registry';
import type { ItemPair, Numeric } from '@/framework/helpers/rewards';
import { tr } from '@/framework/tr';
import { placeLine } from '@/game/module/offer/shared/boards';
import { placeRewardsPopup, placesBy } from '@/game/module/offer/shared/PlaceRewardsPanel';
import { isTaskRed } from './dayRows';
import { OpenSevenActConfig } from './OpenSevenActConfig';
import { OpenSevenBtnItem } from './OpenSevenBtnItem';
import { OpenSevenMainView } from './OpenSevenMainView';
import { OpenSevenRankItem } from './OpenSevenRankItem';
import { OpenSevenRankMsgView } from './OpenSevenRankMsgView';
import { OpenSevenRankView } from './OpenSevenRankView';

registerComponents('openseven', { OpenSevenBtnItem, OpenSevenRankItem });

/** The day that the competition has come to. */
const state = { d: 0 };
const own = {
  tasks: {} as Record<string, TaskRecord>,
  /** How often each pack was had. */
  bought: {} as Record<string, number>,
  /** Whether the player has looked in since the start. */
  isJoin: false,
  /** The day that he looked at last. */
  day: 0,
};

export type OpenSeven = ActivityBaseModel<typeof state, Record<never, never>, undefined, typeof own>;

/** All tasks and some that changed; all counts of packs and one that changed. */
interface Progress {
  m?: TaskRecord[];
  um?: TaskRecord[];
  gm?: Record<string, number>;
  ug?: ItemPair;
}

function takeProgress({ own }: OpenSeven, { m, um = [], gm, ug }: Progress): void {
  if (m) own.tasks = {};
  for (const task of [...(m ?? []), ...um]) own.tasks[task.id] = task;
  if (gm) own.bought = { ...gm };
  if (ug) own.bought[ug.k] = ug.v;
}

const OpenSevenRewardView = placeRewardsPopup((_event: OpenSeven, { args: [board] }) => ({
  title: tr(12932),
  heads: [12933, 12934],
  tip: 12937,
  awards: OpenSevenActConfig.getAwards(Number(board)),
  places: placesBy(12935, 12936),
  lines: [placeLine(12929, Number(board), 12931)],
}));

/** Seven days of a new server, each with its tasks, packs and board. */
export const openSeven = activity({
  name: 'OpenSevenAct',
  ids: [ActivityIds.OpenSevenAct],
  configs: [OpenSevenActConfig],
  screens: { OpenSevenMainView },
  popups: { OpenSevenRankView, OpenSevenRewardView, OpenSevenRankMsgView },
  state,
  own,
  requests: {
    HUSONG_GIFTBUY_REQ: { body: (id: Numeric, n = 1) => ({ id, n }) },
    HUSONG_MISSIONREWARD_REQ: { body: (id: Numeric) => ({ id }) },
  },
  taken: takeProgress,
  red: (event) =>
    !event.own.isJoin ||
    OpenSevenActConfig.competition.rows.some(({ days }) => isTaskRed(event, Number(days))),
});
