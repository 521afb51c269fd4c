/*
 * Builds the steering page as one string of HTML, with its style and script inside. `steeringPage`
 * takes the body of each section from a function of its own, joins them under numbered headings
 * and adds the list of accounts. The markup and the script depend on each other: forms, boxes and
 * radio buttons carry data attributes that the script turns into `/sandbox/` requests, so a name
 * changed in one must be changed in the other. Ticks and chosen stages are read while the page is
 * built, and show the state of that moment.
 */
import { basename } from 'node:path';
import { ViewMapingIndex } from '@/common/config/ViewMapingIndex';
import { ProtoType } from '@/framework/ids/ProtoType';
import { HALFWAY, RECLUSE, VETERAN } from '../account/Accounts';
import { hosts } from '../account/hosts';
import type { Content } from '../content';
import { eventSwitches, eventsOf } from '../events';
import type { World } from '../game/World';
import { guarded, type SandboxModule, type Tables } from '../module';
import { FAULTS } from '../Spoils';
import { CLOCK_CHANNEL } from './time';

/**
 * The last rule turns `output` into a bar at the bottom of the window as soon as it holds a reply;
 * while it is empty it takes no room.
 */
const STYLE = `
body { max-width: 72rem; margin: 0 auto; padding: 1rem 1.5rem 5rem; color: #38332e; background: #fbf5e4; font: 15px/1.7 'Noto Sans CJK SC', sans-serif; }
h2 { margin: 1.6rem 0 0.4rem; border-bottom: 1px solid #c9b78e; }
h3, p, form { margin: 0.4rem 0; }
a { color: #236554; }
nav a, dd a, .enter a { margin-right: 0.9rem; }
.enter a { display: inline-block; margin-bottom: 0.3rem; padding: 0.4rem 1rem; border-radius: 0.3rem; color: #fff; background: #2f7766; text-decoration: none; }
.events { display: grid; grid-template-columns: repeat(auto-fill, minmax(14rem, 1fr)); }
dl { display: grid; grid-template-columns: 11rem 1fr; margin: 0; }
dd { margin: 0; }
dd a { display: inline-block; }
small { color: #7a6f60; }
input, select, button { font: inherit; }
[type=number] { width: 6rem; }
output:not(:empty) { position: fixed; inset: auto 0 0; padding: 0.6rem 1.5rem; color: #fef4cd; background: #1d2b2f; }`;

/**
 * Runs in the browser; just the channel's name is filled in here. The pressed button's
 * `data-command` names the command, and passing the button to `FormData` adds its own value, which
 * is how the clock gets its hours. Empty fields are dropped, so the server's defaults apply, while
 * the `'0'` of an unticked box is a non-empty string and is sent. A clock reply is the number of
 * milliseconds ahead: it goes to the other open pages over the channel, then this page reloads to
 * show the new time.
 */
const SCRIPT = `
const output = document.querySelector('output');
async function send(command, values) {
  const reply = await fetch('/sandbox/' + command + '?' + new URLSearchParams(values.filter(([, value]) => value)));
  output.value = await reply.text();
  if (command !== 'clock' || !reply.ok) return;
  new BroadcastChannel('${CLOCK_CHANNEL}').postMessage(Number(output.value));
  location.reload();
}
addEventListener('submit', (event) => {
  event.preventDefault();
  send(event.submitter.dataset.command, [...new FormData(event.target, event.submitter)]);
});
addEventListener('change', ({ target: { dataset: { event, contest }, checked, value } }) => {
  if (event) send('event', [['id', event], ['on', checked ? '1' : '0']]);
  if (contest) send('stage', [['contest', contest], ['stage', value]]);
});`;

/** Files and folders of the resource server that a player can hardly do without. */
const SPOILT = [
  'version.json',
  'start.res.json',
  'start/start.json',
  'default.res.json',
  'default.thm.json',
  'config/config.bz',
  'assets/',
];

/**
 * The keys are sent as commands, the values are the labels of their buttons.
 */
const TROUBLES = {
  drop: 'Drop the connection',
  lose: 'Lose the reply',
  delay: 'Delay the reply',
  refuse: 'Refuse',
  kick: 'Kick',
};

