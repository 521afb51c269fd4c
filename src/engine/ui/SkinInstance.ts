import type { Container } from 'pixi.js';
import type { Component } from './Component';
import { Group } from './Group';
import { componentClass } from './registry';
import type { SkinData, SkinNode } from './theme';

type Properties = Record<string, unknown>;

interface Setting {
  target: Container;
  key: string;
  /** The text outside all states; undefined where only states set the property. */
  base: string | undefined;
  /** What the property held before any text was set. */
  initial: unknown;
  byState: Record<string, string>;
}

interface Appearance {
  node: SkinNode;
  element: Container;
  parent: Container;
  /** Elements of the same parent in the order of the skin, to find the place among those that exist. */
  siblings: Container[];
}

const BINDING = /^\{(\w+)\}$/;

/** One skin put on one component: its elements, their states and what they take from the component. */
export class SkinInstance {
  readonly parts = new Map<string, Container>();
  readonly #roots: Container[] = [];
  readonly #settings: Setting[] = [];
  readonly #appearances: Appearance[] = [];
  readonly #bindings = new Map<string, Setting[]>();

  constructor(
    readonly host: Component,
    readonly data: SkinData,
    readonly name: string,
  ) {
    for (const [key, text] of Object.entries(data.host ?? {})) this.#assign(host, key, text);
    const siblings: Container[] = [];
    for (const node of data.children) this.#build(node, host, siblings);
    this.#roots.push(...siblings);
    this.apply('');
  }

  /** Shows the skin as it looks in this state. */
  apply(state: string): void {
    for (const setting of this.#settings) this.#apply(setting, state);
    for (const { node, element, parent, siblings } of this.#appearances) {
      const exists = node.only!.includes(state);
      if (exists === (element.parent === parent)) continue;
      if (exists) parent.addChildAt(element, placeOf(element, parent, siblings));
      else parent.removeChild(element);
    }
  }

  /** A property of the component changed: passes it on to the elements bound to it. */
  update(key: string, state: string): void {
    for (const setting of this.#bindings.get(key) ?? []) this.#apply(setting, state);
  }

  remove(): void {
    for (const root of this.#roots) root.destroy({ children: true });
    for (const { element } of this.#appearances) if (!element.destroyed) element.destroy({ children: true });
  }

  #build(node: SkinNode, parent: Container, siblings: Container[]): void {
    const element = this.#create(node);
    siblings.push(element);
    if (node.id) {
      this.parts.set(node.id, element);
      if (node.id !== element.name) (element as { name: string }).name = node.id;
    }
    this.#set(node, element);
    const children: Container[] = [];
    for (const child of node.children ?? []) this.#build(child, element, children);
    if (node.only) this.#appearances.push({ node, element, parent, siblings });
    else parent.addChild(element);
  }

  #create(node: SkinNode): Container {
    const Class = componentClass(node.tag);
    if (Class) return new Class();
    console.warn(`skin "${this.name}": no component <${node.tag}>`);
    return new Group();
  }

  #set(node: SkinNode, element: Container): void {
    const states = node.states ?? {};
    const keys = new Set(Object.keys(node.set ?? {}));
    for (const state of Object.values(states)) for (const key of Object.keys(state)) keys.add(key);
    for (const key of keys) {
      const base = node.set?.[key];
      const byState: Record<string, string> = {};
      for (const [state, set] of Object.entries(states)) if (key in set) byState[state] = set[key]!;
      const texts = [base, ...Object.values(byState)];
      const bound = texts.flatMap((text) => BINDING.exec(text ?? '')?.[1] ?? []);
      if (!bound.length && !Object.keys(byState).length) {
        this.#assign(element, key, base!);
        continue;
      }
      const initial = (element as unknown as Properties)[key];
      // The states of a picture show the same thing.
      const isLook = key === 'source' && Object.keys(byState).length > 0;
      const setting = { target: element, key: isLook ? 'look' : key, base, initial, byState };
      this.#settings.push(setting);
      for (const name of bound) {
        const settings = this.#bindings.get(name);
        if (settings) settings.push(setting);
        else this.#bindings.set(name, [setting]);
      }
    }
  }

  #apply({ target, key, base, initial, byState }: Setting, state: string): void {
    const text = byState[state] ?? base;
    if (text === undefined) (target as unknown as Properties)[key] = initial;
    else this.#assign(target, key, text);
  }

  #assign(target: Container, key: string, text: string): void {
    const bound = BINDING.exec(text)?.[1];
    const value = bound ? (this.parts.get(bound) ?? (this.host as unknown as Properties)[bound]) : text;
    if (bound && value === undefined) return;
    const properties = target as unknown as Properties;
    properties[key] = typeof value === 'string' ? readText(value, properties[key]) : value;
  }
}

/** Skins hold texts; a property that holds a number or a flag gets one. "null" leaves a number free. */
function readText(text: string, current: unknown): unknown {
  if (typeof current === 'boolean') return text === 'true';
  if (typeof current === 'number') return text.endsWith('%') ? text : Number(text === '' ? Number.NaN : text);
  return text;
}

function placeOf(element: Container, parent: Container, siblings: Container[]): number {
  for (let at = siblings.indexOf(element) - 1; at >= 0; at--) {
    const before = siblings[at]!;
    if (before.parent === parent) return parent.getChildIndex(before) + 1;
  }
  const after = siblings.find((sibling) => sibling.parent === parent);
  return after ? parent.getChildIndex(after) : parent.children.length;
}
