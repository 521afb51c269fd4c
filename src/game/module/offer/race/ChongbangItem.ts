import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseCell } from '@/framework/view/BaseCell';
import type { Chongbang } from './chongbang';

const TIME_LEFT = 10989;
const OVER = 3377;

/** One of the races that run side by side: its banner, what it is about, and the way to its rewards. */
export class ChongbangItem extends skinned(BaseCell<Chongbang>, 'ChongbangItemSkin') {
  constructor() {
    super();
    this.tap(this.linkBtn, () => App.ViewManager.open(ViewConst.ChongbangRewardView, this.data.id));
  }

  protected override dataChanged(): void {
    const { data } = this;
    const banner = data.actData?.atmp.banner;
    this.banner.updateTime({ banner, model: data, i18: TIME_LEFT, endText: OVER });
    this.aboutLb.text = data.texts.desc.about;
  }
}
