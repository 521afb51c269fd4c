/*
 * Frames the war and picks what fills it: the map while the state is start, the end screen in
 * later states. Opening asks the server to let the player in, and the model's updates then lead to
 * #showStage, which sets the backdrop and opens the sub view. In the state notOpen the screen
 * closes itself, and closing tells the server that the player has left.
 */
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseView } from '@/framework/view/BaseView';
import { NcwState } from './NewCityWarConst';
import { NewCityWarEndView } from './NewCityWarEndView';
import type { NewCityWarModel } from './NewCityWarModel';
import { NewCityWarView } from './NewCityWarView';

interface Stage {
  viewId: number;
  backdrop: string;
  headHeight: number;
}

const RUNNING: Stage = { viewId: ViewConst.NewCityWarView, backdrop: 'xldt_img_bg_jpg', headHeight: 291 };
const ENDED: Stage = { viewId: ViewConst.NewCityWarEndView, backdrop: 'kfzk_img_jsbg_jpg', headHeight: 201 };

/** Holds the map while the war runs, and its outcome after that. */
export class NewCityWarMainView extends skinned(BaseView<NewCityWarModel>, 'NewCityWarMainViewSkin') {
  override open(): void {
    super.open();
    if (this.model.s === NcwState.notOpen) this.closeSelf();
    else void this.#enter();
  }

  override close(): void {
    super.close();
    void this.applyFunc(ProtoType.MINE_QUIT_REQ);
  }

  override updateByModel(): void {
    if (this.model.s === NcwState.notOpen) this.closeSelf();
    else this.#showStage(this.model.s === NcwState.start ? RUNNING : ENDED);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.setResGp('release_newcitywar');
    const host = ViewConst.NewCityWarMainView;
    App.ViewManager.registerSub(host, ViewConst.NewCityWarView, NewCityWarView, this.contentGrp);
    App.ViewManager.registerSub(host, ViewConst.NewCityWarEndView, NewCityWarEndView, this.contentGrp);
  }

  /** Where the server doesn't let the player in, there is nothing to show. */
  async #enter(): Promise<void> {
    // Sends the enter request with the block of the player's own mine, or the first block if he
    // has none.
    const answer = await this.model.loadMine(undefined, ProtoType.MINE_ENTER_REQ);
    // Checked after the answer, because an update may have opened a stage meanwhile. A refused
    // request closes the screen just when neither stage is open.
    const isEmpty = ![RUNNING, ENDED].some(({ viewId }) => App.ViewManager.isOpen(viewId));
    if (!answer?.ok && isEmpty) this.closeSelf();
  }

  #showStage({ viewId, backdrop, headHeight }: Stage): void {
    // Updates come often, and a stage that is already open must not be opened again by each of
    // them.
    if (App.ViewManager.isOpen(viewId)) return;
    this.fullDlg.bgImgStr = backdrop;
    this.xldt_img_hd.height = headHeight;
    App.ViewManager.open(viewId);
  }
}
