import type { Container } from 'pixi.js';
import { Component } from '@/engine/ui/Component';
import type { LookFault } from '../TourPage';
import { nameOf } from './names';

/** The part that an object is, or lies in, and the skin that has it; then the same of what wears that skin. */
export function partsOf(object: Container): LookFault['parts'] {
  const parts: LookFault['parts'] = [];
  let name = '';
  for (let at: Container | null = object; at; at = at.parent) {
    if (at !== object && at instanceof Component && at.skinName) {
      parts.push({ name: name || object.constructor.name, skin: at.skinName });
      name = '';
    }
    name ||= nameOf(at);
  }
  return parts;
}
