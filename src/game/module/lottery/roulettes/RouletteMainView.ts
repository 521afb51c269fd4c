import type { ActivityBaseModel } from '@/common/activity/ActivityBaseModel';
import { TabbedActivityView } from '@/common/activity/TabbedActivityView';
import { App } from '@/framework/App';
import { ViewConst } from '@/framework/ids/ViewConst';
import { tr, trRich } from '@/framework/tr';
import type { RouletteEvent } from './RouletteEvent';

const TEXTS = { title: 11499, item: 11470, chance: 11471 };

/** The main screen of both roulettes. Its help tells the odds, and it can't be left while a draw runs. */
export class RouletteMainView extends TabbedActivityView {
  override refresh(): void {
    super.refresh();
    const { isDrawing } = this.#roulette.own;
    this.helpBtn.visible = true;
    this.closeBtn.enabled = !isDrawing;
    this.rectBg.eventMode = isDrawing ? 'none' : 'static';
    this.stripScr.interactiveChildren = !isDrawing;
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.helpBtn, () => this.#showOdds());
  }

  #showOdds(): void {
    const { names, chances, description } = this.#roulette.texts.note;
    App.ViewManager.open(ViewConst.CommTipsView, {
      title: tr(TEXTS.title),
      itemLb: trRich(TEXTS.item),
      perLb: trRich(TEXTS.chance),
      itemNameLb: trRich(names),
      itemPerLb: trRich(chances),
      descLb: trRich(description),
      bg: 'dw_img_yeqianct_png',
    });
  }

  get #roulette(): RouletteEvent {
    return this.event as ActivityBaseModel as RouletteEvent;
  }
}
