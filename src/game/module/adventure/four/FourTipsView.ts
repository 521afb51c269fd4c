/*
 * Shows a chapter's details from its config row, and on a tap has the server open the chapter
 * before the map takes the place of the chapter list.
 */
import { letsIn } from '@/common/hubs/letsIn';
import { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { FourConfig } from './FourConfig';
import type { FourModel } from './FourModel';

const RECOMMENDED = 13520;

/** Tells of a chapter, and starts it. */
export class FourTipsView extends skinned(BaseView<FourModel>, 'FourTipsViewSkin') {
  override open(chapterId: number): void {
    super.open(chapterId);
    // A chapter without a row still opens, with empty texts and no recommendation, rather than
    // throwing here.
    const { bgimg = '', name = '', desc = '', recommend } = FourConfig.getFourDataById(chapterId) ?? {};
    this.bgImg.source = bgimg;
    this.commDlg.title = name;
    this.descLb.textFlow = new Rich(desc);
    this.recLb.textFlow = trRich(RECOMMENDED, recommend);
    this.tap(this.goBtn, () => void this.#begin(chapterId));
  }

  async #begin(chapterId: number): Promise<void> {
    // The screens change after the answer: when letsIn yields false, this returns early and the
    // chapter list stays open for another try.
    if (!(await letsIn(this.applyFunc(ProtoType.FOUR_OPEN_REQ, chapterId)))) return;
    App.ViewManager.close(ViewConst.FourView);
    App.ViewManager.open(ViewConst.FourMapView);
  }
}
