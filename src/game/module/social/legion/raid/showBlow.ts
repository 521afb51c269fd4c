import { playThenResult } from '@/common/fight/playThenResult';
import type { ResultRecord } from '@/common/popup/result/CommResultView';
import { joinRich, rich } from '@/engine/text/Rich';
import type { LegionBody } from '../LegionModel';

/** After the replay of a challenge the player reads what it has done to the boss, and its gains fly up. */
export function showBlow({ rst, dmg, ob }: LegionBody, place: number): void {
  const result = (isKilled: boolean): ResultRecord | undefined => {
    if (!rst || !dmg) return undefined;
    const lines = [
      rich(isKilled ? '妖魔伏诛，伏魔结束后可领击杀奖励' : '妖魔负伤退去，尚未伏诛'),
      rich(`本次伤害：${dmg}`),
      ...(place > 0 ? [rich(`伤害排行：第${place}名`)] : []),
    ];
    const descText = joinRich(lines);
    return isKilled ? { isSucceed: true, descText } : { isFlat: true, descText };
  };
  void playThenResult(rst, { background: '', result, gains: ob });
}
