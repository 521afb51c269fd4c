/*
 * Checks the assembled content tables against two rules of balance: what rare pills and wines must
 * add in power, and what resale may bring. Both tests gather the offenders and expect none, once
 * there was enough to look at.
 */
import { expect, test } from 'vitest';
import { readContent } from '@sandbox/content';
import { powerAt } from '@sandbox/levelOf';
import type { Player } from '@sandbox/module';
import { GROWING } from '@sandbox/modules/player/pack';
import { powerOf } from '@sandbox/roleAttributes';
import { ItemIds } from '@/common/config/ItemIds';
import { addAttr } from '@/framework/helpers/attributes';
import { toPair } from '@/framework/helpers/rewards';

/** From here on frames are purple, and finer still. */
const PURPLE = 7;

test('a pill or a wine that looks rare raises who begins to find such things by a hundredth', async () => {
  const { tables } = await readContent();
  const rare = Object.values(tables.item_base!).filter(
    ({ effecttype, quality }) => GROWING.includes(Number(effecttype)) && Number(quality) >= PURPLE,
  );
  // The player here holds nothing but tables, so this works only while powerOf needs no more of
  // him.
  const gains = rare.map(({ name, param }) => ({
    name,
    gain: powerOf({ tables } as Player, addAttr({}, String(param))),
  }));
  // An empty list would pass the next check without proving anything.
  expect(gains.length).toBeGreaterThan(6);
  expect(gains.filter(({ gain }) => gain < 0.01 * powerAt(12))).toEqual([]);
});

test('nobody grows rich by selling what he has just bought for stones', async () => {
  const { tables } = await readContent();
  const rowsOf = (table: string) => Object.values(tables[table]!);
  // Number and discount count as 1 when missing or 0. Rows of dragonadv_store take part only if
  // their price is in stones.
  const bought = [
    ...[...rowsOf('store_store1'), ...rowsOf('store_store3')].map(({ item, number, price, discount }) => ({
      ...{ k: Number(item), v: Number(number) || 1 },
      price: Number(price) * (Number(discount) || 1),
    })),
    ...rowsOf('dragonadv_store')
      .map(({ item, price }) => ({ ...toPair(String(item)), cost: toPair(String(price)) }))
      .flatMap(({ cost, ...pair }) => (cost.k === ItemIds.stone ? { ...pair, price: cost.v } : [])),
  ];
  expect(bought.length).toBeGreaterThan(50);
  // Breaking even fails too: ten bought for 100 may sell at 9 apiece, not at 10.
  expect(bought.filter(({ k, v, price }) => Number(tables.item_base![k]?.sell) * v >= price)).toEqual([]);
});
