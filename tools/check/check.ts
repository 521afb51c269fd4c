import { readdirSync, readFileSync } from 'node:fs';
import { type CommandResult, compileSkins, ROOT, runPackage } from '../command';
import { checkTypes } from './checkTypes';
import { layerBreaks } from './layers';

export interface Tally {
  passed: number;
  failed: number;
}

/** Checks skins, types, lint and layers, and prints only what is wrong. */
export async function check(): Promise<Tally> {
  // The skins come first: their compiler writes types that the type check reads.
  const skins = await compileSkins();
  const others = await Promise.all([
    checkTypes(),
    runPackage('biome', ['check', '--error-on-warnings', '--diagnostic-level=warn']),
    checkLayers(),
  ]);
  const results = [skins, ...others];
  for (const { passed, output } of results) {
    if (!passed) console.log(output.trim());
  }
  const passed = results.filter((result) => result.passed).length;
  return { passed, failed: results.length - passed };
}

function checkLayers(): CommandResult {
  const paths = readdirSync(`${ROOT}/src`, { recursive: true, encoding: 'utf8' });
  const breaks = paths
    .map((path) => `src/${path.replaceAll('\\', '/')}`)
    .filter((path) => path.endsWith('.ts'))
    .flatMap((path) => layerBreaks(path, readFileSync(`${ROOT}/${path}`, 'utf8')));
  return { passed: breaks.length === 0, output: breaks.join('\n') };
}
