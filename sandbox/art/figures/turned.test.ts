/*
 * Checks that points move by where they land in the whole drawing, but are written back in their
 * group's own coordinates.
 */
import { expect, test } from 'vitest';
import { turned } from './turned';

/** Moves the middle 4 to the right. */
const aside = (x: number, y: number) => [Math.abs(x) < 10 ? x + 4 : x, y] as const;

// In the rotated group, (0, 0) lands at (2, 0) and moves to (6, 0), which is (0, -4) within the
// group.
test.each([
  ['<path d="M0 5L10 5"/>', '<path d="M4 5L10 5"/>'],
  ['<path d="M10 -4.4e-16L0 5"/>', '<path d="M10 0L4 5"/>'],
  [
    '<g transform="scale(-1 1)"><path d="M-3 5V7Z"/></g><path d="M1 0"/>',
    '<g transform="scale(-1 1)"><path d="M-7 5L-7 7Z"/></g><path d="M5 0"/>',
  ],
  [
    '<g transform="translate(2 0) rotate(90)"><path d="M0 0"/></g>',
    '<g transform="translate(2 0) rotate(90)"><path d="M0 -4"/></g>',
  ],
  ['<circle cx="1" r="2" fill="red"/>', '<ellipse cx="5" cy="0" rx="2" ry="2" fill="red"/>'],
])('%s is seen aslant, in whatever group it lies', (drawing, seen) => {
  expect(turned(drawing, aside)).toBe(seen);
});
