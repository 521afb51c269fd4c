/*
 * Registers the clan event with its configs, views, requests, starting state and tabs. The
 * requests map a single argument to the body the server expects, and the views call them by the
 * same names through ProtoType. The report of the end is marked as having no reply. Red marks are
 * worked out from the event's state by the same helpers that feed the lists, so a mark and its
 * list agree on what can be claimed.
 */
import { ActivityIds } from '@/common/activity/ActivityIds';
import type { ActivityShowData, ActivityTab } from '@/common/activity/ActivityRecord';
import { activity } from '@/common/activity/activity';
import type { TabbedLook } from '@/common/activity/TabbedActivityView';
import { hasTaskToClaim } from '@/common/activity/tasks';
import { drawRow } from '@/common/lottery/drawRow';
import type { Numeric } from '@/framework/helpers/rewards';
import { tr } from '@/framework/tr';
import { takeTasks } from '@/game/module/festival/shared/template/festivalTexts';
import { ClanActLuckDrawView } from './ClanActLuckDrawView';
import { ClanactivityConfig } from './ClanactivityConfig';
import { ClanactivityMainView } from './ClanactivityMainView';
import type { ClanOwn } from './ClanEvent';
import { clanState, drawTiers, isAnyWaiting, rechargeTiers } from './ClanEvent';
import { ClanactivityRiChangView, ClanactivityTeHuiView, ClanChangeView, ClanRewardView } from './clanLists';

const TABS = { draw: 10802, offers: 11211, recharge: 10803, tasks: 11212 };

/**
 * The starting values of what is kept beside the server's state. The main view sets isTips once it
 * has warned of the end.
 */
const own: ClanOwn = { tasks: [], isTips: false };
const look: TabbedLook = {
  title: 'zmqd_fonts_title_png',
  background: 'zmqd_img_bg_jpg',
  time: { textId: 11138 },
  tabGlow: 'zmqd_db_dltx_1',
};
const banner = { banner: 'zmqd_img_banner_jpg' };

/** The sect celebration: a draw with a guarantee, offers, rewards for recharging, and daily tasks. */
export const clanactivity = activity({
  name: 'ClanAct',
  ids: [ActivityIds.ClanAct],
  configs: [ClanactivityConfig],
  screens: { ClanactivityMainView },
  popups: { ClanRewardView },
  look,
  state: clanState,
  own,
  closesAtEnd: ['ClanactivityMainView'],
  requests: {
    ACT_CLANCELEBRATION_GET_REQ: { body: (tid: Numeric) => ({ tid }) },
    CLANCELEBRATION_DRWA_REQ: { body: (num: number) => ({ num }), ...drawRow },
    CLANCELEBRATION_GETCUMULATIVE_REQ: { body: (id: Numeric) => ({ id }) },
    CLANCELEBRATION_GETRECHARGE_REQ: { body: (id: Numeric) => ({ id }) },
    CLANCELEBRATION_ACTEND_REQ: { reply: false },
  },
  // um is read just when dm is null or undefined; an empty dm is still used and hides um.
  taken: ({ own }, { dm, um }, messageId) => takeTasks(own, dm ?? um, messageId),
  // This looks at the daily tasks alone. Waiting tiers of draws and of recharging are marked
  // through isRed on their tabs.
  red: ({ own }): boolean => hasTaskToClaim(own.tasks),
  // The entry disappears at the end of the event, and its login effect depends on the day's login
  // mark.
  show: (event): ActivityShowData => ({ isShow: !event.isEnd(), showLoginEff: event.getDayLoginRed() > 0 }),
  // The draw tab is marked for unclaimed draw tiers, not for draws the player could pay for. The
  // offers tab has no mark, and the draw tab sets its banner's model to undefined where the others
  // share one image.
  tabs: (event): ActivityTab[] => [
    {
      name: tr(TABS.draw),
      page: { ClanActLuckDrawView },
      banner: { model: undefined },
      isRed: isAnyWaiting(drawTiers(event)),
    },
    { name: tr(TABS.offers), page: { ClanactivityTeHuiView }, banner },
    { name: tr(TABS.recharge), page: { ClanChangeView }, banner, isRed: isAnyWaiting(rechargeTiers(event)) },
    {
      name: tr(TABS.tasks),
      page: { ClanactivityRiChangView },
      banner,
      isRed: hasTaskToClaim(event.own.tasks),
    },
  ],
});
