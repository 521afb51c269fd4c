/*
 * Turns the messages of a module into Markdown. The page runs from the event's record through
 * requests and pushes to the key declarations, and ends with the names that have no exchange. Each
 * request or push looks up its own exchange by name, and message bodies pass through one recursive
 * shortening before they are printed.
 */
import { type Exchange, exchangeOf } from '@sandbox/game/exchanges';
import type { EventSample } from './events';
import { IMPORT, type ModuleMessages, numbers, type Request } from './messages';

/** Of a longer list or map the first entries stand for all. */
const SHOWN = 3;
/**
 * Up to five entries stand whole. Six become three and "… 3 more", so a cut leaves out at least
 * three.
 */
const LONG = 5;

/** A module's messages as Markdown, each with an exchange that was played, and what is known of its keys. */
export function describe(
  { name, requests, pushes }: ModuleMessages,
  declarations: string[],
  event?: EventSample,
): string {
  const unplayed = requests.filter((request) => !exchangeOf(request.name)).map((request) => request.name);
  const unheard = pushes.filter((push) => !exchangeOf(push));
  return [
    `# ${name}`,
    ...(event ? [describeEvent(event)] : []),
    ...requests.map(describeRequest),
    ...pushes.map((push) => describePush(push)),
    ...(declarations.length ? ['## Keys', codeOf(declarations)] : []),
    ...(unplayed.length ? [`No exchange was ever played of ${unplayed.join(', ')}.`] : []),
    ...(unheard.length ? [`The sandbox never sent ${unheard.join(', ')}.`] : []),
  ].join('\n\n');
}

export function describeTables(declarations: string[]): string {
  return ['# Tables that modules share', codeOf(declarations)].join('\n\n');
}

function codeOf(declarations: string[]): string {
  return `\`\`\`ts\n${declarations.join('\n\n')}\n\`\`\``;
}

/** Its texts stand in full: they are the tables of the event. */
function describeEvent({ record, texts }: EventSample): string {
  // `atmp` is set aside so that the shortening can't cut it, then put back whole as the last key.
  // Where a record has none, JSON drops the undefined key.
  const { atmp, ...rest } = record;
  const read = Object.entries(texts).map(
    ([key, value]) => `${key} is read as ${JSON.stringify(shorten(value))}`,
  );
  return [
    '## The record of the event',
    `\`\`\`\n${[JSON.stringify({ ...(shorten(rest) as object), atmp }), ...read].join('\n')}\n\`\`\``,
  ].join('\n\n');
}

function describeRequest({ name, sends, reply, load, good }: Request): string {
  const exchange = exchangeOf(name);
  // `IMPORT` leaves only the name of a type: `import('./a').Foo` becomes `Foo`. An empty `load`
  // body still counts as a load, since `{}` is truthy.
  const remarks = [
    `The client sends \`${sends.replace(IMPORT, '$2')}\`.`,
    ...(load ? ['It does so at every start.'] : []),
    reply === undefined ? 'There is no reply.' : `The reply is ${reply}.`,
    ...(good.length ? [`States that agree besides 200: ${good.join(', ')}.`] : []),
  ];
  const lines = exchange ? [`\`\`\`\n${linesOf(exchange, reply).join('\n')}\n\`\`\``] : [];
  return [`## ${name} ${numbers[name]}`, remarks.join(' '), ...lines].join('\n\n');
}

function describePush(name: string): string {
  const exchange = exchangeOf(name);
  const body = exchange ? `\n\n\`\`\`\n${textOf(exchange.reply?.body)}\n\`\`\`` : '';
  return `## ${name} ${numbers[name]}\n\nThe server sends it by itself.${body}`;
}

/** What goes over the line, in its order. */
function linesOf({ body, reply: said }: Exchange, reply: number | undefined): string[] {
  // A push holds one body or a list of them; wrapping and flattening gives one line per body
  // either way.
  const pushes = Object.entries(said?.pushes ?? {}).flatMap(([name, bodies]) =>
    [bodies].flat().map((push) => `server ${numbers[name]} ${name} ${textOf(push)}`),
  );
  const answer = said ? [`server ${reply} state ${said.state ?? 200} ${textOf(said.body)}`] : [];
  const replies = said?.pushesFirst ? [...pushes, ...answer] : [...answer, ...pushes];
  return [`client ${textOf(body)}`, ...replies];
}

/**
 * The default covers an exchange without a body, which prints as `{}`.
 */
function textOf(body: object = {}): string {
  return JSON.stringify(shorten(body));
}

/** What is left out is counted in its place: `"… 17 more"`. */
function shorten(value: unknown): unknown {
  if (typeof value !== 'object' || value === null) return value;
  if (Array.isArray(value)) {
    if (value.length <= LONG) return value.map(shorten);
    return [...value.slice(0, SHOWN).map(shorten), `… ${value.length - SHOWN} more`];
  }
  const entries = Object.entries(value).map(([key, part]) => [key, shorten(part)] as const);
  // Only a map keyed by digits is cut, since the named fields of a record each mean something
  // different. Eight numbered entries become the first three and `"…": "5 more"`; a record of
  // eight named fields keeps them all, with their values shortened.
  const isMap = entries.length > LONG && entries.every(([key]) => /^\d+$/.test(key));
  if (!isMap) return Object.fromEntries(entries);
  return { ...Object.fromEntries(entries.slice(0, SHOWN)), '…': `${entries.length - SHOWN} more` };
}
