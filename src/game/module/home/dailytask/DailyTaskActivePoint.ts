import { watchAdvert } from '@/common/adverts';
import { deliverEarned } from '@/common/deliver';
import { setShown } from '@/common/display/setShown';
import { ItemUtils } from '@/common/ItemUtils';
import { skinned } from '@/engine/ui/Component';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { type ItemPair, toPairList } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { toast } from '@/framework/toast';
import { tr } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { DailyTaskConfig } from './DailyTaskConfig';
import type { DailyTaskModel } from './DailyTaskModel';

const TITLE = 9159;
const ONCE_MORE = 12399;
const BY_ADVERT = 12400;
const NO_SPACE = 3145;

const SCENE = 2;

/** A gift for points, as the popup is opened with it. */
export interface ActivePoint {
  id: number;
  /** The points that it takes. */
  num: number;
  reward: readonly ItemPair[];
  /** Whether it was taken when the popup opened. */
  isReceive: boolean;
  /** There for a gift of the week. */
  isHideNum?: boolean;
  /** Takes it. */
  handler(): void;
}

/** A gift for points where the host shows adverts: one can take it as it is, and once for watching. */
export class DailyTaskActivePoint extends skinned(BaseView<DailyTaskModel>, 'DailyTaskActivePointSkin') {
  #gift: ActivePoint | undefined;

  override open(gift: ActivePoint): void {
    super.open(gift);
    this.#gift = gift;
    this.commDlg.title = tr(TITLE, gift.num);
    this.rewardRow.show(strToCommIconRenderData(gift.reward));
    this.tap(this.getBtn, () => this.#watch(gift));
    this.tap(this.receiveLb, () => {
      gift.handler();
      this.closeSelf();
    });
  }

  /** The points may go while it is open, with the day: then an advert would bring nothing. */
  override refresh(): void {
    const gift = this.#gift!;
    const { ad, aw, avs } = this.model;
    const isReached = (gift.isHideNum === undefined ? ad : aw) >= gift.num;
    const isWatched = avs.includes(gift.id);
    const isTaken = this.#isTaken(gift);
    this.getBtn.label = tr(isTaken && !isWatched ? ONCE_MORE : BY_ADVERT);
    this.getBtn.setUsable(isReached && !isWatched);
    setShown(this.receiveLb, isReached && !isTaken);
  }

  #isTaken({ id, isHideNum }: ActivePoint): boolean {
    return isHideNum === undefined ? this.model.getReceiveState(id) : this.model.getWeekReceiveState(id);
  }

  #watch(gift: ActivePoint): void {
    const { id } = gift;
    if (!ItemUtils.getIsHasSpace(toPairList(DailyTaskConfig.dailyGift.get(id)?.totalgift))) {
      toast(NO_SPACE);
      return;
    }
    watchAdvert(SCENE, (watched) => {
      // The gift itself may have been on its way when the popup opened.
      const type = this.#isTaken(gift) ? 2 : 1;
      deliverEarned(
        () => this.model.avs.includes(id),
        () => this.applyFunc(ProtoType.DAILY_ADVERTISE_REWARD_REQ, id, type, Number(watched)),
      );
      this.closeSelf();
    });
  }
}
