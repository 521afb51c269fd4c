/*
 * Ties the hub into the rest of the game. Loading the module registers the parts by name, and
 * constructing the controller then files the two views, a guide's finger, a jump and a menu
 * button. The last three go into shared registries, so the code that reads those needs no import
 * from here.
 */
import { BottomBtnIds } from '@/common/config/BottomBtnIds';
import { GuideFingerIds } from '@/common/config/GuideFingerIds';
import { ViewMapingIndex } from '@/common/config/ViewMapingIndex';
import { guide } from '@/common/guidedScreens';
import { menuButtons } from '@/common/hubs/menuButtons';
import { ViewMapUtils } from '@/common/ViewMapUtils';
import { registerComponents } from '@/engine/ui/registry';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseController } from '@/framework/module/BaseController';
import { LayerManager } from '@/framework/view/layers';
import { EarthBuild } from './EarthBuild';
import type { EarthView } from './EarthView';
import { ExperienceView } from './ExperienceView';
import { PlayCollItem } from './PlayCollItem';
import { PlayCollView } from './PlayCollView';
import { WorldEventIcon } from './WorldEventIcon';

// Runs as the module loads, and so before this controller can be constructed.
registerComponents('hub', { EarthBuild, PlayCollItem, WorldEventIcon });

/** The worlds and the lists that lead to all modes. They know none of them: each files its card or building. */
export class ExperienceController extends BaseController {
  constructor() {
    super(ControllerConst.Experience);
    this.views(LayerManager.UI_Main, { Experience: ExperienceView, PlayCollView });
    // The finger is given as a function that picks the building out of the view it receives, so no
    // view has to exist yet.
    guide<EarthView>(ViewConst.Earth, {
      id: 10401,
      fingers: { [GuideFingerIds.earth_dungeon]: ({ dragonBuild }) => dragonBuild },
    });
    ViewMapUtils.jumps.set(ViewMapingIndex.Experience, ViewConst.Experience);
    menuButtons.set(BottomBtnIds.LILIAN, {
      picture: 'll',
      view: ViewConst.Experience,
      litBy: [ViewConst.Experience, ViewConst.ClimbMainView],
    });
  }
}
