/*
 * Declares the Mid-autumn event: five tabs and a shop, put together from the shared builders.
 * `names` fills in the parts that follow the usual naming, and the texts and pictures are added
 * here. The game tab joins `MidAutumnGameView` to its three requests, which that page sends by
 * their ids as a game starts, is saved and is settled.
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
import { MidAutumnConfig } from './MidAutumnConfig';
import { MidAutumnGameView } from './MidAutumnGameView';

/**
 * Spread first in each part below, so that a field written after it would win over the usual one.
 */
const names = usualNames('MidAutumn', 'ZHONGQIU', MidAutumnConfig);

/** Mid-autumn, with a basket that fishes for moons. */
export const midAutumn = holiday({
  name: 'MidAutumn',
  id: ActivityIds.MidAutumn,
  config: MidAutumnConfig,
  main: 'MidAutumnMainView',
  group: 'release_1154',
  look: { title: 'ymzq_fonts_title_png', background: 'ymzq_img_bg_jpg', banner: 'ymzq_img_banner_jpg' },
  plays: () => MidAutumnConfig.frequency,
  tabs: [
    holidaySignIn({
      ...names.signIn,
      texts: { day: 14478, claim: 14480, catchUp: 14481, toCome: 14479 },
      // Both pictures carry the number of the day: day 2 needs `ymzq_img_qd2_png` and
      // `ymzq_fonts_ts2_png`.
      dayLook: (day) => ({ picture: `ymzq_img_qd${day}_png`, title: `ymzq_fonts_ts${day}_png` }),
    }),
    holidayTasks({
      ...names.tasks,
      texts: { recharge: 14482, consume: 14483, below: 14484, reached: 14485, claim: 14486 },
    }),
    holidayPacks({ ...names.packs, style: { priceText: 14491 } }),
    holidayGame({
      view: 'MidAutumnGameView',
      page: MidAutumnGameView,
      requests: {
        ZHONGQIU_START_REQ: { repeats: true },
        ZHONGQIU_SAVETEMPDATA_REQ: { body: (point: number) => ({ point }), repeats: true },
        ZHONGQIU_SETTLE_REQ: {
          // The page passes the points and the map of caught moons, but only the points go into
          // the body. The result reuses text 14504, the same line that shows the points during the
          // game.
          body: (point: number, _caught: Readonly<Record<string, number>>) => ({ point }),
          ...showsResult(([score]: [number]) => ({ text: trRich(14504, score) })),
        },
      },
    }),
    usualLottery('MidAutumnDrawView', 'ZHONGQIU', MidAutumnConfig, {
      hero: 'ymzq_img_hero_png',
      totalText: 14503,
      // What is left, as text: 50 draws in all with 12 made gives "38".
      shows: ({ state }) => ({ headline: String(MidAutumnConfig.totalTimes - state.times) }),
    }),
  ],
  shop: holidayShop({
    ...names.shop,
    texts: { title: 14487, held: 14488, note: 14492, unlimited: 14489, limited: 14490 },
  }),
});
