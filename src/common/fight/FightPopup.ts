import type { Container, PointData } from 'pixi.js';
import { popBmpLab, popGroup, popImage, pushBmpLab, pushGroup, pushImage } from '@/common/display/pool';
import { tween } from '@/engine/motion/tween';
import type { BitmapLabel } from '@/engine/ui/BitmapLabel';
import { isBox } from '@/engine/ui/Box';
import type { Group } from '@/engine/ui/Group';
import type { Image } from '@/engine/ui/Image';
import { FlyFontIds } from './FightReport';

/** A picture with a number to its right; either may be missing. */
export interface PopupLook {
  picture?: string;
  /** Written only when both are given. */
  font?: string;
  text?: string;
  /** The point of the picture that lies on the place; without one everything is centred there. */
  anchor?: PointData;
}

/** How a pop-up begins, overshoots, settles, holds and fades. Times are milliseconds at any speed of a replay. */
export interface PopupMotion {
  alpha: number;
  scale: number;
  overshoot: number;
  grow: number;
  settle: number;
  hold: number;
  fade: number;
  /** Points that it rises while it fades. */
  rise: number;
}

const number = {
  alpha: 1,
  scale: 0.32,
  overshoot: 1.3,
  grow: 170,
  settle: 80,
  hold: 580,
  fade: 630,
  rise: 15,
};

export const popupMotions = {
  /** Numbers and names of skills burst out and drift away. */
  number,
  /** Effects are stamped on. */
  effect: { ...number, alpha: 0.42, scale: 2, overshoot: 0.9, fade: 370, rise: 0 },
} satisfies Record<string, PopupMotion>;

export const FightFonts = {
  hurt: 'zd_fonts_baojsz_fnt',
  heavy: 'zd_fonts_yellow_fnt',
  heal: 'zd_fonts_huixsz_fnt',
  frozen: 'zd_fonts_blue_fnt',
} as const;

/** The word of each kind of floating text, and the font of its number if it has one. */
const KINDS: Readonly<Record<number, PopupLook>> = {
  [FlyFontIds.dodge]: { picture: 'zd_fonts_shanbicg_png' },
  [FlyFontIds.vertigo]: { picture: 'zd_fonts_xy_png' },
  [FlyFontIds.confusion]: { picture: 'zd_fonts_hl_png' },
  [FlyFontIds.block]: { picture: 'zd_fonts_ged_png', font: FightFonts.hurt },
  [FlyFontIds.baoji]: { picture: 'zd_fonts_baoj_png', font: FightFonts.heavy },
  [FlyFontIds.baojiAndCross]: { picture: 'zd_fonts_bjct_png', font: FightFonts.heavy },
  [FlyFontIds.cross]: { picture: 'zd_fonts_chuant_png', font: FightFonts.hurt },
  [FlyFontIds.huixin]: { picture: 'zd_fonts_hx_png', font: FightFonts.heavy },
  [FlyFontIds.hxct]: { picture: 'zd_fonts_hxct_png', font: FightFonts.heavy },
  [FlyFontIds.hxgd]: { picture: 'zd_fonts_hxgd_png', font: FightFonts.heavy },
};

/** How blood that is lost or gained reads, by a kind of `FlyFontIds`. */
export function bloodLook(fontId: number, hp = 0, isAdd = false): PopupLook {
  const look = KINDS[fontId] ?? { font: FightFonts.hurt };
  if (!look.font) return look;
  return isAdd ? { ...look, font: FightFonts.heal, text: `+${hp}` } : { ...look, text: `-${hp}` };
}

/** It keeps so far from the edges of its layer. */
const MARGIN = 8;

/** A floating number, the sign of an effect or the name of a skill. It shows at once and goes by itself. */
export class FightPopup {
  /** Called once, when it has gone. */
  onStop: (() => void) | undefined;
  #body: Group | undefined;
  readonly #image: Image | undefined;
  readonly #label: BitmapLabel | undefined;
  readonly #forget: () => void;

  constructor(layer: Container, { x, y }: PointData, look: PopupLook, motion: PopupMotion = number) {
    const body = popGroup();
    this.#body = body;
    body.includeInLayout = false;
    body.setSize(100, 30);
    body.pivot.copyFrom(look.anchor ?? { x: 50, y: 15 });
    if (!look.anchor) body.layout = 'row align=center pack=center';
    if (look.picture) this.#image = body.addChild(popImage(look.picture));
    if (look.font && look.text) {
      this.#label = body.addChild(Object.assign(popBmpLab(), { font: look.font, text: look.text }));
    }
    layer.addChild(body);
    const room = isBox(layer) ? layer.width : Number.POSITIVE_INFINITY;
    const parts = [this.#image, this.#label].filter((part) => part !== undefined);
    const keepInside = () => {
      const width = parts.reduce((sum, part) => sum + part.preferred(Number.NaN).width, 0);
      const before = look.anchor?.x ?? width / 2;
      // Where it bursts out or is stamped on it is larger for a moment.
      const scale = Math.max(motion.overshoot, body.scale.x);
      const reach = (part: number) => Math.max(part + MARGIN, part * scale);
      body.x = Math.max(reach(before), Math.min(room - reach(width - before), x));
    };
    keepInside();
    // Pictures and fonts may come a moment later.
    for (const part of parts) part.on('resize', keepInside);
    this.#forget = () => {
      for (const part of parts) part.off('resize', keepInside);
    };
    tween(body, { onChange: keepInside })
      .set({ y, alpha: motion.alpha, scale: motion.scale })
      .to({ alpha: 1, scale: motion.overshoot }, motion.grow)
      .to({ scale: 1 }, motion.settle)
      .wait(motion.hold)
      .to({ alpha: 0, y: y - motion.rise }, motion.fade)
      .call(() => this.stop());
  }

  /** Takes it away and gives its pieces back. */
  stop(): void {
    const body = this.#body;
    if (!body) return;
    this.#body = undefined;
    this.#forget();
    body.removeFromParent();
    pushGroup(body);
    if (this.#image) pushImage(this.#image);
    if (this.#label) pushBmpLab(this.#label);
    this.onStop?.();
  }
}
