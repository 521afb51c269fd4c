/*
 * Words the state of a boss for the list rows and the detail window, so that both say the same.
 * The functions keep nothing and read the countdowns at the moment of the call, so their callers
 * have to ask again each second to keep the times moving.
 */
import { CultivationConfig } from '@/common/config/CultivationConfig';
import type { Rich } from '@/engine/text/Rich';
import { formatByType } from '@/framework/helpers/durationText';
import { trRich } from '@/framework/tr';
import type { FieldBossModel } from './FieldBossModel';
import type { FieldBossVo } from './FieldBossVo';

const TITLE = 1700;
const ESCAPED = 1702;
const KILLED = 1703;
const ESCAPES_IN = 1704;
const OVER = 1705;
const NO_MORE = 1706;
const COMES_IN = 1707;
const NOBODYS = 1708;
const HELD = 1709;

export const realmOf = (boss: FieldBossVo) => CultivationConfig.getBoundaryName(boss.getLv());

export const titleOf = (boss: FieldBossVo) => trRich(TITLE, boss.npc?.name ?? '', realmOf(boss));

/** How long a boss stays. */
export function escapeLine(model: FieldBossModel, boss: FieldBossVo): Rich {
  // Between two periods the boss's own state doesn't matter: with a start still ahead it reads as
  // escaped, otherwise as over.
  if (!model.getIsStart()) return trRich(model.getStCd() > 0 ? ESCAPED : OVER);
  if (boss.isDie()) return trRich(KILLED);
  return timeLine(model.getEsCd(), ESCAPES_IN, ESCAPED);
}

/** When the next bosses come. */
export function nextLine(model: FieldBossModel): Rich {
  return timeLine(model.getIsStart() ? model.getReCd() : model.getStCd(), COMES_IN, NO_MORE);
}

export function ownerLine(model: FieldBossModel, boss: FieldBossVo): Rich {
  // The occupier stays in the record after his time has run out, so the time is checked too; at 0
  // left the boss reads as nobody's.
  const isHeld = model.getIsStart() && !boss.isDie() && boss.isOccupy() && boss.getOcd() > 0;
  return isHeld ? trRich(HELD, boss.fvo?.n ?? '', boss.getOcdStr()) : trRich(NOBODYS);
}

/**
 * A time that doesn't run is -1 and one that has run out is 0, and both give the closing text.
 */
function timeLine(left: number, runningId: number, overId: number): Rich {
  return left > 0 ? trRich(runningId, formatByType(left, 1)) : trRich(overId);
}
