/*
 * Describes the prairie event in one call to `holiday`: its look, its five tabs and its shop.
 * Sign-in, tasks, packs and shop take their settings from `names`, and the lottery comes from
 * `usualLottery`. Only the game tab spells out its requests, each of which gives its own answer to
 * whether it repeats and what body it sends.
 */
import { ActivityIds } from '@/common/activity/ActivityIds';
import { trRich } from '@/framework/tr';
import { showsResult } from '@/game/module/festival/shared/game/showsResult';
import { holiday } from '@/game/module/festival/shared/holiday/holiday';
import { holidayGame } from '@/game/module/festival/shared/holiday/holidayGame';
import { holidayPacks } from '@/game/module/festival/shared/holiday/holidayPacks';
import { holidayShop } from '@/game/module/festival/shared/holiday/holidayShop';
import { holidaySignIn, SIGN_IN_TEXTS } from '@/game/module/festival/shared/holiday/holidaySignIn';
import { holidayTasks } from '@/game/module/festival/shared/holiday/holidayTasks';
import { usualLottery, usualNames } from '@/game/module/festival/shared/holiday/usualParts';
import { PrairieStyleConfig } from './PrairieStyleConfig';
import { PrairieStyleGameView } from './PrairieStyleGameView';
import { PrairieStyleRewardView } from './PrairieStyleRewardView';

/**
 * The prefix is spelled as in the request names of the game tab and must stay the same as the one
 * given to `usualLottery`.
 */
const names = usualNames('PrairieStyle', 'SLOSTICE', PrairieStyleConfig);

/** The fair on the prairie, with a run over hurdles. */
export const prairieStyle = holiday({
  name: 'PrairieStyle',
  id: ActivityIds.PrairieStyle,
  config: PrairieStyleConfig,
  main: 'PrairieStyleMainView',
  group: 'release_1152',
  look: { title: 'cyfq_fonts_title_png', background: 'cyfq_img_bg_jpg', banner: 'cyfq_img_banner_jpg' },
  buttons: { usual: '签到;任务;礼包;跨栏;祈福' },
  // A function, so the table is read when the number is asked for and not while this module loads.
  plays: () => PrairieStyleConfig.gameTimes,
  tabs: [
    holidaySignIn({ ...names.signIn, texts: { ...SIGN_IN_TEXTS, day: 14427 } }),
    holidayTasks(names.tasks),
    holidayPacks(names.packs),
    holidayGame({
      view: 'PrairieStyleGameView',
      page: PrairieStyleGameView,
      requests: {
        SLOSTICE_START_REQ: { repeats: true },
        SLOSTICE_SAVETEMPDATA_REQ: { body: (num: number) => ({ num }), repeats: true },
        SLOSTICE_SETTLE_REQ: {
          // A score of 12 is sent as `{ num: 12 }`. What `showsResult` returns is spread after
          // this, so a `body` in it would win.
          body: (num: number) => ({ num }),
          ...showsResult(([score]: [number]) => ({ text: trRich(14422, score) })),
        },
      },
      popups: { PrairieStyleRewardView },
    }),
    usualLottery('PrairieStyleDrawView', 'SLOSTICE', PrairieStyleConfig, {
      hero: 'cyfq_img_hero_png',
      totalText: 14426,
    }),
  ],
  shop: holidayShop(names.shop),
});
