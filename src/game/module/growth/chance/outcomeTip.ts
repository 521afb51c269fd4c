/*
 * Chooses the sentence for an answer from the encounter's row. Whether the answer is right is
 * settled first; then `type2` and the tag in front of the reward pick the text. A right answer
 * that fits no case gives undefined.
 */
import { ItemConfig } from '@/common/config/ItemConfig';
import { ItemIds } from '@/common/config/ItemIds';
import type { Rich } from '@/engine/text/Rich';
import { toNumber, toPair } from '@/framework/helpers/rewards';
import { trRich } from '@/framework/tr';
import type { ChanceRow } from './ChanceConfig';
import { chanceType, playAnswer, rewardTip } from './ChanceConst';

const { KNOW, FEELING, PLAY, ZHANGMEN, SHOUXI, ZHANGLAO, HUFA, DIZI } = chanceType;
const OF_THE_SECT: readonly number[] = [ZHANGMEN, SHOUXI, ZHANGLAO, HUFA, DIZI];

/** What the player reads after an answer that brought no item. */
export function outcomeTip(row: ChanceRow, answer: number, npcName: string): Rich | undefined {
  const about = toNumber(row.type2);
  // `ZXQI|20,10` splits into the tag `ZXQI`, virtue 20 and evil 10; a plain 5 becomes the tag,
  // with an empty value.
  const [tag, value = ''] = String(row.reward ?? '').split('|');
  const [virtue, evil] = value.split(',');
  // A game has a fixed right answer and ignores `key`.
  const isRight = answer === (toNumber(row.type) === PLAY ? playAnswer.RIGHT : toNumber(row.key));
  if (!isRight) {
    const { k, v } = toPair(row.cost);
    // A lost game names its stake, taken from `cost`.
    if (about === PLAY && answer === playAnswer.WRONG) return trRich(6054, ItemConfig.getItemName(k), v);
    return tag === rewardTip.ZXQI ? trRich(6143, ItemConfig.getItemName(ItemIds.evi), evil) : trRich(6053);
  }
  if (about === KNOW) return trRich(6141, npcName);
  if (about === FEELING) return trRich(6052, npcName, row.reward);
  if (!OF_THE_SECT.includes(about)) return undefined;
  if (tag === rewardTip.SPIRITROOT) return trRich(6142, value);
  return tag === rewardTip.ZXQI ? trRich(6143, ItemConfig.getItemName(ItemIds.vir), virtue) : undefined;
}
