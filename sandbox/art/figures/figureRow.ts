import type { Row } from '../../module';
import { isPerson } from './Person';

/** The room that a battle needs above a figure, for its name. */
const NAME = 30;
/** By how much of their height the highest knots stand out above people. */
const KNOT = 0.05;

/** Who strikes stands so far from the middle of the other: near enough to leave his own comrades behind him in sight. */
const reachOf = (picture: string, height: number) =>
  isPerson(picture) ? 90 + Math.round(height * 0.33) : 70 + Math.round(height * 0.6);

/** The row of `skin_skin` for a figure of the sandbox, whose clips all stand on (250, 350). */
export const figureRow = (picture: string, height = 180): Row => ({
  picture,
  anchorx: 250,
  anchory: 350,
  hitpointx: 250,
  hitpointy: 350 - height / 2,
  height: Math.round(height * (isPerson(picture) ? 1 + KNOT : 1)) + NAME,
  size: reachOf(picture, height),
});

/**
 * The same for a beast that is drawn so much smaller or larger. The longer it is, the further ahead of its place it
 * stands: else it would reach over the edge in the outer column.
 */
export function beastRow(picture: string, height: number, scale = 1): Row {
  const ahead = Math.round((height - 100 / scale) * 0.28);
  return {
    ...figureRow(picture, height),
    anchorx: 250 - ahead,
    hitpointx: 250 - ahead,
    height: height + Math.round(NAME / scale),
    size: reachOf(picture, height * scale),
  };
}

/** How high people are in battles. */
export const FIGHTER_HEIGHT = 212;

/** The row of somebody who is as high as players are. */
export const personRow = (picture: string): Row => figureRow(picture, FIGHTER_HEIGHT);
