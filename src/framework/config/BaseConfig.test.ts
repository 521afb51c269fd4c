/*
 * Checks how static configuration classes read their tables: initConfig fills the static members,
 * and rows, columns and settings are then looked up from them. The tables belong to the classes,
 * so each test fills the ones it reads, which replaces what an earlier test left.
 */
import { expect, test, vi } from 'vitest';
import { BaseConfig } from './BaseConfig';
import { Settings } from './Settings';
import { Table } from './Table';

interface TributeRow {
  num: number;
  reward: string;
}

class ArenaConfig extends BaseConfig {
  static readonly init = new Settings('competitive_init');
  static readonly tribute = new Table<TributeRow>('competitive_tribute');
}

class ClimbConfig extends BaseConfig {
  static readonly init = new Settings('climb_init', '未配置');
}

test('rows come in order of their keys and by column; broken ones are named and left out', () => {
  const error = vi.spyOn(console, 'error').mockImplementation(() => {});
  ArenaConfig.initConfig({
    competitive_tribute: {
      10: { num: 5, reward: 'c' },
      2: { num: 5, reward: 'b' },
      3: null,
      4: { num: '7' },
    },
  });
  const { tribute } = ArenaConfig;
  // Keys that are whole numbers come in numeric order, so 10 is last; as texts it would be first.
  expect(tribute.entries.map(([key]) => key)).toEqual(['2', '4', '10']);
  expect(tribute.where('num', '5').map(({ reward }) => reward)).toEqual(['b', 'c']);
  expect(tribute.find({ num: 7 })).toBe(tribute.get(4));
  // Row 2 also has num 5, so the second column decides.
  expect(tribute.find({ num: '5', reward: 'c' })).toBe(tribute.get(10));
  // Only the table's own keys count, so a name inherited from Object.prototype finds no row.
  expect([tribute.get(3), tribute.get('constructor'), tribute.find({ num: 6 })]).toEqual([
    undefined,
    undefined,
    undefined,
  ]);
  // Row 4 is a record and stays in the entries, but without a reward the callback throws, which
  // drops it from this result only.
  expect(tribute.map(({ reward }) => reward.toUpperCase())).toEqual(['B', 'C']);
  // Row 3 is named once although the entries are read repeatedly, because the filtered list is
  // kept.
  expect(error.mock.calls.map(([text]) => text)).toEqual([
    'row 3 of competitive_tribute is broken',
    'row 4 of competitive_tribute is broken:',
  ]);
});

test('a missing table is empty, a missing setting what the class says', () => {
  ArenaConfig.initConfig({ competitive_init: { buyNum: { value: '5' }, text: { value: '' } } });
  ClimbConfig.initConfig({});
  expect(ArenaConfig.tribute.rows).toEqual([]);
  expect(['buyNum', 'text', 'eggs'].map((key) => ArenaConfig.getInitValue(key))).toEqual([
    '5',
    '',
    undefined,
  ]);
  expect(ClimbConfig.getInitValue('openLv')).toBe('未配置');
});

test('a setting that is a number is read as one', () => {
  ArenaConfig.initConfig({ competitive_init: { buyNum: { value: '5' }, eggs: { value: '0.5' } } });
  expect(['buyNum', 'eggs', 'flowers'].map((key) => ArenaConfig.getInitNumber(key))).toEqual([5, 0.5, 0]);
  expect(['buyNum', 'flowers'].map((key) => ArenaConfig.getInitNumber(key, 3))).toEqual([5, 3]);
});
