import { Ease } from '@/engine/motion/Ease';
import { removeTweens } from '@/engine/motion/tween';
import { skinned } from '@/engine/ui/Component';
import { Action } from '@/framework/effects/clipNames';
import type { Rectangle } from '@/framework/helpers/MathUtils';
import { BasePart } from '@/framework/view/BasePart';
import { showClip } from '@/game/module/festival/shared/game/clips';

const FIGURE = { offsetX: 250, offsetY: 350, scale: 0.8 };
const JUMP_FRAMES = 15;

/** The figure of the runner game: it stands, runs or jumps. The part's box is where it rests. */
export class Runner extends skinned(BasePart, 'PrairieStyleRunnerSkin') {
  #endJump: (() => void) | undefined;

  /** What hurdles may touch, as the runner's parent sees it. */
  get body(): Rectangle {
    return { x: this.x, y: this.y + this.roleGp.y, width: this.width, height: this.height };
  }

  get isJump(): boolean {
    return this.currentState === 'jump';
  }

  pose(pose: 'stand' | 'run' | 'jump'): void {
    removeTweens(this.roleGp);
    this.#endJump?.();
    this.roleGp.y = 0;
    this.currentState = pose;
  }

  /** Rises so many points, and runs on when it has landed. */
  jump(height: number, milliseconds: number): void {
    const frameRate = Math.floor(1000 / (milliseconds / JUMP_FRAMES));
    this.pose('jump');
    this.#endJump = showClip(this.scope, this.jumpGp, 'cyfq_mc_ltty', {
      playNum: 1,
      unRemove: true,
      frameRate,
    });
    this.tween(this.roleGp)
      .to({ y: -height }, milliseconds / 2, Ease.quadOut)
      .to({ y: 0 }, milliseconds / 2, Ease.quadIn)
      .call(() => this.pose('run'));
  }

  protected override enterStage(): void {
    super.enterStage();
    this.clip(this.standGp, 'lt_maoernv_stand', { ...FIGURE, actionName: Action.Stand });
    this.clip(this.moveGp, 'lt_maoernv_move', { ...FIGURE, actionName: Action.Move });
  }
}
