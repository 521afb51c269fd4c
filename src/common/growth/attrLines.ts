import { joinRich, type Rich } from '@/engine/text/Rich';
import { type Attributes, attributeRows } from '@/framework/helpers/attributes';
import { trRich } from '@/framework/tr';
import { AvatarConfig } from '../config/AvatarConfig';

/** An attribute a line, each in a text that gets its name and its value. */
export function attrLines(textId: number, attributes: Attributes | undefined): Rich[] {
  return attributeRows(attributes)
    .filter(({ k }) => k)
    .map(({ k, v }) => trRich(textId, AvatarConfig.getAttrNameById(k), AvatarConfig.getValueStr(k, v)));
}

/** Lines in two columns, to be read across. */
export function inTwoColumns(lines: readonly Rich[]): [left: Rich, right: Rich] {
  const column = (side: number) => joinRich(lines.filter((_line, index) => index % 2 === side));
  return [column(0), column(1)];
}
