import { joinRich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { BaseCell } from '@/framework/view/BaseCell';
import { attrLines } from './attrLines';
import type { Fetter } from './Fetter';
import type { SlotData } from './SlotIcon';
import { step } from './step';
import { say, type Wording } from './wording';

export interface FetterItemData {
  fetter: Fetter;
  title: Wording;
  /** The text of one line of the bonus; it gets name and value of the attribute. */
  lineText: number;
  /** What the button reads. */
  label: number;
  /** What the player is told while members are missing. */
  refusal: Wording;
  member(id: number): SlotData;
  onMember?(id: number): void;
  activate(): void;
  /** Opens the popup that raises the group. */
  raise(): void;
}

/** A group in the list of fetters: its members, its bonus, and a button that activates it or leads to raising it. */
export class FetterItem extends skinned(BaseCell<FetterItemData>, 'FetterItemSkin') {
  protected override dataChanged(): void {
    const { fetter, title, lineText, label, refusal, member, onMember, activate, raise } = this.data;
    say(this.nameLb, title);
    const members = fetter.members.map((id) => ({ ...member(id), id }));
    this.memberList.show(members, ({ id }) => onMember?.(id));
    this.bonusLb.textFlow = joinRich(attrLines(lineText, fetter.row.attribute));
    if (fetter.isActive) this.actionBtn.show(step({}), { label, run: raise, glows: fetter.canRaise });
    else this.actionBtn.show(fetter.step(refusal), { label, run: activate, glows: fetter.canActivate });
  }
}
