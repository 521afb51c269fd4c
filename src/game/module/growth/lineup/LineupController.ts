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
import { LineupModel } from './LineupModel';
import { LineupOperItem } from './LineupOperItem';
import type { LineupRecord } from './LineupRecord';
import { trimUnchange } from './LineupRecord';
import { LineupTypeItem } from './LineupTypeItem';

registerComponents('lineup', { LineupTypeItem, LineupOperItem });

/** Battle arrays: what of each way to grow goes into which kind of fight. */
export class LineupController extends BaseController<LineupModel> {
  constructor() {
    super(ControllerConst.Lineup, new LineupModel());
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
        body: (type: number, record: LineupRecord): { type: number; array: LineupRecord } => ({
          type,
          array: trimUnchange(record),
        }),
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
