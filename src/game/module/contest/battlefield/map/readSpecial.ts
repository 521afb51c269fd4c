import type { EffectOptions } from '@/framework/effects/EffectOptions';

/** The play count of an effect that plays once and stays. */
const STAYS = -2;

/** How a consumable shows on a figure. */
export interface Special {
  name: string;
  /** It lies above the figure rather than below. */
  isAbove: boolean;
  /** The buff is over when it has played. */
  endsBuff: boolean;
  /** Counted from the middle of the figure. */
  options: EffectOptions;
}

/** Reads "name:width:height:x:y:scale:opacity:additive:layer:count:animation:action". */
export function readSpecial(text: string): Special {
  const fields = text.split(':');
  const [, width = 0, height = 0, x, y, scale = 1, alpha = 1, glows, layer, count = 0] = fields.map(Number);
  return {
    name: fields[0] ?? '',
    isAbove: Boolean(layer),
    endsBuff: count > 0,
    options: {
      x,
      y,
      offsetX: width / 2,
      offsetY: height / 2,
      scale,
      alpha,
      blendMode: glows ? 'add' : undefined,
      playNum: count === STAYS ? 1 : count,
      unRemove: count === STAYS,
      aniName: fields[10] || undefined,
      actionName: fields[11] || undefined,
    },
  };
}
