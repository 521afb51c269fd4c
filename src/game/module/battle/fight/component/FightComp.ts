import { Scope } from '@/framework/view/Scope';
import { FightCompManager } from './FightCompManager';

/** Something of a battle that runs from the moment it is made, until it or the battle stops it. */
export abstract class FightComp {
  /** What it has started and shown. */
  protected readonly scope = new Scope();

  constructor() {
    FightCompManager.addComponent(this);
  }

  get isRuning(): boolean {
    return !this.scope.isEnded;
  }

  /** Called in every frame, after the tweens. */
  update(): void {}

  stop(): void {
    this.scope.end();
    FightCompManager.removeComponent(this);
  }

  /** Destroys a piece of its own when it stops. */
  protected owned<Piece extends { destroy(options: { children: boolean }): void }>(piece: Piece): Piece {
    this.scope.own(() => piece.destroy({ children: true }));
    return piece;
  }
}
