import { AvatarConfig } from '@/common/config/AvatarConfig';
import type { Rich } from '@/engine/text/Rich';
import type { Attributes } from '@/framework/helpers/attributes';
import { attributeRows } from '@/framework/helpers/attributes';
import { trRich } from '@/framework/tr';

/** An attribute a line, each in a text that gets its name and its value. */
export function attrLines(textId: number, attributes: Attributes | undefined): Rich[] {
  return attributeRows(attributes).map(({ k, v }) =>
    trRich(textId, AvatarConfig.getAttrNameById(k), AvatarConfig.getValueStr(k, v)),
  );
}
