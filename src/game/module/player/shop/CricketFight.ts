import { setShown } from '@/common/display/setShown';
import { Ease } from '@/engine/motion/Ease';
import { type KeyframeStep, playKeyframes } from '@/engine/motion/playKeyframes';
import type { Motion } from '@/engine/motion/TweenChain';
import { Component, skinned } from '@/engine/ui/Component';
import { cricketOf } from './crickets';
import type { QuQuVo } from './ShopBodies';

/** The middle of the arena, where they clash. */
const MIDDLE = 173;
/** So long both crickets are seen in their pots before they are set against each other. */
export const REVEAL = 450;
const APPEAR = 150;
const LEAP = 150;
const BACK = 190;
const CLASHES = 3;
const END = 320;

/** How long a fight lasts, in milliseconds. */
export const FIGHT_TIME = REVEAL + APPEAR + CLASHES * (LEAP + BACK) + END;

const SPARK: readonly KeyframeStep[] = [
  LEAP,
  [0, { alpha: 1, scale: 0.5 }],
  [BACK, { alpha: 0, scale: 1.7 }],
];

/** The arena in which two crickets leap at each other, until the weaker one is thrown out. */
export class CricketFight extends skinned(Component, 'CricketFightSkin') {
  #motion: Motion | undefined;

  play({ npcQq, avaQq, win = 0 }: QuQuVo): void {
    this.stop();
    this.npcImg.source = cricketOf(npcQq).image;
    this.myImg.source = cricketOf(avaQq).image;
    setShown(this, true);
    this.#motion = playKeyframes(this, [
      ['arenaGp', { alpha: 0 }, REVEAL, [APPEAR, { alpha: 1 }]],
      ['sparkImg', { alpha: 0 }, REVEAL + APPEAR, ...Array.from({ length: CLASHES }, () => SPARK).flat()],
      ['npcImg', ...wayOf(-1, -win)],
      ['myImg', ...wayOf(1, win)],
    ]);
  }

  stop(): void {
    this.#motion?.stop();
    this.#motion = undefined;
    setShown(this, false);
  }

  protected override leaveStage(): void {
    super.leaveStage();
    this.stop();
  }
}

/** The way of the cricket above (-1) or below (1) the middle, which wins (1), loses (-1) or does neither. */
function wayOf(side: number, win: number): [start: Readonly<Record<string, number>>, ...KeyframeStep[]] {
  const angle = side < 0 ? 180 : 0;
  const at = (distance: number) => ({ y: MIDDLE + side * distance });
  const clash: KeyframeStep[] = [
    [LEAP, at(38), Ease.quadIn],
    [BACK, at(84), Ease.quadOut],
  ];
  const end = win < 0 ? { ...at(190), angle: angle + 200, alpha: 0 } : at(win > 0 ? 10 : 84);
  return [
    { x: MIDDLE, ...at(84), angle, alpha: 1, scale: 1.3 },
    REVEAL + APPEAR,
    ...Array.from({ length: CLASHES }, () => clash).flat(),
    [END, end, Ease.quadOut],
  ];
}
