/*
 * Registers what the battle arrays need: the model, the views, two requests, the gate, and two
 * ways in, a jump and a menu button. The request to rearrange does the real work, since its body
 * is built here from the model's records. The views therefore pass only the number of a line-up
 * and, when a single piece is moved, the change.
 */
import { BottomBtnIds } from '@/common/config/BottomBtnIds';
import { ViewMapingIndex } from '@/common/config/ViewMapingIndex';
import { gates } from '@/common/gates';
import { menuButtons } from '@/common/hubs/menuButtons';
import { ViewMapUtils } from '@/common/ViewMapUtils';
import { registerComponents } from '@/engine/ui/registry';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseController } from '@/framework/module/BaseController';
import { LayerManager } from '@/framework/view/layers';
import { LineupChoiceView } from './LineupChoiceView';
import { LineupConfig } from './LineupConfig';
import { LineupMainView } from './LineupMainView';
import { type Change, LineupModel } from './LineupModel';
import { LineupOperItem } from './LineupOperItem';
import type { LineupRecord } from './LineupRecord';
import { trimUnchange } from './LineupRecord';
import { LineupTypeItem } from './LineupTypeItem';

registerComponents('lineup', { LineupTypeItem, LineupOperItem });

/** Battle arrays: what of each way to grow goes into which kind of fight. */
export class LineupController extends BaseController<LineupModel> {
  constructor() {
    super(ControllerConst.Lineup, new LineupModel());
    // Seven of these names lead to the same class. What it shows depends on the system number
    // passed to its `open`, not on the name under which it was opened.
    this.views(LayerManager.UI_Main, {
      LineupMainView,
      LineupVanishView: LineupChoiceView,
      LineupSecretView: LineupChoiceView,
      LineupTreasureBoyView: LineupChoiceView,
      LineupPetFireView: LineupChoiceView,
      LineupSwordFireView: LineupChoiceView,
      LineupCircleView: LineupChoiceView,
      LineupGodView: LineupChoiceView,
    });
    this.requests({
      FIGHT_ARRAY_LOAD_REQ: { load: '加载布阵数据完成' },
      FIGHT_ARRAY_REARRANGE_REQ: {
        // Without a change it takes the best of all.
        body: (type: number, change?: Change): { type: number; array: LineupRecord } => {
          // Here `type` is the id of the line-up, whereas the `type` inside the change is the
          // system. getCommonData gives undefined when the best pieces are already in place; the
          // record then goes out with its placings as they are, through getModifyData below.
          const record = change ? this.model.withChange(type, change) : this.model.getCommonData(type);
          return { type, array: trimUnchange(record ?? this.model.getModifyData(type)) };
        },
      },
    });
    gates.set(ViewConst.LineupMainView, { level: LineupConfig.getInitValue('openLv') });
    ViewMapUtils.jumps.set(ViewMapingIndex.LineupMainView, ViewConst.LineupMainView);
    menuButtons.set(BottomBtnIds.LINEUP, {
      picture: 'zf',
      popupOf: BottomBtnIds.CULTIVATE,
      view: ViewConst.LineupMainView,
      litBy: [],
    });
  }
}
