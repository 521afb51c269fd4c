/*
 * Gives `layerBreaks` one import at a time, with the path of the file that would hold it. The
 * first table lists what is allowed and expects no line back; the second lists what is refused and
 * expects exactly one, with its place and a piece of the rule. Paths and sources are plain
 * strings, so the files needn't exist.
 */
import { describe, expect, it } from 'vitest';
import { layerBreaks } from './layers';

/**
 * Its module is the folder `contest/arena`, its area `contest`; the cases below differ in how far
 * an import leaves these two.
 */
const ARENA = 'src/game/module/contest/arena/ArenaView.ts';

describe('layerBreaks', () => {
  // The entry passes because `src/game/main.ts` lies in none of the layers, the test because of
  // the end of its name. `RankConfig` and `RankConst` pass by how their paths end, `RankModel`
  // because each name taken from it is marked as a type.
  it.each([
    ['a lower layer', ARENA, `import { clock } from '@/engine/clock';`],
    ['the own module', ARENA, `import { ArenaCell } from './cells/ArenaCell';`],
    [
      'a Config class of another module',
      ARENA,
      `import { RankConfig } from '@/game/module/social/rank/RankConfig';`,
    ],
    [
      'a Const table of another module',
      ARENA,
      `import { RankConst } from '@/game/module/social/rank/RankConst';`,
    ],
    [
      'types of another module',
      ARENA,
      `import { type RankRow, type Row } from '@/game/module/social/rank/RankModel';`,
    ],
    ['types of a higher layer', 'src/engine/clock.ts', `import type { App } from '@/framework/App';`],
    ['what the own area shares', ARENA, `import { Ladder } from '@/game/module/contest/shared/Ladder';`],
    ['its modules, from an area', 'src/game/module/contest/modules.ts', `import './arena/ArenaController';`],
    ['a package', 'src/engine/clock.ts', `import { Container } from 'pixi.js';`],
    ['App, from what follows the login', 'src/login/game/Start.ts', `import { App } from '@/framework/App';`],
    ['all layers, from the entry', 'src/game/main.ts', `import './module/contest/arena/ArenaController';`],
    ['anything, from a test', 'src/engine/clock.test.ts', `import { App } from '@/framework/App';`],
  ])('allows %s', (_, path, source) => {
    expect(layerBreaks(path, source)).toEqual([]);
  });

  // The last value is a piece of the expected rule. `'../war/A'` takes only types and so breaks no
  // order of layers; it is refused for its form, since its dots lead out of the module.
  it.each([
    ['a higher layer', 'src/engine/clock.ts', `import { App } from '@/framework/App';`, 'services.ts'],
    ['one by its alias', 'src/common/Tip.ts', `import { tr } from '@/login/LoginUtil';`, 'src/login'],
    ['one by import()', 'src/login/Start.ts', `void import('../game/main');`, 'ties the layers'],
    ['one by re-export', 'src/platform/a.ts', `export * from '../common/Tip';`, 'src/common'],
    [
      'code beside types',
      ARENA,
      `import { type Row, RankModel } from '@/game/module/social/rank/RankModel';`,
      'only Config',
    ],
    ['what another area shares', ARENA, `import { a } from '@/game/module/growth/shared/a';`, 'only Config'],
    ['a way out by dots', ARENA, `import type { A } from '../war/A';`, `'@/game/module/contest/war/A'`],
    [
      'much of the game, from the login',
      'src/login/Tip.ts',
      `import { BasePart } from '@/framework/view/BasePart';`,
      'loads first',
    ],
    [
      'screens, from a hub',
      'src/game/module/home/home/HomeIconList.ts',
      `import { ViewConst } from '@/framework/ids/ViewConst';`,
      'Ways in',
    ],
    ['the sandbox', 'src/game/main.ts', `import { texts } from '../../sandbox/texts';`, 'sandbox'],
    ['types of it', ARENA, `import type { Client } from '@sandbox/game/Playground';`, 'sandbox'],
    ['what only tests need', 'src/platform/fixture.ts', `import { vi } from 'vitest';`, 'test'],
  ])('refuses %s', (_, path, source, rule) => {
    const breaks = layerBreaks(path, `// first line\n${source}\n`);
    // One import gives one line at most: its form is looked at only where no rule about layers is
    // broken.
    expect(breaks).toHaveLength(1);
    expect(breaks[0]).toContain(`${path}:2: `);
    expect(breaks[0]).toContain(rule);
  });
});
