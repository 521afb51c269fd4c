/*
 * Draws treasure as strings of SVG: heaps of ingots and coins, a full bowl and a cut stone. Small
 * helpers draw one piece at a given point, and the exported pictures list such pieces and join
 * them into one string. SVG paints in the order of the text, so the order of a list is the depth
 * of the picture: what comes later covers what came before. The ground lies near y 0 and heights
 * are negative. The halo is filled by the id glow, which the surrounding SVG has to define.
 */
import { mirrored } from '../svg';
import { at, brass, type Coat, gold, part, patch, stroke } from './body';

/** Gold, coins and stones, by the heap. */

const lightGold = '#ffe9a8';
const deepGold = '#c98a2a';

/**
 * The star reaches 22 units from its middle, so a size of 0.8 gives points of about 17.6.
 */
const gleam = (x: number, y: number, size = 1) =>
  at(x, y, patch('M0 -22L4 -4L22 0L4 4L0 22L-4 4L-22 0L-4 -4Z', '#fff'), 0, size);

/** An ingot shaped like a boat. */
const ingot = (x: number, y: number, size: number, turn = 0) =>
  at(
    x,
    y,
    [
      part(
        'M-62 -42C-56 -34 -40 -30 -30 -32C-22 -66 22 -66 30 -32C40 -30 56 -34 62 -42C60 -10 40 4 0 4S-60 -10 -62 -42Z',
        gold,
        brass,
      ),
      patch('M-20 -36C-16 -56 4 -60 14 -54C0 -50 -8 -42 -8 -32Q-16 -32 -20 -36Z', '#fff6cf', 0.9),
      patch('M-54 -32C-30 -16 30 -16 54 -32C48 -6 28 0 0 0S-48 -6 -54 -32Z', deepGold, 0.55),
      stroke('M-60 -40C-36 -20 36 -20 60 -40', lightGold, 4),
    ].join(''),
    turn,
    size,
  );

/**
 * The same ellipse is laid down twice, the darker one 4 units lower, so that its lower edge shows
 * as the thickness of the coin. It has to come first, or it would hide the face.
 */
const coin = (x: number, y: number, turn = 0, size = 1) =>
  at(
    x,
    y,
    `<ellipse cy="4" rx="27" ry="17" fill="${deepGold}" stroke="${brass}" stroke-width="2.2"/><ellipse rx="27" ry="17" fill="${gold}" stroke="${brass}" stroke-width="2.2"/><ellipse rx="20" ry="12" fill="none" stroke="${brass}" stroke-width="1.6"/><path d="M-6 -4H6V4H-6Z" fill="${brass}"/>`,
    turn,
    size,
  );

export const ingots = () =>
  [
    `<circle cy="-100" r="130" fill="url(#glow)" opacity=".8"/>`,
    ingot(0, -124, 1.06),
    ingot(-62, -66, 1, -4),
    ingot(62, -66, 1, 4),
    ingot(-104, -4, 0.94, -3),
    ingot(104, -4, 0.94, 3),
    ingot(0, -2, 1.1),
    coin(-56, 0, -8),
    coin(58, 2, 8),
    gleam(-34, -182),
    gleam(92, -112, 0.8),
    gleam(-108, -56, 0.6),
  ].join('');

export const coinHeap = () => {
  // Built from the bottom up, so that each coin covers part of the one below. The remainder by 3
  // shifts the coins by -3, 0 and 3 in turn to make the pile uneven: index 4 in the pile at 38
  // lands on x 38, y -62.
  const pile = (x: number, count: number) =>
    Array.from({ length: count }, (_, index) => coin(x + (index % 3) * 3 - 3, -10 - index * 13, 0, 1.1)).join(
      '',
    );
  return [
    `<circle cy="-100" r="130" fill="url(#glow)" opacity=".7"/>`,
    pile(-34, 12),
    pile(38, 9),
    pile(-94, 7),
    pile(96, 5),
    pile(2, 6),
    coin(-66, -2, -10),
    coin(64, 0, 12),
    at(112, -104, coin(0, 0), -50),
    at(-96, -146, coin(0, 0), 36, 0.9),
    gleam(-34, -196),
    gleam(48, -146, 0.7),
  ].join('');
};

/** A basin in which riches never end. */
export const treasureBowl = ({ fur, pale, far, line }: Coat) =>
  [
    `<circle cy="-140" r="120" fill="url(#glow)" opacity=".9"/>`,
    ingot(0, -146, 0.94),
    ingot(-56, -112, 0.86, -10),
    ingot(56, -112, 0.86, 10),
    coin(-18, -110),
    coin(30, -114, 12),
    part('M-84 -4L-70 -26H70L84 -4Q0 10 -84 -4Z', far, line),
    part('M-122 -104H122C118 -52 70 -18 0 -18S-118 -52 -122 -104Z', fur, line),
    patch('M-104 -92H-74C-68 -60 -50 -38 -30 -28C-68 -36 -98 -60 -104 -92Z', pale, 0.6),
    part('M-130 -116H130V-98H-130Z', gold, brass),
    stroke(
      'M-30 -62C-30 -82 0 -82 0 -66C0 -82 30 -82 30 -62C30 -46 0 -46 0 -62C0 -46 -30 -46 -30 -62M-78 -68Q-64 -82 -54 -66M78 -68Q64 -82 54 -66',
      gold,
      5,
    ),
    mirrored(
      `<circle cx="128" cy="-74" r="15" fill="none" stroke="${brass}" stroke-width="10"/><circle cx="128" cy="-74" r="15" fill="none" stroke="${gold}" stroke-width="5"/>`,
    ),
    gleam(-60, -174, 0.8),
    gleam(52, -190),
  ].join('');

/** A cut stone that sparkles. */
export const cutStone = ({ fur, pale, far, line }: Coat) =>
  [
    `<circle cy="-118" r="130" fill="url(#glow)" opacity=".8"/>`,
    part('M-124 -158L-72 -222H72L124 -158L0 -8Z', fur, line),
    patch('M-72 -222L-44 -158H-122ZM72 -222L44 -158H-44L0 -220Z', pale),
    patch('M-44 -158H-122L-2 -12Z', '#fff', 0.4),
    patch('M44 -158H122L2 -12Z', far, 0.8),
    stroke('M-124 -158H124M-72 -222L-44 -158L0 -8L44 -158L72 -222M-44 -158L0 -222L44 -158', line, 2.2, 0.6),
    gleam(-76, -206, 1.3),
    gleam(86, -118, 0.9),
    gleam(34, -238, 0.7),
  ].join('');
