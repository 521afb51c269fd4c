/*
 * Shows one boosted feature with its picture and text, and leads the player to it. The texts and
 * the link come as ids in the row's data, so the cell knows nothing of the feature itself.
 */
import { ViewMapUtils } from '@/common/ViewMapUtils';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ViewConst } from '@/framework/ids/ViewConst';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import type { AnniversaryEvent } from './AnniversaryEvent';

export interface LuckData {
  event: AnniversaryEvent;
  imgSource: string;
  tipsId: number;
  linkId: number;
}

/** A feature that the anniversary makes luckier, with the way there. */
export class AnniversaryLuckItem extends skinned(BaseCell<LuckData>, 'AnniversaryLuckItemSkin') {
  constructor() {
    super();
    this.tap(this.goBtn, () => {
      // Once the event has ended the button no longer leads anywhere, and the main view stays
      // open.
      if (this.data.event.isEnd(true)) return;
      ViewMapUtils.jumpToDlg(this.data.linkId);
      // The target is opened before the event's main view closes.
      App.ViewManager.close(ViewConst.AnniversaryMainView);
    });
  }

  protected override dataChanged(): void {
    this.bgImg.source = this.data.imgSource;
    this.tipsLb.textFlow = trRich(this.data.tipsId);
  }
}
