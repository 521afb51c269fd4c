import { Client } from './Client';
import { GameTour } from './GameTour';
import { Leftovers } from './Leftovers';
import { Notes } from './Notes';
import { watchJumps } from './owners';
import { watchFunctions, watchTexts } from './watch';

// Of a page that was opened before, the servers still know the players.
const account = `${new URLSearchParams(location.search).get('account') ?? 'yunke'}-${Date.now()}`;
const notes = new Notes();
const leftovers = new Leftovers();
const client = new Client(notes);
watchJumps();
await client.start(account);

watchTexts(notes);
watchFunctions(notes);
notes.take();
notes.listen();
window.__tour = new GameTour(client, notes, leftovers, account);
