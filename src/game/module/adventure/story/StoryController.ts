import { ViewMapingIndex } from '@/common/config/ViewMapingIndex';
import { homePieces } from '@/common/frame/homePieces';
import { ViewMapUtils } from '@/common/ViewMapUtils';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseController } from '@/framework/module/BaseController';
import { LayerManager } from '@/framework/view/layers';
import { StoryHead } from './StoryHead';
import { StoryModel } from './StoryModel';
import { StoryView } from './StoryView';

/** Dialogues that the server leads the player through. */
export class StoryController extends BaseController<StoryModel> {
  constructor() {
    super(ControllerConst.Story, new StoryModel());
    this.views(LayerManager.UI_Main, { StoryView });
    this.requests({
      STORY_LOAD_REQ: { load: '加载Story数据完成' },
      STORY_SELECT_REQ: {
        body: (index: number) => ({ index }),
        // Also when the reply comes too late: the nodes that follow it would take the place of this one.
        merge: (body) => {
          this.model.updateData(body);
          this.model.record(false);
        },
      },
      STORY_OPEN_REQ: {},
    });
    this.pushes({ STORY_PUSH: { after: ({ replace }) => this.model.record(Boolean(replace)) } });
    homePieces.story = () => new StoryHead();
    ViewMapUtils.jumps.set(ViewMapingIndex.StoryView, ViewConst.StoryView);
  }
}
