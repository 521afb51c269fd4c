/*
 * Turns a rank row into the two values of its cell, the power as text, with 0 where the row has
 * none, and the stars as they come.
 */
import type { RankRow } from '@/common/rank/RankModel';
import type { Rich } from '@/engine/text/Rich';
import { trRich } from '@/framework/tr';
import { StageRankItem } from '@/game/module/adventure/shared/StageRankItem';

const POWER = 1773;

/** A player with his power and his stars. */
export class ExorcismRankItem extends StageRankItem {
  protected describe({ xl, es }: RankRow): [Rich, unknown] {
    return [trRich(POWER, xl ?? 0), es];
  }
}
