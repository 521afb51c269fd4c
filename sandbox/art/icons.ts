import { createRequire } from 'node:module';

/** Pictograms of our own, where the set has none that one recognises. */
const own = {
  'broken-egg':
    '<path fill-rule="evenodd" d="M108 268L160 312L204 258L256 318L308 258L352 312L404 268C408 284 410 300 410 316C410 420 342 486 256 486S102 420 102 316C102 300 104 284 108 268ZM116 372C130 384 146 360 162 372S194 384 210 372 242 360 256 372 288 384 304 372 336 360 352 372 384 384 396 372L390 396C376 404 364 384 350 396S318 408 304 396 272 384 256 396 224 408 210 396 178 384 162 396 134 404 122 396Z"/><path d="M72 232L104 156L134 214L108 226ZM440 232L408 156L378 214L404 226Z"/>',
  'paper-lantern':
    '<path d="M246 20H266V60H246ZM186 68H326V96H186ZM186 356H326V384H186ZM208 396H226V480H208ZM247 396H265V500H247ZM286 396H304V480H286Z"/><path fill-rule="evenodd" d="M190 108H322C440 120 440 332 322 344H190C72 332 72 120 190 108ZM196 122C140 160 140 292 196 330H212C160 292 160 160 212 122ZM316 122C372 160 372 292 316 330H300C352 292 352 160 300 122Z"/>',
  mole: '<path fill-rule="evenodd" d="M116 356V236C116 130 176 64 256 64S396 130 396 236V356Q330 332 256 332T116 356ZM206 152a16 16 0 1 0 .1 0ZM306 152a16 16 0 1 0 .1 0ZM256 196c-50 0-78 22-78 48s28 48 78 48 78-22 78-48-28-48-78-48Zm0 14c40 0 62 14 62 34s-22 34-62 34-62-14-62-34 22-34 62-34Zm0 6c-16 0-26 6-26 15s10 17 26 17 26-8 26-17-10-15-26-15Z"/><path d="M28 452Q112 358 256 358T484 452ZM42 346C34 294 96 280 108 324L110 366 92 346 86 374 70 350 58 374ZM470 346C478 294 416 280 404 324L402 366 420 346 426 374 442 350 454 374Z"/>',
};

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

/** The outline of a pictogram in a square of 512, without a colour. An unknown name is an error. */
export function shapeOf(icon: string): string {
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
