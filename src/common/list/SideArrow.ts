import { clock } from '@/engine/clock';
import type { Image } from '@/engine/ui/Image';
import type { Scroller } from '@/engine/ui/Scroller';

/** The way out of the scroller and the turn of a picture that points down. */
const SIDES = {
  up: { x: 0, y: -1, angle: 180 },
  down: { x: 0, y: 1, angle: 0 },
  left: { x: -1, y: 0, angle: 90 },
  right: { x: 1, y: 0, angle: -90 },
} as const;

export type Side = keyof typeof SIDES;

/** Where the picture of the arrows points: 0 right, 1 down. */
export type ArrowSet = 0 | 1;

/** How the arrows around one scroller look. */
export interface ArrowLook {
  set: ArrowSet;
  /** Distance from the edges inwards; below 0 the arrows stand outside. */
  offset: { vertical: number; horizontal: number };
  /** Where they stand from the middle of the scroller's parent, instead of beside the scroller's middle. */
  middle: { x?: number; y?: number };
  /** When they began to blink, if they do. */
  blinkStart: number | undefined;
}

/** An arrow fades in for so many milliseconds and out again. */
const FADE = 1200;
/** It does so in steps, so that a still screen isn't drawn at every frame for it. */
const STEPS = 20;
/** How much of what is seen one tap moves on. */
const PAGE = 0.8;

/** The arrow at one side of a scroller; a tap goes on that way. */
export class SideArrow {
  readonly #stopDrags: () => void;

  constructor(
    readonly side: Side,
    readonly image: Image,
    readonly scroller: Scroller,
  ) {
    image.visible = false;
    image.includeInLayout = false;
    image.anchor.set(0.5);
    image.eventMode = 'static';
    image.cursor = 'pointer';
    image.on('pointertap', this.#goOn, this);
    this.#stopDrags = scroller.followDragsOn(image);
  }

  /** Puts the arrow where it belongs. */
  place({ set, offset, middle, blinkStart }: ArrowLook): void {
    const { image, scroller } = this;
    const { parent } = scroller;
    if (!parent) return;
    if (image.parent !== parent) parent.addChild(image);
    const { x, y, angle } = SIDES[this.side];
    const length = set ? image.height * image.scale.y : image.width * image.scale.x;
    const inset = length / 2 + (y ? offset.vertical : offset.horizontal);
    image.angle = set ? angle : angle + 90;
    image.x = scroller.x + scroller.width / 2 + x * (scroller.width / 2 - inset);
    image.y = scroller.y + scroller.height / 2 + y * (scroller.height / 2 - inset);
    if (y && middle.x !== undefined) image.x = parent.width / 2 + middle.x;
    if (x && middle.y !== undefined) image.y = parent.height / 2 + middle.y;
    image.alpha = blinkStart === undefined ? 1 : fade(clock.now() - blinkStart);
  }

  release(): void {
    this.#stopDrags();
    this.image.off('pointertap', this.#goOn, this);
    this.image.visible = false;
  }

  #goOn(): void {
    const { x, y } = SIDES[this.side];
    this.scroller.scrollBy(x * this.scroller.width * PAGE, y * this.scroller.height * PAGE);
  }
}

function fade(time: number): number {
  const share = 1 - Math.abs(1 - ((time / FADE) % 2));
  return Math.round(share * STEPS) / STEPS;
}
