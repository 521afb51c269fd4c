/*
 * Holds the sample treasures as one list and builds a newly owned record from it: newTreasure
 * finds the treasure by item id, and its quality sets the four starting sides. An entry's place in
 * the list gives both item ids, tid from 1 and piece from 21. Reordering therefore changes ids,
 * and a twenty-first entry would share its tid with the first piece.
 */
import { itemIds } from '@sandbox/itemIds';
import type { LingBaoRecord } from '@/game/module/growth/lingbao/LingBaoVo';

export const lingBaoItem = itemIds('growth', 'LingBao');

/** The sample treasures. Each is an item too, and so is its piece. */
export const TREASURES = (
  [
    ['青木葫', 1, 'gourd', 'green', '山中老藤所结，盛得下一季春雨。'],
    ['寒玉铃', 1, 'ringing-bell', 'cyan', '铃声过处，心火自熄。'],
    ['紫霄扇', 2, 'handheld-fan', 'purple', '一扇起风，再扇生雷。'],
    ['照影镜', 2, 'bronze-mirror', 'blue', '照人不照形，只照来路。'],
    ['金乌灯', 3, 'lantern-flame', 'amber', '灯芯是一根金乌的尾羽，万年不灭。'],
    ['山河印', 3, 'jade-seal', 'orange', '印落之处，山河为证。'],
    ['业火莲', 4, 'lotus', 'red', '生于火海，花开时焚尽业障。'],
    ['混元珠', 5, 'flaming-pearl', 'mint', '天地未分时的一滴清气。'],
  ] as const
).map(([name, quality, icon, tone, text], index) => ({
  tid: lingBaoItem(index + 1),
  piece: lingBaoItem(index + 21),
  name,
  quality,
  icon,
  tone,
  text,
}));

export const TONES = ['blue', 'purple', 'orange', 'red', 'jade'] as const;

export interface LingBaoState {
  owned: Record<number, LingBaoRecord>;
  bks: Record<number, number>;
  fs: number;
}

/**
 * Number() lets an id arrive as text; one that matches no treasure gives undefined.
 */
export const treasureOf = (tid: unknown) => TREASURES.find((treasure) => treasure.tid === Number(tid));

/** What the four sides of a quality begin with. */
export const firstSides = (quality: number) => ({
  1: 30 * quality,
  2: 22 * quality,
  3: 36 * quality,
  4: 18 * quality,
});

/**
 * An unknown tid counts as quality 1. At quality 3 the sides start at 90, 66, 108 and 54.
 */
export function newTreasure(tid: number): LingBaoRecord {
  return { tid, lv: 1, star: 0, exp: 0, fAttr: firstSides(treasureOf(tid)?.quality ?? 1), im: false };
}
