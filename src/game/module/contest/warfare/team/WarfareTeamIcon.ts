/*
 * Fills one team slot from its data: a taken slot gets name, badge and avatar, while a free one
 * gets a fixed text and returns before the parts that need a fighter.
 */
import { skinned } from '@/engine/ui/Component';
import { tr } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import { badgeOf, type TeamSlot } from './teamSlots';

const FREE = 11086;

/** A place of a team that one may join. */
export class WarfareTeamIcon extends skinned(BaseCell<TeamSlot>, 'WarfareTeamIconSkin') {
  protected override dataChanged(): void {
    const { fvo } = this.data;
    this.currentState = fvo ? 'team' : 'no';
    this.nameLb.text = fvo ? (fvo.n ?? '') : tr(FREE);
    if (!fvo) return;
    this.iconImg.source = badgeOf(this.data);
    this.avatarIcon.update({ fvo });
  }
}
