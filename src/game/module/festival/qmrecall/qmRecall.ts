/*
 * Describes the Qingming event in one call to `holiday`: its look, its extra state from
 * `willowState`, its five tabs and its shop. The game and draw pages send their requests with
 * plain arguments, and the rows here turn these into the bodies that go out. The rows also settle
 * which gains of a reply are passed on, so the game page's result and the settle row have to agree
 * on who shows the score.
 */
import { ActivityIds } from '@/common/activity/ActivityIds';
import { todayOrShown } from '@/common/activity/signIn';
import { drawRow } from '@/common/lottery/drawRow';
import { App } from '@/framework/App';
import { gainsToPairs } from '@/framework/helpers/rewards';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { ReplyBody, RequestRow } from '@/framework/module/rows';
import { FULL_PAGE } from '@/game/module/festival/shared/holiday/HolidayRecord';
import { holiday } from '@/game/module/festival/shared/holiday/holiday';
import { holidayGame } from '@/game/module/festival/shared/holiday/holidayGame';
import { holidayPacks } from '@/game/module/festival/shared/holiday/holidayPacks';
import { whole } from '@/game/module/festival/shared/holiday/holidayRows';
import { holidayShop } from '@/game/module/festival/shared/holiday/holidayShop';
import { holidaySignIn } from '@/game/module/festival/shared/holiday/holidaySignIn';
import { holidayTasks } from '@/game/module/festival/shared/holiday/holidayTasks';
import { usualNames } from '@/game/module/festival/shared/holiday/usualParts';
import { QMRecallConfig } from './QMRecallConfig';
import { QMRecallDrawView } from './QMRecallDrawView';
import { QMRecallGameView } from './QMRecallGameView';
import { QMRecallSignInPanel } from './QMRecallSignInPanel';
import { hasFreeDraw, type WillowBody, willowState } from './willows';

/**
 * The prefix is the one with which the requests of the game and the draws begin. The tabs below
 * spread these settings first, so what they add afterwards wins.
 */
const names = usualNames('QMRecall', 'QINGM', QMRecallConfig, whole);

/** Qingming, with knives to throw and willows to plant. Its tables know no runs. */
export const qmRecall = holiday({
  name: 'QMRecall',
  id: ActivityIds.QMRecall,
  config: QMRecallConfig,
  main: 'QMRecallMainView',
  group: 'release_1149',
  look: {
    title: 'qmzy_fonts_title_png',
    background: 'qmzy_img_main_bg_jpg',
    banner: 'qmzy_img_main_banner_jpg',
    help: 14052,
    helpTitle: 14051,
    time: { textId: 14050 },
  },
  state: willowState,
  keys: { shoot: 'gameTimes' },
  // Asked for by function, so the setting is read on each call and not while the module loads.
  plays: () => QMRecallConfig.getInitNumber('shootTimes'),
  tabs: [
    holidaySignIn({
      ...names.signIn,
      Panel: QMRecallSignInPanel,
      nextDay: todayOrShown,
      texts: { day: 14053, claim: 14055, catchUp: 14056, toCome: 14054 },
      // Day 3 takes `qmzy_img_qd3_png` and `qmzy_fonts_xz3_png`, so a day added to the calendar
      // needs both images under such names.
      dayLook: (day) => ({
        background: `qmzy_img_qd${day}_png`,
        title: `qmzy_fonts_xz${day}_png`,
        glows: true,
      }),
    }),
    holidayTasks({
      ...names.tasks,
      texts: { recharge: 14057, consume: 14058, below: 14059, reached: 14060, claim: 14055 },
    }),
    holidayPacks({ ...names.packs, style: { priceText: 14079 } }),
    holidayGame({
      view: 'QMRecallGameView',
      page: QMRecallGameView,
      requests: {
        QINGM_START_REQ: {},
        QINGM_SAVETEMPDATA_REQ: { body: (num: number) => ({ num }), repeats: true },
        QINGM_SETTLE_REQ: {
          // The game page passes its bare score, so 40 goes out as `{ num: 40 }`.
          body: (num: number) => ({ num }),
          // The score flies up from the result, unless the player has left the game, whose page then shows none.
          gains: ({ ob }) => {
            // The score's item while the result is open, otherwise `false`, which equals no number
            // and so lets every gain through.
            const told =
              App.ViewManager.isOpen(ViewConst.CommResultView) && QMRecallConfig.getInitNumber('getItem');
            // If the score's item is 500 and the reply brings 500 and 7, an open result leaves
            // only 7 here. The key is made a number because the strict comparison would never
            // match a string.
            return gainsToPairs(ob).filter(({ k }) => Number(k) !== told);
          },
        } satisfies RequestRow<ReplyBody>,
      },
    }),
    {
      view: 'QMRecallDrawView',
      page: QMRecallDrawView,
      banner: FULL_PAGE,
      isRed: hasFreeDraw,
      requests: {
        QINGM_DRAW_REQ: {
          // The order is that of the call in `QMRecallDrawView`: plot 4 with a free draw left
          // becomes `{ land: 4, free: true }`.
          body: (land: number, free: boolean) => ({ land, free }),
          ...drawRow,
        } satisfies RequestRow<WillowBody>,
        QINGM_ONEDRAW_REQ: { ...drawRow } satisfies RequestRow<WillowBody>,
      },
    },
  ],
  shop: holidayShop({
    ...names.shop,
    texts: { title: 14061, held: 14062, note: 14065, unlimited: 14063, limited: 14064 },
    lights: 'always',
  }),
});
