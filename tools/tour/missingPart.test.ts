/*
 * Feeds `missingPart` a small class with an error message and the line that threw, and expects the
 * name of a part only if the skin lacks it and the class doesn't declare it.
 */
import { expect, test } from 'vitest';
import { missingPart } from './missingPart';

const source = `
class PetView extends skinned(BaseView, 'PetSkin') {
  owner?: Pet;

  open(): void {
    this.nameLb.text = this.owner.name;
    this.tap(this.feedBtn, () => this.feed());
    this.levelLb.text = '';
  }
}`;
const partsOf = (skin: string) => new Set(skin === 'PetSkin' ? ['levelLb'] : []);
const cannot = (what: string) => `TypeError: Cannot set properties of undefined (setting '${what}')`;

test.each([
  ['a part that is used', cannot('text'), 6, 'PetSkin has no part "nameLb"'],
  ['a part that the framework gets', cannot('eventMode'), 7, 'PetSkin has no part "feedBtn"'],
  ['a field of the class', cannot('name'), 6, undefined],
  ['a part that is there', cannot('text'), 8, undefined],
  ['another error', 'Error: no pet', 6, undefined],
])('tells a part that the skin lacks from %s', (_, message, line, told) => {
  expect(missingPart(message, source, line, partsOf)).toBe(told);
});
