/*
 * Turns the XML of a skin into plain data, the parts and skins it names, and TypeScript text for
 * checking its attributes. Colour names are replaced first; then one walk from the root down fills
 * the node tree, the ids, the used skins and the check together. The rule about empty labels runs
 * after the walk, because it needs the ids of the whole skin. The first problem found ends the
 * compilation with an error that carries its line.
 */
import { parseLayout } from '@/engine/ui/layouts';
import type { SkinData, SkinNode } from '@/engine/ui/theme';
import { withColors } from './colors';
import { readXml, SkinError, type XmlAttribute, type XmlElement } from './xml';

export interface CompiledSkin {
  name: string;
  data: SkinData;
  /** Ids and the tags of their elements. */
  parts: Record<string, string>;
  /** Skins that this one names. */
  uses: { name: string; line: number }[];
  /** TypeScript that checks every property; its lines are those of the skin file. */
  check: string;
}

/**
 * These are used up while compiling, so the type check leaves them out.
 */
const OF_COMPILER = new Set(['id', 'only']);
const NAMES_A_SKIN = new Set(['skinName', 'itemSkin']);
const TIES = ['left', 'right', 'top', 'bottom', 'horizontalCenter', 'verticalCenter'];

/**
 * Compiles one skin file. `typeOf` gives the TypeScript type of a tag, or undefined when there is no such
 * component. Throws a `SkinError` with the line.
 */
export function compileSkin(text: string, typeOf: (tag: string) => string | undefined): CompiledSkin {
  const root = withColors(readXml(text));
  if (root.tag !== 'Skin') throw new SkinError(`a skin begins with <Skin>, not <${root.tag}>`, root.line);
  const own = Object.fromEntries(root.attributes.map(({ name, value }) => [name, value]));
  if (!own.name) throw new SkinError('a skin needs a name', root.line);
  // Without a states attribute the list is empty, and every mention of a state is then refused.
  const states = own.states?.split(',').map((state) => state.trim()) ?? [];
  const parts: Record<string, string> = {};
  const uses: { name: string; line: number }[] = [];
  const check = new CheckWriter();

  const readElement = (element: XmlElement): SkinNode => {
    const type = typeOf(element.tag);
    if (!type) throw new SkinError(`unknown component <${element.tag}>`, element.line);
    const node: SkinNode = { tag: element.tag };
    for (const attribute of element.attributes) {
      const { name, value, line } = attribute;
      // "color.down" gives the key "color" and the state "down"; a plain "color" leaves the state
      // undefined.
      const [key = '', state] = name.split('.');
      if (key === 'id') {
        if (parts[value]) throw new SkinError(`the id "${value}" stands twice`, line);
        if (!/^[A-Za-z_]\w*$/.test(value)) throw new SkinError(`"${value}" is no name`, line);
        node.id = value;
        parts[value] = element.tag;
      } else if (key === 'only') {
        node.only = value.split(',').map((only) => only.trim());
        for (const only of node.only) checkState(only, line);
      } else if (state === undefined) {
        node.set = { ...node.set, [key]: value };
      } else {
        checkState(state, line);
        // Both spreads keep what earlier attributes have set, for other states and for this one:
        // color.down="gold" adds color 0xe2b04a under "down".
        node.states = { ...node.states, [state]: { ...node.states?.[state], [key]: value } };
      }
      // The key comes without its state, so a skin or layout named for a single state is checked
      // as well.
      checkValue(attribute, key);
    }
    // Only plain values count here; a tie set for a single state is not looked at.
    const tie = node.set?.includeInLayout === 'false' && TIES.find((name) => node.set?.[name] !== undefined);
    if (tie) throw new SkinError(`"${tie}" does nothing to what the layout leaves out`, element.line);
    // The writer cannot go back up, so an element is written before its children.
    check.element(element, type);
    if (element.children.length) node.children = element.children.map(readElement);
    return node;
  };

  const checkState = (state: string, line: number) => {
    if (!states.includes(state)) throw new SkinError(`unknown state "${state}"`, line);
  };
  const checkValue = ({ value, line }: XmlAttribute, key: string) => {
    // A value that opens with a brace is neither noted as a used skin nor parsed as a layout.
    if (value.startsWith('{')) return;
    if (NAMES_A_SKIN.has(key)) uses.push({ name: value, line });
    if (key !== 'layout') return;
    try {
      // The result is dropped: the call is made for its error, which is thrown again with the line
      // of the attribute.
      parseLayout(value);
    } catch (error) {
      throw new SkinError((error as Error).message, line);
    }
  };

  // What remains on the root besides its name and states is meant for the component that wears the
  // skin.
  const hostAttributes = root.attributes.filter(({ name }) => name !== 'name' && name !== 'states');
  for (const attribute of hostAttributes) {
    const { name, line } = attribute;
    if (name.includes('.')) throw new SkinError(`"${name}" belongs to an element inside the skin`, line);
    checkValue(attribute, name);
  }
  // The root is checked as a Component, or as a bare object when typeOf knows no such tag.
  check.element({ ...root, attributes: hostAttributes }, typeOf('Component') ?? 'object');
  const data: SkinData = { children: root.children.map(readElement) };
  checkEmptyLabels(root, parts);
  if (states.length) data.states = states;
  if (hostAttributes.length) {
    data.host = Object.fromEntries(hostAttributes.map(({ name, value }) => [name, value]));
  }
  return { name: own.name, data, parts, uses, check: check.text };
}

