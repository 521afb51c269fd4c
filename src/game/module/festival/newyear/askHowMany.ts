import { GameUtils } from '@/common/GameUtils';
import { ItemUtils } from '@/common/ItemUtils';
import { App } from '@/framework/App';
import { type Numeric, strArraytoItemVo, toItemVo } from '@/framework/helpers/rewards';
import { ViewConst } from '@/framework/ids/ViewConst';
import { toast } from '@/framework/toast';

const TOO_FEW = 762;
const NO_ROOM = 3141;

/** A row of the shop or an exchange of cards. */
interface Offer {
  tid: Numeric;
  reward: string;
  dedicate: string;
}

/** Asks how often the player wants an offer, up to `maxNum`; `send` gets the count if he can pay once and has room. */
export function askHowMany(
  { tid, reward, dedicate }: Offer,
  maxNum: number,
  send: (count: number) => void,
): void {
  App.ViewManager.open(ViewConst.NewyearExchangeBuyView, {
    tid,
    getItem: toItemVo(reward),
    costItems: strArraytoItemVo(dedicate),
    maxNum,
    buyCallBack: (_offer: unknown, count: number) => {
      if (!ItemUtils.isAllItemsEnough(dedicate)) toast(TOO_FEW);
      else if (GameUtils.isFullBag(reward)) toast(NO_ROOM);
      else send(count);
    },
  });
}
