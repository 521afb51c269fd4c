/*
 * Ties the idle adventure to the rest of the game: its views, requests, level gate, icon at home
 * and the question on entering the game. Replies are merged into the model first, and only then
 * are gains shown, unless a fight came with them. The icon and the question both rest on the
 * model's `isFull`, so they depend on its state having been loaded.
 */
import { MainiconIds } from '@/common/config/MainiconIds';
import { SettingIds } from '@/common/config/SettingIds';
import { confirm } from '@/common/confirm';
import { tellLateFight } from '@/common/fight/playThenResult';
import { gates } from '@/common/gates';
import { sideIcons } from '@/common/hubs/sideIcons';
import { markSeen } from '@/common/markSeen';
import { registerComponents } from '@/engine/ui/registry';
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseController } from '@/framework/module/BaseController';
import { services } from '@/framework/services';
import { tr, trRich } from '@/framework/tr';
import { LayerManager } from '@/framework/view/layers';
import { LoadEvent } from '@/login/game/LoadEvent';
import { DeityTravelConfig } from './DeityTravelConfig';
import { DeityTravelDesc } from './DeityTravelDesc';
import { DeityTravelGjjlView } from './DeityTravelGjjlView';
import { DeityTravelModel, type TravelBody } from './DeityTravelModel';
import { DeityTravelRankingView } from './DeityTravelRankingView';
import { DeityTravelScene } from './DeityTravelScene';
import { DeityTravelViaItem } from './DeityTravelViaItem';
import { DeityTravelView } from './DeityTravelView';
import { DeityTravelYield } from './DeityTravelYield';

registerComponents('deitytravel', {
  DeityTravelScene,
  DeityTravelViaItem,
  DeityTravelDesc,
  DeityTravelYield,
});

/**
 * Takes only a plain `false` for unseen. Any other answer, such as undefined, leaves the icon
 * unlit.
 */
const isUnseen = () => services.hasSetting(SettingIds.deityTravel) === false;

const FULL_TITLE = 11971;
const FULL = 11970;

/** The idle adventure: the party walks on by itself, and each boss that it beats makes that pay more. */
export class DeityTravelController extends BaseController<DeityTravelModel> {
  constructor() {
    super(ControllerConst.DeityTravel, new DeityTravelModel());
    this.views(LayerManager.UI_Main, { DeityTravelView, DeityTravelGjjlView, DeityTravelRankingView });
    this.requests<TravelBody>(
      {
        OUTBOARD_LOAD_REQ: { load: '云游数据完成' },
        OUTBOARD_START_REQ: {},
        OUTBOARD_DRAW_REQ: { close: ViewConst.DeityTravelGjjlView },
        OUTBOARD_ATK_REQ: {
          // Yields the gains only if a fight came along. Those without one are shown by `merge`
          // below, so they would otherwise be told twice.
          lateGains: ({ fr, ob }) => fr && ob,
          outcome: ({ fr }, args, message) => tellLateFight({ rst: fr }, args, message),
        },
        OUTBOARD_LOOK_REQ: {},
        OUTBOARD_AUTOSELL_REQ: { body: (as: boolean) => ({ as }) },
      },
      {
        merge: (body) => {
          this.model.updateData(body);
          // The gains of a fight show in its result.
          if (body.ob && !body.fr) services.showItems(body.ob);
        },
      },
    );
    // The level comes from the table, so the gate moves with the configuration.
    gates.set(ViewConst.DeityTravelView, { level: DeityTravelConfig.getInitValue('openLv') });
    App.MessageCenter.addListener(LoadEvent.SCENE_ENTER, this.#tellIfFull, this);
    sideIcons.set(MainiconIds.deityTravel, {
      view: ViewConst.DeityTravelView,
      enter: () => this.#visit(),
      // Two reasons light it: no visit yet, or so much idle time that more would bring nothing.
      isRed: () => isUnseen() || this.model.isFull,
    });
  }

  /** Its icon at home is lit until the first visit. */
  #visit(): void {
    markSeen(SettingIds.deityTravel);
    App.ViewManager.open(ViewConst.DeityTravelView);
  }

  /** Asks who enters the game, over the home screen, whether he wants to collect. */
  async #tellIfFull(): Promise<void> {
    // `isFull` is false as long as the party hasn't set out or the state isn't loaded, so nobody
    // is asked then.
    if (!this.model.isFull) return;
    const about = App.ViewManager.getOpenView(ViewConst.HomeBase);
    // A yes opens the view with `true`, on which it looks into the reward box at once.
    if (await confirm({ title: tr(FULL_TITLE), contStr: trRich(FULL), about }))
      App.ViewManager.open(ViewConst.DeityTravelView, true);
  }
}
