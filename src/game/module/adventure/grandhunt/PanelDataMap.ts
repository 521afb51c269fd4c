import type { Numeric } from '@/framework/helpers/rewards';
import { GrandHuntBossData, type MonsterRecord } from './GrandHuntBossData';
import { type BoxRecord, GrandHuntBoxData } from './GrandHuntBoxData';
import { GrandHuntPlayerData, type PlayerRecord } from './GrandHuntPlayerData';

/** What has changed on the map. */
export interface MapNews {
  /** All players, those who came, those who changed, and the ids of those who left. */
  ps?: readonly PlayerRecord[] | null;
  aps?: readonly PlayerRecord[] | null;
  ups?: readonly PlayerRecord[] | null;
  rps?: readonly Numeric[] | null;
  /** All monsters, and those that changed. */
  ms?: readonly MonsterRecord[] | null;
  um?: readonly MonsterRecord[] | null;
  /** All boxes, one that changed, and the key of one that is gone. */
  bs?: readonly BoxRecord[] | null;
  ub?: BoxRecord | null;
  rb?: string | null;
}

/** All that is on the map, by `GrandHuntPanelType` and key. */
export class PanelDataMap {
  readonly boss = new Map<string, GrandHuntBossData>();
  readonly box = new Map<string, GrandHuntBoxData>();
  readonly player = new Map<string, GrandHuntPlayerData>();

  /** The living monsters in the order of their ids. */
  get living(): GrandHuntBossData[] {
    const living = [...this.boss.values()].filter((monster) => !monster.isDeath());
    return living.sort((one, other) => Number(one.id) - Number(other.id) || 0);
  }

  update(news: MapNews): void {
    this.#updatePlayers(news);
    this.#updateMonsters(news);
    this.#updateBoxes(news);
  }

  #updatePlayers({ ps, aps, ups, rps }: MapNews): void {
    if (ps) this.player.clear();
    for (const record of [...(ps ?? []), ...(aps ?? []), ...(ups ?? [])]) {
      const key = String(record.aid);
      this.player.set(key, (this.player.get(key) ?? new GrandHuntPlayerData(record.aid)).updateData(record));
    }
    for (const aid of rps ?? []) this.player.delete(String(aid));
  }

  #updateMonsters({ ms, um }: MapNews): void {
    if (ms) this.boss.clear();
    for (const record of [...(ms ?? []), ...(um ?? [])]) {
      const monster = this.boss.get(String(record.id));
      if (monster) monster.updateData(record);
      else this.boss.set(String(record.id), new GrandHuntBossData(record));
    }
  }

  /** A box that stays keeps its record, which knows of the requests under way. */
  #updateBoxes({ bs, ub, rb }: MapNews): void {
    const held = new Map(this.box);
    if (bs) this.box.clear();
    for (const record of [...(bs ?? []), ...(ub ? [ub] : [])])
      this.box.set(record.p, (held.get(record.p) ?? new GrandHuntBoxData(record.p)).updateData(record));
    if (rb) this.box.delete(rb);
  }
}
