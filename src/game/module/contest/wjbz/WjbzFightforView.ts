import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { BaseModel } from '@/framework/module/BaseModel';
import { BaseView } from '@/framework/view/BaseView';
import { WjbzChampionView } from './WjbzChampionView';
import type { ChangeView } from './WjbzConst';
import type { WjbzModel } from './WjbzModel';
import { WjbzSelectionGameView } from './WjbzSelectionGameView';
import { WjbzThirtytwoView } from './WjbzThirtytwoView';

/** Holds the screen of the stage that is played, and changes it as the stages go by. */
export class WjbzFightforView extends skinned(BaseView<WjbzModel>, 'WjbzFightforSkin') {
  #current: number | undefined;
  #stage = 0;

  override open(viewId?: number, stage = this.model.s): void {
    super.open(viewId, stage);
    // On top of the main screen, it has no room for the chat of that one.
    this.fullDlg.addHomeBottomIds(ViewConst.WjbzFightforView);
    this.#stage = stage;
    if (viewId !== undefined) this.changeView(viewId);
  }

  override updateByModel(_model: BaseModel, change?: number): void {
    const isNews = change === ProtoType.OVERLORD_STAGE_PUSH || change === ProtoType.OVERLORD_FIGHT_RES;
    const view = this.model.getSelectView();
    // A load comes after a lost connection: the stages may have gone on, but who looks at the last bracket keeps it.
    if (isNews || (change === ProtoType.OVERLORD_LOAD_RES && view !== undefined)) this.changeView(view);
  }

  readonly changeView: ChangeView = (viewId) => {
    if (viewId === this.#current) return;
    if (this.#current !== undefined) App.ViewManager.close(this.#current);
    this.#current = viewId;
    if (viewId !== undefined) App.ViewManager.open(viewId, this.#stage, this.changeView);
  };

  protected override childrenCreated(): void {
    super.childrenCreated();
    const host = ViewConst.WjbzFightforView;
    App.ViewManager.registerSub(host, ViewConst.WjbzThirtytwoView, WjbzThirtytwoView, this.contentGp);
    App.ViewManager.registerSub(host, ViewConst.WjbzSelectionGameView, WjbzSelectionGameView, this.contentGp);
    App.ViewManager.registerSub(host, ViewConst.WjbzChampionView, WjbzChampionView, this.contentGp);
  }
}
