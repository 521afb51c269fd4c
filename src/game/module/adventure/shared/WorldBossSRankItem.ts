/*
 * Fills one row of the small ranking with place, name and shortened damage, all through the same
 * text id.
 */
import { skinned } from '@/engine/ui/Component';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import { shortDamage } from './bossLines';
import type { BossRankRow } from './bossModes';

const VALUE = 10313;

/** A place in the small panel of the best. */
export class WorldBossSRankItem extends skinned(BaseCell<BossRankRow>, 'WorldBossSRankItemSkin') {
  protected override dataChanged(): void {
    const { r, n, d } = this.data;
    // The background goes by the place, not the row's index: places 2 and 4 have it, 1 and 3
    // don't.
    this.bgImg.visible = r % 2 === 0;
    this.lbRank.textFlow = trRich(VALUE, r);
    this.lbName.textFlow = trRich(VALUE, n);
    this.lbKill.textFlow = trRich(VALUE, shortDamage(d));
  }
}
