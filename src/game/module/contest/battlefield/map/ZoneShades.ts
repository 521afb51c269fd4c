import { clock } from '@/engine/clock';
import { Palette } from '@/engine/Palette';
import { Group } from '@/engine/ui/Group';
import { Rect } from '@/engine/ui/Rect';
import { BattlefieldConfig } from '../BattlefieldConfig';

const POISONED = 0x7a4fa3;
/** Milliseconds from one flash of the zone that is next to another. */
const FLASH = 1000;

/** Shows on a map where the zones end that are poisoned, and lets the one flash that is next. */
export class ZoneShades extends Group {
  readonly #shades = new Map<number, Rect>();

  /** `ratio` is the size of the map, where 1 is that on which the players fly. */
  show(ratio: number, poisoned: readonly number[], next: number | undefined): void {
    const zones = next === undefined ? poisoned : [...poisoned, next];
    for (const zone of zones) {
      const shade = this.#shades.get(zone) ?? this.#add(zone, ratio);
      const isNext = zone === next;
      shade.fillColor = shade.strokeColor = isNext ? Palette.red : POISONED;
      shade.alpha = isNext && clock.now() % FLASH < FLASH / 2 ? 0.5 : 1;
    }
  }

  clear(): void {
    for (const shade of this.#shades.values()) shade.destroy();
    this.#shades.clear();
  }

  #add(zone: number, ratio: number): Rect {
    const { x, y, width, height } = BattlefieldConfig.areaOf(zone);
    const place = { x: x * ratio, y: y * ratio, width: width * ratio, height: height * ratio };
    const look = { fillAlpha: 0.4, strokeWidth: ratio < 1 ? 2 : 8 };
    const shade = this.addChild(Object.assign(new Rect(), place, look));
    this.#shades.set(zone, shade);
    return shade;
  }
}
