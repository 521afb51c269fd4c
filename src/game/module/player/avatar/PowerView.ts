import { type KeyframeRow, playKeyframes } from '@/engine/motion/playKeyframes';
import { skinned } from '@/engine/ui/Component';
import { BaseView } from '@/framework/view/BaseView';

/** When each digit comes to rest; those further on do so with the last. */
const RESTS = [300, 400, 500, 600, 700, 800];
const LAST_REST = 800;
/** How far a step of the timer turns the digits on. It runs once a frame at the most. */
const STEP = 50;
const PACE = 5;

const GAIN = { sign: '+', font: 'xlz_fonts_lv_fnt' };
const LOSS = { sign: '-', font: 'xlz_fonts_red_fnt' };

const MOTION = [
  ['plateImg', { alpha: 1, scale: 1 }, [850, { alpha: 0, scale: 1.25 }]],
  ['glowImg', { alpha: 1 }, [1000, { alpha: 0 }]],
  ['flashImg', { alpha: 1 }, [500, { alpha: 0 }]],
  // The words go before the band, which keeps the title below from mixing with them.
  ['wordsGp', { alpha: 1 }, 1250, [110, { alpha: 0 }]],
  ['bodyGp', { alpha: 1 }, 1250, [250, { alpha: 0 }]],
] as const satisfies KeyframeRow[];

/** Tells how much the player's combat power has changed, with digits that roll like a wheel. */
export class PowerView extends skinned(BaseView, 'PowerSkin') {
  override open(change: number, power: number): void {
    super.open(change, power);
    const { sign, font } = change < 0 ? LOSS : GAIN;
    const digits = String(Math.abs(change));
    this.powerLb.text = power;
    this.signLb.text = sign;
    this.signLb.font = font;
    this.changeLb.font = font;

    let turned = 0;
    this.changeLb.text = rolling(digits, turned);
    const stopRolling = this.every(PACE, () => {
      turned += STEP;
      this.changeLb.text = rolling(digits, turned);
      if (turned > LAST_REST) stopRolling();
    });
    this.clip(this.sweepGp, 'saoguang', { playNum: 1 });
    const motion = playKeyframes(this, MOTION, { onEnd: () => this.closeSelf() });
    this.own(() => motion.stop());
  }
}

function rolling(digits: string, turned: number): string {
  return digits.replace(/\d/g, (digit, index: number) =>
    (RESTS[index] ?? LAST_REST) > turned ? String(Math.floor(Math.random() * 10)) : digit,
  );
}
