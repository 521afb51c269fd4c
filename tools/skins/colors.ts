/*
 * Replaces palette names in the colour attributes of an element tree by numbers, working on
 * copies. Number values pass only while the palette has no name for them, so a skin cannot go
 * round a name.
 */
import { Palette } from '@/engine/Palette';
import { parseColor } from '@/engine/text/parseColor';
import { SkinError, type XmlAttribute, type XmlElement } from './xml';

const TAKES_A_COLOR = /(colou?r|^tint)(\.\w+)?$/i;
const colors = new Map<string, number>(Object.entries(Palette));
const names = new Map([...colors].map(([name, color]) => [color, name]));

/** The element and all inside it, with numbers in the place of the palette's names. */
export function withColors(element: XmlElement): XmlElement {
  return {
    ...element,
    attributes: element.attributes.map((attribute) => ({ ...attribute, value: colorOrValue(attribute) })),
    children: element.children.map(withColors),
  };
}

function colorOrValue({ name, value, line }: XmlAttribute): string {
  // Bindings such as {own}, booleans and empty values stay as they are.
  if (!TAKES_A_COLOR.test(name) || /^(\{\w+\}|true|false|)$/.test(value)) return value;
  const named = colors.get(value);
  // Padding keeps six digits: black is 0 and becomes 0x000000.
  if (named !== undefined) return `0x${named.toString(16).padStart(6, '0')}`;
  const color = parseColor(value);
  if (color === undefined) throw new SkinError(`no colour "${value}" in src/engine/Palette.ts`, line);
  if (names.has(color)) throw new SkinError(`${value} has a name: write "${names.get(color)}"`, line);
  return value;
}
