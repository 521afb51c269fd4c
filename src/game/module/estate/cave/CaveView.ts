/*
 * Shows one half of the cave at a time, painted from the models of the cave, the buildings and the
 * log. The arrows and a sideways swipe set viewType and refresh, which shows that half and hides
 * the other. Taps on the pictures go through #touch, which drops them if the same touch was a
 * swipe; this relies on the pointerup handler having run before the tap's. Model updates either
 * start the flying lines of a cycle or ask for a refresh.
 */
import type { FederatedPointerEvent } from 'pixi.js';
import { GameUtils } from '@/common/GameUtils';
import { enter, isOpen } from '@/common/gates';
import { type CavePlace, cavePlaces } from '@/common/hubs/cavePlaces';
import { LogType } from '@/common/log/LogType';
import { skinned } from '@/engine/ui/Component';
import type { Image } from '@/engine/ui/Image';
import { App } from '@/framework/App';
import type { ItemPair } from '@/framework/helpers/rewards';
import { ControllerConst, type ControllerId, type ControllerName } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { BaseModel } from '@/framework/module/BaseModel';
import { services } from '@/framework/services';
import { BaseView } from '@/framework/view/BaseView';
import { AlchemyVoOpt, BuildId } from '@/game/module/estate/product/ProductConst';
import type { MaidHost } from '@/game/module/social/maid/MaidConst';
import { FunctionID } from '@/platform/FunctionID';
import { CanDoEffect } from './CanDoEffect';
import type { CaveModel } from './CaveModel';

/** A touch that ends farther aside than this turns to the other half. */
const SWIPE = 100;
/** What needs no building; it is gray while its gate is shut. */
const PLACES = ['ckImg', 'jgsImg', 'lcImg', 'hmmcImg'] as const;
const BACKGROUNDS = ['df_bg_dfbjt_png', 'df_bg_dfbjt2_png'] as const;

/**
 * A place without an entry gives 0, and the callers pass that on as it is.
 */
const screenOf = (place: CavePlace) => cavePlaces.get(place) ?? 0;
const modelOf = <Name extends ControllerName>(id: ControllerId<Name>) =>
  App.ControllerManager.getControllerModel(id);

/** The picture of the cave in two halves: buildings, depot, maid and what has happened. */
export class CaveView extends skinned(BaseView<CaveModel>, 'CaveViewSkin') implements MaidHost {
  /** The half that is shown, 1 or 2. */
  viewType = 1;

  #prevX: number | undefined;
  /** The touch that is ending was a swipe, and no tap on what lies under it. */
  #hasSwiped = false;

