import { type Container, Graphics } from 'pixi.js';
import { Palette } from '@/engine/Palette';
import { type ScaleMode, stage } from '@/engine/Stage';
import { Group } from '@/engine/ui/Group';
import { BaseClass } from './BaseClass';
import { services } from './services';

/** Fits the design stage to the window and holds the root of the screen layers. */
export class StageUtils extends BaseClass {
  /** Set when the device counts as full-screen: then no strips are left free, however wide the window. */
  isOverIpa = false;
  fullDlgWidth = 0;
  #designWidth = 720;
  #designHeight = 1280;
  #onResize: (() => void) | undefined;
  #root: Group | undefined;
  readonly #frame = new Graphics();

  getWidth(): number {
    return stage.width;
  }

  getHeight(): number {
    return stage.height;
  }

  getStage(): Container {
    return stage;
  }

  /** The root of the screen layers, "allUILayer". */
  getUIStage(): Group {
    if (this.#root) return this.#root;
    this.#root = new Group();
    this.#root.name = 'allUILayer';
    this.#root.touchThrough = true;
    this.#root.percentWidth = 100;
    this.#root.percentHeight = 100;
    stage.addChild(this.#root);
    this.#clip();
    return this.#root;
  }

  setTouchChildren(on: boolean): void {
    stage.interactiveChildren = on;
  }

  setFrameRate(framesPerSecond: number): void {
    stage.frameRate = framesPerSecond;
  }

  setScaleMode(mode: ScaleMode): void {
    stage.setScaleMode(mode);
  }

  /** Fits a design of this size to the window, now and whenever the window changes, on hosts that want it. */
  startFullscreenAdaptation(designWidth: number, designHeight: number, onResize?: () => void): void {
    this.#designWidth = designWidth;
    this.#designHeight = designHeight;
    this.#onResize = onResize;
    if (services.device.fitsStage()) this.followWindow();
  }

  /** Fits the design to the window from now on, whatever the host. */
  followWindow(): void {
    stage.off('window', this.stageOnResize, this);
    stage.on('window', this.stageOnResize, this);
    this.stageOnResize();
  }

  stageOnResize(): void {
    const { width, height } = stage.windowSize;
    const fullScreen = services.device.isFullScreen();
    if (fullScreen) this.fullDlgWidth = this.#designWidth;
    const fitted = fitDesign(width, height, this.#designWidth, this.#designHeight, fullScreen);
    this.isOverIpa = fullScreen;
    stage.setScaleMode(fitted.mode);
    stage.setContentSize(fitted.width, fitted.height);
    this.#clip();
    this.#onResize?.();
  }

  getDesignWidth(): number {
    return this.#designWidth;
  }

  getDesignHeight(): number {
    return this.#designHeight;
  }

  /** The shades of popups and the land of the home screen are larger than the stage, and mustn't reach into free strips. */
  #clip(): void {
    const root = this.#root;
    if (!root) return;
    const hasStrips = stage.scaleMode === 'showAll';
    if (hasStrips)
      root.addChild(this.#frame.clear().rect(0, 0, stage.width, stage.height).fill(Palette.white));
    else this.#frame.removeFromParent();
    root.mask = hasStrips ? this.#frame : null;
  }
}

/** Whether the window is taller than the screens are designed for. */
export function isTallWindow(): boolean {
  const { width, height } = stage.windowSize;
  return height * 720 > width * 1280;
}

/**
 * The content size for a window: a window wider than 4:5 shows the whole design between free strips, others are
 * filled; one wider than the design gains width there.
 */
export function fitDesign(
  windowWidth: number,
  windowHeight: number,
  designWidth: number,
  designHeight: number,
  fullScreen = false,
): { mode: ScaleMode; width: number; height: number } {
  if (!fullScreen && windowWidth > 0.8 * windowHeight) {
    return { mode: 'showAll', width: designWidth, height: designHeight };
  }
  const ratio = windowWidth / windowHeight / (designWidth / designHeight);
  const grown = Math.max(1, ratio);
  return {
    mode: 'fixedWidth',
    width: Math.floor(designWidth * grown),
    height: Math.floor(designHeight * grown),
  };
}
