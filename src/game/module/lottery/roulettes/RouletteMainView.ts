/*
 * Frames the roulette pages, with a help popup for the odds and a lock for the time of a draw. The
 * page that draws calls `shut` on each refresh with its busy state, so the same call both locks
 * and frees the screen.
 */
import type { ActivityBaseModel } from '@/common/activity/ActivityBaseModel';
import { TabbedActivityView } from '@/common/activity/TabbedActivityView';
import { App } from '@/framework/App';
import { ViewConst } from '@/framework/ids/ViewConst';
import { tr, trRich } from '@/framework/tr';
import type { RouletteEvent } from './RouletteEvent';

const TEXTS = { title: 11499, item: 11470, chance: 11471 };

/** The main screen of both roulettes. Its help tells the odds. */
export class RouletteMainView extends TabbedActivityView {
  override refresh(): void {
    super.refresh();
    this.helpBtn.visible = true;
  }

  /** The screen can't be left while a draw runs. */
  shut(isShut: boolean): void {
    this.closeBtn.enabled = !isShut;
    // With 'none' the background takes no taps; 'static' lets it take them again.
    this.rectBg.eventMode = isShut ? 'none' : 'static';
    this.stripScr.interactiveChildren = !isShut;
  }

  protected override showHelp(): void {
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
    // The cast isn't checked at run time: this view must only be opened for events that have the
    // roulette texts.
    return this.event as ActivityBaseModel as RouletteEvent;
  }
}
