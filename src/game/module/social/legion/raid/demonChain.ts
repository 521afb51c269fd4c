import { NpcConfig } from '@/common/config/NpcConfig';
import type { DemonRow } from '../LegionConfig';
import { LegionConfig } from '../LegionConfig';
import type { LegionVo } from '../LegionVo';

/** A boss of the raid as it stands now. */
export interface Demon {
  id: number;
  row: DemonRow;
  blood: number;
  bloodMax: number;
  /** His turn hasn't come. */
  isLock: boolean;
}

/** All bosses: those before the current one are dead, those after him unhurt. */
export function demonChain({ bid, demonsPass, demonsBlood }: LegionVo): Demon[] {
  const currentId = bid || 1;
  return LegionConfig.getLegionDemons().map((row) => {
    const id = Number(row.id);
    const bloodMax = NpcConfig.getBloodByGroupId(row.npcid);
    const isLock = id > currentId;
    const isFought = id === currentId && !demonsPass;
    return { id, row, bloodMax, isLock, blood: isLock ? bloodMax : isFought ? demonsBlood || bloodMax : 0 };
  });
}
