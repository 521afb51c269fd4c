import { cutOffNum } from '@/framework/helpers/numberText';
import { CitywarConfig } from '../CitywarConfig';

export interface Circumstances {
  /** The player's guild holds the building, and has it to itself. */
  isMine: boolean;
  isAlone: boolean;
  /** The per cent that crowding costs. */
  crowding: number;
  ratio?: number;
}

/** What a building gives the player in an hour, from its amount for a period. */
export function hourlyOutput(amount: number, { isMine, isAlone, crowding, ratio }: Circumstances): number {
  const bonus = (key: string, holds: boolean) => (holds ? CitywarConfig.getInitNumber(key) : 0);
  const factor = bonus('legionAdd', isMine) + bonus('legionAdd2', isAlone) - crowding / 100;
  const perPeriod = cutOffNum(amount * (1 + factor) * (ratio || 1), 1);
  return cutOffNum((perPeriod * 3600) / CitywarConfig.getInitNumber('collectTime'), 0.01);
}
