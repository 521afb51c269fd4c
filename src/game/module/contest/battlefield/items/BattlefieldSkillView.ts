/*
 * Lets the player mark which held skill gives way to the one on the ground. The marked slot lives
 * in a closure that row taps change, and the offer reads it when the replace button is tapped.
 */
import { skinned } from '@/engine/ui/Component';
import type { ItemTap } from '@/engine/ui/List';
import { ProtoType } from '@/framework/ids/ProtoType';
import { BattlefieldItemType } from '../BattlefieldConst';
import type { MapObject } from '../battlefieldRecords';
import { ReplaceView } from './ReplaceView';
import { showThing } from './showThing';

const GONE = 14147;

/** The player can learn no more skills: which one does he forget? */
export class BattlefieldSkillView extends skinned(ReplaceView, 'BattlefieldSkillViewSkin') {
  override open(object: MapObject, skills: readonly number[]): void {
    super.open();
    showThing(this, { type: BattlefieldItemType.skill, tid: object.tid });
    let chosen = 0;
    const choose = (slot: number) => {
      chosen = slot;
      this.list.items = skills.map((held, index) => ({ tid: held, isSelect: index === slot }));
    };
    choose(0);
    this.listen(this.list, 'itemtap', ({ index }: ItemTap) => choose(index));
    const slot = () => chosen;
    // Both lists are compared as joined text, so order counts: 3,7 against 7,3 is outdated,
    // because the slot sent is a position in the list shown.
    const isCurrent = () => String(this.model.sk) === String(skills);
    const request = ProtoType.WAN_XIAN_PICK_SKILL_REQ;
    this.offer(this.replaceBtn, { object, request, slot, goneText: GONE, isCurrent });
  }
}