  /**
   * Each name is also the key of the picture on this view, and `as const` keeps it literal so that
   * this[name] has a type. The groups are read while the fields are initialised, so the skin must
   * have made them by then, and childrenCreated, which loops over this list, has to run later.
   */
  readonly #buildings = [
    { id: BuildId.FORGE, name: 'lqfImg', glowGp: this.lqfBuildEffectGrp },
    { id: BuildId.LIBRARY, name: 'ycImg', glowGp: this.ycBuildEffectGrp },
    { id: BuildId.LOVER, name: 'xfImg', glowGp: this.xfBuildEffectGrp },
    { id: BuildId.WINE, name: 'jjImg', glowGp: this.jjBuildEffectGrp },
    { id: BuildId.DAN, name: 'ldsImg', glowGp: this.ldsBuildEffectGrp },
  ] as const;

  override open(viewType = 1): void {
    super.open(viewType);
    // Whatever is passed, only 1 or 2 is kept: 2 stays 2, and anything else becomes the first
    // half.
    this.viewType = viewType === 2 ? 2 : 1;
    this.fullDlg.addHomeBottomIds(ViewConst.Cave);
    this.logScroller.logType = LogType.CAVE;
    this.showMaid(true);
    this.maidGp.update();
    this.hmmcImg.visible =
      !services.hasFeature(FunctionID.XUNLU_EXAMINE_VERIFY_SERVER) &&
      !services.hasFeature(FunctionID.WEIXIN_EXAMINE_VERIFY_SERVER);
    for (const arrow of [this.to1Btn, this.to2Btn]) {
      this.tween(arrow, { loop: true }).to({ alpha: 0.55 }, 700).to({ alpha: 1 }, 700);
    }
  }

  override refresh(): void {
    const isFirst = this.viewType === 1;
    this.fullDlg.bgImgStr = BACKGROUNDS[isFirst ? 0 : 1];
    this.bGrp1.visible = this.to2Gp.visible = isFirst;
    this.bGrp2.visible = this.to1Gp.visible = !isFirst;
    // #showRuns starts clips and a timer, and refresh runs many times, so it goes through the
    // scope's redraw instead of being called directly.
    this.scope.redraw(() => this.#showRuns());
    for (const { id, name, glowGp } of this.#buildings) {
      this[name].gray = !modelOf(ControllerConst.Product).isBuildOpened(id);
      glowGp.visible = this.model.getBuildRedPoint(id);
      // The glow is made at the first refresh that needs it. Later ones only switch its group on
      // or off, so effects don't pile up.
      if (glowGp.visible && !glowGp.children.length) glowGp.addChild(new CanDoEffect());
    }
    for (const name of PLACES) this[name].gray = !isOpen(screenOf(name));
    this.logScroller.updateLogs(modelOf(ControllerConst.Log));
  }

  override updateByModel(model: BaseModel, id?: number, changes: readonly ItemPair[] = []): void {
    // What else changes doesn't interrupt her.
    if (model.controllerId === ControllerConst.Maid) this.maidGp.update();
    // The result of a cycle only starts the flying lines. Any other update, the maid's included,
    // asks for a refresh.
    if (id === ProtoType.RESOURCE_PRURES_RES) this.caveResFly.initData(changes);
    else this.refreshSoon();
  }

  /** The maid steps aside while one of her screens is open. Stores that review the game never see her. */
  showMaid(isShown: boolean): void {
    const isReviewed =
      services.hasFeature(FunctionID.IOS_EXAMINE_VERIFY_SERVER) ||
      services.hasFeature(FunctionID.XUNLU_EXAMINE_VERIFY_SERVER) ||
      GameUtils.getIsHideInWexin();
    this.maidGp.visible = isShown && !isReviewed;
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.eventMode = this.fullDlg.eventMode = 'static';
    this.listen(this, 'pointerdown', ({ global }: FederatedPointerEvent) => {
      // Kept in the view's own coordinates, so SWIPE is measured in its units, however the view is
      // scaled on the screen.
      this.#prevX = this.toLocal(global).x;
      this.#hasSwiped = false;
    });
    this.listen(this, 'pointerup', ({ global }: FederatedPointerEvent) =>
      this.#endTouch(this.toLocal(global).x),
    );
    this.tap(this.to1Btn, () => this.#turnTo(1));
    this.tap(this.to2Btn, () => this.#turnTo(2));
    for (const { id, name } of this.#buildings) {
      this.#touch(this[name], () => modelOf(ControllerConst.Product).visit(id, screenOf(name)));
    }
    for (const name of PLACES) this.#touch(this[name], () => enter(screenOf(name)));
    // She is hidden first, then the screen opens: the reward screen if her model has data to show,
    // else her usual one.
    this.#touch(this.maidGp.maidImg, () => {
      this.showMaid(false);
      App.ViewManager.open(
        modelOf(ControllerConst.Maid).getShowData() ? ViewConst.MaidRewardView : ViewConst.MaidView,
      );
    });
  }

  #touch(image: Image, act: () => void): void {
    this.tap(image, () => {
      if (!this.#hasSwiped) act();
    });
  }

  /**
   * From x = 300 to 199 the way is -101, a swipe to the second half; to 200 it is -100, which
   * still counts as a tap. Without a pointerdown before it the way is 0, and clearing #prevX keeps
   * an old start from being used twice.
   */
  #endTouch(x: number): void {
    const way = x - (this.#prevX ?? x);
    this.#prevX = undefined;
    this.#hasSwiped = Math.abs(way) > SWIPE;
    if (this.#hasSwiped) this.#turnTo(way > 0 ? 1 : 2);
  }

  /**
   * Refreshes at once and not through refreshSoon, so the new half is visible as soon as the touch
   * ends. Turning to the half already shown just repaints it.
   */
  #turnTo(viewType: number): void {
    this.viewType = viewType;
    this.refresh();
  }

  #showRuns(): void {
    const production = modelOf(ControllerConst.Product);
    const { alchemy, forging } = production;
    if (production.isBuildOpened(BuildId.DAN) && alchemy.waits) this.clip(this.ldFontEffGp, 'ld_font');
    // Everything below concerns the forge alone, so the alchemy room has to be dealt with above
    // this return.
    if (!production.isBuildOpened(BuildId.FORGE)) return;
    if (forging.cd.left() > 0) {
      this.clip(this.refinerEffGp, 'refiner');
      // Time alone ends a run, so a timer refreshes when the countdown is over, and the branch
      // below can then replace the running clip.
      this.after(forging.cd.left(), () => this.refresh());
    } else if (forging.waits) {
      // Each waiting run gets the lettering, but the finished clip belongs to the GET state only.
      if (forging.st === AlchemyVoOpt.GET) this.clip(this.refinerEffGp, 'refinerOk');
      this.clip(this.lqFontEffGp, 'lq_font');
    }
  }
}
