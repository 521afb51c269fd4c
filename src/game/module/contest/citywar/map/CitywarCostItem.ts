/*
 * Shows the stock of one supply against its limit, with a countdown to the next refill. The owner
 * calls show with the type whenever the model changes; that call also sets the timer which asks
 * the server for the refill once the countdown is due. The add button offers more of the type
 * shown last.
 */
import { SettleTimer } from '@/common/SettleTimer';
import { skinned } from '@/engine/ui/Component';
import { ProtoType } from '@/framework/ids/ProtoType';
import { applyFunc } from '@/framework/module/applyFunc';
import { Countdown } from '@/framework/module/Countdown';
import { BasePart } from '@/framework/view/BasePart';
import { CitywarConfig } from '../CitywarConfig';
import { CitywarHPType, CitywarType } from '../CitywarConst';
import { citywarModel } from '../citywarAccess';
import { offerMore } from '../supplies';

const REFILL = 9184;

/** The bar of food or keys, which refill by themselves. */
export class CitywarCostItem extends skinned(BasePart, 'CitywarCostItemSkin') {
  #type: CitywarType = CitywarType.food;
  readonly #refill = new SettleTimer(
    () =>
      applyFunc(
        this.#type === CitywarType.food ? ProtoType.CITYWAR_REFRESH_FOOD_REQ : ProtoType.CITYWAR_REFRESH_REQ,
      ),
    { dueAtZero: true },
  );

  show(type: CitywarType): void {
    const model = citywarModel();
    const value = model.getRes(type);
    // The refill timer and the add button read this field later, so it has to follow what the bar
    // shows.
    this.#type = type;
    const { icon, name } = CitywarConfig.getCostIcon(type);
    this.iconImg.source = icon;
    this.nameLb.text = name;
    const fullImg = CitywarConfig.getHpRes(CitywarHPType.green1, value);
    Object.assign(this.bar, { maximum: CitywarConfig.getLimit(type), value, fullImg });

    const time = type === CitywarType.food ? model.timeVo.foodcd : model.timeVo.keycd;
    // Nothing refills while the player has no building on the map or the stock is at its limit;
    // the label then gets a fresh Countdown.
    const refills = model.getMyDotVo() !== undefined && !model.isLimit(type);
    this.countdown(this.timeLb, refills ? time : new Countdown(), {
      format: 3,
      textId: REFILL,
      lowersFirst: true,
      endText: '',
    });
    if (refills) this.#refill.follow(time);
    else this.#refill.stop();
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.addBtn, () => offerMore(this.#type));
  }

  /**
   * Without this stop the timer could still send its request after the bar is gone.
   */
  protected override leaveStage(): void {
    super.leaveStage();
    this.#refill.stop();
  }
}
