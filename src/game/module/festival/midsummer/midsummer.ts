/*
 * Describes the whole event as data for `holiday`: its looks, its tabs in order and its shop. The
 * names for sign-in, tasks, packs and shop come from one `usualNames` call, and MidsummerConfig
 * supplies the settings throughout. The game tab ties the view to its three requests, whose bodies
 * are built from the score that the view passes to `applyFunc`.
 */
import { ActivityIds } from '@/common/activity/ActivityIds';
import { trRich } from '@/framework/tr';
import { showsResult } from '@/game/module/festival/shared/game/showsResult';
import { holiday } from '@/game/module/festival/shared/holiday/holiday';
import { holidayGame } from '@/game/module/festival/shared/holiday/holidayGame';
import { holidayPacks } from '@/game/module/festival/shared/holiday/holidayPacks';
import { holidayShop } from '@/game/module/festival/shared/holiday/holidayShop';
import { holidaySignIn } from '@/game/module/festival/shared/holiday/holidaySignIn';
import { holidayTasks } from '@/game/module/festival/shared/holiday/holidayTasks';
import { usualLottery, usualNames } from '@/game/module/festival/shared/holiday/usualParts';
import { MidsummerConfig } from './MidsummerConfig';
import { MidsummerGameView } from './MidsummerGameView';

const names = usualNames('Midsummer', 'MIDSUMMER', MidsummerConfig);

/** Midsummer, with fuses that are laid to rockets. */
export const midsummer = holiday({
  name: 'Midsummer',
  id: ActivityIds.Midsummer,
  config: MidsummerConfig,
  main: 'MidsummerMainView',
  group: 'release_1153',
  look: {
    title: 'sxxs_fonts_title_png',
    background: 'sxxs_img_bg_jpg',
    banner: 'sxxs_img_banner_jpg',
    help: 14464,
    helpTitle: 14391,
  },
  // A function, so the setting is read when it is asked for and not while this module loads.
  plays: () => MidsummerConfig.gameTimes,
  tabs: [
    holidaySignIn({ ...names.signIn, dayLook: (day) => ({ title: `zqdw_fonts_d${day}_png` }) }),
    holidayTasks(names.tasks),
    holidayPacks(names.packs),
    holidayGame({
      view: 'MidsummerGameView',
      page: MidsummerGameView,
      requests: {
        MIDSUMMER_START_REQ: {},
        MIDSUMMER_SAVETEMPDATA_REQ: { body: (point: number) => ({ point }), repeats: true },
        MIDSUMMER_SETTLE_REQ: {
          // The view passes a bare number, so a score of 180 is sent as { point: 180 }. The result
          // uses text 14468, the same as the score line during the game.
          body: (point: number) => ({ point }),
          ...showsResult(([score]: [number]) => ({ text: trRich(14468, score) })),
        },
      },
    }),
    usualLottery('MidsummerDrawView', 'MIDSUMMER', MidsummerConfig, {
      hero: 'sxxs_img_hero_png',
      totalText: 14472,
      shows: () => ({ note: trRich(14405) }),
    }),
  ],
  shop: holidayShop(names.shop),
});
