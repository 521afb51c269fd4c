/*
 * Feeds made-up compiler output to `tellOfSkins` and `tellOfRows` and compares the rewritten lines
 * word for word, so no compiler runs here. The skin test passes several lines at once, the row
 * test one message at a time behind the same path and position. Since whole strings are compared,
 * a new wording in `checkTypes.ts` has to be made here too.
 */
import { expect, it } from 'vitest';
import { tellOfRows, tellOfSkins } from './checkTypes';

it('names the file and line of a skin, and leaves other errors as they are', () => {
  // Its path starts with `src/`, which the pattern for skins doesn't match, so it must come back
  // untouched.
  const other = "src/engine/clock.ts(3,9): error TS2339: Property 'now' does not exist on type 'Clock'.";
  // The dots of the file name become folders: `arena.ArenaViewSkin.ts` is told as
  // `arena/ArenaViewSkin.xml`. The line stays, the column is dropped.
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

it.each([
  [
    "Object literal may only specify known properties, but 'notfy' does not exist in type 'RequestRow<ArenaReply>'. Did you mean to write 'notify'?",
    'a row has no "notfy"; write "notify"',
  ],
  [
    "Object literal may only specify known properties, and 'xyz' does not exist in type 'PushRow<ServerBody>'.",
    'a row has no "xyz"; see src/framework/module/rows.ts',
  ],
  [
    "Object literal may only specify known properties, but 'ARENA_RSE' does not exist in type 'PushRows<ServerBody>'. Did you mean to write 'ARENA_RES'?",
    'there is no message ARENA_RSE; write ARENA_RES',
  ],
  [
    `Type '"obb"' is not assignable to type 'false | Gains<ArenaReply> | undefined'.`,
    'ArenaReply has no "obb"; write a key that it has, or add this one to it',
  ],
  [
    `Type '"obb"' is not assignable to type 'GainsKey<ReplyBody>'.`,
    'nothing says that the body has "obb"; gains come as "ob", for other keys describe the body: this.requests<Body>({ ... })',
  ],
  [
    "Property 'rid' does not exist on type 'ReplyBody'.",
    `nothing says that the reply has "rid"; describe its body where the request's row stands: this.requests<Body>({ ... }), or { ... } satisfies RequestRow<Body>`,
  ],
])('says what a row can hold: %s', (message, told) => {
  const file = 'src/game/ArenaController.ts';
  // TS2322 stands before all of the messages, also where the compiler would give another number:
  // the pattern takes any number there and only the text decides.
  expect(tellOfRows(`${file}(35,32): error TS2322: ${message}`)).toBe(`${file}:35: ${told}`);
});
