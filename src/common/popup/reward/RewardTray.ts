import { Component, skinned } from '@/engine/ui/Component';
import type { CommIconData } from '../../item/CommIconRender';
import { RewardStrip } from './RewardStrip';

/** The item cells of a reward in the row of a list, a little smaller. They scroll in the width that its skin leaves. */
export class RewardTray extends skinned(Component, 'RewardTraySkin') {
  readonly #strip = new RewardStrip(this.scroller, this.list);

  show(cells: readonly CommIconData[]): void {
    this.#strip.show(cells);
  }
}
