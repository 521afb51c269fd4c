/*
 * A pet wheel made from LightDial by settings alone, without a ring and with its counts put
 * through a text.
 */
import { trRich } from '@/framework/tr';
import { LightDial } from '@/game/module/lottery/shared/LightDial';

const COUNT = 1694;

/** One lap. */
export class PetDialActView extends LightDial {
  constructor() {
    super({
      disc: 'lczp_img_disc_png',
      // Ten equal stays of 70 add up to 700.
      stays: () => Array.from({ length: 10 }, () => 70),
      clip: 'xyfw_mc_cjtx',
      hasRing: false,
      count: (count) => trRich(COUNT, count),
    });
  }
}
