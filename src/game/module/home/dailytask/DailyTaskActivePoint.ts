import { watchAdvert } from '@/common/adverts';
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
  /** Whether it is taken. */
  isReceive: boolean;
  /** There for a gift of the week. */
  isHideNum?: boolean;
  /** Takes it. */
  handler(): void;
}

/** A gift for points where the host shows adverts: one can take it as it is, and once for watching. */
export class DailyTaskActivePoint extends skinned(BaseView<DailyTaskModel>, 'DailyTaskActivePointSkin') {
  override open(gift: ActivePoint): void {
    super.open(gift);
    const { id, num, reward, isReceive, handler } = gift;
    const { ad, aw, avs } = this.model;
    const isReached = (gift.isHideNum === undefined ? ad : aw) >= num;
    const isWatched = avs.includes(id);
    this.commDlg.title = tr(TITLE, num);
    this.rewardRow.show(strToCommIconRenderData(reward));
    this.getBtn.label = tr(isReceive && !isWatched ? ONCE_MORE : BY_ADVERT);
    this.getBtn.setUsable(isReached && !isWatched);
    this.tap(this.getBtn, () => this.#watch(id, isReceive));
    setShown(this.receiveLb, isReached && !isReceive);
    this.tap(this.receiveLb, () => {
      handler();
      this.closeSelf();
    });
  }

  #watch(id: number, isReceive: boolean): void {
    if (!ItemUtils.getIsHasSpace(toPairList(DailyTaskConfig.dailyGift.get(id)?.totalgift))) {
      toast(NO_SPACE);
      return;
    }
    watchAdvert(SCENE, (watched) => {
      void this.applyFunc(ProtoType.DAILY_ADVERTISE_REWARD_REQ, id, isReceive ? 2 : 1, Number(watched));
      this.closeSelf();
    });
  }
}
