import { seeded } from '../random';
import { type Cell, type Sheet, sheetOf } from '../sheet';
import { boons } from './boons';
import type { LightClip } from './LightClip';
import { skies } from './skies';
import { spells } from './spells';
import { storms } from './storms';
import { strikes } from './strikes';

/** All lights of fights. */
export const lightClips = { ...strikes, ...spells, ...skies, ...storms, ...boons };
export type LightName = keyof typeof lightClips;

const PREFIX = 'zd_mc_';
/** What the game itself asks for by name. */
const named: Record<string, LightName> = { buff_disciple_summon: 'summons' };

const nameOf = (clip: string) => named[clip] ?? clip.replace(PREFIX, '');
const isLight = (name: string): name is LightName => Object.hasOwn(lightClips, name);

/** The clip of a light with the point at which it plays, for the columns of tables. */
export function light(name: LightName): { clip: string; x: number; y: number } {
  const [left, top] = lightClips[name].reach;
  return { clip: PREFIX + name, x: -left, y: -top };
}

/** The clip of a light of fights, when the name is that of one. */
export function lightSheet(clip: string): Sheet | undefined {
  const name = nameOf(clip);
  if (!isLight(name)) return undefined;
  const { reach, frames, frameRate, detail, canvas, draw }: LightClip = lightClips[name];
  const [left, top, right, bottom] = reach;
  const size = (points: number) => Math.round(points * detail);
  const cells = Array.from(
    { length: frames },
    (_, index): Cell => ({
      name: `${clip}_${index + 1}`,
      width: size(right - left),
      height: size(bottom - top),
      ...(canvas && {
        cutFrom: {
          x: size(canvas / 2 + left),
          y: size(canvas / 2 + top),
          width: size(canvas),
          height: size(canvas),
        },
      }),
      draw: () =>
        `<g transform="scale(${detail}) translate(${-left} ${-top})">${draw(index / frames, seeded(name))}</g>`,
    }),
  );
  const animations = { [clip]: cells.map((cell) => cell.name) };
  return sheetOf(cells, { animations, meta: { frameRate, scale: String(detail) } });
}
