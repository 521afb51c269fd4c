import type { Account } from '@sandbox/account/Accounts';
import type { Content } from '@sandbox/content';
import { eventRecords, eventsAtRest, keepEvents } from '@sandbox/events';
import { World } from '@sandbox/game/World';
import type { Body } from '@sandbox/module';
import { type TemplateReaders, TemplateTexts } from '@/common/activity/readers';
import type { ModuleMessages } from './messages';

/** A timed event as a server tells a player of it, and what the client reads in the texts of its template. */
export interface EventSample {
  record: Body;
  texts: Record<string, unknown>;
}

/** What the client's own record of an event says of its ids and texts. */
interface Traits {
  ids: readonly number[];
  texts?: TemplateReaders;
}

/** An account that no account server knows. */
export function accountOf(name: string): Account {
  return { uid: '1', name, token: '', server: undefined, roles: [], isWhite: false, logins: 1 };
}

/** The records that a player of the sandbox who meets all events gets of them, by their ids. */
export function sampleEvents({ modules, tables }: Content): Map<number, Body> {
  const player = new World(modules, tables).player(accountOf('baihe'), 1);
  keepEvents(player, eventsAtRest());
  return new Map(eventRecords(player).map((record) => [Number(record.id), record]));
}

/** The event that a module is; nothing for one that is none. */
export function sampleOf({ controller }: ModuleMessages, events: Map<number, Body>): EventSample | undefined {
  const { record: traits } = controller as { record?: Traits };
  const record = traits?.ids.map((id) => events.get(id)).find((known) => known !== undefined);
  if (!traits || !record) return undefined;
  const texts = new TemplateTexts(traits.texts ?? {});
  texts.take((record.atmp ?? {}) as object);
  return { record, texts: { ...texts.values } };
}
