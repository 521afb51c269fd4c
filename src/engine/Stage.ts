import { autoDetectRenderer, Container, type Renderer, RendererType } from 'pixi.js';
import { hasChanged } from './changed';
import { clock } from './clock';
import { FramePace } from './FramePace';
import { CanvasPlace } from './host/CanvasPlace';
import { Palette } from './Palette';
import { drawSharpCopies } from './sharpCopies';
import { textTextures } from './text/textTextures';
import { markStage } from './ui/Box';
import { countPixelsDrawn } from './ui/filters';
import { Group } from './ui/Group';
import { strayTaps } from './ui/StrayTaps';
import { TouchBoundary } from './ui/TouchBoundary';
import './batchTextures';
import './canvasBlending';
import './canvasMasks';

/** How the content fits the window: all of it, with free strips if need be, or as wide as the window. */
export type ScaleMode = 'showAll' | 'fixedWidth';

/** The longest that a still picture stands before it is drawn again, in milliseconds. */
const REST = 400;

interface StageOptions {
  /** The element that the canvas fills. */
  host: HTMLElement;
  background?: number;
  /** Forces the fallback, to see what phones without WebGL see. */
  canvas?: boolean;
}

/**
 * The root of everything that is drawn. Its `width` and `height` are the size of the stage in points, which follows
 * the window. Emits `resize` when they change, `window` when the window does, and `pause` and `resume` when the page is
 * hidden and shown again.
 */
export class Stage extends Group {
  scaleMode: ScaleMode = 'showAll';
  /** Frames per second at the most. */
  frameRate = 60;
  #contentWidth = 720;
  #contentHeight = 1280;
  #window = { width: 720, height: 1280 };
  #renderer: Renderer | undefined;
  #drawn = Number.NEGATIVE_INFINITY;
  readonly #root = new Container();

  constructor() {
    super();
    this.name = 'stage';
    this.touchThrough = true;
    this.#root.addChild(this);
    markStage(this.#root);
    this.fit(720, 1280);
  }

  get renderer(): Renderer | undefined {
    return this.#renderer;
  }

  /** The size of the window in its own points. */
  get windowSize(): { width: number; height: number } {
    return this.#window;
  }

  /** The size that screens are designed for, before it is fitted to the window. */
  setContentSize(width: number, height: number): void {
    if (width === this.#contentWidth && height === this.#contentHeight) return;
    this.#contentWidth = width;
    this.#contentHeight = height;
    this.fit(this.#window.width, this.#window.height);
  }

  setScaleMode(mode: ScaleMode): void {
    if (mode === this.scaleMode) return;
    this.scaleMode = mode;
    this.fit(this.#window.width, this.#window.height);
  }

  /** Starts drawing, with WebGL where there is some. */
  async start(options: StageOptions): Promise<void> {
    const { host } = options;
    const renderer = await autoDetectRenderer({
      preference: options.canvas ? 'canvas' : ['webgl', 'canvas'],
      background: options.background ?? Palette.ink,
      resolution: Math.min(3, window.devicePixelRatio || 1),
      autoDensity: true,
      antialias: true,
      width: host.clientWidth,
      height: host.clientHeight,
    });
    this.#renderer = renderer;
    countPixelsDrawn(renderer);
    if (renderer.type === RendererType.WEBGL) drawSharpCopies(renderer.limits.maxBatchableTextures);
    TouchBoundary.install(renderer.events);
    host.append(renderer.canvas);
    const place = new CanvasPlace(host, renderer.canvas, (width, height) => {
      renderer.resize(width, height);
      this.#drawn = Number.NEGATIVE_INFINITY;
      this.fit(width, height);
      this.emit('window');
    });
    place.follow();
    document.addEventListener('visibilitychange', () => this.emit(document.hidden ? 'pause' : 'resume'));
    clock.onFrame('timers', () => place.follow());
    clock.onFrame('render', () => this.#draw(renderer));
    this.#run();
  }

  /** Goes on showing the last frame until the function that it returns is called. */
  keepPicture(): () => void {
    strayTaps.pictureHolds++;
    return () => void strayTaps.pictureHolds--;
  }

  /** Fits the stage to a window of this size. */
  fit(width: number, height: number): void {
    this.#window = { width, height };
    const byWidth = width / this.#contentWidth;
    const scale = this.scaleMode === 'fixedWidth' ? byWidth : Math.min(byWidth, height / this.#contentHeight);
    this.width = this.#contentWidth;
    this.height = this.scaleMode === 'fixedWidth' ? height / scale : this.#contentHeight;
    this.scale.set(scale);
    strayTaps.scale = scale;
    this.position.set((width - this.width * scale) / 2, (height - this.height * scale) / 2);
    textTextures.scale = scale;
    textTextures.resolution = scale * (this.#renderer?.resolution ?? 1);
  }

  /**
   * A screen on which nothing moves isn't drawn again, which spares the battery. A picture that changed without its
   * owner's knowledge, such as a video, still follows a few times a second.
   */
  #draw(renderer: Renderer): void {
    // A window of a new size has lost its last frame.
    if (strayTaps.pictureHolds && Number.isFinite(this.#drawn)) return;
    const group = this.#root.renderGroup;
    const rested = clock.now() - this.#drawn >= REST;
    if (group && !rested && !hasChanged(group)) return;
    this.#drawn = clock.now();
    renderer.render(this.#root);
  }

  #run(): void {
    const pace = new FramePace();
    const frame = (time: number) => {
      requestAnimationFrame(frame);
      if (pace.takes(time, this.frameRate)) clock.frame();
    };
    requestAnimationFrame(frame);
  }
}

export const stage = new Stage();
