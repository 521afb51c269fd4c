import { ButtonType } from '@/common/button/ButtonType';
import { GameUtils } from '@/common/GameUtils';
import { skinned } from '@/engine/ui/Component';
import { strayTaps } from '@/engine/ui/StrayTaps';
import { ProtoType } from '@/framework/ids/ProtoType';
import { tr, trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import { NewyearConfig } from '../NewyearConfig';
import type { NewyearEvent } from '../NewyearEvent';
import { getSignData, SignType } from './signDays';

const DAY = 11837;
const SIGN = 11838;
const RENEW = 11839;

/** The card of a day: today's signs in, a missed one is made up for at a price. */
export class NewSignItem extends skinned(BaseCell<{ event: NewyearEvent; day: number }>, 'NewSignItemSkin') {
  /** The day that could be signed in here when the card was last drawn. */
  #today: number | undefined;

  constructor() {
    super();
    this.tap(this.getBtn, () => this.#sign());
  }

  protected override dataChanged(): void {
    const { event, day } = this.data;
    const { type, ItemVo, img } = getSignData(event, day);
    const isMissed = type === SignType.missed;
    // Who signs in just as the day ends doesn't mean to pay for it.
    if (isMissed && day === this.#today) strayTaps.guard(this.getBtn);
    this.#today = type === SignType.today ? day : undefined;
    this.dayLb.textFlow = trRich(DAY, GameUtils.parseNumberToChinese(day));
    this.pictureImg.source = img;
    this.prizeCell.update(ItemVo, true);
    this.gotImg.visible = type === SignType.signed;
    this.getBtn.visible = isMissed || type === SignType.today;
    this.getBtn.setButtonType(isMissed ? ButtonType.RED : ButtonType.YELLOW);
    this.getBtn.label = tr(isMissed ? RENEW : SIGN);
    this.costIT.visible = isMissed;
    if (isMissed) this.costIT.setPrice(NewyearConfig.getInitPair('subscribe'));
  }

  #sign(): void {
    const { event, day } = this.data;
    const { type, ItemVo, index } = getSignData(event, day);
    if (GameUtils.isFullBag(ItemVo)) return;
    if (type === SignType.today) void event.applyFunc(ProtoType.ACT_HAPPY_SIGN_REQ);
    else if (type === SignType.missed) void event.applyFunc(ProtoType.ACT_HAPPY_RENEW_REQ, index);
  }
}
