import { skinned } from '@/engine/ui/Component';
import { BaseCell } from '@/framework/view/BaseCell';
import type { SlotData } from '../growth/SlotIcon';
import { step } from '../growth/step';
import { say, type Wording } from '../growth/wording';

/** Something that can be picked. */
export interface Candidate<Id = number> {
  id: Id;
  slot: SlotData;
  name: Wording;
  /** A line or two about it. */
  text?: Wording;
  /** Why it can't be picked. */
  refusal?: Wording | false | undefined;
  /** What its button reads, where that isn't the same for all. */
  label?: number | string;
  /** It is the one in use. */
  isChosen?: boolean;
}

export interface PickItemData extends Candidate<unknown> {
  label: number | string;
  pick(): void;
}

/** A row of a picker: icon, name, a text, and a button that is jade where it takes back. */
export class PickItem extends skinned(BaseCell<PickItemData>, 'PickItemSkin') {
  protected override dataChanged(): void {
    const { slot, name, text, refusal, label, isChosen = false, pick } = this.data;
    this.pickBtn.look = refusal ? 'grey' : isChosen ? 'jade' : 'gold';
    this.icon.data = { isGray: Boolean(refusal), isTicked: isChosen, ...slot };
    say(this.nameLb, name);
    say(this.textLb, text);
    this.pickBtn.show(step({ blocked: refusal }), { label, run: pick, glows: false });
  }
}
