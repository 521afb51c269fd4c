import { skinned } from '@/engine/ui/Component';
import { BaseCell } from '@/framework/view/BaseCell';
import type { Member } from '../warfareRecords';

/** A member of a team that can be attacked, with his health. */
export class WarfareBattleIcon extends skinned(BaseCell<Member>, 'WarfareTeamIconSkin') {
  protected override dataChanged(): void {
    const { vo, blood = 0 } = this.data;
    this.currentState = 'battle';
    this.avatarIcon.update({ fvo: vo });
    this.nameLb.text = vo.n ?? '';
    this.hpBar.value = blood;
    this.barLb.text = `${blood}%`;
  }
}
