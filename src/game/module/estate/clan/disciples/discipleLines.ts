import { ItemIds } from '@/common/config/ItemIds';
import { joinRich, type Rich } from '@/engine/text/Rich';
import type { AttributeMap } from '@/framework/helpers/attributes';
import { formatTextFlow } from '@/framework/helpers/format';
import { trRich } from '@/framework/tr';
import { ClanConfig } from '../ClanConfig';
import type { DiscipleVo } from '../DiscipleVo';

/** What the head bar shows over the screens of disciples. */
export const DISCIPLE_RESOURCES = [ItemIds.stone, ItemIds.DiscpleStone, ItemIds.gold];

/** Where his figure stands in the hero's place of a `HeroStage`, and how large. */
export const HERO_PLACE = { x: 140, y: 270, scale: 1.4 };

const ATTRIBUTE = 1237;
const VALUE = 115;

/** The plain and the selected picture of a tab. */
export function tabPicturesOf(name: string): [string, string] {
  return [`zm_fonts_${name}_png`, `zm_fonts_${name}1_png`];
}

/** Force, trick and charm of a disciple, a text each. */
export function attributeLines(disciple: DiscipleVo): Rich[] {
  return ClanConfig.attrList.map((id) =>
    trRich(ATTRIBUTE, ClanConfig.getDiscpleAttrName(id), trRich(VALUE, disciple.getAttrById(id))),
  );
}

/** Values of force, trick and charm as the lines of a column. */
export function attributeColumn(values: AttributeMap) {
  return ClanConfig.attrList.map((id) => ({
    name: ClanConfig.getDiscpleAttrName(id),
    value: String(values[id] ?? 0),
  }));
}

/** His talents, one below the other; nothing without any. */
export function talentLines(disciple: DiscipleVo): Rich | undefined {
  const { talents } = disciple;
  return talents.length ? joinRich(talents.map(({ desc }) => formatTextFlow(desc))) : undefined;
}
