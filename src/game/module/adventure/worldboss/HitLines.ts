import { App } from '@/framework/App';
import { trRich } from '@/framework/tr';
import type { Barrage } from '@/game/module/adventure/shared/Barrage';
import { shortDamage } from '@/game/module/adventure/shared/bossLines';
import { WorldBossConfig } from './WorldBossConfig';
import { BossHit } from './WorldBossConst';
import type { WorldBossModel } from './WorldBossModel';

const DAMAGE_LINE = 10314;
/** The lines that name no damage, by the kind of attack. */
const LINES: Readonly<Record<number, number>> = { [BossHit.QUICK]: 10315, [BossHit.TRI]: 10322 };

const SIZE = 26;
/** A row leaves room for the outline and for what hangs below the line. */
const ROW = 34;

/** Lets the hits of all players fly across an area, each in another row than the one before, and where nothing flies yet. */
export class HitLines {
  #lastRow: number | undefined;

  constructor(private readonly area: Barrage) {}

  show({ hits: [hit], hurt }: WorldBossModel): void {
    if (!hit || this.area.count >= WorldBossConfig.getInitNumber('bulletMax')) return;
    const rows = Math.floor(this.area.height / ROW);
    const row = nextRow(rows, this.#lastRow, (each) => this.area.isFree(each * ROW));
    const seconds = hit.t === BossHit.NORMAL ? 10 : row % 2 ? 8 : 6;
    const textId = LINES[hit.t];
    const line = textId ? trRich(textId, hit.name) : trRich(DAMAGE_LINE, hit.name, shortDamage(hurt));
    this.#lastRow = row;
    this.area.fly(line, { time: seconds * 1000, y: row * ROW, size: SIZE, stroke: 1 });
  }
}

/** A free row by chance, or any where none is; never the last one where there is another. */
export function nextRow(rows: number, last: number | undefined, isFree: (row: number) => boolean): number {
  const others = [...Array(rows).keys()].filter((row) => row !== last);
  const free = others.filter(isFree);
  return App.MathUtils.randomArray(free.length ? free : others) ?? 0;
}
