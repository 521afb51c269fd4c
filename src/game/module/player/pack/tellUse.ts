/*
 * Looks up an item's effect and words its result, with the number of uses multiplied in for wine
 * and pills. Effects without a text here give undefined, as does a token whose sect isn't
 * configured.
 */
import { AvatarConfig } from '@/common/config/AvatarConfig';
import { EffectType } from '@/common/config/EffectType';
import { ItemConfig } from '@/common/config/ItemConfig';
import type { Rich } from '@/engine/text/Rich';
import { accMul } from '@/framework/helpers/decimals';
import { cutOffNum } from '@/framework/helpers/numberText';
import { toNumber } from '@/framework/helpers/rewards';
import { trRich } from '@/framework/tr';
import { SectsConfig } from '@/game/module/estate/sect/SectsConfig';
import { numbersIn } from './numbersIn';

const SECT_JOINED = 455;
const ATTRIBUTE_GAINED = 9087;
const USED = 3305;

const CENT = 0.01;

/** What the player reads when so many of an item have taken effect; nothing where the gains say it. */
export function tellUse(itemId: number, used: number): Rich | undefined {
  const { name, effecttype, param } = ItemConfig.getItemData(itemId) ?? {};
  switch (Number(effecttype)) {
    case EffectType.SECTJION: {
      const sect = SectsConfig.getBaseData(param);
      return sect && trRich(SECT_JOINED, sect.name);
    }
    case EffectType.WINE:
    case EffectType.MEDICINE:
    case EffectType.SPECIALDAN: {
      // The parameter names the attribute first and what one use adds second.
      const [id = 0, amount = 0] = numbersIn(param);
      const attribute = AvatarConfig.getAttrInfoById(id);
      const gained = accMul(amount, toNumber(used));
      // An attribute whose show is 0 is held as a fraction: 0.05 from each of 2 uses makes 0.1 and
      // is told as 10%. Others are told as they are, 3 from each use as 6.
      const isShare = attribute?.show === 0;
      const text = isShare ? `${cutOffNum(accMul(gained, 100), CENT)}%` : cutOffNum(gained, CENT);
      return trRich(ATTRIBUTE_GAINED, attribute?.name, text);
    }
    case EffectType.LOCKATTR:
      return trRich(USED, name);
    default:
      return undefined;
  }
}
