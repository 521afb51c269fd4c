import { accMul } from '@/framework/helpers/decimals';
import { toNumber } from '@/framework/helpers/rewards';
import { ClanConfig } from '../ClanConfig';
import type { DiscipleVo } from '../DiscipleVo';

/** The aura between two states of a disciple, across the levels that lie between. */
export function auraGained(before: DiscipleVo, after: DiscipleVo): number {
  let gain = after.lq - before.lq;
  for (let id = before.gatherId; id < after.gatherId; id++)
    gain += Math.max(0, toNumber(ClanConfig.aura.get(id)?.limit));
  return gain;
}

/** The rate, in percent, that a table of "low,high:rate" gives for so much aura. */
export function auraRate(sections: string | undefined, aura: number): number {
  const entries = (sections ?? '').split(';').map((entry) => entry.split(/[,:]/).map(Number));
  const [, , rate = 0] = entries.find(([low = 0, high = -1]) => low <= aura && aura <= high) ?? [];
  return accMul(rate, 100);
}
