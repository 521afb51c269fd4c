import type { ShenhunTextData } from '@/common/cell/ShenhunTextItem';
import { AvatarConfig } from '@/common/config/AvatarConfig';
import { colouredCost } from '@/common/growth/costText';
import { type SlotData, SlotIcon } from '@/common/growth/SlotIcon';
import { type Step, step } from '@/common/growth/step';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import type { AttributeRow } from '@/framework/helpers/attributes';
import { trRich } from '@/framework/tr';
import { BasePart } from '@/framework/view/BasePart';

/** One of the points of a body or a soul, each with a level of its own. */
export interface Point {
  name: string;
  level: number;
  /** Nothing at level 0. */
  now: readonly AttributeRow[] | undefined;
  next: readonly AttributeRow[] | undefined;
  step: Step;
  slot: SlotData;
}

/** What tells one board from another. */
export interface PointsLook {
  /** Where the middle of each point lies, from the middle of the figure. */
  places: readonly (readonly [x: number, y: number])[];
  texts: { now: number; next: number; button: number; full: number };
  /** The clip of a new level. */
  burst: string;
  noBg?: boolean;
}

const LINES = 3;
const TOP = 745;
const COST = colouredCost(10149, 0x2ba532, 0xbf4949);
const SCALE = 0.8;
const HALF = 50 * SCALE;

/**
 * Points around a figure, and below them the next step of the chosen one, which is the server's to refuse. Positions
 * count from 1.
 */
export class PointsBoard extends skinned(BasePart, 'PointsBoardSkin') {
  chosen = 1;
  readonly #icons: SlotIcon[] = [];
  #redraw: (() => void) | undefined;
  #look: PointsLook | undefined;

  show(look: PointsLook, points: readonly Point[], raise: (position: number) => void): void {
    this.#look = look;
    this.#redraw = () => this.show(look, points, raise);
    points.forEach(({ slot, name }, index) => {
      const icon = this.#icons[index] ?? this.#addIcon(index, look);
      icon.data = { ...slot, name, isSelected: index + 1 === this.chosen };
    });
    const point = points[this.chosen - 1];
    if (!point) return;
    const { name, level, now, next } = point;
    const { texts, noBg = false } = look;
    const lines = (rows: readonly AttributeRow[] = []): ShenhunTextData[] =>
      rows.slice(0, LINES).map(({ k, v }) => ({ name: AvatarConfig.getAttrNameById(k), value: v, noBg }));
    this.panel.show({
      step: point.step,
      heading: `${name}Lv.${level}`,
      titles: [texts.now, texts.next],
      now: lines(now ?? next?.map(({ k }) => ({ k, v: 0 }))),
      next: lines(next),
      costText: COST,
      button: { label: texts.button, needs: step({}), run: () => raise(this.chosen) },
      top: { next: trRich(texts.full), button: TOP, keepsCost: true },
    });
  }

  /** Plays the clip of a new level at its point. */
  burst(position: number): void {
    const icon = this.#icons[position - 1];
    if (!icon || !this.#look) return;
    const { burst } = this.#look;
    App.MCUtils.removeEffect(this.effectGp, burst);
    this.clip(this.effectGp, burst, { x: icon.x + HALF, y: icon.y + HALF, centred: true, playNum: 1 });
  }

  #addIcon(index: number, { places }: PointsLook): SlotIcon {
    const [x, y] = places[index] ?? [0, 0];
    const icon = Object.assign(new SlotIcon(), { onInk: true, radius: 56, x: x - HALF, y: y - HALF });
    icon.faceGp.scale.set(SCALE);
    icon.cursor = 'pointer';
    icon.on('pointertap', () => {
      this.chosen = index + 1;
      this.#redraw?.();
    });
    this.#icons[index] = this.pointsGp.addChild(icon);
    return icon;
  }
}
