import type { PointData } from 'pixi.js';
import { Mitsurugi } from '@/common/figure/Mitsurugi';
import { removeTweens, tween } from '@/engine/motion/tween';
import { Component, skinned } from '@/engine/ui/Component';
import { angleBetween, distanceBetween } from '@/framework/helpers/MathUtils';
import { ObjectPool } from '@/framework/timer/ObjectPool';
import { GrandHuntConfig } from './GrandHuntConfig';
import type { GrandHuntPlayerData } from './GrandHuntPlayerData';
import { nameOf } from './huntTexts';

const DIRECTIONS = 8;

/** A player on the map, who flies straight to wherever he is said to be. */
export class GrandHuntPlayerPanel extends skinned(Component, 'GrandHuntPlayerPanelSkin') {
  readonly #hero = this.playerGp.addChild(new Mitsurugi());
  /** Where he walks to, and what he does there. */
  #goal: PointData | undefined;
  #arrive: (() => void) | undefined;
  #moved: (() => void) | undefined;

  /** Whether he is on his way to do something. */
  get hasErrand(): boolean {
    return this.#arrive !== undefined;
  }

  /** `moved` hears of every change of his place. */
  open(player: GrandHuntPlayerData, moved?: () => void): void {
    this.#moved = moved;
    this.#hero.includeInLayout = false;
    this.#hero.open(player.vo, 1 + Math.floor(Math.random() * DIRECTIONS));
    this.playerGp.scale.set(GrandHuntConfig.getInitNumber('modelSize') || 1);
    this.nameLb.textFlow = nameOf(player.vo);
    this.position.copyFrom(player);
  }

  update(player: GrandHuntPlayerData): void {
    if (!player.s) {
      this.walkTo(player);
      return;
    }
    player.clearState();
    this.stopMove();
    this.position.copyFrom(player);
    this.#moved?.();
  }

  /** As `walkTo`, but a point close by is no reason to move. */
  tapMoveTo(point: PointData): number {
    return distanceBetween(this, point) < GrandHuntConfig.getInitNumber('minMoveDis')
      ? 0
      : this.walkTo(point);
  }

  /** The milliseconds that the walk takes; 0 if he is on that very way already. */
  walkTo({ x, y }: PointData, arrive?: () => void): number {
    this.#arrive = arrive;
    if (this.#goal?.x === x && this.#goal.y === y) return 0;
    this.#goal = { x, y };
    const time =
      (distanceBetween(this, this.#goal) / (GrandHuntConfig.getInitNumber('moveSpeed') || 1)) * 1000;
    if (time > 0) this.#hero.updateHeroAnimByAngle(angleBetween(this, this.#goal));
    removeTweens(this);
    tween<GrandHuntPlayerPanel>(this, { onChange: () => this.#moved?.() })
      .to({ x, y }, time)
      .call(() => this.#end());
    return time;
  }

  stopMove(): void {
    removeTweens(this);
    this.#goal = this.#arrive = undefined;
  }

  close(): void {
    this.stopMove();
    this.#hero.close();
    this.#moved = undefined;
  }

  #end(): void {
    const arrive = this.#arrive;
    this.#goal = this.#arrive = undefined;
    arrive?.();
  }
}

ObjectPool.register('GrandHuntPlayerPanel', () => new GrandHuntPlayerPanel());
