/*
 * Offers one team with its three slots and a join button. The button asks the model for the
 * waiting time first and sends the team's `uid` only when none is left.
 */
import { skinned } from '@/engine/ui/Component';
import { ProtoType } from '@/framework/ids/ProtoType';
import { applyFunc } from '@/framework/module/applyFunc';
import { toast } from '@/framework/toast';
import { BaseCell } from '@/framework/view/BaseCell';
import { warfareModel } from '../warfareAccess';
import type { Team } from '../warfareRecords';
import { fillSlots } from './teamSlots';

const JOIN_LATER = 11067;

/** A team that one may join. */
export class WarfareTeamItem extends skinned(BaseCell<Team>, 'WarfareTeamItemSkin') {
  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.joinBtn, () => {
      // Read at the moment of the tap, so a wait that began after the cell was drawn still counts.
      // Above 0 it yields a toast and no request.
      const wait = warfareModel().getTeamCd();
      if (wait > 0) toast(JOIN_LATER, wait);
      else applyFunc(ProtoType.WARFARE_JOIN_REQ, this.data.uid);
    });
  }

  protected override dataChanged(): void {
    fillSlots([this.item0, this.item1, this.item2], this.data);
  }
}
