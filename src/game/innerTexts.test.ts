/*
 * Enters the game, ties a piece of empty markup to the texts it looks up, walks through the
 * screens and collects the labels on which that markup turned up as visible characters. The
 * wrapped lookup and the spy on the label setter have to be in place before the walk begins.
 */
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { type Client, Playground } from '@sandbox/game/Playground';
import { everyScreen } from '@test/everyScreen';

/** Changes nothing about a rich text, but shows as soon as its markup isn't followed. */
const MARKUP = '<b></b>';

const playground = new Playground();
let client: Client;

beforeAll(async () => {
  client = await playground.enter('chuguan');
});
afterAll(() => playground.close());

test('a text within a rich one keeps its markup', async () => {
  const { texts } = await import('@/framework/tr');
  const { rich } = await import('@/engine/text/Rich');
  const { Label } = await import('@/engine/ui/Label');
  const { lookup } = texts;
  // Calls the `lookup` taken out above; going through `texts.lookup` here would recurse without
  // end.
  texts.lookup = (id) => lookup(id)?.concat(MARKUP);
  const written = vi.spyOn(Label.prototype, 'textFlow', 'set');

  const lost = new Set<string>();
  let screens = 0;
  await everyScreen(client, (name) => {
    screens++;
    for (const [words] of written.mock.calls) {
      const { markup } = rich(words);
      if (markup.includes(rich(MARKUP).markup)) lost.add(`${name}: ${markup}`);
    }
    // Otherwise the next screen would be blamed for these texts too.
    written.mockClear();
  });
  // A walk that opened nothing would leave `lost` empty and pass.
  expect(screens).toBeGreaterThan(500);
  expect([...lost]).toEqual([]);
});
