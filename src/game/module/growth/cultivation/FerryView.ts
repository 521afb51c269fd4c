/*
 * Shows the chance and the cost of the next breakthrough, offers pills, and plays the outcome. A
 * chance below 1 leads through a question first, a certain one straight to the request. The result
 * is decided by the server: its reply comes in through updateByModel, which reads the outcome from
 * the model, hides the controls and either plays the scene or jumps to its end. Gains, news and
 * new features are held back until the story has been told.
 */
import { AvatarUtil } from '@/common/AvatarUtil';
import { CultivationConfig } from '@/common/config/CultivationConfig';
import { ItemConfig } from '@/common/config/ItemConfig';
import { SettingIds } from '@/common/config/SettingIds';
import { GameUtils } from '@/common/GameUtils';
import { ItemUtils } from '@/common/ItemUtils';
import type { Gains } from '@/common/item/gainEntries';
import { qualityName } from '@/common/item/qualityName';
import { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { accMul } from '@/framework/helpers/decimals';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { BaseModel } from '@/framework/module/BaseModel';
import { services } from '@/framework/services';
import { SoundConst } from '@/framework/sound/SoundConst';
import { toast } from '@/framework/toast';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import type { CultivationModel } from './CultivationModel';
import { mortalTribulation, type Tribulation } from './tribulations';

const CHANCE = 6003;
const LOSS = 6004;
const NO_PILL = 6022;
const CERTAIN = 6105;
const PILL_DESC = 6136;
const SKIP = 9237;
/** The story: how it begins, and its last two lines either way. */
const BEGINNING = [9137, 9145, 9146];
const WITHSTOOD = 9134;
const REACHED = 9135;
const BROKEN = 9141;
const LOST = 9142;

/** What is asked before a tribulation, and means nothing once it has begun. */
const QUESTIONS = [ViewConst.FerryTipView, ViewConst.FerryConsumeView];

/** Milliseconds in which a line fades in, and for which a skipped tribulation shows before new features do. */
const FADE = 500;
const GLANCE = 2000;

const NO_COUNTERS: readonly number[] = [];

const { Setting } = ControllerConst;

/** The breakthrough to the next realm level: its chance, pills that raise it, and the tribulation itself. */
export class FerryView extends skinned(BaseView<CultivationModel>, 'FerryViewSkin') {
  /**
   * A subclass names its own view id and tribulation here; the rest of the flow is shared. The
   * explicit types leave room for values other than these defaults.
   */
  protected readonly viewId: number = ViewConst.FerryView;
  protected readonly tribulation: Tribulation = mortalTribulation;

  override open(): void {
    super.open();
    GameUtils.setAdapterDealShow(false);
    // The switch belongs to GameUtils and not to this view, so it has to be turned back when the
    // view closes.
    this.own(() => GameUtils.setAdapterDealShow(true));
    GameUtils.setViewFixAllHeight(this);
    this.fullDlg.addHomeHeadIds(NO_COUNTERS);
    this.fullDlg.addHomeBottomIds(this.viewId);
    this.scene.updateBody();
  }

  override refresh(): void {
    const { pillId, loss } = this.model;
    // Floors, so that a chance of 0.605 reads 60%, and caps what cards add beyond certainty at
    // 100%. Plain multiplication would turn 0.29 into 28.999999999999996 and show 28%.
    const percent = Math.min(Math.floor(accMul(this.model.getSuccessRatio(), 100)), 100);
    const pill = ItemConfig.getItemData(pillId);
    this.lbSuccess.textFlow = trRich(CHANCE, `${percent}%`);
    this.lbLose.textFlow = trRich(LOSS, loss);
    this.lbName.textFlow = qualityName(pill?.quality, pill?.name ?? '');
    this.lbDesc.textFlow = trRich(PILL_DESC, new Rich(pill?.desc ?? ''));
    this.item.data = {
      item: { i: pillId, c: ItemUtils.getItemCount(pillId) },
      showNum: true,
      callBack: () => this.openUseView(),
    };
    this.skipBtn.data = { text: trRich(SKIP), isShow: Boolean(services.hasSetting(SettingIds.ferry)) };
  }

  override updateByModel(_model: BaseModel, message?: unknown, gains?: Gains): void {
    this.refreshSoon();
    if (message === ProtoType.AVATAR_RESETROLE_RES) this.scene.updateBody();
    // The message says only that a reply has come. The outcome is read from the model, which must
    // hold the new isSuc by now.
    if (message === ProtoType.CULTIVATION_UPGRADE_BOUNDARY_RES) this.#undergo(gains);
  }

  startFerry(): void {
    if (this.model.getSuccessRatio() < 1) App.ViewManager.open(ViewConst.FerryTipView);
    else this.applyFunc(ProtoType.CULTIVATION_UPGRADE_BOUNDARY_REQ);
  }

  openUseView(): void {
    const { pillId } = this.model;
    // The lack of pills is checked first, so a player without any is told so even when the chance
    // is already certain.
    if (!ItemUtils.getItemCount(pillId)) toast(NO_PILL, ItemConfig.getItemName(pillId));
    else if (this.model.getSuccessRatio() >= 1) toast(CERTAIN);
    else App.ViewManager.open(ViewConst.FerryConsumeView);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.setResGp('release_ferry');
    for (const button of [this.leftBtn, this.btnLeave]) this.tap(button, () => this.closeSelf());
    this.tap(this.rightBtn, () => this.startFerry());
    // The tap only sends the request; the tick changes when refresh next reads the stored setting.
    this.tap(this.skipBtn, () =>
      this.applyControllerFunc(Setting, ProtoType.SETTING_SELECT_REQ, SettingIds.ferry),
    );
  }

  /** The server has decided. Gains and new features come also when the screen closes before their time. */
  #undergo(gains?: Gains): void {
    for (const question of QUESTIONS) App.ViewManager.close(question);
    const { isSuc } = this.model;
    const isSkipped = services.hasSetting(SettingIds.ferry);
    // Owned by the view, so closing early still checks for new features. After a failure there is
    // nothing to open, and the function does nothing.
    const showFeatures = isSuc ? this.own(() => AvatarUtil.checkOpenGuide(true)) : () => {};
    const showGains = this.showGainsLater(gains);
    const finish = () => {
      this.btnLeave.visible = true;
      this.tellNews();
      showGains();
    };
    this.playMusic(isSuc ? SoundConst.success1 : SoundConst.fail1, 1);
    for (const part of [this.fullDlg, this.bottomGp, this.skipBtn]) part.visible = false;
    const lines = this.#writeStory();
    if (isSkipped) {
      this.scene.showEnd(isSuc);
      this.after(GLANCE, showFeatures);
      finish();
      return;
    }
    // Collects news from here until finish tells it; a rise in power shown earlier would give the
    // outcome away. A skipped tribulation calls finish at once and needs no such delay.
    this.news = [];
    this.scene.play(this.tribulation, isSuc, showFeatures);
    // Each entry is the delay in milliseconds of the label with the same index, so a tribulation
    // can have at most five.
    const fades = this.tribulation.lines.map((time, index) =>
      this.tween(lines[index]!).set({ alpha: 0 }).wait(time).to({ alpha: 1 }, FADE),
    );
    // The leave button, the news and the gains hang on the last entry, which therefore has to be
    // the latest one, and the list must not be empty.
    fades.at(-1)?.call(finish);
  }

  /**
   * Three opening lines and two of the ending fill the five labels in order. The success line
   * names the realm of the role's present level, so the level must have risen before this runs; a
   * failure leaves it, and with it the loss, as it was.
   */
  #writeStory() {
    const name = AvatarUtil.getName();
    const ending = this.model.isSuc
      ? [trRich(WITHSTOOD), trRich(REACHED, name, CultivationConfig.getBoundaryName(AvatarUtil.getLv()))]
      : [trRich(BROKEN), trRich(LOST, name, this.model.loss)];
    const lines = [this.lb1, this.lb2, this.lb3, this.lb4, this.lb5];
    [...BEGINNING.map((id) => trRich(id)), ...ending].forEach((text, index) => {
      lines[index]!.textFlow = text;
    });
    this.labelGp.visible = true;
    return lines;
  }
}
