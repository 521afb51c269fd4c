import type { ActivityBaseModel } from '@/common/activity/ActivityBaseModel';
import { ActivityIds } from '@/common/activity/ActivityIds';
import { activity } from '@/common/activity/activity';
import { number } from '@/common/activity/readers';
import { Rich, rich } from '@/engine/text/Rich';
import { accMul } from '@/framework/helpers/decimals';
import type { Numeric } from '@/framework/helpers/rewards';
import { trRich } from '@/framework/tr';
import { offerPage, timeOf } from '@/game/module/offer/shared/offerScreens';

/** The record's `cost` is what the player has spent; that of the template is the share that comes back, in per cent. */
const state = { cost: 0 };
const texts = { cost: number };

const figure = (caption: number, value: Numeric) => new Rich(`${trRich(caption)} ${rich(value)}`);

const XFHBActView = offerPage((event: ActivityBaseModel<typeof state, typeof texts>) => {
  const [spent, rate] = [event.state.cost, event.texts.cost];
  return {
    banner: 'xfhb_img_banner_jpg',
    time: { left: timeOf(event), textId: 13112, endText: 3377, format: 5 },
    lines: [
      figure(13108, spent),
      figure(13109, `${rate}%`),
      figure(13110, Math.floor(accMul(spent, rate) / 100)),
    ],
    tip: 13111,
  };
});

/** A red packet with a share of all that is spent. */
export const spendingPacket = activity({
  name: 'XFHBAct',
  ids: [ActivityIds.XFHBAct],
  page: { XFHBActView },
  group: 'release_1120',
  state,
  texts,
  isNewsworthy: true,
});
