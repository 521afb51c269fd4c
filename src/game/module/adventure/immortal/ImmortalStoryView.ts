/*
 * Turns the story ids of the run into one dialog with a button for each step. A choice either
 * closes the view or sends the id of its step, and the reply then decides in updateByModel whether
 * the view closes or draws the next steps.
 */
import { skinned } from '@/engine/ui/Component';
import { ProtoType } from '@/framework/ids/ProtoType';
import type { BaseModel } from '@/framework/module/BaseModel';
import { BaseView } from '@/framework/view/BaseView';
import { ImmortalConfig } from './ImmortalConfig';
import { ImmortalStoryResType } from './ImmortalConst';
import type { ImmortalModel } from './ImmortalModel';
import { npcSays } from './speeches';

/** The kind of the choice that only leaves. */
const LEAVES = 5;

/** The story that waits in the run, step by step. */
export class ImmortalStoryView extends skinned(BaseView<ImmortalModel>, 'ImmortalStoryViewSkin') {
  override refresh(): void {
    // An id without a row gives an empty list, which flatMap drops, so it gets no button.
    const steps = (this.model.dvo?.storys ?? []).flatMap((id) => {
      const row = ImmortalConfig.base.get(id);
      return row ? { id, row } : [];
    });
    if (!steps[0]) {
      this.closeSelf();
      return;
    }
    const options = steps.map(({ id, row }) => ({
      label: row.option,
      choose: () =>
        Number(row.type) === LEAVES ? this.closeSelf() : this.applyFunc(ProtoType.IMMORTAL_STORY_REQ, id),
    }));
    // The first step does the talking for all: storys 3 and 4 show the words of 3 above the
    // options of both.
    this.dialog.show(npcSays(steps[0].row), options);
  }

  override updateByModel(_model: BaseModel, changeId?: number, reply: { st?: number } = {}): void {
    const isAnswer = changeId === ProtoType.IMMORTAL_STORY_RES;
    // An answer with any st but next closes the view, one without st too. Other news only redraw
    // it, and refresh closes it once no steps are left.
    if (isAnswer && reply.st !== ImmortalStoryResType.next) this.closeSelf();
    else this.refreshSoon();
  }
}
