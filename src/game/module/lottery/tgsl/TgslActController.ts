/*
 * Sets up the furnace activity and lends it to the shared exchange popup. The first half of the
 * constructor describes views, state, requests and red points. The second registers a shop whose
 * callbacks read the controller's model whenever they are called, so the popup gets the current
 * counts and not those of the start.
 */
import { ActivityEventController } from '@/common/activity/ActivityEventController';
import { ActivityIds } from '@/common/activity/ActivityIds';
import { drawRow } from '@/common/lottery/drawRow';
import { ExchangeType } from '@/common/popup/exchange/ExchangeType';
import { exchangeShops } from '@/common/popup/exchange/exchangeShops';
import type { Numeric } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { withNewRecord } from '@/game/module/lottery/shared/prizes';
import {
  furnaceState,
  furnaceTexts,
  getNormalGiftRedPoint,
  getShopRedPoint,
  type TgslEvent,
} from './TgslEvent';
import { TgslGiftMainView } from './TgslGiftMainView';
import { TgslMainView } from './TgslMainView';
import { TgslTipsView } from './TgslTipsView';

const SHOP_TITLE = 11173;
const MOST_RECORDS = 50;

/** The divine furnace: draws for a token, packs, and an exchange shop. */
export class TgslActController extends ActivityEventController<
  typeof furnaceState,
  typeof furnaceTexts,
  undefined,
  TgslEvent['own']
> {
  constructor() {
    super({
      name: 'TgslAct',
      ids: [ActivityIds.TgslAct],
      page: { TgslMainView },
      screens: { TgslGiftMainView, TgslTipsView },
      state: furnaceState,
      own: { isStoreTishi: true },
      texts: furnaceTexts,
      requests: {
        ACT_TGSHENLU_LOTTERY_REQ: {
          // isFree goes out as a number, 1 for a free draw and 0 for a paid one.
          body: (num: number, isFree: number) => ({ num, isFree }),
          ...drawRow,
        },
        ACT_TGSHENLU_BUY_REQ: { body: (idx: number) => ({ idx }) },
        ACT_TGSHENLU_EXCHANGE_REQ: { body: (idx: Numeric) => ({ idx }) },
        ACT_TGSHENLU_TAKE_REQ: { body: (id: string) => ({ id }) },
      },
      // Only a message that carries sBuy counts as a gain. Even an empty object does, since it is
      // truthy.
      gains: ({ sBuy }) => Boolean(sBuy),
      taken: ({ state }, body) => {
        state.rcos = withNewRecord(state.rcos, body, MOST_RECORDS);
      },
      // Free draws add 1 however many there are. Three of them, two costs the player can meet and
      // one affordable pack give 1 + 2 + 1 = 4.
      red: (event): number =>
        Number(event.state.fNum > 0) + getShopRedPoint(event) + getNormalGiftRedPoint(event),
      closesAtEnd: ['TgslMainView'],
    });
    exchangeShops.set(ExchangeType.TgslAct, {
      title: SHOP_TITLE,
      // The id is the row's position from 0, which is also the key in state.ex and what the red
      // point counts by. Sorting or filtering the rows before this map would attach the counts to
      // the wrong goods.
      rows: () =>
        this.model.texts.desc.map((row, id) => ({
          ...row,
          id,
          hasExchange: this.model.state.ex[id] ?? 0,
          isShowResetLb: true,
          isShowNoLimit: true,
          isShowCount: true,
        })),
      exchange: (row) => void this.model.applyFunc(ProtoType.ACT_TGSHENLU_EXCHANGE_REQ, row),
    });
  }
}

export const tgsl = { name: 'TgslAct', controller: TgslActController } as const;
