import { createRequire } from 'node:module';
import { shapes as own, withSign } from './shapes';
import { brush } from './svg';

type Shapes = Record<string, { body: string }>;

let shapes: Shapes | undefined;

/** The set is several megabytes large, so it is read when the first pictogram is wanted. */
function allShapes(): Shapes {
  shapes ??= {
    ...(createRequire(import.meta.url)('@iconify-json/game-icons/icons.json').icons as Shapes),
    ...Object.fromEntries(Object.entries(own).map(([name, body]) => [name, { body }])),
  };
  return shapes;
}

export const iconNames = () => Object.keys(allShapes());

const isCharacter = (sign: string) => /^\p{Script=Han}$/u.test(sign);
const written = (sign: string) =>
  brush(256, 420, sign, { size: 460, fill: 'inherit', outline: '#14262a', outlineWidth: 16 });

/** The outline of a pictogram in a square of 512, without a colour. An unknown name is an error. */
export function shapeOf(icon: string): string {
  const [thing = '', sign] = icon.split('+');
  if (sign) {
    const shape = withSign(thing, isCharacter(sign) ? written(sign) : shapeOf(sign));
    if (shape) return shape;
  }
  const shape = Object.hasOwn(allShapes(), icon) ? allShapes()[icon] : undefined;
  if (!shape) throw new Error(`there is no icon "${icon}"; nearest: ${nearestIcons(icon).join(', ')}`);
  return shape.body.replaceAll(' fill="currentColor"', '');
}

/** The names that share most pairs of letters with this one. */
export function nearestIcons(wanted: string, count = 8): string[] {
  const own = pairsOf(wanted);
  const likeness = (name: string) => {
    const pairs = pairsOf(name);
    return [...own].filter((pair) => pairs.has(pair)).length / (own.size + pairs.size);
  };
  return iconNames()
    .map((name) => [name, likeness(name)] as const)
    .sort(([, one], [, other]) => other - one)
    .slice(0, count)
    .map(([name]) => name);
}

function pairsOf(name: string): Set<string> {
  const padded = `-${name.toLowerCase()}-`;
  return new Set(Array.from({ length: padded.length - 1 }, (_, index) => padded.slice(index, index + 2)));
}
