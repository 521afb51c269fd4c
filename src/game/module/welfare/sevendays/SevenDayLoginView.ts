/*
 * Lets the player look through the seven days and claim the reward of the chosen one. Taps on
 * icons and refreshes both go through `#select`, which stores the day and redraws the icons, the
 * items and the button. The claim reads that stored day, so it is sent for the day on show.
 * Opening the page and news of the event set the choice back to the current day.
 */
import { ActivityPage } from '@/common/activity/ActivityPage';
import { AwardState } from '@/common/activity/AwardState';
import { ItemConfig } from '@/common/config/ItemConfig';
import { GameUtils } from '@/common/GameUtils';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { buttonEff } from '@/framework/effects/descriptors';
import { ProtoType } from '@/framework/ids/ProtoType';
import type { BaseModel } from '@/framework/module/BaseModel';
import { trRich } from '@/framework/tr';
import { getCurDay, isReceive, type SevenDayEvent } from './loginDays';
import { DAY } from './SevenDayLoginIcon';

const TIME_LEFT = 10989;

/** The seven days, and below them the reward of the one that is chosen. */
export class SevenDayLoginView extends skinned(ActivityPage<SevenDayEvent>, 'SevenDayLoginSkin') {
  /**
   * Counts from 1 to 7, while the icons and the reward list count from 0.
   */
  #day = 1;

  override open(): void {
    super.open();
    // Three logins give day 3, none gives day 1, and nine are held at day 7.
    this.#day = getCurDay(this.event.state);
    this.countdown(this.timeLb, () => this.event.actData!.time, { textId: TIME_LEFT, format: 7 });
  }

  /** News of the event lead back to today. Those of the bag, which a claim looks into, leave the choice alone. */
  override updateByModel(model: BaseModel, ...args: unknown[]): void {
    // Set before the call to the base, so that a refresh made there already draws the new day.
    if (model === this.event) this.#day = getCurDay(this.event.state);
    super.updateByModel(model, ...args);
  }

  override refresh(): void {
    this.#select(this.#day);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    for (const [index, icon] of this.#icons.entries()) this.tap(icon, () => this.#select(index + 1));
    for (const part of [this.rect, this.closeBtn]) this.tap(part, () => this.closeSelf());
    this.tap(this.receiveBtn, () => {
      // When the bag is reported full for these items, no request is sent.
      if (!GameUtils.isFullBag(this.#itemsOf(this.#day)))
        void this.applyFunc(ProtoType.ACT_WEEKLONGLOGIN_REQ, this.#day);
    });
  }

  /**
   * The order matters: an icon's index plus 1 is its day.
   */
  get #icons() {
    return [this.icon0, this.icon1, this.icon2, this.icon3, this.icon4, this.icon5, this.icon6];
  }

  #itemsOf(day: number) {
    // Day 1 reads entry 0; a day without an entry gives an empty list.
    return this.event.texts.reward[day - 1]?.items ?? [];
  }

  #select(chosen: number): void {
    this.#day = chosen;
    for (const [index, icon] of this.#icons.entries()) {
      const day = index + 1;
      // Only the first item lends the icon its picture; a day without items asks for that of id 0.
      const iconImg = ItemConfig.getItemIcon(this.#itemsOf(day)[0]?.i ?? 0);
      icon.data = { day, state: isReceive(this.event.state, day), iconImg, isSelected: day === chosen };
    }
    const state = isReceive(this.event.state, chosen);
    this.dayLb.textFlow = trRich(DAY, chosen);
    this.itemList.show(this.#itemsOf(chosen).map((item) => ({ item })));
    this.okImg.visible = state === AwardState.HAVE_GOT;
    // The button stays for claimable days and for those still to come, and gives way to `okImg`
    // once the day is claimed.
    this.receiveBtn.visible = !this.okImg.visible;
    // It still takes taps: the server says why it is too early.
    this.receiveBtn.setGrey(state === AwardState.CANNOT_GET);
    App.MCUtils.setBtnEffect(this.receiveBtn, buttonEff, state === AwardState.CAN_GET);
  }
}
