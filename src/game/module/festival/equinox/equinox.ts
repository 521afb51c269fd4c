/*
 * Builds the activity module of an equinox event from its names, pictures and texts. The request
 * names come from the prefix, and activity receives them with the screens, the state and the tabs.
 * Messages from the server pass through taken, which writes the tasks and the holder into own, and
 * the pages read them from there.
 */
import type { ActivityTab } from '@/common/activity/ActivityRecord';
import { activity } from '@/common/activity/activity';
import { TabbedActivityView } from '@/common/activity/TabbedActivityView';
import { ItemUtils } from '@/common/ItemUtils';
import { clock } from '@/engine/clock';
import type { ServerBody } from '@/framework/module/rows';
import { toast } from '@/framework/toast';
import { trRich } from '@/framework/tr';
import { rowsFor } from '@/game/module/festival/shared/template/festivalRequests';
import { takeTasks } from '@/game/module/festival/shared/template/festivalTexts';
import { namedTabs } from '@/game/module/festival/shared/template/namedTabs';
import {
  type EquinoxEvent,
  type EquinoxLook,
  type EquinoxOwn,
  equinoxState,
  equinoxTexts,
  type Holder,
  LOTTERY,
  WISH,
  WomanActType,
} from './EquinoxEvent';
import { GiftView, isTaskViewRed, TaskView } from './equinoxLists';
import { LuckDrawView } from './LuckDrawView';
import { RewardView, WishView } from './wishes';

const TEXTS = { wished: 12021, timeLeft: 11661, tasksLine: 11713 };

/** Makes the module of an event with a draw for a wish, packs, and a chain of tasks. */
export function equinox<Name extends 'VernalEquinox' | 'WomanAct'>(
  name: Name,
  id: number,
  given: Omit<EquinoxLook, 'requests'>,
) {
  const { prefix, views } = given;
  // Made anew for each event, so the two never share tasks or a holder. It is changed in place by
  // taken.
  const own: EquinoxOwn = { tasks: [], holder: undefined };
  // Pages send by the short key, such as task, and the pair gives the full name and the field for
  // the value. With the prefix SPRINGEQUINOX, task becomes SPRINGEQUINOX_MISSIONREWARD_REQ with an
  // id.
  const look: EquinoxLook = {
    ...given,
    requests: {
      task: [`${prefix}_MISSIONREWARD_REQ`, 'id'],
      recharge: [`${prefix}_RECHARGEREWARD_REQ`, 'tag'],
      consume: [`${prefix}_CONSUMEREWARD_REQ`, 'tag'],
      pack: [`${prefix}_BUYGIFT_REQ`, 'id'],
    },
  };
  return activity({
    name,
    ids: [id],
    screens: { [views.main]: TabbedActivityView, [views.wish]: WishView, [views.reward]: RewardView },
    group: 'release_womanAct',
    look,
    state: equinoxState,
    texts: equinoxTexts,
    own,
    darkAtEnd: true,
    closesAtEnd: [views.luckDraw, views.wish],
    tabs,
    requests: {
      ...rowsFor(look.requests),
      [`${prefix}_WISH_REQ`]: { ...WISH, after: () => toast(TEXTS.wished) },
      [`${prefix}_LOTTERY_REQ`]: LOTTERY,
    },
    taken,
  });
}

/**
 * The red marks are worked out when the tabs are built: for the draw if there are enough tickets,
 * for the tasks if something can be claimed. The packs have none.
 */
function tabs(event: EquinoxEvent): ActivityTab[] {
  const { views, banners } = event.look;
  return namedTabs(event.texts.note, {
    [WomanActType.luckDraw]: {
      page: { [views.luckDraw]: LuckDrawView },
      isRed: ItemUtils.isItemEnough(event.texts.param.ticket),
      banner: { i18: TEXTS.timeLeft },
    },
    [WomanActType.gift]: { page: { [views.gift]: GiftView }, banner: { banner: banners.gift } },
    [WomanActType.task]: {
      page: { [views.task]: TaskView },
      isRed: isTaskViewRed(event),
      banner: { banner: banners.task, desc: trRich(TEXTS.tasksLine) },
    },
  });
}

function taken({ own }: EquinoxEvent, { task, fv, time }: ServerBody, messageId: number): void {
  takeTasks(own, task, messageId);
  // A message without fv leaves the holder as it was. The time arrives in seconds already held: 90
  // puts the start 90,000 ms before now, and a missing time starts it now.
  if (fv) own.holder = { fv: fv as Holder['fv'], since: clock.now() - Number(time ?? 0) * 1000 };
}
