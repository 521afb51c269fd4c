import { LightDial } from '@/game/module/lottery/shared/LightDial';

const times = (count: number, time: number) => Array.from({ length: count }, () => time);

/** Two fast laps, a breath, and a slow one. */
export class FireDialActView extends LightDial {
  constructor() {
    super({
      disc: 'yhzp_img_disc_png',
      stays: () => [...times(19, 60), ...times(11, 120)],
      clip: 'yhzp_mc_gxiao',
      hasRing: true,
      count: String,
    });
  }
}
