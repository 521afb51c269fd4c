import { stage } from '@/engine/Stage';
import { Image } from '@/engine/ui/Image';
import { LayerManager } from '@/framework/view/layers';

/** What can give way to the band. */
export interface Screen {
  y: number;
  percentHeight: number;
}

/** Stages narrower than this share of their height are taller than the host's screens allow for. */
const TALL = 0.5;
/** How far the band's lower edge reaches over the screens. */
const EDGE = 5;

const isTall = () => stage.width / stage.height < TALL;

/** A picture along the top of tall screens, where the host's own buttons lie. The game's screens begin below it. */
export class TopBand {
  image: Image | undefined;
  /** False while a screen takes the whole height. */
  #isWanted = true;

  /** The band is as high as its picture unless told otherwise. */
  constructor(private readonly height: number | 'picture') {}

  /** How much of the stage it covers now. */
  get covered(): number {
    return this.image?.parent && this.image.visible ? this.image.height : 0;
  }

  /** Shows the band where the stage is tall, also when that changes: phones are folded and turned. */
  show(): void {
    stage.off('resize', this.#fit, this).on('resize', this.#fit, this);
    this.#fit();
  }

  /** Gives the whole stage to the screens for a while, or takes the top back. */
  setShown(shown: boolean): void {
    this.#isWanted = shown;
    if (this.image) this.#fit();
  }

  /** Lets a screen begin below the band, where there is one. */
  makeRoom(screen: Screen): void {
    if (!isTall()) return;
    const height = this.height === 'picture' ? (this.image?.height ?? 0) : this.height;
    const top = Math.max(0, height - EDGE);
    screen.y = top;
    screen.percentHeight = Math.floor(((stage.height - top) / stage.height) * 10_000) / 100;
  }

  #fit(): void {
    if (isTall()) {
      this.image ??= this.#create();
      if (this.image.parent !== LayerManager.UI_Tips) LayerManager.UI_Tips.addChild(this.image);
    }
    if (this.image) this.image.visible = this.#isWanted && isTall();
    this.#placeLayers();
  }

  #create(): Image {
    const image = Object.assign(new Image('kp_bg_bjt_jpg'), {
      width: stage.width,
      height: this.height === 'picture' ? Number.NaN : this.height,
      top: 0,
      horizontalCenter: 0,
    });
    // The picture's own height is known only when it is there.
    image.on('load', this.#placeLayers, this);
    return image;
  }

  #placeLayers(): void {
    const { GAME, UI_Main, FIXED_UI, UI_Popup } = LayerManager;
    for (const layer of [GAME, UI_Main, FIXED_UI, UI_Popup]) {
      Object.assign(layer, { y: 0, percentHeight: 100 });
      if (this.image?.visible) this.makeRoom(layer);
    }
  }
}
