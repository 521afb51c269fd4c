/*
 * Shows the guard it is given, or hides when there is none. `bossInfo` remembers which one stands
 * here, both for the owner's tap handler and to leave the figure alone when the same guard is
 * shown again.
 */
import { NpcConfig } from '@/common/config/NpcConfig';
import { FigureClip } from '@/common/figure/FigureClip';
import { skinned } from '@/engine/ui/Component';
import { BasePart } from '@/framework/view/BasePart';
import type { ValleyBoss } from './SwordValleyConfig';

/** The place of a guard: its figure and name while it lives. */
export class SVGuard extends skinned(BasePart, 'SVGuardSkin') {
  bossInfo: ValleyBoss | undefined;
  readonly #figure = this.mcGp.addChild(new FigureClip());

  show(boss: ValleyBoss | undefined): void {
    this.visible = boss !== undefined;
    if (boss === this.bossInfo) return;
    this.bossInfo = boss;
    const npc = NpcConfig.getBaseData(boss?.showid);
    this.nameLb.text = npc?.name ?? '';
    if (npc) this.#figure.show(npc.model);
    else this.#figure.clear();
  }
}
