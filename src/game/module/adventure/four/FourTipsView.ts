import { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { ProtoType } from '@/framework/ids/ProtoType';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { FourConfig } from './FourConfig';
import type { FourModel } from './FourModel';

const RECOMMENDED = 13520;

/** Tells of a chapter, and starts it. */
export class FourTipsView extends skinned(BaseView<FourModel>, 'FourTipsViewSkin') {
  override open(chapterId: number): void {
    super.open(chapterId);
    const { bgimg = '', name = '', desc = '', recommend } = FourConfig.getFourDataById(chapterId) ?? {};
    this.bgImg.source = bgimg;
    this.commDlg.title = name;
    this.descLb.textFlow = new Rich(desc);
    this.recLb.textFlow = trRich(RECOMMENDED, recommend);
    this.tap(this.goBtn, () => void this.applyFunc(ProtoType.FOUR_OPEN_REQ, chapterId));
  }

  override refresh(): void {
    this.goBtn.setGrey(!this.model.entriesLeft);
  }
}
