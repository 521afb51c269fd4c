/*
 * Shows how much has been gathered towards a repeatable reward and lets the player take it.
 * `isFull` compares `remain` with the cost from the texts, and that one answer decides whether the
 * button can be used, whether it glows and whether the red mark shows.
 */
import type { ActivityBaseModel } from '@/common/activity/ActivityBaseModel';
import { ActivityIds } from '@/common/activity/ActivityIds';
import { activity } from '@/common/activity/activity';
import { number } from '@/common/activity/readers';
import { ProtoType } from '@/framework/ids/ProtoType';
import { tr, trRich } from '@/framework/tr';
import { offerPage, timeOf } from '@/game/module/offer/shared/offerScreens';

/** What is gathered towards the next reward, and what one takes. */
const state = { remain: 0 };
const texts = { cost: number };
type CycleRecharge = ActivityBaseModel<typeof state, typeof texts>;

/**
 * Reaching the cost exactly is enough: of 100, 99 isn't full, while 100 and 250 are.
 */
const isFull = ({ state, texts }: CycleRecharge) => state.remain >= texts.cost;

const XHCZActView = offerPage((event: CycleRecharge) => {
  const { remain } = event.state;
  const { cost } = event.texts;
  return {
    banner: 'xhcz_img_banner_jpg',
    time: { left: timeOf(event), textId: 13151, endText: 3377, format: 5 },
    help: [13156],
    lines: [13152, trRich(13153, cost), trRich(13154, remain, cost)],
    bar: { value: remain, maximum: cost },
    action: {
      label: tr(13155),
      isUsable: isFull(event),
      glows: isFull(event),
      // Sends no argument, as there is just one reward; the request is declared without a body to
      // match.
      tap: () => event.applyFunc(ProtoType.CYCLE_TAKE_REQ),
    },
  };
});

/** The same reward again for every full amount recharged. */
export const cycleRecharge = activity({
  name: 'XHCZAct',
  ids: [ActivityIds.XHCZAct],
  page: { XHCZActView },
  group: 'release_1122',
  state,
  texts,
  requests: { CYCLE_TAKE_REQ: {} },
  red: isFull,
});
