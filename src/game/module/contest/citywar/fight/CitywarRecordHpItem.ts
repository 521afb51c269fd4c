/*
 * Draws one fighter's half of a fight record, with his name, avatar, change of troops and what he
 * has left, from figures that the record row has already chosen between him and his puppet.
 */
import type { Words } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import { CitywarConfig } from '../CitywarConfig';
import { CitywarHPType } from '../CitywarConst';
import type { Fighter } from '../citywarRecords';
import { showTroops } from '../supplies';

const CHANGE = 12005;

interface Side {
  vo: Fighter;
  /** The troops after the fight, their change, and the mark of a puppet. */
  troop: number;
  value: number;
  /**
   * Empty when the figures are his own.
   */
  str: Words;
  /**
   * Doubles as the name of the skin's state, so a new value needs a state to match.
   */
  state: 'left' | 'right';
}

/** One side of a fight. */
export class CitywarRecordHpItem extends skinned(BaseCell<Side>, 'CitywarRecordHpItemSkin') {
  protected override dataChanged(): void {
    const { vo, troop, value, str, state } = this.data;
    this.currentState = state;
    this.nameLb.text = vo.n;
    this.avatarIcon.update({ fvo: vo });
    this.changeLb.textFlow = trRich(CHANGE, str, value);
    showTroops(this.bar, troop, CitywarConfig.getHpRes(CitywarHPType.green2, troop));
  }
}
