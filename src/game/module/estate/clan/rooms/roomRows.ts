import { ClanConfig } from '../ClanConfig';
import { ClanBuildEnum } from '../ClanConst';
import type { ClanVo, ProtectRoom } from '../ClanVo';
import type { DiscipleVo } from '../DiscipleVo';

/** A room that is owned, one that can be bought, or one that a higher level of the building adds. */
export interface RoomRow extends ProtectRoom {
  isCanUnlock?: boolean;
  level?: number;
}

/** A multiplier can be added while the practice outlasts the running one by more than this. */
const MARGIN = 2000;

export function canMultiply(disciple: DiscipleVo): boolean {
  return disciple.getProtectTime() - disciple.getDoubleTime() > MARGIN;
}

export function roomRows(clan: ClanVo): RoomRow[] {
  const owned = [...clan.ss].sort((a, b) => a.id - b.id);
  if (owned.length >= ClanConfig.getInitNumber('roomTotal')) return owned;
  const onSale = ClanConfig.getInitNumber('buyNum') - Math.max(0, clan.bn);
  const toCome = Object.entries(ClanConfig.protectMap)
    .filter(([level]) => Number(level) > clan.getBuildLv(ClanBuildEnum.protect))
    .flatMap(([level, length]) => Array.from({ length }, () => ({ level: Number(level) })));
  const locked = [...Array.from({ length: onSale }, () => ({ isCanUnlock: true })), ...toCome];
  const firstId = (owned.at(-1)?.id ?? -1) + 1;
  return [...owned, ...locked.map((room, index) => ({ id: firstId + index, ...room }))];
}
