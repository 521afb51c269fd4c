/*
 * Prepares the page for a tour: it hooks into the game, starts the client with a new account and
 * leaves a `GameTour` on `window`. Switches in the address decide what the tour does besides.
 */
import { Client } from './Client';
import { GameTour } from './GameTour';
import { LatePictures } from './LatePictures';
import { Leftovers } from './Leftovers';
import { lengthenTexts } from './longTexts';
import { Notes } from './Notes';
import { watchJumps } from './owners';
import { Tracker } from './Tracker';
import { Wire } from './Wire';
import { watchFunctions, watchTexts } from './watch';

const query = new URLSearchParams(location.search);
// Of a page that was opened before, the servers still know the players.
const account = `${query.get('account') ?? 'baihe'}-${Date.now()}`;
const notes = new Notes();
const leftovers = new Leftovers();
const client = new Client(notes);
/**
 * From here to the start, methods of the game are replaced; requests or jumps that modules had
 * entered earlier would go unrecorded.
 */
const wire = new Wire();
watchJumps();
if (query.has('long')) lengthenTexts();
const latePictures = query.has('slow') ? new LatePictures() : undefined;
await client.start(account);

watchTexts(notes);
watchFunctions(notes);
notes.take();
notes.listen();
// The tracker wraps methods too, but only now, so screens opened by the start don't count as ways.
window.__tour = new GameTour(client, notes, leftovers, new Tracker(wire), {
  account,
  spoils: query.has('spoil'),
  seeksIdle: query.has('ways'),
  looks: query.has('size'),
  readsTexts: query.has('long'),
  latePictures,
});
