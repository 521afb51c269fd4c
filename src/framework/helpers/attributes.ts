import { accAdd, accMul } from './decimals';
import { splitMuilt } from './splitMuilt';

/** Values by attribute id. */
export type AttributeMap = Record<number, number>;

export interface AttributeRow {
  readonly k: number;
  readonly v: number;
}

/** Every form in which attributes come: the text "1:20;2:0.5", a map, or rows of id and value. */
export type Attributes = string | AttributeMap | readonly AttributeRow[];

/** The attribute map of a text. */
export function attrStrToMap(text: string | undefined): AttributeMap {
  return addAttr({}, text);
}

/** Adds the attributes, times a factor, into the map. */
export function addAttr(map: AttributeMap, attributes: Attributes | undefined, factor = 1): AttributeMap {
  for (const { k, v } of attributeRows(attributes)) map[k] = accAdd(map[k] ?? 0, accMul(v, factor));
  return map;
}

/** A new map with the sums of both. */
export function addAttrObj(a: AttributeMap | undefined, b: AttributeMap | undefined): AttributeMap {
  return addAttr(addAttr({}, a), b);
}

/** A new map with every value multiplied. */
export function mulAttrObj(map: AttributeMap | undefined, factor: number): AttributeMap {
  return addAttr({}, map, factor);
}

/** A new map without the attributes of value 0. */
export function attrRemoveZero(map: AttributeMap): AttributeMap {
  return Object.fromEntries(Object.entries(map).filter(([, value]) => value !== 0));
}

/** The same attributes with value 0. */
export function attrToZero(attributes: Attributes | undefined): AttributeMap {
  return addAttr({}, attributes, 0);
}

/** The combat power of the attributes, given what one point of each is worth. */
export function mapToPower(attributes: Attributes | undefined, powerRatio: (id: number) => number): number {
  return attributeRows(attributes).reduce((power, { k, v }) => accAdd(power, accMul(v, powerRatio(k))), 0);
}

/** The attributes one by one: those of a map by rising id, others as they stand. */
export function attributeRows(attributes: Attributes | undefined): AttributeRow[] {
  if (typeof attributes === 'string') return splitMuilt(attributes, ';', ':').map(([k, v]) => toRow(k, v));
  if (isRows(attributes)) return attributes.map(({ k, v }) => toRow(k, v));
  return Object.entries(attributes ?? {}).map(([k, v]) => toRow(k, v));
}

function isRows(
  attributes: AttributeMap | readonly AttributeRow[] | undefined,
): attributes is AttributeRow[] {
  return Array.isArray(attributes);
}

function toRow(id: number | string | undefined, value: number | string | undefined): AttributeRow {
  return { k: Number(id) || 0, v: Number(value) || 0 };
}
