/*
 * Checks which screens Ways counts as reached and which requests as sent. Most tests describe the
 * game as a map from each screen to those it opens, from which waysOf makes one screen and one
 * visit per key.
 */
import { expect, test } from 'vitest';
import type { TourScreen } from './TourPage';
import { Ways } from './Ways';

function waysOf(leads: Record<string, string[]>, caused: string[] = []): Ways {
  const screens = Object.keys(leads).map((id): TourScreen => {
    const cause = caused.includes(id) ? 'a push' : undefined;
    // Only "start" gets no view, so what it opens is filed under undefined, where Ways looks for
    // home.
    return { module: 'any', id, cause, ...(id !== 'start' && { view: id }) };
  });
  const visits = screens.map(({ module, id }) => {
    return {
      module,
      id,
      traces: { opened: leads[id]!, sent: [`${id}_REQ`], idle: [], missed: [] },
    };
  });
  return new Ways(screens, visits);
}

test('screens that only open each other are not reached, those behind a cause are', () => {
  const ways = waysOf(
    { start: ['home'], home: ['bag'], bag: [], left: ['right'], right: ['left'], war: ['ranks'], ranks: [] },
    ['war'],
  );
  expect(ways.unreached().map(({ id }) => id)).toEqual(['left', 'right']);
});

test('while nobody has been at home, a screen that any other opens counts as reached', () => {
  const ways = waysOf({ bag: ['sale', 'bag'], sale: [] });
  // Without "start" the leads of every visit count, but not those of a screen to itself, so "bag"
  // stays missing.
  expect(ways.unreached().map(({ id }) => id)).toEqual(['bag']);
});

test('a screen that several modules show is missing in each of them', () => {
  const screens = ['moon', 'snow'].map((module): TourScreen => ({ module, id: 'totals', view: 'totals' }));
  const ways = new Ways(screens, []);
  // One screen stands for a shared view, the first that passes the module filter.
  expect(ways.unreached().map(({ module }) => module)).toEqual(['moon']);
  expect(ways.unreached((module) => module === 'snow').map(({ module }) => module)).toEqual(['snow']);
});

test('a request counts as sent by a visit or by a test', () => {
  const ways = waysOf({ start: [], bag: [] });
  expect(ways.unsent(['bag_REQ', 'sell_REQ', 'buy_REQ', 'buy_REQ'], ['sell_REQ'])).toEqual(['buy_REQ']);
});
