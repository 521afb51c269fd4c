import { pairs, range, rows, text } from '@/common/activity/readers';
import type { RankItem, RankModel } from '@/common/rank/RankModel';
import type { RankAward } from '@/framework/helpers/awards';

const readTiers = rows({ places: range, target: text, items: pairs });

/** Reads the rewards by place of a race: "1-1,0,1001:5|2-10,0,1001:2". The field in the middle is not shown. */
export function raceAwards(template: string): RankAward[] {
  return readTiers(template).map(({ places: [rank1, rank2], items }) => ({ rank1, rank2, items }));
}

/** The rows of a board, each worth the first of these keys that isn't 0. */
export function valuedRows(ranking: RankModel, keys: readonly string[]): RankItem[] {
  return ranking.getRankListDatas().map((row) => ({
    ...row,
    value: keys.map((key) => Number(row.rank?.[key])).find(Boolean) ?? 0,
  }));
}
