/*
 * Checks the two sources of the report: names that a file mentions, on a made-up file with no
 * module started, and slots, on two real ones that the test fills itself.
 */
import { expect, test } from 'vitest';
import { playerSources } from '@/common/playerSources';
import { timedModes } from '@/common/timedModes';
import { SourceFile } from '../check/SourceFile';
import { report } from './Entry';
import { expectedBy } from './expectations';
import { Slot } from './Slot';

test('screens, modules and requests that are missing stand under their module', () => {
  const file = new SourceFile(
    'a.ts',
    `const { Pet } = ControllerConst;
    enter(ViewConst.PetView); // ViewConst.Cave
    enter(ViewConst.PetStore); enter(ViewConst.Sect);
    apply(Pet, ProtoType.PET_ACTITEM_REQ);\n`,
  );
  // `PetStore` is among the pages, `Cave` stands only in a comment, and `Sect` holds neither word,
  // so none of them is listed.
  expect(report(expectedBy(file, new Set(['PetStore'])), ['PET', 'cave'])).toEqual([
    'Pet',
    '  module  apply(Pet, ProtoType.PET_ACTITEM_REQ); | a.ts:4',
    '  request PET_ACTITEM_REQ | a.ts:4',
    '  screen  PetView | a.ts:2',
  ]);
});

test('a slot waits until it is filled, a registry for each module that has not added to it', async () => {
  const slots = ['playerSources', 'timedModes'].flatMap((name) =>
    Slot.in(new SourceFile(`src/common/${name}.ts`)),
  );
  for (const slot of slots) await slot.load();
  const waiting = () =>
    slots.flatMap(({ entries }) => entries.map(({ module, what }) => `${module} ${what}`));
  const before = waiting();
  playerSources.hasMaid = () => true;
  timedModes.set(1, { picture: '', opensIn: () => 0, closesIn: () => 0, enter() {} });
  // Climb alone is named, yet Maid's slot clears too, since it has a single owner; `timedModes`
  // keeps waiting for its others.
  for (const slot of slots) slot.look('Climb');
  const cleared = before.filter((line) => !waiting().includes(line));
  expect(cleared).toEqual(['Maid playerSources.hasMaid', 'Climb timedModes']);
});
