import type { Container } from 'pixi.js';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { type Client, Playground } from '@sandbox/game/Playground';
import { everyScreen } from '@test/everyScreen';
import type { Box } from '@/engine/ui/Box';

const PHONE = [720, 1280] as const;
const TABLET = [768, 1024] as const;
/** What is as wide stands in the middle of a phone on purpose; less may do so by chance, as the third of five tabs. */
const BROAD = 400;

const playground = new Playground();
let client: Client;

beforeAll(async () => {
  client = await playground.enter();
});
afterAll(() => playground.close());

test('what stands across a phone stands in the middle of a tablet too', async () => {
  const { stage } = await import('@/engine/Stage');
  const { isBox } = await import('@/engine/ui/Box');
  const { PassingScenery } = await import('@/common/map/PassingScenery');

  const show = ([width, height]: readonly [number, number]) => {
    stage.fit(width, height);
    stage.emit('window');
    // What one frame lays out, the next may still move.
    client.skip(16);
    client.skip(16);
  };
  const partsOf = (object: Container): Box[] => {
    // Scenery that passes by stands nowhere.
    if (!object.visible || object instanceof PassingScenery) return [];
    return [...(isBox(object) ? [object] : []), ...object.children.flatMap(partsOf)];
  };
  const fromMiddle = (part: Box) =>
    stage.toLocal(part.toGlobal({ x: part.width / 2, y: 0 })).x - stage.width / 2;
  const isInMiddle = (part: Box) => Math.abs(fromMiddle(part)) < 10;

  const astray = new Set<string>();
  let screens = 0;
  await everyScreen(client, (name, views) => {
    screens++;
    show(PHONE);
    const across = views.flatMap(partsOf).filter((part) => part.width >= BROAD && isInMiddle(part));
    show(TABLET);
    for (const part of across) {
      const isSeen = part.visible && part.parent;
      if (isSeen && !isInMiddle(part)) astray.add(`${name}: ${part.name || part.constructor.name}`);
    }
    show(PHONE);
  });
  expect(screens).toBeGreaterThan(500);
  expect([...astray]).toEqual([]);
});
