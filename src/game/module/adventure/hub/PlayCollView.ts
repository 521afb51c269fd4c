import { PlayType } from '@/common/hubs/PlayType';
import { playCards } from '@/common/hubs/playCards';
import { CommArrow } from '@/common/list/CommArrow';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { BaseModel } from '@/framework/module/BaseModel';
import { hear } from '@/framework/module/hearing';
import { BaseView } from '@/framework/view/BaseView';
import { heardByCards } from './cards';
import { PlayCollConfig } from './PlayCollConfig';

const TITLES: Readonly<Record<number, string>> = {
  [PlayType.LUNHUI]: 'll_fonts_lhxj_png',
  [PlayType.PVP]: 'fb_bt_txzz_png',
  [PlayType.WMZZ]: 'fb_bt_xstg_png',
  [PlayType.YMLF]: 'll_fonts_ymlf_png',
};

/** One of the lists of modes, a card each. */
export class PlayCollView extends skinned(BaseView, 'PlayCollViewSkin') {
  #type: number = PlayType.LUNHUI;

  override open(type: number = PlayType.LUNHUI): void {
    super.open(type);
    hear(ViewConst.PlayCollView, heardByCards());
    this.#type = type;
    this.fullDlg.titleImgStr = TITLES[type] ?? '';
    this.scroller.scrollY = 0;
  }

  override refresh(): void {
    const rows = PlayCollConfig.getConfList(this.#type);
    this.list.items.replaceAll(rows);
    this.emptyLb.visible = !rows.length;
  }

  override updateByModel(model: BaseModel, changeId?: number): void {
    const isChanged = (id: number) => App.ControllerManager.getControllerModel(id) === model;
    const answers = [...playCards.values()].map(
      (card) => card.hears?.some(isChanged) && card.heard?.(changeId),
    );
    if (answers.includes('close')) this.closeSelf();
    else if (!answers.includes('stay')) this.refreshSoon();
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    const arrows = new CommArrow(this.scroller, this.list);
    arrows.open(this.scroller, this.list, -30, true);
    arrows.setArrowSource('com_img_xialajt_png');
  }
}
