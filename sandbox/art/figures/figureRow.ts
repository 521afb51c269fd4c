import type { Row } from '../../module';

/** The room that a battle needs above a figure, for its name. */
const NAME = 30;

/** The row of `skin_skin` for a figure of the sandbox, whose clips all stand on (250, 350). */
export const figureRow = (picture: string, height = 180): Row => ({
  picture,
  anchorx: 250,
  anchory: 350,
  hitpointx: 250,
  hitpointy: 350 - height / 2,
  height: height + NAME,
  size: 115,
});
