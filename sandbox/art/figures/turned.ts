import { round } from '../measures';

export type Point = readonly [x: number, y: number];

/** Moves a point; what is drawn from the front is seen aslant when its middle moves sideways and its rim stays. */
export type Turn = (x: number, y: number) => Point;

type Matrix = readonly [a: number, b: number, c: number, d: number, e: number, f: number];

const still: Matrix = [1, 0, 0, 1, 0, 0];

const times = ([a, b, c, d, e, f]: Matrix, [g, h, i, j, k, l]: Matrix): Matrix => [
  a * g + c * h,
  b * g + d * h,
  a * i + c * j,
  b * i + d * j,
  a * k + c * l + e,
  b * k + d * l + f,
];

const numbers = (text: string) => (text.match(/-?(?:\d*\.\d+|\d+)(?:e-?\d+)?/g) ?? []).map(Number);

/** What a `transform` does; joints are at rest, so styles don't count. */
function matrixOf(transform: string): Matrix {
  let matrix = still;
  for (const [, kind, text = ''] of transform.matchAll(/(\w+)\(([^)]*)\)/g)) {
    const [first = 0, second, third = 0] = numbers(text);
    if (kind === 'translate') matrix = times(matrix, [1, 0, 0, 1, first, second ?? 0]);
    else if (kind === 'scale') matrix = times(matrix, [first, 0, 0, second ?? first, 0, 0]);
    else if (kind === 'rotate') {
      const [sin, cos] = [Math.sin((first * Math.PI) / 180), Math.cos((first * Math.PI) / 180)];
      const [x, y] = [second ?? 0, third];
      matrix = times(matrix, [cos, sin, -sin, cos, x - cos * x + sin * y, y - sin * x - cos * y]);
    }
  }
  return matrix;
}

/** A drawing whose every point the turn has moved. Its paths are absolute, and its groups stay as they are. */
export function turned(drawing: string, turn: Turn): string {
  const groups: Matrix[] = [still];
  const moved = ([a, b, c, d, e, f]: Matrix, x: number, y: number): [x: number, y: number] => {
    const [outerX, outerY] = [a * x + c * y + e, b * x + d * y + f];
    const [toX, toY] = turn(outerX, outerY);
    const [right, down] = [toX - outerX, toY - outerY];
    const size = a * d - b * c;
    return [round(x + (d * right - c * down) / size), round(y + (a * down - b * right) / size)];
  };
  const pathOf = (path: string, matrix: Matrix) => {
    let [x, y] = [0, 0];
    return path.replace(/([A-Z])([^A-Z]*)/g, (_, command: string, text: string) => {
      const values = numbers(text);
      const size = { H: 1, V: 1, A: 7, Z: 0 }[command] ?? 2;
      const points: number[] = [];
      for (let at = 0; size && at < values.length; at += size) {
        if (command === 'H') x = values[at]!;
        else if (command === 'V') y = values[at]!;
        else [x, y] = [values[at + size - 2]!, values[at + size - 1]!];
        points.push(...values.slice(at, at + size - 2), ...moved(matrix, x, y));
      }
      return (size === 1 ? 'L' : command) + points.join(' ');
    });
  };
  return drawing.replace(
    /<(\/?)(\w+)([^>]*?)(\/?)>/g,
    (tag, closes: string, name: string, attributes: string, alone: string) => {
      if (closes) {
        if (name === 'g') groups.pop();
        return tag;
      }
      const own = / transform="([^"]*)"/.exec(attributes)?.[1];
      const matrix = own ? times(groups.at(-1)!, matrixOf(own)) : groups.at(-1)!;
      if (name === 'g' && !alone) groups.push(matrix);
      const value = (key: string) => Number(new RegExp(` ${key}="([^"]*)"`).exec(attributes)?.[1] ?? 0);
      if (name === 'path')
        return tag.replace(/ d="([^"]*)"/, (_, path: string) => ` d="${pathOf(path, matrix)}"`);
      if (name !== 'circle' && name !== 'ellipse') return tag;
      const [x, y] = [value('cx'), value('cy')];
      const [middle, [edge], [other]] = [
        moved(matrix, x, y),
        moved(matrix, x + 1, y),
        moved(matrix, x - 1, y),
      ];
      const [wide, high] = name === 'circle' ? [value('r'), value('r')] : [value('rx'), value('ry')];
      const rest = attributes.replace(/ (?:cx|cy|r|rx|ry)="[^"]*"/g, '');
      return `<ellipse cx="${middle[0]}" cy="${middle[1]}" rx="${round((wide * Math.abs(edge - other)) / 2)}" ry="${high}"${rest}/>`;
    },
  );
}

/** A smooth line through all points; the first one is where the pen is. */
export function through(points: readonly Point[]): string {
  return points
    .slice(1)
    .map(([x, y], index) => {
      const from = points[index]!;
      const before = points[index - 1] ?? from;
      const after = points[index + 2] ?? [x, y];
      const ahead = (at: number) => round(from[at]! + ([x, y][at]! - before[at]!) / 6);
      const behind = (at: number) => round([x, y][at]! - (after[at]! - from[at]!) / 6);
      return `C${ahead(0)} ${ahead(1)} ${behind(0)} ${behind(1)} ${round(x)} ${round(y)}`;
    })
    .join('');
}

export const between = (low: number, value: number, high: number) => Math.max(low, Math.min(high, value));

/** Moves the middle by so much and leaves the rim in its place; what lies beyond it on the far side comes nearer. */
export const rounded = (x: number, rim: number, by: number) =>
  x > rim ? rim + (x - rim) * 0.7 : x + by * (1 - (Math.max(-rim, x) / rim) ** 2);

/** What is tied up on the crown lies over the neck, and turns in its place. */
const headTurn: Turn = (x, y) => [rounded(x, 31, 7.5 * between(0, (y + 72) / 34, 1)), y];
/** Nose and lips stand out, and go further. */
const profile: Turn = (x, y) => [headTurn(x, y)[0] + 2.4, y];
/** Part of a head that looks to the right, as all do. */
export const aslant = (drawing: string) => turned(drawing, headTurn);

/** The same of nose, lips and beard. */
export const jutting = (drawing: string) => turned(drawing, profile);
