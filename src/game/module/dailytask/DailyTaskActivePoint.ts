/*
 * Shows what a points gift holds and lets the player take it, through the opener's handler or by
 * watching an advert. On opening, it compares the model's points with the gift's price and sets up
 * the button and the text link from the result. Either way of taking closes the popup.
 */
import { hasAdverts, watchAdvert } from '../../../common/adverts';
import { setGrayFilter } from '../../../common/display/colours';
import { setShown } from '../../../common/display/setShown';
import { ItemUtils } from '../../../common/ItemUtils';
import { addArrows } from '../../../common/popup/addArrows';
import { fitFrame } from '../../../common/popup/fitFrame';
import { skinned } from '../../../engine/ui/Component';
import { strToCommIconRenderData } from '../../../framework/helpers/itemCells';
import { toPairList } from '../../../framework/helpers/rewards';
import { ProtoType } from '../../../framework/ids/ProtoType';
import { toast } from '../../../framework/toast';
import { tr, trRich } from '../../../framework/tr';
import { BaseView } from '../../../framework/view/BaseView';
import { DailyTaskConfig } from './DailyTaskConfig';
import type { DailyTaskModel } from './DailyTaskModel';

const TITLE = 9159;
const CLAIM = 192;
const ONCE_MORE = 12399;
const BY_ADVERT = 12400;
const WITHOUT_ADVERT = 12401;
const NO_SPACE = 3145;

const SCENE = 2;

/** A gift for points, as the popup is opened with it. */
export interface ActivePoint {
  id: number;
  /** The points that it takes. */
  num: number;
  reward: string;
  /** Whether it is taken. */
  isReceive: boolean;
  /** There for a gift of the week. */
  isHideNum?: boolean;
  /** Takes it. */
  handler(): void;
}

/** What is in a gift for points. It can be taken as it is, and once for an advert where the host shows some. */
export class DailyTaskActivePoint extends skinned(BaseView<DailyTaskModel>, 'DailyTaskActivePointSkin') {
  override open(gift: ActivePoint): void {
    super.open(gift);
    const { id, num, reward, isReceive, handler } = gift;
    const { ad, aw, avs } = this.model;
    // The mere presence of `isHideNum` picks the week's points, so the opener must leave the key
    // out for a gift of the day.
    const isReached = (gift.isHideNum === undefined ? ad : aw) >= num;
    // `avs` holds the gifts whose advert is used up. With 80 points, a gift for 60 that is taken
    // but not in `avs` is still offered where there are adverts, and not elsewhere.
    const isOffered = isReached && !(hasAdverts() ? avs.includes(id) : isReceive);
    const claim = () => {
      handler();
      this.closeSelf();
    };
    this.commDlg.title = tr(TITLE, num);
    this.rewardList.items = strToCommIconRenderData(reward);
    addArrows(this, this.rewardScr, this.rewardList);

    this.getBtn.enabled = isOffered;
    setGrayFilter(this.getBtn, !isOffered);
    this.getBtn.label = tr(hasAdverts() ? (isReceive && !avs.includes(id) ? ONCE_MORE : BY_ADVERT) : CLAIM);
    this.tap(this.getBtn, hasAdverts() ? () => this.#watch(id, isReceive) : claim);

    // Where there are adverts the button is bound to them, so the plain way moves to this text.
    setShown(this.receiveLb, hasAdverts() && isReached && !isReceive);
    this.receiveLb.textFlow = trRich(WITHOUT_ADVERT);
    this.tap(this.receiveLb, claim);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    fitFrame(this.commDlg, this.bodyGp);
  }

  #watch(id: number, isReceive: boolean): void {
    // Room is checked before the advert, so that nobody watches one for a gift that can't be
    // stored.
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
