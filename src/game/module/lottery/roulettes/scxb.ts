/*
 * Declares the spring roulette by joining the state, texts and screens that roulettes share with
 * its own pictures and its own draw message. A draw goes out as that message with the number of
 * draws in `num`.
 */
import { ActivityIds } from '@/common/activity/ActivityIds';
import { activity } from '@/common/activity/activity';
import { drawRow } from '@/common/lottery/drawRow';
import { ProtoType } from '@/framework/ids/ProtoType';
import { tr } from '@/framework/tr';
import { RouletteDrawView } from './RouletteDrawView';
import {
  getFreeLeftTime,
  type RouletteLook,
  rouletteState,
  rouletteTexts,
  takeRecord,
  USUAL_LOOK,
} from './RouletteEvent';
import { RouletteMainView } from './RouletteMainView';
import '@/game/module/lottery/shared/components';

const DRAW_TAB = 1227;

/**
 * The usual look is spread first, so the four entries below win over whatever it holds for them.
 */
const look: RouletteLook = {
  ...USUAL_LOOK,
  title: 'scxb_fonts_title_png',
  background: 'scxb_img_bg_jpg',
  disc: 'scxb_img_disc_png',
  drawId: ProtoType.ACT_SPRINGROULETTE_LOTTERY_REQ,
};

/** The spring roulette, with a few free draws. */
export const scxb = activity({
  name: 'ScxbAct',
  ids: [ActivityIds.ScxbAct],
  screens: { ScxbActMainView: RouletteMainView },
  look,
  state: rouletteState,
  texts: rouletteTexts,
  requests: {
    ACT_SPRINGROULETTE_LOTTERY_REQ: { body: (num: number) => ({ num }), ...drawRow },
  },
  gains: () => false,
  taken: takeRecord,
  // Built from the event, so the mark follows the free draws left: 1 left lights it and 0 doesn't,
  // even if the player holds enough items to pay for a draw.
  tabs: (event) => [
    { name: tr(DRAW_TAB), page: { ScxbActDrawView: RouletteDrawView }, isRed: getFreeLeftTime(event) > 0 },
  ],
  closesAtEnd: ['ScxbActMainView'],
});
