import type { Wording } from '@/common/growth/wording';
import { skinned } from '@/engine/ui/Component';
import { BaseCell } from '@/framework/view/BaseCell';
import { BeastVo } from '../BeastVo';
import type { BeastCell } from '../parts/BeastIcon';
import type { Opponent } from './DuelDataVo';

export interface OpponentRow extends Opponent {
  /** Why the player can't challenge anybody. */
  refusal: () => Wording | undefined;
  challenge(): void;
}

/** An opponent in the duel. */
export class BeastJDCItem extends skinned(BaseCell<OpponentRow>, 'BeastJDCItemSkin') {
  /** Whose beasts are shown. */
  #aid: number | undefined;

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.btn, () => this.data.challenge());
  }

  protected override dataChanged(): void {
    const { aid, n, jdjf, us, refusal } = this.data;
    this.nameLab.text = n;
    this.pointsLab.text = String(jdjf);
    this.btn.setRefusal(refusal);
    this.list.items = us.map(
      ({ tid, lv = 0 }): BeastCell => ({ beastVo: new BeastVo(tid).updateData({ lv }) }),
    );
    if (aid !== this.#aid) this.beastScr.scrollX = 0;
    this.#aid = aid;
  }
}
