import { skinned } from '@/engine/ui/Component';
import { DateUtils } from '@/framework/helpers/DateUtils';
import { formatTextFlow } from '@/framework/helpers/format';
import type { Numeric } from '@/framework/helpers/rewards';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { BaseCell } from '@/framework/view/BaseCell';
import { BeastActConfig } from '../BeastActConfig';

export interface SnatchRecord {
  /** Its row in the table of records. */
  id: number;
  args?: readonly Numeric[];
  /** When it was, in seconds, and who did it. */
  time: number;
  aid: Numeric;
}

/** A snatch that the player has suffered. */
export class BeastRevengeItem extends skinned(BaseCell<SnatchRecord>, 'BeastRevengeItemSkin') {
  protected override dataChanged(): void {
    const { id, args, time, aid } = this.data;
    const { year, month, date, hour, min, sec } = DateUtils.getDateDesc(time);
    this.titleLab.text = `${year}.${month}.${date}   ${hour}:${min}:${sec}`;
    this.descLab.textFlow = formatTextFlow(BeastActConfig.record.get(id)?.describe, ...(args ?? []));
    this.btn.resData = [ControllerConst.BeastAct, ProtoType.MACHINEPLAY_EXPLORE_REVENGE_REQ, aid];
  }
}
