/*
 * Gives each camp its word for victory or defeat and leads on to the three best players. Only the
 * button goes on to them; a tap on `rect` just closes.
 */
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseView } from '@/framework/view/BaseView';
import { XianmoCamp } from '../XianmoConst';
import type { XianmoModel } from '../XianmoModel';

/** Which camp has won; the best players follow. */
export class XianmoFinalView extends skinned(BaseView<XianmoModel>, 'XianmoFinalViewSkin') {
  override open(): void {
    super.open();
    const { cls } = this.model.data;
    // Each camp is compared with `cls.v` by itself. Without `cls` neither gets a word.
    const wordOf = (camp: number) => (cls?.v === camp ? 'com_fonts_sl_png' : 'com_fonts_sb_png');
    this.xianImg.source = cls ? wordOf(XianmoCamp.immortal) : '';
    this.moImg.source = cls ? wordOf(XianmoCamp.demon) : '';
    this.tap(this.rect, () => this.closeSelf());
    this.tap(this.okBtn, () => {
      App.ViewManager.open(ViewConst.XianmoFirstThreeView);
      this.closeSelf();
    });
  }
}