/** A list shows by itself that it is empty, and knows when that is true: no screen does it by hand. */
function checkEmptyLabels(root: XmlElement, parts: Record<string, string>): void {
  // The array grows while the loop runs over it, so it ends up holding the elements of every
  // depth.
  const elements = [root];
  for (const element of elements) elements.push(...element.children);
  const valuesOf = (key: string) =>
    elements.flatMap(({ attributes }) => attributes.filter(({ name }) => name === key));
  // This runs before the search for a list, so a wrong whenEmpty is refused in any skin. Cutting
  // the first and last character turns "{emptyLab}" into "emptyLab".
  const named = valuesOf('whenEmpty').map(({ value, line }) => {
    const id = value.slice(1, -1);
    if (!parts[id]) throw new SkinError(`whenEmpty="${value}" names no part of this skin`, line);
    return id;
  });
  // Parts hold only elements with an id, so a list without one does not count.
  if (!Object.values(parts).includes('List')) return;
  const label = valuesOf('id').find(({ value }) => /^emptyLa?b$/.test(value) && !named.includes(value));
  if (label) throw new SkinError(`its list says whenEmpty="{${label.value}}"`, label.line);
}

/** Writes each attribute on the line that it has in the skin, so that a type error names that line. */
class CheckWriter {
  text = '';
  /**
   * The line that the text has reached so far, counted from 1.
   */
  #line = 1;

  element(element: XmlElement, type: string): void {
    // Values for states are written apart below, since color and color.down in one object literal
    // would be the same key twice.
    const plain = element.attributes.filter(({ name }) => !name.includes('.') && !OF_COMPILER.has(name));
    this.#at(element.line, 'void ({ ');
    for (const { name, value, line } of plain) this.#at(line, `${name}: ${valueText(value)}, `);
    this.#at(element.endLine, `} satisfies Attributes<${type}>); `);
    for (const { name, value } of element.attributes) {
      if (!name.includes('.')) continue;
      const key = name.split('.')[0]!;
      this.#at(element.endLine, `void ({ ${key}: ${valueText(value)} } satisfies Attributes<${type}>); `);
    }
  }

  #at(line: number, text: string): void {
    this.text += '\n'.repeat(Math.max(0, line - this.#line)) + text;
    this.#line = Math.max(line, this.#line);
  }
}

function valueText(value: string): string {
  // {own} becomes the identifier bound, while 10 becomes the string "10". Escaping keeps a value
  // with quotes or line breaks on one line, so the count of lines holds.
  return /^\{\w+\}$/.test(value) ? 'bound' : JSON.stringify(value);
}
