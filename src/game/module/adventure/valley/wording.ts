/*
 * Words the valley's difficulties and buffs, a buff being its attribute's name followed by a
 * signed percentage.
 */
import { AvatarConfig } from '@/common/config/AvatarConfig';
import { accMul } from '@/framework/helpers/decimals';
import type { Numeric } from '@/framework/helpers/rewards';
import type { ValleyBuff } from './SwordValleyModel';

const DIFFICULTIES = ['简单', '普通', '困难', '噩梦', '地狱'];

/**
 * Difficulties count from 1; a number off the list gives an empty text.
 */
export function getDifficultyStr(difficulty: number): string {
  return DIFFICULTIES[difficulty - 1] ?? '';
}

/** A share as "+5%" or "-10%". */
export function signedPercent(share: Numeric): string {
  // 0.08 becomes +8%; a negative number brings its own sign, and zero gets a plus.
  const percent = accMul(100, Number(share));
  return `${percent < 0 ? '' : '+'}${percent}%`;
}

export function buffText({ k, v }: ValleyBuff): string {
  return AvatarConfig.getAttrNameById(k) + signedPercent(v);
}
