import { AvatarConfig } from '@/common/config/AvatarConfig';
import { Rich } from '@/engine/text/Rich';
import { accMul } from '@/framework/helpers/decimals';
import { type Numeric, toPairList } from '@/framework/helpers/rewards';
import { services } from '@/framework/services';
import { trRich } from '@/framework/tr';
import type { BuffRow } from './DiGongBuffSelectItem';

const HEALTH = 9225;
const BuffType = { attributes: 1, amount: 2 } as const;

/** A buff of a maze raises attributes (type 1), or health by an amount (2) or by a fraction. */
export type MazeBuffRow = BuffRow & { type: Numeric; param: Numeric };

/** Tells in passing what a buff brings. */
export function tellBuff(buff: MazeBuffRow | undefined): void {
  if (!buff) return;
  const [type, param] = [Number(buff.type), String(buff.param)];
  if (type === BuffType.attributes) {
    for (const { k, v } of toPairList(param)) services.toast(`${AvatarConfig.getAttrNameById(k)}+${v}`);
    return;
  }
  const gain = type === BuffType.amount ? param : `${accMul(Number(param), 100)}%`;
  services.toast(new Rich(`${trRich(HEALTH)}+${gain}`));
}
