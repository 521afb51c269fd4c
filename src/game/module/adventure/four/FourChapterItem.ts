/*
 * Shows one chapter with its reward and the buttons that fit the state of the run. The run's id
 * comes from the model of the Four controller: 0 frees every chapter for entering and sweeping,
 * while any other id leaves just its own chapter with a resume button.
 */
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseCell } from '@/framework/view/BaseCell';
import { type FourChapter, FourConfig } from './FourConfig';

/** A chapter with what it brings. None can be entered or swept while one is in progress. */
export class FourChapterItem extends skinned(BaseCell<FourChapter>, 'FourChapterItemSkin') {
  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.goBtn, () => App.ViewManager.open(ViewConst.FourTipsView, Number(this.data.id)));
    this.tap(this.resumeBtn, () => {
      App.ViewManager.close(ViewConst.FourView);
      App.ViewManager.open(ViewConst.FourMapView);
    });
  }

  protected override dataChanged(): void {
    const { id: running } = App.ControllerManager.getControllerModel(ControllerConst.Four);
    // The comparison below is strict, so the table's id is made a number first. With run 2 in
    // progress, chapter 2 shows `resumeBtn` and chapter 3 shows none of the three buttons.
    const id = Number(this.data.id);
    this.bgImg.source = this.data.bgimg;
    this.nameLb.text = this.data.name;
    this.rewardRow.show(strToCommIconRenderData(FourConfig.reward.find({ chapter: id })?.reward));
    this.resumeBtn.visible = running === id;
    this.goBtn.visible = this.sweepBtn.visible = !running;
    this.sweepBtn.resData = [ControllerConst.Four, ProtoType.FOUR_SWEEP_REQ, id];
  }
}
