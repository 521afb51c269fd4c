import type { MessageName } from '@/framework/ids/ProtoType';
import type { Body } from './module';

/** How far a player is with a quest. */
export interface Progress {
  id: number;
  /** How often it was done. */
  p: number;
  /** 1 when it is reached, and when its reward is taken. */
  f: number;
  g: number;
}

/** A quest that counts how often the player does something, by the request that does it. */
export interface Quest {
  count: number;
  by: MessageName;
}

/** Whether a request that also tells of failures tells of a success. */
const succeeds: Readonly<Record<string, (body: Body) => boolean>> = {
  FISHING_PULL_REQ: ({ suc }) => Number(suc) > 0,
};

export const newProgress = (id: number): Progress => ({ id, p: 0, f: 0, g: 0 });

/** Counts a request for the quests that it belongs to, and gives those that are further now. */
export function advance(
  quests: Readonly<Record<number, Quest>>,
  records: readonly Progress[],
  request: string,
  body: Body,
): Progress[] {
  if (succeeds[request]?.(body) === false) return [];
  const moved = records.filter(({ id, f }) => !f && quests[id]?.by === request);
  for (const record of moved) {
    record.p++;
    record.f = Number(record.p >= quests[record.id]!.count);
  }
  return moved;
}
