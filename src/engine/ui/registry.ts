import type { Container } from 'pixi.js';

type ComponentClass = new () => Container;

const classes = new Map<string, ComponentClass>();

/**
 * Makes classes known to skins: without a prefix as `<Label/>`, with one as `<com:BaseButton/>`. A cell class
 * that lists name in a skin or by text is registered the same way.
 */
export function registerComponents(prefix: string, entries: Record<string, ComponentClass>): void {
  for (const [name, component] of Object.entries(entries)) {
    classes.set(prefix ? `${prefix}:${name}` : name, component);
  }
}

export function componentClass(tag: string): ComponentClass | undefined {
  return classes.get(tag);
}
