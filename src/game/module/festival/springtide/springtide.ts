/*
 * Declares the whole festival as one `holiday` record: its look, the names for the reply's short
 * keys, the tabs and the shop. Each tab joins a view with its config rows and the requests it
 * sends. The draw and the stacking game are built in their own modules and only hooked in here.
 * The game's requests must keep the names and the order of arguments with which SpringtideGameView
 * sends them.
 */
import { ActivityIds } from '@/common/activity/ActivityIds';
import { tellResult } from '@/common/fight/playThenResult';
import { isAmong } from '@/framework/helpers/isAmong';
import { holiday } from '@/game/module/festival/shared/holiday/holiday';
import { holidayGame } from '@/game/module/festival/shared/holiday/holidayGame';
import { fromLuckyGift, holidayPacks } from '@/game/module/festival/shared/holiday/holidayPacks';
import { ofRun, readAs } from '@/game/module/festival/shared/holiday/holidayRows';
import { holidayShop } from '@/game/module/festival/shared/holiday/holidayShop';
import { holidaySignIn } from '@/game/module/festival/shared/holiday/holidaySignIn';
import { holidayTasks } from '@/game/module/festival/shared/holiday/holidayTasks';
import { SpringtideConfig } from './SpringtideConfig';
import { SpringtideGameView } from './SpringtideGameView';
import { springtideDraw } from './springtideDraw';

/** The spring tide, with a lucky draw and stones to stack. */
export const springtide = holiday({
  name: 'Springtide',
  id: ActivityIds.Springtide,
  config: SpringtideConfig,
  main: 'SpringtideMainView',
  group: 'release_1158',
  look: {
    title: 'syhc_fonts_title_png',
    background: 'syhc_img_bg_jpg',
    banner: 'syhc_img_banner_jpg',
    help: 14743,
    helpTitle: 14391,
  },
  buttons: { separator: ',' },
  keys: {
    d: 'ad',
    m: 'recharge',
    co: 'consume',
    pids: 'takes',
    lg: 'gifts',
    sp: 'stores',
    n: 'gameTimes',
    ts: 'times',
    to: 'total',
    rids: 'gets',
  },
  // A function, so the setting is read when it is asked for and not while the module loads.
  plays: () => SpringtideConfig.gameNum,
  tabs: [
    holidaySignIn({
      view: 'SpringtideLoginView',
      rows: ofRun(SpringtideConfig.sign),
      claim: 'SPRINGTIDE_LOGINTAKE_REQ',
      catchUp: 'SPRINGTIDE_RETROACTIVE_REQ',
      // A day is missed once `ad` has reached it and it is not among the logins: with `ad` 3 and
      // logins 1 and 3, day 2 is missed. Without an `ad` no day counts as missed.
      dayLook: (day, { ad = 0, logins }, isSelect) => ({
        title: isSelect ? `hlsd_fonts_d${day}t_png` : `img_ycsy_d${day}_png`,
        isMissed: ad >= day && !isAmong(logins, day),
      }),
    }),
    springtideDraw,
    holidayPacks({
      view: 'SpringtideGiftView',
      rows: readAs(ofRun(SpringtideConfig.luckygift), fromLuckyGift),
      buy: 'SPRINGTIDE_BUYGIFTS_REQ',
    }),
    holidayTasks({
      view: 'SpringtideTaskView',
      rows: ofRun(SpringtideConfig.present),
      claim: 'SPRINGTIDE_PRESENTREWARD_REQ',
    }),
    holidayGame({
      view: 'SpringtideGameView',
      page: SpringtideGameView,
      requests: {
        SPRINGTIDE_START_REQ: {},
        SPRINGTIDE_END_REQ: {
          // Only the score goes to the server. The layers are passed along all the same, since
          // `outcome` gets the same arguments and names them in its message.
          body: (n: number, _layers: number) => ({ n }),
          // Compared with undefined, so a game that ends with 0 points still gets its message,
          // while a request without a score says nothing.
          outcome: (_body, [score, layers]: [score?: number, layers?: number]) =>
            score !== undefined && tellResult({ descText: `叠起 ${layers} 层，共得 ${score} 分` }),
        },
      },
    }),
  ],
  shop: holidayShop({
    view: 'SpringtideShopView',
    rows: ofRun(SpringtideConfig.shop),
    buy: ['SPRINGTIDE_SHOP_REQ', 'n'],
  }),
});
