import type { Container } from 'pixi.js';
import { splitMuilt } from '@/framework/helpers/splitMuilt';
import { setGrayFilter } from './colours';
import { clearImages, popImage } from './pool';

const STAR = 'fb_img_staryellow_png';
const SIZE = 34;

/**
 * Shows a row of stars, the first of them lit. Without a picture of their own the others are gray. Where nobody knows
 * how many are lit the row stays empty.
 */
export function addStarImage(
  row: Container,
  total: number,
  lit: number | undefined,
  image = STAR,
  dimImage?: string,
  litScale?: number,
  dimScale?: number,
): void {
  clearImages(row);
  if (lit === undefined || !(lit >= 0)) return;
  for (let index = 0; index < total; index++) {
    const isLit = index < lit;
    const star = popImage(isLit ? image : dimImage || image);
    star.setSize(SIZE);
    const scale = isLit ? litScale : dimScale;
    if (scale !== undefined) star.scale.set(scale);
    if (!dimImage) setGrayFilter(star, !isLit);
    row.addChild(star);
  }
}

/** The same where there is room for so many stars of full size: more of them are smaller, so that they stay in a row. */
export function addFittingStars(
  row: Container,
  total: number,
  lit: number | undefined,
  room: number,
  scale?: number,
): void {
  const size = total > room ? Math.min(scale ?? 1, room / total) : scale;
  addStarImage(row, total, lit, undefined, undefined, size, size);
}

/**
 * Shows a star level on a row whose picture changes tier by tier. The tiers are a text of pairs: the level at which a
 * tier begins, and its picture. What isn't reached yet in a tier shows the picture of the tier before.
 */
export function addStarDiffColor(row: Container, star: number, tiers: string, firstDimImage?: string): void {
  const steps = splitMuilt(tiers, ';', ',').map(([from, image]) => ({ from: Number(from), image }));
  const next = steps.findIndex(({ from }, index) => index > 0 && star < from);
  if (next < 0) {
    console.error('当前星级超出配置最大星级，请检查配置', star, tiers);
    return;
  }
  const startOf = (index: number) => (index ? steps[index]!.from : Math.max(steps[0]!.from, 1));
  const start = startOf(next - 1);
  const lit = star - (start - startOf(0));
  const dimImage = next > 1 ? steps[next - 2]!.image : firstDimImage;
  addStarImage(row, steps[next]!.from - start, lit, steps[next - 1]!.image, dimImage);
}