/** The page from which the sandbox is steered. All that it lists comes from the modules' files. */
export function steeringPage({ modules, tables }: Content, world: World): string {
  const files = Object.entries(modules);
  // The order of the keys is the order on the page. Titles and bodies are both read from this
  // object, so the same index links a title to its heading.
  const sections = {
    Enter: entrances(),
    Events: events(files),
    Contests: contests(files, world),
    'Items and time': itemsAndTime(givable(tables)),
    Trouble: troubles(),
    Screens: screens(files),
  };
  const titles = Object.keys(sections);
  // Several players may belong to one account name; the set offers it once.
  const accounts = new Set(world.players.map(({ account }) => account.name));
  // Links open in a new tab because of `base`, so the navigation has to ask for `_self`. The
  // script stands behind `output`, which it looks up as soon as it runs.
  return `<!doctype html>
<html lang="en"><meta charset="utf-8"><meta name="viewport" content="width=device-width, initial-scale=1">
<title>Sandbox</title><link rel="icon" href="data:,"><base target="_blank"><style>${STYLE}</style>
<h1>Sandbox</h1>
<nav>${titles.map((title, index) => `<a href="#s${index}" target="_self">${title}</a>`).join('')}</nav>
${Object.values(sections)
  .map((body, index) => `<h2 id="s${index}">${titles[index]}</h2>${body}`)
  .join('\n')}
${choices('accounts', accounts)}<output></output><script>${SCRIPT}</script></html>`;
}

/** The rows of what can be given: resources, and what lies in the bag. */
export function givable({ item_resource, item_base }: Tables): Tables[string] {
  // An id found in both tables gets its row from `item_base`, since the later spread wins. A table
  // that is undefined adds nothing. The give command looks items up in this same result, so what
  // the page lists and what can be given agree.
  return { ...item_resource, ...item_base };
}

type Files = readonly [path: string, module: SandboxModule][];

/**
 * Each entrance is a link to the game page whose query says who plays. The host links all enter as
 * the veteran and differ in the host alone.
 */
function entrances(): string {
  const till = { platform: 'h5', account: 'yunke-till', jump: String(ViewMapingIndex.Recharge) };
  return `<p class="enter">${[
    link('New player', { as: 'new', fresh: '1' }),
    link('Veteran', { as: VETERAN }),
    link('Back from seclusion', { as: RECLUSE }),
    link('Halfway there', { as: HALFWAY }),
    link('Try a payment', till),
  ].join('')}</p>
<p>With the host of a channel: ${Object.entries(hosts)
    .map(([host, { name }]) => link(name, { as: VETERAN, host }))
    .join(' · ')}</p>
<p>For the veteran everything is open. Little waits for him, or for who is halfway there: they have
played yesterday. After a long seclusion everything waits, and can be paid for. To try a payment, choose a
sum: a till asks, and no money is taken. The switches below act on games that are open, and on
those to come. <a href="/">The login</a> · <a href="/gallery.html">components</a> · <a href="/art">pictures</a></p>`;
}

function events(files: Files): string {
  // Leads from an event's id to the file that holds it; if two files name the same event, the
  // later one stays.
  const owners = new Map(
    files.flatMap(([path, module]) => eventsOf(module).map((id) => [id, { path, module }])),
  );
  const rows = eventSwitches()
    .sort((one, other) => one.id - other.id)
    .map(({ id, name, isOn }) => {
      const owner = owners.get(id);
      const visits = owner?.module.visits?.map(guarded) ?? [];
      // The place of the first visit that mentions the event, or -1. With visits to `['A']` and
      // `['B', 77]`, event 77 gives 1. The line below uses this just for files of several events,
      // and turns -1 into 0, the first visit.
      const own = visits.findIndex(({ open, within = [] }) => [...open, ...within].includes(id));
      // In a file of several events, the visit that names this one is its screen.
      const visit = String(owner && eventsOf(owner.module).length > 1 ? Math.max(0, own) : 0);
      // Without an owner that has visits there is nothing to open, so the name stays plain text. A
      // link falls back to the id when the name is empty, as it would otherwise have nothing to
      // click.
      const title = owner && visits.length ? link(name || id, { file: owner.path, visit }) : escaped(name);
      // With `autocomplete` off the browser doesn't bring back an old tick on reload, so the box
      // shows what the server holds.
      const box = `<input type="checkbox" autocomplete="off" aria-label="${escaped(name)}" data-event="${id}"${isOn ? ' checked' : ''}>`;
      return `<div>${box} ${title} <small>${id}</small></div>`;
    });
  return `<p>A tick lets an event run for everybody. Its name opens it, whether it is ticked or not.</p>
<div class="events">${rows.join('')}</div>`;
}

function contests(files: Files, world: World): string {
  // A module without stages adds no rows, and when none has any, a sentence takes the place of the
  // list.
  const rows = files
    .flatMap(([, { stages = {} }]) => Object.entries(stages))
    .map(([contest, stages]) => {
      const name = escaped(contest);
      // The buttons of a contest share its name, so the browser lets one be chosen at a time. If
      // the world's stage matches none of them, none is checked.
      const buttons = Object.keys(stages).map((stage) => {
        const checked = world.stageOf(contest) === stage ? ' checked' : '';
        return `<label><input type="radio" autocomplete="off" name="${name}" data-contest="${name}" value="${escaped(stage)}"${checked}> ${escaped(stage)}</label> `;
      });
      return `<dt>${name}</dt><dd>${buttons.join('')}</dd>`;
    });
  return rows.length ? `<dl>${rows.join('')}</dl>` : '<p>No module has stages.</p>';
}

