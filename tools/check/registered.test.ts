import { expect, test, vi } from 'vitest';
import { readContent } from '@sandbox/content';
import { MessageTable } from '@/framework/module/MessageTable';
import { Modules } from '@/framework/module/Modules';
import type { RequestRow } from '@/framework/module/rows';
import { functionsIn } from './requests';
import { SourceFile } from './SourceFile';

test('the compiler is told of requests what the modules register', async () => {
  const add = vi.spyOn(MessageTable.prototype, 'addRequests');
  await import('@/game/main');
  Modules.getInstance().initConfig((await readContent()).tables);
  Modules.getInstance().register();

  const functions = functionsIn(SourceFile.ofClient());
  const known = new Map(functions.flatMap(({ name, body, isRequest }) => (isRequest ? [[name, body]] : [])));
  const registered = add.mock.calls.flatMap(([rows]) => Object.entries<RequestRow>(rows));
  const wrong = registered.flatMap(([name, { body = [] }]) => {
    const told = known.get(name);
    if (told === undefined || typeof body === 'function') return [];
    const sent = body.length ? `{ ${body.map((key) => `${key}: unknown`).join('; ')} }` : '{}';
    return told === sent ? [] : `${name} sends ${sent}, not ${told}`;
  });
  expect(wrong).toEqual([]);
  expect(registered.filter(([name]) => known.has(name)).length).toBeGreaterThan(1000);
});
