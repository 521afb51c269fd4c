/*
 * Assembles the third anniversary as one value: its look, starting state, popups by name, and the
 * body that each request sends. The pages send a request with its arguments in the order that
 * `body` takes them here, so a change of parameters must be made on both sides. The draw and the
 * mole game add shared handling to their rows, for what was drawn and for the result popup. The
 * red mark of the whole festival is worked out from the entries of the hub.
 */
import { ActivityIds } from '@/common/activity/ActivityIds';
import { drawRow } from '@/common/lottery/drawRow';
import type { RequestRow } from '@/framework/module/rows';
import { trRich } from '@/framework/tr';
import type { DrawnBody } from '@/game/module/festival/shared/DrawnBody';
import { showsResult } from '@/game/module/festival/shared/game/showsResult';
import { isHubRed } from '@/game/module/festival/shared/jubilee/JubileeHub';
import { type JubileeLook, jubilee, jubileeState } from '@/game/module/festival/shared/jubilee/jubilee';
import { ThreeYearConfig } from './ThreeYearConfig';
import { ThreeYearDrawView } from './ThreeYearDrawView';
import type { ThreeYearEvent } from './ThreeYearEvent';
import { ThreeYearGameView } from './ThreeYearGameView';
import { ENTRIES, ThreeYearMainView } from './ThreeYearMainView';
import { ThreeYearDrawGiftView, ThreeYearDrawRatioView, ThreeYearDrawSelectView } from './threeYearDraw';
import {
  signIn,
  ThreeYearBagView,
  ThreeYearRatioView,
  ThreeYearShopView,
  ThreeYearTaskView,
} from './threeYearPages';

/**
 * Used both by the countdown in the look and by the festival's own `endText`, so the two cannot
 * drift apart.
 */
const OVER = 14941;
const RESULT = { won: 14992, nothing: 15010, descColor: 0xdc9151, nameColor: 0xf3f2ea };

const look: JubileeLook = {
  background: 'sznqd_img_bg_jpg',
  time: { textId: 14940, endText: OVER },
  help: 14944,
  helpTitle: 14943,
  goneText: 14942,
};

/** The third anniversary, with a wishing tree, the mole game, and more success at the furnaces. */
export const threeYear = jubilee<'ThreeYear', { gn: number }>({
  name: 'ThreeYear',
  ids: [ActivityIds.ThreeYear],
  configs: [ThreeYearConfig],
  group: 'release_1160',
  look,
  endText: OVER,
  darkAtEnd: true,
  state: { ...jubileeState, gn: 0 },
  popups: {
    ThreeYearMainView,
    ThreeYearLoginView: signIn.page,
    ThreeYearDrawView,
    ThreeYearDrawSelectView,
    ThreeYearDrawRatioView,
    ThreeYearDrawGiftView,
    ThreeYearShopView,
    ThreeYearTaskView,
    ThreeYearRatioView,
    ThreeYearBagView,
    ThreeYearGameView,
  },
  requests: {
    ANNIVERSARYRD_LOGINTAKE_REQ: { body: (day: number) => ({ day }) },
    ANNIVERSARYRD_RETROACTIVE_REQ: { body: (day: number) => ({ day }) },
    ANNIVERSARYRD_REWARD_REQ: {},
    ANNIVERSARYRD_BUYGIFTS_REQ: { body: (id: number) => ({ id }) },
    ANNIVERSARYRD_SHOP_REQ: { body: (id: number, n: number) => ({ id, n }) },
    ANNIVERSARYRD_SAVE_REQ: { body: (id: number) => ({ id }) },
    ANNIVERSARYRD_DRAW_REQ: {
      // The shared draw handling is spread in after the body. `satisfies` checks the merged row
      // against the type of a drawn answer, while `body` keeps its own parameter types.
      body: (n: number, t: number) => ({ n, t }),
      ...drawRow,
    } satisfies RequestRow<DrawnBody>,
    ANNIVERSARYRD_MISSIONREWARD_REQ: { body: (id: number) => ({ id }) },
    ANNIVERSARYRD_MOUSESTART_REQ: {},
    ANNIVERSARYRD_MOUSESAVE_REQ: { body: (s: number) => ({ s }), repeats: true },
    ANNIVERSARYRD_MOUSEREWARD_REQ: {
      // The counts stand in the signature so that `showsResult` receives them in its tuple. A call
      // with 120, 5 and 2 sends only { s: 120 }, while the result text is filled with 5 and 2.
      body: (s: number, _moles: number, _firecrackers: number) => ({ s }),
      // The hits are not sent: they only come along with the score.
      ...showsResult(([, moles, firecrackers]: [number, number, number], hasWon) => ({
        descText: trRich(hasWon ? RESULT.won : RESULT.nothing, moles, firecrackers),
        descColor: RESULT.descColor,
        descTextY: hasWon ? 290 : 400,
        itemY: 410,
        showName: true,
        nameColor: RESULT.nameColor,
      })),
    },
  },
  // The entries are read when the mark is asked for, not while this object is being built.
  red: (event: ThreeYearEvent): boolean => isHubRed(event, ENTRIES),
});
