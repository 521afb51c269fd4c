/*
 * Splits the exchanges by `CollectShow`: the first top row fills the upper part of the page, the
 * others go to the list, whose cells exchange for themselves. The top row is looked up anew for
 * each refresh and tap, so no copy of it can go stale.
 */
import { ActivityPage } from '@/common/activity/ActivityPage';
import { ItemConfig } from '@/common/config/ItemConfig';
import { setShown } from '@/common/display/setShown';
import { openItemDetail } from '@/common/item/openItemDetail';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { toPair } from '@/framework/helpers/rewards';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { NewyearEvent } from '../NewyearEvent';
import { CollectShow, type CollectVo, exchangeCards, getCollectData, showExchange } from './cards';

/** What cards can be exchanged for: the full set above, the rest in a list. */
export class NewyearCollectView extends skinned(ActivityPage<NewyearEvent>, 'NewyearCollectSkin') {
  override refresh(): void {
    const top = this.#top;
    this.list.items = getCollectData(this.event, CollectShow.list);
    // Without a top row the upper part is hidden and the rest skipped, as there is no reward to
    // take an icon from.
    setShown(this.topGp, top !== undefined);
    if (!top) return;
    this.giftImg.source = ItemConfig.getItemIcon(toPair(top.reward).k);
    showExchange(this, top);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.giftImg, () => openItemDetail(toPair(this.#top?.reward)));
    this.tap(this.exchangeBtn, () => this.#top && exchangeCards(this.#top));
    this.tap(this.askBtn, () => App.ViewManager.open(ViewConst.NewyearGetView));
  }

  get #top(): CollectVo | undefined {
    return getCollectData(this.event, CollectShow.top)[0];
  }
}
