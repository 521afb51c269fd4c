import type { Container } from 'pixi.js';
import { Ease } from '@/engine/motion/Ease';
import type { Motion } from '@/engine/motion/TweenChain';
import { tween } from '@/engine/motion/tween';
import { Palette } from '@/engine/Palette';
import type { Box } from '@/engine/ui/Box';
import { Component, skinned } from '@/engine/ui/Component';
import { comeWhole } from '@/engine/ui/comeWhole';
import { LineLayout } from '@/engine/ui/layouts';
import { centreOf } from '@/framework/DisplayUtils';
import { tr } from '@/framework/tr';
import { Handler } from './Handler';
import { screenOf } from './screenOf';
import { setGrid } from './setGrid';

/** Milliseconds until a popup shows, so that its content is laid out by then. */
const DELAY = 40;

/** The room around the content that the frame follows: above it for the title, or else the close button, and below. */
const ABOVE = 84;
const ABOVE_UNTITLED = 52;
const BELOW = 36;

/** What of the frame's width the title leaves to the close button and the ends of its ribbon; and to its ornaments. */
const BESIDE_TITLE = 240;
const ORNAMENTS = 132;

/** How it comes up then, and for how long. */
const START = 0.95;
const OPENING = 160;

/** The frame of all popups: a dimmed backdrop and a box with a title and a close button. */
export class CommonDlg extends skinned(Component, 'CommonDlgSkin', {
  bgImgStr: 'dl_img_gg_png',
  bgX: 0,
  bgY: 0,
  middleImgStr: '',
  middleX: 0,
  middleY: 0,
  topImgStr: 'com_img_shuzi_png',
  topX: -25,
  topY: -35,
  topVisible: true,
  btnImgStr: 'dl_btn_close_png',
  /** The close button's place in the title row: its right edge and its vertical centre. */
  theRight: 12,
  theCenter: -12,
  titleV: true,
  titleY: 18,
  title: '标题',
  /** The text id of the title; 0 where the title is given directly. */
  textId: 0,
  titleColor: Palette.title as number | string,
  dlgWidth: 618,
  dlgHeight: 854,
  /** The part of the popup whose height the frame follows: the content, which then stands below the title. */
  fits: '',
  /** Where skins may put the ornaments of the title. */
  HWLeft: 107,
  HWRight: 107,
  HWGap: 20,
  HWShow: true,
  dlgVC: 0,
}) {
  readonly #close = new Handler(() => screenOf(this)?.closeSelf());
  #closesBeside = true;
  #opening: Motion | undefined;
  #content: Box | undefined;

  /** What the close button and a tap beside the box call; without a handler they close the screen. */
  setCloseHandler(call: () => void, owner?: unknown): void {
    this.#close.set(call, owner);
  }

  setCloseBtnVisible(visible: boolean): void {
    this.btnClose.visible = visible;
  }

  /** Whether a tap beside the box closes the popup. */
  setRectBgClick(closes = true): void {
    this.#closesBeside = closes;
  }

  /** Shows or hides the ornaments beside the title. */
  hideXian(shown: boolean): void {
    this.HWShow = shown;
  }

  /** The field of the background that is stretched; see `setGrid`. */
  setBgGrid(x: number, y: number, width: number, height: number): void {
    if (this.bgImg) setGrid(this.bgImg, x, y, width, height);
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    // It comes up from its middle, which is known once it is laid out.
    this.on('resize', () => this.parent?.origin.copyFrom(centreOf(this)));
    this.btnClose.on('pointertap', () => this.#close.run());
    this.rectBg.on('pointertap', () => {
      if (this.#closesBeside) this.#close.run();
    });
  }

  protected override propertyChanged(key: string): void {
    super.propertyChanged(key);
    if (key === 'textId' && this.textId) this.title = tr(this.textId);
    if (key === 'titleV' || key === 'dlgVC') this.#fit();
    if (['title', 'dlgWidth', 'HWShow'].includes(key)) this.#fitTitle();
    if (key === 'HWGap') {
      this.titleRow.layout = new LineLayout(false, { gap: this.HWGap, align: 'center', pack: 'center' });
    }
  }

  protected override enterStage(): void {
    super.enterStage();
    if (this.fits) this.#follow(screenOf(this)?.part(this.fits));
    this.#appear(this.parent!);
  }

  protected override leaveStage(): void {
    super.leaveStage();
    this.#opening?.stop();
    this.#close.clear();
  }

  #follow(content: Box | undefined): void {
    if (!content || content === this.#content) return;
    this.#content = content;
    content.horizontalCenter = 0;
    content.on('resize', () => this.#fit());
    this.#fit();
  }

  #fit(): void {
    const content = this.#content;
    if (!content) return;
    const above = this.titleV ? ABOVE : ABOVE_UNTITLED;
    content.verticalCenter = this.dlgVC + (above - BELOW) / 2;
    this.dlgHeight = above + content.height + BELOW;
  }

  /** A long title needs the room of its ornaments. */
  #fitTitle(): void {
    const { titleLb, zuoImg, youImg } = this;
    if (!titleLb) return;
    titleLb.maxWidth = this.dlgWidth - BESIDE_TITLE;
    const isShort = titleLb.width <= titleLb.maxWidth - ORNAMENTS;
    for (const ornament of [zuoImg, youImg]) {
      ornament.visible = this.HWShow && isShort;
      ornament.includeInLayout = isShort;
    }
  }

  /** Brings frame and content up together: what the screen shows lies beside the frame, not in it. */
  #appear(screen: Container): void {
    const show = () => {
      this.visible = true;
    };
    const waitForPictures = () => {
      show();
      opening.pause();
      comeWhole(screen, () => opening.resume());
    };
    this.visible = false;
    const opening = tween(screen).set({ alpha: 0, scale: START }).wait(DELAY).call(waitForPictures);
    opening.to({ alpha: 1, scale: 1 }, OPENING, Ease.cubicOut);
    void opening.finished.then(() => {
      // A popup that was closed on its way may be kept and opened again.
      if (screen.destroyed) return;
      screen.alpha = 1;
      screen.scale.set(1);
      show();
    });
    this.#opening = opening;
  }
}
