import type { Numeric } from '@/framework/helpers/rewards';
import { RankConfig } from './RankConfig';
import type { RankItem } from './RankModel';

/** What a board orders this row by. */
export function rankValue({ rank, rankType, value }: RankItem): Numeric {
  return value ?? (rank?.[RankConfig.getAttrKey(rankType)] as Numeric | undefined) ?? 0;
}