/**
 * Shared by the forms for gifts and for trouble. Left empty, the field is not sent at all, which
 * the server sees as no account.
 */
const ACCOUNT = '<label>for <input name="account" list="accounts" placeholder="everybody" size="12"></label>';

/**
 * Each entry of the item list starts with the id, which the give command relies on. The Swedish
 * locale writes the time with seconds at the end, so cutting three characters makes `13:45` of
 * `13:45:09`.
 */
function itemsAndTime(items: Tables[string]): string {
  return `<form><input name="item" list="items" placeholder="choose an item" aria-label="item" required>
<label>× <input name="count" type="number" min="1" value="100"></label> ${ACCOUNT}
<button data-command="give">Give</button></form>
${choices(
  'items',
  Object.entries(items).map(([id, { name }]) => `${id} ${name}`),
)}
<form>It is ${new Date().toLocaleString('sv').slice(0, -3)}.
<button data-command="clock" name="hours" value="1">An hour later</button>
<button data-command="clock" name="hours" value="24">A day later</button></form>`;
}

function troubles(): string {
  const requests = Object.keys(ProtoType).filter((name) => name.endsWith('_REQ'));
  const buttons = Object.entries(TROUBLES).map(
    ([kind, title]) => `<button data-command="${kind}">${title}</button>`,
  );
  // The trouble buttons sit in one form and send the same fields; which of them was pressed
  // decides the command. Spoiling a file has a form of its own, so its required path doesn't block
  // the others.
  return `<form><p><label>At <input name="at" list="requests" placeholder="the next request"></label>
<label><input name="times" type="number" min="1" value="1"> times</label> ${ACCOUNT}
<label>delay in ms <input name="milliseconds" type="number" min="0" value="3000"></label>
<label>state <input name="state" type="number"></label></p>${buttons.join(' ')}</form>
${choices('requests', ['connect', ...requests])}
<form><p><label>The file <input name="path" list="files" placeholder="config/config.bz" required></label>
<label>comes <select name="as">${FAULTS.map((fault) => `<option>${fault}</option>`).join('')}</select></label>
<label><input name="times" type="number" min="0" value="1"> times</label>
<label>without <input name="lacks" placeholder="HomeHeadSkin.slot3"></label> <button data-command="spoil">Spoil</button></p></form>
${choices('files', SPOILT)}
<p>The login, with an account server that is
${['down', 'slow', 'silent', 'closed'].map((mode) => `<a href="/?accURL=account/${mode}">${mode}</a>`).join(', ')}.</p>`;
}

function screens(files: Files): string {
  const areas = new Map<string, string[]>();
  for (const [file, { visits = [] }] of files) {
    if (!visits.length) continue;
    // Counted anew for each file: a view that is opened three times is listed as `View`, `View 2`
    // and `View 3`. The link carries the place among all the file's visits instead, so the numbers
    // in label and link may differ.
    const counts = new Map<string, number>();
    const links = visits.map(guarded).map(({ open: [view] }, place) => {
      const count = (counts.get(view) ?? 0) + 1;
      counts.set(view, count);
      return link(count > 1 ? `${view} ${count}` : view, { file, visit: String(place) });
    });
    // The third part of the path is the heading: `a/b/c/d.ts` goes under `c`. A path with fewer
    // parts goes under an empty heading.
    const area = file.split('/')[2] ?? '';
    const row = `<dt>${escaped(basename(file, '.ts'))}</dt><dd>${links.join('')}</dd>`;
    areas.set(area, [...(areas.get(area) ?? []), row]);
  }
  const lists = [...areas].map(([area, rows]) => `<h3>${escaped(area)}</h3><dl>${rows.join('')}</dl>`);
  return `<p>Each link opens the game on that screen, with a player of its own who has come far enough.</p>${lists.join('\n')}`;
}

/**
 * The query is percent-encoded first and then escaped for HTML, so the `&` between two values
 * becomes `&#38;`, which the browser reads as `&` again.
 */
function link(title: unknown, query: Record<string, string>): string {
  return `<a href="/play.html?${escaped(new URLSearchParams(query))}">${escaped(title)}</a>`;
}

function choices(id: string, values: Iterable<string>): string {
  return `<datalist id="${id}">${[...values].map((value) => `<option value="${escaped(value)}">`).join('')}</datalist>`;
}

/**
 * Writes the four signs as numeric references, `<` as `&#60;`. The single quote is not among them,
 * so attributes must stand in double quotes. Text must pass through once: a second time would
 * escape the `&` of the references.
 */
function escaped(text: unknown): string {
  return String(text).replace(/[&<>"]/g, (sign) => `&#${sign.charCodeAt(0)};`);
}
