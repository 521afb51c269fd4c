import { AvatarConfig } from '@/common/config/AvatarConfig';
import { ItemConfig } from '@/common/config/ItemConfig';
import { heldCount } from '@/common/growth/costText';
import type { Price } from '@/common/growth/step';
import { Palette } from '@/engine/Palette';
import { joinRich, Rich } from '@/engine/text/Rich';
import { type AttributeMap, attributeRows } from '@/framework/helpers/attributes';
import { trRich } from '@/framework/tr';
import type { ChildSkillRow } from './ChildConfig';

/** Under a cost: what is used up, and how many are held. */
export function usedAndHeld(price: Price): Rich {
  const used = trRich(7070, `${ItemConfig.getItemName(price.k)}*${price.v}`);
  return joinRich([used, trRich(7071, heldCount(price))], '　');
}

/** An attribute on each line; a value with a fraction is a ratio. */
export function attributeLines(attributes: AttributeMap): Rich {
  const lines = attributeRows(attributes).map(({ k, v }) => {
    const value = Number.isInteger(v) ? v : `${(v * 100).toFixed(2)}%`;
    return trRich(11267, `${AvatarConfig.getAttrNameById(k)}+`, value);
  });
  return joinRich(lines);
}

/** A skill's name with its level. */
export function skillTitle({ skillname, skilllv }: ChildSkillRow): Rich {
  return new Rich(`${skillname}${trRich(1617, skilllv)}`);
}

export function skillText({ desc }: ChildSkillRow): Rich {
  return trRich(13874, new Rich(desc));
}

/** What the next level of a skill does, or that there is none. */
export function nextSkillText(next: string | undefined): Rich {
  return next === undefined
    ? trRich(13875, Palette.red, trRich(700))
    : trRich(13875, Palette.text, new Rich(next));
}
