/*
 * Shows the lantern page, whose drawing is done by a shared panel that gets its rules and links
 * from here. Each refresh hands the panel and the lucky bar a full new set of values from the
 * event, so this view keeps no state of its own. Draws and claims go out as requests.
 */
import { ActivityPage } from '@/common/activity/ActivityPage';
import { SettingIds } from '@/common/config/SettingIds';
import type { DrawRules } from '@/common/lottery/Draw';
import { DrawLinks } from '@/common/lottery/DrawLinkItem';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { NumberToChinese } from '@/framework/helpers/chineseNumber';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { isShopLit } from './SkyLanternActShopView';
import type { SkylanternEvent } from './SkylanternEvent';

/** The lantern that is sent up, with the rewards of the running count above it. */
export class SkylanternActView extends skinned(ActivityPage<SkylanternEvent>, 'SkylanternActViewSkin') {
  override open(activityId?: number): void {
    super.open(activityId);
    this.showTime(this.timeLb);
  }

  override refresh(): void {
    // The view reads the event anew each time, so the number of draws left, the light on the shop
    // and the claimed tiers change together.
    const { event } = this;
    this.#showTiers();
    this.panel.show({
      hero: 'qftd_img_hero_png',
      headline: `还可祈福 ${event.state.times} 次`,
      rules: this.#rules(),
      links: [
        { icon: DrawLinks.odds, open: () => App.ViewManager.open(ViewConst.SkyLanternActRewardView) },
        {
          icon: 'qftd_btn_shop_png',
          isLit: isShopLit(event),
          open: () => App.ViewManager.open(ViewConst.SkyLanternActShopView),
        },
      ],
    });
  }

  /**
   * The last tier gives the length of the bar, so the tiers have to be in rising order. With none
   * it is 0.
   */
  #showTiers(): void {
    const { event } = this;
    const { count, hasGot } = event.state;
    const rewards = event.texts.cost.tiers.map(({ threshold, reward }) => ({ t: threshold, reward }));
    this.countLb.text = count;
    this.luckyBar.show({
      rewards,
      maximum: Number(rewards.at(-1)?.t ?? 0),
      reached: count,
      claimed: hasGot,
      // The request takes the threshold as text, so whatever the bar passes back is turned into a
      // string.
      claim: (threshold) => void event.applyFunc(ProtoType.ACT_BLESSLANTERN_TAKE_REQ, String(threshold)),
    });
  }

  #rules(): DrawRules {
    const { event } = this;
    return {
      // No draw has a price here. What limits them is the number of times left.
      price: () => ({}),
      send: ({ count }) => event.applyFunc(ProtoType.ACT_BLESSLANTERN_LOTTERY_REQ, count),
      skipId: SettingIds.cfStore,
      label: ({ count }) => `祈福${NumberToChinese(count)}次`,
      // With 5 draws left a button for 1 glows and one for 10 doesn't. This is only a hint and
      // holds no draw back.
      glows: ({ count }) => event.state.times >= count,
    };
  }
}
