/*
 * Plays the show of a draw on keyframes and timers that belong to the caller's scope. The cells
 * are filled and hidden first, then the shaking, the flights and the flame all start from the same
 * moment and meet at `OPENS`. The returned promise only reports the end; hiding the furnace is
 * left to the scope.
 */
import { type KeyframeRow, playKeyframes } from '@/engine/motion/playKeyframes';
import type { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import type { ItemPair } from '@/framework/helpers/rewards';
import { BasePart } from '@/framework/view/BasePart';
import type { Scope } from '@/framework/view/Scope';

const FLAME = 'smelt_flame';
/** When the lid flies off, from when a tap ends the show, and when it ends by itself. */
const OPENS = 930;
const SETTLES = 1330;
const ENDS = SETTLES + 1500;

/**
 * The steps of `effGp` add up to 1330, the value of `SETTLES`: 820 of swinging and 510 of scaling.
 * Change them together.
 */
const SHAKE = [
  [
    'effGp',
    { angle: -3, scale: 1 },
    [180, { angle: 3 }],
    [180, { angle: -3 }],
    [190, { angle: 3 }],
    [180, { angle: -3 }],
    [90, { angle: 0 }],
    [180, { scale: 1.05 }],
    [180, { scale: 0.98 }],
    [150, { scale: 1 }],
  ],
  ['haloImg', { alpha: 0.08 }, 880, [90, { alpha: 1 }], [530, { alpha: 0 }], [0, { alpha: 0.08 }]],
  ['lidImg', { angle: 0 }, OPENS, [220, { angle: 136 }]],
] as const satisfies KeyframeRow[];

/** The show of a draw: the furnace shakes, opens and throws out the prizes. */
export class SmeltFurnace extends skinned(BasePart, 'SmeltFurnaceSkin') {
  /** Resolves when it is over; it is cleared away with the scope. */
  play(prizes: readonly ItemPair[], note: Rich, scope: Scope): Promise<void> {
    const cells = [this.item0, this.item1, this.item2, this.item3, this.item4];
    const flights = prizes.slice(0, cells.length).map(({ k, v }, index): KeyframeRow => {
      cells[index]?.update({ i: k, c: v });
      // A lone prize rises straight from 290. Of five, the first lands at 50 after a delay of 60,
      // the last at 530 after 300.
      const [x, delay] = prizes.length === 1 ? [290, 0] : [120 * index + 50, 60 * (index + 1)];
      return [
        index,
        { x: 290, y: 150, scale: 0.2 },
        OPENS,
        [0, { visible: true }],
        delay,
        [180, { x, y: 50, scale: 1 }],
        [120, { scale: 0.8 }],
      ];
    });
    // Cells without a prize stay hidden; the others are turned visible by their own flight.
    for (const cell of cells) cell.visible = false;
    this.desLab.textFlow = note;
    this.visible = true;
    scope.play(playKeyframes(this, SHAKE));
    scope.play(playKeyframes(cells, flights));
    scope.every(OPENS, () => this.clip(this.effFlameGp, FLAME, { x: 70, y: -110, playNum: 1 }), 1);
    scope.own(() => {
      this.visible = false;
      App.MCUtils.removeEffect(this.effFlameGp, FLAME);
    });
    return new Promise((resolve) => {
      const end = () => resolve();
      // Taps before `SETTLES` do nothing. Whichever of tap and timer comes first resolves the
      // promise, and a second call has no effect.
      scope.every(SETTLES, () => this.mark.on('pointertap', end), 1);
      scope.every(ENDS, end, 1);
      scope.own(() => this.mark.off('pointertap', end));
    });
  }
}
