/*
 * Ties the puzzle maps into the game: it creates their model, assigns the views to layers and
 * declares the messages exchanged with the server. Views and map code don't build messages
 * themselves; they call `applyFunc` with a request and plain values, which the `body` functions
 * here turn into fields. The entry to the chapters is set up here as well, with its level gate and
 * its building in the world.
 */
import { tellLateFight } from '@/common/fight/playThenResult';
import { gates } from '@/common/gates';
import { worldBuildings } from '@/common/hubs/worldBuildings';
import { registerComponents } from '@/engine/ui/registry';
import type { Numeric } from '@/framework/helpers/rewards';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseController } from '@/framework/module/BaseController';
import { LayerManager } from '@/framework/view/layers';
import { BaGuaView } from './BaGuaView';
import { FillVacancyItem } from './FillVacancyItem';
import { FillVacancyView } from './FillVacancyView';
import { FourChapterItem } from './FourChapterItem';
import { FourConfig } from './FourConfig';
import { FourDesc } from './FourDesc';
import { FourMapView } from './FourMapView';
import { type FourBody, FourModel } from './FourModel';
import { FourTipsView } from './FourTipsView';
import { FourView } from './FourView';
import { LightLampView } from './LightLampView';
import { TreasureMapItem1 } from './TreasureMapItem1';
import { TreasureMapOdView } from './TreasureMapOdView';
import { TreasureMapView } from './TreasureMapView';

// Runs when the module loads, before any controller is built. The property names are the
// registered names, so renaming one of these classes changes the name it is found under.
registerComponents('four', { FillVacancyItem, FourChapterItem, FourDesc, TreasureMapItem1 });

/** The puzzle maps: four chapters under fog, with traps, mechanisms and a treasure each. */
export class FourController extends BaseController<FourModel> {
  constructor() {
    // Other code, such as `FourChapterItem` and `FourDesc`, asks the controller manager for this
    // model by the same id.
    super(ControllerConst.Four, new FourModel());
    this.views(LayerManager.UI_Main, { FourMapView, FourView });
    this.views(LayerManager.UI_Popup, {
      TreasureMapView,
      LightLampView,
      FourTipsView,
      FillVacancyView,
      BaGuaView,
      TreasureMapOdView,
    });
    // Each `body` takes the values in the order in which the callers pass them, so both sides must
    // change together. `FourEvents.end(0, true)`, for example, becomes { t: 0, tired: true } in
    // `FOUR_END_REQ`.
    this.requests<FourBody>(
      {
        FOUR_LOAD_REQ: { load: '加载Four数据完成' },
        FOUR_OPEN_REQ: {
          // The chapter item hands its tips view a number, and the same id later names the running
          // chapter in the model.
          body: (id: number) => ({ id }),
          close: ViewConst.FourTipsView,
        },
        FOUR_MOVE_REQ: { body: (moves: string) => ({ moves }), repeats: true },
        FOUR_MONSTER_REQ: { outcome: tellLateFight },
        FOUR_BOX_REQ: {},
        FOUR_TRAP_REQ: { body: (v: number) => ({ v }), repeats: true },
        FOUR_WATER_REQ: { body: (v: number) => ({ v }) },
        FOUR_WALK_REQ: { body: (v: string | undefined) => ({ v }) },
        FOUR_EYE_OPEN_REQ: {},
        FOUR_TREASURE_REQ: {},
        FOUR_EVENT_CLOSE_REQ: {},
        FOUR_WORD_CHECK_REQ: { body: (answer: string) => ({ answer }), gains: 'ob' },
        FOUR_COMPASS_CHECK_REQ: {
          body: (answer: string, pass: boolean | undefined) => ({ answer, pass }),
          // Which try is the last, only the reply to the one before says.
          oneAtATime: true,
          gains: 'ob',
        },
        FOUR_LAMP_REQ: { body: (t: number, pass: boolean) => ({ t, pass }), gains: 'ob' },
        FOUR_MAP_MOVE_REQ: { body: (i: number) => ({ i }) },
        FOUR_MAP_END_REQ: { body: (t: number) => ({ t }) },
        FOUR_END_REQ: { body: (t: number, tired?: boolean) => ({ t, tired }) },
        FOUR_SWEEP_REQ: { body: (id: Numeric) => ({ id }), gains: 'ob' },
        FOUR_RECOVER_REQ: {},
      },
      { lateGains: 'ob' },
    );
    this.pushes<FourBody>({ FOUR_PUSH: { checked: true } });

    // The level is read once, while the controller is built, so the settings must be readable by
    // then.
    gates.set(ViewConst.FourView, { level: FourConfig.getInitValue('openLv') });
    worldBuildings.set('fourBuild', { view: ViewConst.FourView });
  }
}
