import { type Numeric, toNumber } from '@/framework/helpers/rewards';
import type { FestivalEvent } from '@/game/module/festival/shared/template/FestivalRecord';
import { PetConfig } from '@/game/module/growth/pet/PetConfig';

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
  const { name = '', model, card = '', skill } = PetConfig.getBaseData(tid) ?? {};
  return { tid, name, model, card, skillIcon: PetConfig.getSkillBase(skill)?.icon ?? '' };
}
