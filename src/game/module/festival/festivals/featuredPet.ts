import { type Numeric, toNumber } from '@/framework/helpers/rewards';
import type { FestivalEvent } from '@/game/module/festival/shared/template/FestivalRecord';
import { PetComeConfig } from './PetComeConfig';

/** The place of its template id in `param`. */
const PET = 6;

/** What the screens show of the pet that the festival is about. */
export interface FeaturedPet {
  tid: number;
  name: string;
  model: Numeric | undefined;
  card: string;
  skillIcon: string;
}

export function featuredPet({ texts }: FestivalEvent): FeaturedPet {
  const tid = toNumber(texts.param[PET]);
  const { name = '', model, card = '', skill } = PetComeConfig.pets.get(tid) ?? {};
  return { tid, name, model, card, skillIcon: (skill && PetComeConfig.skills.get(skill)?.icon) || '' };
}
