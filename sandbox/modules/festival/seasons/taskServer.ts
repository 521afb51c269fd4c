import type { Body, Player, Reply } from '@sandbox/module';
import { FestivalServer } from '@sandbox/modules/festival/festivals/FestivalServer';
import type { FestivalTables } from '@sandbox/modules/festival/festivals/festivalTables';

/** These events have the records of their tasks under one key, all of them or those that changed. */
export function withTasks({ dm, um, ...body }: Body = {}): Body {
  return { ...body, task: dm ?? um };
}

/** Lets a festival's server answer for an event that has its tasks, tiers and packs. */
export function answering(id: number, tables: FestivalTables) {
  return (answer: (server: FestivalServer, request: Body) => Reply) =>
    (request: Body, _state: unknown, player: Player) => {
      const reply = answer(new FestivalServer(id, tables, player), request);
      return { ...reply, body: withTasks({ ...reply.body }) };
    };
}

/** The tabs as a template names them, and their pictograms. */
export function sampleTabs(art: string, tabs: Readonly<Record<string, string>>) {
  const picture = (place: number) => `${art}_tab${place}_png`;
  const icon = (name: string) => ({ kind: 'item', icon: name, tone: 'paper', size: [40, 40] }) as const;
  return {
    note: Object.keys(tabs)
      .map((name, place) => `${name}:${picture(place)}`)
      .join(';'),
    pictures: Object.fromEntries(Object.values(tabs).map((name, place) => [picture(place), icon(name)])),
  };
}
