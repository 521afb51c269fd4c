import { skinned } from '@/engine/ui/Component';
import type { Rectangle } from '@/framework/helpers/MathUtils';
import { BasePart } from '@/framework/view/BasePart';
import type { Scope } from '@/framework/view/Scope';
import { showClip } from '@/game/module/festival/shared/game/clips';
import { Field } from '@/game/module/festival/shared/game/Field';
import { boxAround, touches } from '@/game/module/festival/shared/game/hits';
import { slideForEver } from '@/game/module/festival/shared/game/slideForEver';
import type { Thing } from '@/game/module/festival/shared/game/Thing';
import { type Arrival, NQDuanWuObstacleType } from './Race';

/** Where the lanes run, across the river. */
export const LANES = [50, 150, 250, 350, 450];

const RIPPLES = [
  [170, 60],
  [470, 190],
  [290, 340],
  [510, 500],
  [150, 620],
  [380, 780],
] as const;

/** By kind: an object's box, its clip, and that of what is left of it. */
const LOOKS: readonly { width: number; height: number; whole?: string; broken?: string }[] = [
  { width: 72, height: 60 },
  { width: 56, height: 56, whole: 'lzzb_mc_zcmt', broken: 'lzzb_mc_psmt' },
  { width: 68, height: 56, whole: 'lzzb_mc_zcjs', broken: 'lzzb_mc_psjs' },
  { width: 68, height: 60, whole: 'lzzb_mc_xw' },
];

interface Obstacle {
  kind: number;
  /** It is exploding or broken, and meets nothing any more. */
  isBomb?: boolean;
  /** Takes its clip away. */
  hide?: () => void;
}

/** What the river needs of the boat on it. */
export interface Boat {
  /** Its box, as the river's parent sees it. */
  box(): Rectangle;
  meet(kind: number): void;
}

/** The river of the race: banks and water that slide down, and the objects that come with them. */
export class River extends skinned(BasePart, 'NQDuanWuRiverSkin') {
  readonly obstacles = new Field<Obstacle>(this.riverGp);
  boat: Boat | undefined;
  /** Points a millisecond. */
  #speed = 0;

  /** Between which x the middle of something so wide may lie. */
  boundsFor(width: number): [min: number, max: number] {
    const { x } = this.riverGp;
    return [x + width / 2, x + this.riverGp.width - width / 2];
  }

  /** Stands still and empty. */
  reset(): void {
    this.#speed = 0;
    this.mapGp.y = this.height - this.mapGp.height;
    this.waterGp0.y = 0;
    this.waterGp1.y = -this.waterGp1.height;
    this.obstacles.clear();
  }

  /** Flows at this speed from now on, for as long as the scope lasts. */
  flow(scope: Scope, speed: number): void {
    const { height } = this;
    if (speed === this.#speed) return;
    this.#speed = speed;
    slideForEver(scope, this.mapGp, 'y', [height - this.mapGp.height, 0], speed);
    for (const water of [this.waterGp0, this.waterGp1])
      slideForEver(scope, water, 'y', [-height, height], speed);
    for (const obstacle of this.obstacles.things) this.#drift(obstacle);
  }

  launch({ kind, lane }: Arrival): void {
    const { height, whole } = LOOKS[kind]!;
    const obstacle = this.obstacles.add({ kind }, { x: LANES[lane]!, y: 0 });
    if (whole) obstacle.data.hide = obstacle.clip(whole, { y: height / 2 });
    else obstacle.picture('lzzb_img_zz_png').y = height / 2;
    this.#drift(obstacle);
  }

  /** Blows up all that could harm the boat. */
  bomb(): void {
    for (const obstacle of this.obstacles.things) {
      if (obstacle.data.kind !== NQDuanWuObstacleType.zongzi) this.#explode(obstacle, 'lzzb_mc_bz1');
    }
  }

  protected override enterStage(): void {
    super.enterStage();
    showClip(this.scope, this.leftGp, 'lzzb_mc_zhd');
    showClip(this.scope, this.rightGp, 'lzzb_mc_yhd');
    for (const water of [this.waterGp0, this.waterGp1]) {
      const ripples = new Field<undefined>(water);
      for (const [x, y] of RIPPLES) ripples.add(undefined, { x, y }).clip('lzzb_mc_sl');
      this.own(() => ripples.clear());
    }
  }

  #drift(obstacle: Thing<Obstacle>): void {
    const y = this.riverGp.height;
    this.obstacles.move(obstacle, { y }, (y - obstacle.y) / this.#speed, () => this.#testMeeting(obstacle));
  }

  #testMeeting(obstacle: Thing<Obstacle>): void {
    const { kind, isBomb } = obstacle.data;
    const { width, height } = LOOKS[kind]!;
    const place = { x: this.riverGp.x + obstacle.x, y: this.riverGp.y + obstacle.y };
    if (isBomb || !this.boat || !touches(boxAround(place, width, height), this.boat.box())) return;
    if (kind === NQDuanWuObstacleType.zongzi) this.obstacles.remove(obstacle);
    else this.#explode(obstacle, 'lzzb_mc_bz2');
    this.boat.meet(kind);
  }

  /** A barrel or a reef drifts on broken; of a vortex nothing is left. */
  #explode(obstacle: Thing<Obstacle>, explosion: string): void {
    const { data } = obstacle;
    const { height, broken } = LOOKS[data.kind]!;
    const y = height / 2;
    data.isBomb = true;
    data.hide?.();
    if (broken) data.hide = obstacle.clip(broken, { y, childIndex: 0 });
    obstacle.clip(explosion, { y, playNum: 1, callBack: () => broken || this.obstacles.remove(obstacle) });
  }
}
