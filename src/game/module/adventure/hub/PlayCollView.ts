/*
 * Shows one list of modes under its own title picture. Opening stores the type, and each refresh
 * reads the rows of that type again.
 */
import { PlayType } from '@/common/hubs/PlayType';
import { skinned } from '@/engine/ui/Component';
import { BaseView } from '@/framework/view/BaseView';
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
    this.#type = type;
    this.fullDlg.titleImgStr = TITLES[type] ?? '';
    // Another list may have been scrolled down here before, so each opening starts at the top.
    this.scroller.scrollY = 0;
  }

  override refresh(): void {
    this.list.items = PlayCollConfig.getConfList(this.#type);
  }
}
