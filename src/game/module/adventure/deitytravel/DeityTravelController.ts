import { gates } from '@/common/gates';
import { registerComponents } from '@/engine/ui/registry';
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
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

const FULL_TITLE = 11971;
const FULL = 11970;

/** The idle adventure: the party walks on by itself, and each boss that it beats makes that pay more. */
export class DeityTravelController extends BaseController<DeityTravelModel> {
  #isAsked = false;

  constructor() {
    super(ControllerConst.DeityTravel, new DeityTravelModel());
    this.views(LayerManager.UI_Main, { DeityTravelView, DeityTravelGjjlView, DeityTravelRankingView });
    this.requests<TravelBody>(
      {
        OUTBOARD_LOAD_REQ: { after: () => this.#tellIfFull() },
        OUTBOARD_START_REQ: {},
        OUTBOARD_DRAW_REQ: { close: ViewConst.DeityTravelGjjlView },
        OUTBOARD_ATK_REQ: { notify: (body) => [body] },
        OUTBOARD_LOOK_REQ: {},
        OUTBOARD_AUTOSELL_REQ: { body: ['as'] },
      },
      {
        merge: (body) => {
          this.model.updateData(body);
          // The gains of a fight show in its result.
          if (body.ob && !body.fr) services.showItems(body.ob);
        },
      },
    );
    gates.set(ViewConst.DeityTravelView, { level: DeityTravelConfig.getInitValue('openLv') });
    App.MessageCenter.addListener(LoadEvent.SCENE_ENTER, this.#load, this);
  }

  override onReset(): void {
    this.#isAsked = false;
  }

  /** Start-up doesn't wait for this, and what it may have to tell belongs over the home screen. */
  #load(): void {
    if (this.#isAsked || !App.ViewManager.isOpen(ViewConst.HomeBase)) return;
    this.#isAsked = true;
    void this.applyFunc(ProtoType.OUTBOARD_LOAD_REQ);
  }

  #tellIfFull(): void {
    if (!this.model.isFull) return;
    App.ViewManager.open(ViewConst.CommonTipView, {
      title: tr(FULL_TITLE),
      contStr: trRich(FULL),
      rightCallBack: () => App.ViewManager.open(ViewConst.DeityTravelView, true),
    });
  }
}
