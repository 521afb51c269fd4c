import { describe, expect, it } from 'vitest';
import { layerBreaks } from './layers';

const ARENA = 'src/game/module/arena/ArenaView.ts';

describe('layerBreaks', () => {
  it.each([
    ['a lower layer', ARENA, `import { clock } from '../../../engine/clock';`],
    ['the own module', ARENA, `import { ArenaCell } from './cells/ArenaCell';`],
    ['a Config class of another module', ARENA, `import { RankConfig } from '../rank/RankConfig';`],
    ['a Const table of another module', ARENA, `import { RankConst } from '../rank/RankConst';`],
    ['types of another module', ARENA, `import { type RankRow, type Row } from '../rank/RankModel';`],
    ['types of a higher layer', 'src/engine/clock.ts', `import type { App } from '../framework/App';`],
    ['a package', 'src/engine/clock.ts', `import { Container } from 'pixi.js';`],
    ['all layers, from the entry', 'src/game/main.ts', `import './module/arena/ArenaController';`],
    ['anything, from a test', 'src/engine/clock.test.ts', `import { App } from '../framework/App';`],
  ])('allows %s', (_, path, source) => {
    expect(layerBreaks(path, source)).toEqual([]);
  });

  it.each([
    ['a higher layer', 'src/engine/clock.ts', `import { App } from '../framework/App';`, 'services.ts'],
    ['one by its alias', 'src/common/Tip.ts', `import { tr } from '@/login/LoginUtil';`, 'src/login'],
    ['one by import()', 'src/login/Start.ts', `void import('../game/main');`, 'ties the layers'],
    ['one by re-export', 'src/platform/a.ts', `export * from '../common/Tip';`, 'src/common'],
    ['code beside types', ARENA, `import { type Row, RankModel } from '../rank/RankModel';`, 'only Config'],
    ['the sandbox', 'src/game/main.ts', `import { texts } from '../../sandbox/texts';`, 'sandbox'],
  ])('refuses %s', (_, path, source, rule) => {
    const breaks = layerBreaks(path, `// first line\n${source}\n`);
    expect(breaks).toHaveLength(1);
    expect(breaks[0]).toContain(`${path}:2: `);
    expect(breaks[0]).toContain(rule);
  });
});
