import { Client } from './Client';
import { GameTour } from './GameTour';
import { Leftovers } from './Leftovers';
import { Notes } from './Notes';
import { watch } from './watch';

// Of a page that was opened before, the servers still know the players.
const account = `${new URLSearchParams(location.search).get('account') ?? 'yunke'}-${Date.now()}`;
const leftovers = new Leftovers();
const client = new Client();
await client.start(account);

const notes = new Notes();
watch(notes);
window.__tour = new GameTour(client, notes, leftovers, account);
