import type { Look } from '@/common/figure/look';
import { skinned } from '@/engine/ui/Component';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';

const SCORE = 67;
const GUILD = 928;
const NO_GUILD = 1052;

export interface CitywarRankRow {
  act: Look;
  sid: number | string;
  /** The name of the guild. */
  ln?: string;
  /** The score: for kills, or else for production. */
  js?: number;
  cc?: number;
  r: number;
}

/** A place in a ranking of the guilds' wars. */
export class CitywarRankItem extends skinned(BaseCell<CitywarRankRow>, 'CitywarRankItemSkin') {
  protected override dataChanged(): void {
    const { act, sid, ln, js, cc, r } = this.data;
    this.placeMark.place = r;
    this.avatarIcon.update({ fvo: act });
    this.nameLb.text = `S${sid}.${act.n}`;
    this.legionLb.textFlow = trRich(GUILD, ln || trRich(NO_GUILD));
    this.scoreLb.textFlow = trRich(SCORE, js ?? cc ?? 0);
  }
}
