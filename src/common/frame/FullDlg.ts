import type { Container } from 'pixi.js';
import { Component, skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { BaseView } from '@/framework/view/BaseView';
import { TipsConfig } from '../config/TipsConfig';
import { openHelp } from '../popup/help/openHelp';
import { wearAnniversary } from './anniversary';
import { Handler } from './Handler';
import type { BottomBar, HeadBar, HeadIds } from './homeBars';
import { screenOf } from './screenOf';

/**
 * The frame of a full screen: background, title row with the back and help buttons, decorations. While it is shown,
 * the bars above and below show what belongs to its screen.
 */
export class FullDlg extends skinned(Component, 'BasePanelSkin', {
  titleImgStr: '',
  /** Where the room of the title begins; it stands in the middle of it. */
  titleLeft: 90,
  bgImgStr: 'com_img_tyzhezhaodi_jpg',
  bgImgStr2: 'com_img_dajz_png',
  bgImgStr3: '',
  bannarStr: '',
  xianImgShow: false,
  helpBtnShow: false,
  /** What the help button explains: a row of the help table. */
  helpId: 0,
  flowerImgShow: true,
  flowerImgTop: 70,
  flowerImgStr: 'com_img_hua_png',
}) {
  /** What this frame has added to the head bar. */
  homeHeadIds: HeadIds | undefined;
  /** The screen that this frame has marked in the bottom bar. */
  viewId: number | undefined;
  readonly #close = new Handler(() => this.#screen?.closeSelf());
  readonly #back = new Handler();
  #screen: BaseView | undefined;
  #undress: (() => void) | undefined;

  /** What the back button calls where it has no handler of its own; without one it closes the screen. */
  setCloseHandler(call: () => void, owner?: unknown): void {
    this.#close.set(call, owner);
  }

  setBackHandler(call: () => void, owner?: unknown): void {
    this.#back.set(call, owner);
  }

  /** Shows the amounts of up to three items in the head bar while this frame is shown. */
  addHomeHeadIds(ids: HeadIds): void {
    const bar = headBar();
    if (!bar) return;
    // The bar knows a list by itself, and several screens may share one.
    const own = [...ids];
    bar.addHomeHeadIds(own, this.homeHeadIds);
    this.homeHeadIds = own;
  }

  /** Lets the head bar read its amounts again, for one that changes without the server. */
  updateHomeHead(): void {
    headBar()?.updateView();
  }

  removeHomeHeadIds(): void {
    if (this.homeHeadIds) headBar()?.removeHomeHeadIds(this.homeHeadIds);
    this.homeHeadIds = undefined;
  }

  /** Marks the button of a screen in the bottom bar while this frame is shown. */
  addHomeBottomIds(viewId: number): void {
    if (bottomBar()?.addHomeBottomIds(viewId, this.viewId)) this.viewId = viewId;
  }

  removeHomeBottomIds(): void {
    if (this.viewId !== undefined) bottomBar()?.removeHomeBottomIds(this.viewId);
    this.viewId = undefined;
  }

  /** Lets the bottom bar refuse taps while a fight is still to be shown. */
  preventClick(isHeld: boolean): void {
    bottomBar()?.preventClick(isHeld);
  }

  changeFlower(image: string): void {
    this.flowerImgStr = image;
  }

  setFlowerState(shown: boolean): void {
    this.flowerImgShow = shown;
  }

  /** Puts background and title above the decorations. */
  setViewTop(): void {
    this.addChild(this.bgGroup);
  }

  /** Lays a map behind the title. The trees would cover its corners. */
  layMap(map: Container): void {
    this.leftTree.visible = this.rightTree.visible = false;
    this.bgGroup.addChildAt(map, 1);
  }

  /** Others than those with a `helpId` listen to `helpBtn`, or override this. */
  onClickHelp(): void {
    if (this.helpId) openHelp(TipsConfig.getHelpContent(this.helpId));
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.backBtn.on('pointertap', () => (this.#back.isSet ? this.#back : this.#close).run());
    this.helpBtn.on('pointertap', () => this.onClickHelp());
  }

  protected override propertyChanged(key: string): void {
    super.propertyChanged(key);
    if (key === 'helpId') this.helpBtnShow = this.helpId > 0;
    // Until the background is there, the screen below must not show through.
    if (key === 'bgImgStr') this.groundRect.visible = Boolean(this.bgImgStr);
  }

  protected override enterStage(): void {
    super.enterStage();
    this.#screen = screenOf(this);
    if (this.#screen) App.ViewManager.addFullDlg(this.#screen);
    this.#screen?.on('raised', this.#comeUp, this);
    this.addChild(this.flowerImg, this.rightTree, this.leftTree);
    this.#undress = wearAnniversary([
      [this.baseTopBgImg, 'zjm_img_ziyuandi_png', 'znqd_img_zyd_png'],
      [this.backBtn, 'df_btn_gh_png', 'znqd_btn_gh_png'],
    ]);
  }

  protected override leaveStage(): void {
    super.leaveStage();
    this.#undress?.();
    if (this.#screen) App.ViewManager.removeFullDlg(this.#screen);
    this.#screen?.off('raised', this.#comeUp, this);
    this.removeHomeHeadIds();
    this.removeHomeBottomIds();
    // With it the bars forget what came up after it, which may still be on top.
    App.ViewManager.mainScreen?.emit('raised');
    this.#close.clear();
    this.#back.clear();
  }

  /** Its screen is on top again, and so is what it has asked of the bars. */
  #comeUp(): void {
    if (this.homeHeadIds) this.addHomeHeadIds(this.homeHeadIds);
    if (this.viewId !== undefined) this.addHomeBottomIds(this.viewId);
  }
}

// The bars belong to the home module; frames know them by what they can do.
const headBar = () => App.ViewManager.getOpenView(ViewConst.HomeHead) as unknown as HeadBar | undefined;
const bottomBar = () => App.ViewManager.getOpenView(ViewConst.HomeBottom) as unknown as BottomBar | undefined;
