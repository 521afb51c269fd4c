/*
 * Compares what is read from the source of the client with what its modules register when they
 * run. A spy gathers the registered rows, `functionsIn` reads the code, and a row without a `body`
 * must have been read as sending `{}`.
 */
import { expect, test, vi } from 'vitest';
import { readContent } from '@sandbox/content';
import { MessageTable } from '@/framework/module/MessageTable';
import { Modules } from '@/framework/module/Modules';
import type { RequestRow } from '@/framework/module/rows';
import { functionsIn } from './requests';
import { SourceFile } from './SourceFile';

test('the compiler is told of requests what the modules register', async () => {
  // The spy must stand before the import and `register()`, or rows added by then would be missed.
  // It still calls the real method.
  const add = vi.spyOn(MessageTable.prototype, 'addRequests');
  await import('@/game/main');
  Modules.getInstance().initConfig((await readContent()).tables);
  Modules.getInstance().register();

  const functions = functionsIn(SourceFile.ofClient());
  const known = new Map(functions.flatMap(({ name, body, isRequest }) => (isRequest ? [[name, body]] : [])));
  const registered = add.mock.calls.flatMap(([rows]) => Object.entries<RequestRow>(rows));
  const empty = registered.flatMap(([name, { body }]) => (body ? [] : (known.get(name) ?? [])));
  expect(new Set(empty)).toEqual(new Set(['{}']));
  // Names that the reader doesn't know are skipped above, so this makes sure that the comparison
  // covered a good number of rows.
  expect(registered.filter(([name]) => known.has(name)).length).toBeGreaterThan(1000);
});
