import type { Scope } from '@/framework/view/Scope';

const LAP = 360;
const MILLISECONDS_A_DEGREE = 2;
const BLINKS = 5;
const BLINK = 200;

/** How the pointer of one wheel moves. */
export interface PointerCourse {
  places: number;
  /** How long each full lap takes, before the turn onto the prize. */
  laps: readonly number[];
  /** The arrow's angle at each place, where it isn't that of the light. */
  arrowAngles?: readonly number[];
}

interface Turning {
  angle: number;
  alpha: number;
}

/** The light and the arrow of a wheel. They turn together, and always clockwise. */
export class Pointer {
  constructor(
    private readonly light: Turning,
    private readonly arrow: Turning,
    private readonly course: PointerCourse,
  ) {}

  /** Stands on a place, counted from 0. */
  restOn(place: number): void {
    [this.light.angle, this.arrow.angle] = this.#anglesOf(place);
    this.light.alpha = 1;
  }

  /** Makes its laps, turns onto a place and blinks. Cut short by the scope, it stands there at once. */
  turnTo(place: number, scope: Scope): Promise<unknown> {
    scope.own(() => this.restOn(place));
    const [lightEnd, arrowEnd] = this.#anglesOf(place);
    const start = this.light.angle;
    const [light, arrow] = [scope.tween(this.light), scope.tween(this.arrow)];
    let angle = start;
    for (const time of this.course.laps) {
      angle += LAP;
      for (const part of [light, arrow]) part.to({ angle }, time);
    }
    const way = (Math.round(lightEnd - start) + LAP) % LAP;
    const time = Math.max(1, way * MILLISECONDS_A_DEGREE);
    light.to({ angle: angle + way }, time);
    arrow.to({ angle: angle + way + arrowEnd - lightEnd }, time);
    for (let blink = 0; blink < BLINKS; blink++) light.set({ alpha: 0 }).to({ alpha: 1 }, BLINK);
    return light.finished;
  }

  #anglesOf(place: number): [light: number, arrow: number] {
    const angle = (LAP / this.course.places) * place;
    return [angle, this.course.arrowAngles?.[place] ?? angle];
  }
}
