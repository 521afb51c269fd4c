/*
 * Keeps the yard of the sect up to date. `open` starts what moves: the scenery, two effects and
 * the pulse of the two red marks. `refresh` fills in the sect's name and text and decides which
 * marks show. A model message either redraws the view or, once the player is out of the sect,
 * replaces it with the choice of sects.
 */
import { openHelp } from '@/common/popup/help/openHelp';
import { skinned } from '@/engine/ui/Component';
import type { Group } from '@/engine/ui/Group';
import type { Image } from '@/engine/ui/Image';
import { App } from '@/framework/App';
import { formatTextFlow } from '@/framework/helpers/format';
import { toNumber } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { BaseModel } from '@/framework/module/BaseModel';
import { services } from '@/framework/services';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { FunctionID } from '@/platform/FunctionID';
import { showBars } from './career';
import { SectConst } from './SectConst';
import type { SectModel } from './SectModel';
import { SectsConfig } from './SectsConfig';
import { playScenery } from './scenery';

const HELP = 93;

/** The yard of the player's sect, from where all of it is reached. */
export class SectView extends skinned(BaseView<SectModel>, 'SectViewSkin') {
  override open(): void {
    super.open();
    showBars(this.fullDlg, ViewConst.Sect);
    // Parts are looked up by name, `img` plus the place, so the names in the skin have to match
    // the places that `playScenery` asks for.
    playScenery(this.scope, (place) => this.part<Image>(`img${place}`));
    for (const group of [this.effGp0, this.effGp1]) this.clip(group, 'sectYan');
    for (const group of [this.grpRedRw, this.grpRedLg]) this.#pulse(group);
    this.btnCbg.visible = !services.hasFeature(FunctionID.XUNLU_EXAMINE_VERIFY_SERVER);
  }

  override refresh(): void {
    const { model } = this;
    const sect = SectsConfig.getBaseData(model.lid);
    this.nameLb.text = sect?.name;
    this.labIntroduce.textFlow = formatTextFlow(sect?.desc);
    // Virtue is tried before evil. A sect with neither above 0 leaves the image as it was.
    if (toNumber(sect?.virtue) > 0) this.imgTitle.source = 'ysxz_fonts_zheng_png';
    else if (toNumber(sect?.evil) > 0) this.imgTitle.source = 'ysxz_fonts_xie_png';
    // One mark waits for the salary, the other for the normal training. Both pulse from `open` on;
    // only their visibility changes here.
    this.grpRedRw.visible = !model.am;
    this.grpRedLg.visible = model.getNicRed();
  }

  /** Who is in no sect any more has nothing to do here, even if the reply to his leave was lost. */
  override updateByModel(_model: BaseModel, messageId: unknown): void {
    if (messageId === ProtoType.SECTS_QUIT_RES || !this.model.lid) {
      App.ViewManager.closeScenceUi();
      App.ViewManager.open(ViewConst.SectSelect);
    } else this.refreshSoon();
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.setResGp('release_sect');
    this.tap(this.fullDlg.helpBtn, () => openHelp(trRich(HELP)));
    // The id comes from SectConst and goes through the view's own `applyFunc`, not the imported
    // function that other views use for ProtoType messages.
    this.tap(this.salaryBtn, () => this.applyFunc(SectConst.OPEN_SALARY_VIEW));
  }

  /**
   * One round takes 260 + 270 + 270 = 800 ms and ends at scale 1, where it began, so the loop
   * repeats without a jump.
   */
  #pulse(group: Group): void {
    this.tween(group, { loop: true })
      .set({ scale: 1 })
      .to({ scale: 0.98 }, 260)
      .to({ scale: 1.05 }, 270)
      .to({ scale: 1 }, 270);
  }
}
