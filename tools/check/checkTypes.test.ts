import { expect, it } from 'vitest';
import { tellOfSkins } from './checkTypes';

it('names the file and line of a skin, and leaves other errors as they are', () => {
  const other = "src/engine/clock.ts(3,9): error TS2339: Property 'now' does not exist on type 'Clock'.";
  const output = [
    ".generated/skins/arena.ArenaViewSkin.ts(3,9): error TS2353: Object literal may only specify known properties, but 'colour' does not exist in type 'Attributes<Label>'. Did you mean to write 'color'?",
    `.generated/skins/arena.ArenaViewSkin.ts(12,40): error TS2322: Type '"wide"' is not assignable to type 'number'.`,
    other,
  ];
  expect(tellOfSkins(output.join('\n')).split('\n')).toEqual([
    "resource/skins/arena/ArenaViewSkin.xml:3: unknown property 'colour' of <Label>. Did you mean to write 'color'?",
    `resource/skins/arena/ArenaViewSkin.xml:12: Type '"wide"' is not assignable to type 'number'.`,
    other,
  ]);
});
