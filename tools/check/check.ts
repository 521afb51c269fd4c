import { readContent, textClashes } from '@sandbox/content';
import { type CommandResult, compileSkins, runPackage } from '../command';
import { checkTypes } from './checkTypes';
import { unregisteredComponents } from './components';
import { openGaps } from './gaps';
import { sharedIds } from './ids';
import { layerBreaks } from './layers';
import { writeNumbers } from './numbers';
import { functionsIn, strayRequests, tellOfRequests, tellOfStandIns, writeRequestTypes } from './requests';
import { SourceFile } from './SourceFile';
import { writeScreenTypes } from './screens';
import { unopenedShops } from './shops';

export interface Tally {
  passed: number;
  failed: number;
}

/** Checks skins, types, lint, layers and the components that skins name, and prints only what is wrong. */
export async function check(): Promise<Tally> {
  // The skins come first: their compiler writes types that the type check reads.
  const skins = await compileSkins();
  const files = SourceFile.ofClient();
  writeScreenTypes(files);
  const functions = functionsIn(files);
  writeRequestTypes(functions);
  await writeNumbers(files);
  const others = await Promise.all([
    // First, since a number that is taken twice is also the cause of errors in types.
    resultOf(sharedIds()),
    checkTypes().then(({ passed, output }) => ({
      passed,
      output: tellOfStandIns(tellOfRequests(output, files, functions), functions),
    })),
    runPackage('biome', ['check', '--error-on-warnings', '--diagnostic-level=warn']),
    checkLayers(),
    checkSamples(files).catch(({ message }: Error) => resultOf([message])),
    resultOf(strayRequests(files, functions)),
    resultOf(unopenedShops(files)),
    resultOf(unregisteredComponents(SourceFile.below('resource/skins', /\.xml$/), files)),
  ]);
  const results = [skins, ...others];
  for (const { passed, output } of results) {
    if (!passed) console.log(output.trim());
  }
  const passed = results.filter((result) => result.passed).length;
  return { passed, failed: results.length - passed };
}

function checkLayers(): CommandResult {
  return resultOf(SourceFile.below('src', /\.ts$/).flatMap(({ path, text }) => layerBreaks(path, text)));
}

function resultOf(faults: readonly string[]): CommandResult {
  return { passed: faults.length === 0, output: faults.join('\n') };
}

/** Two files that word one text apart pass every test, and players read the words of the first. */
async function checkSamples(files: readonly SourceFile[]): Promise<CommandResult> {
  const { modules, texts } = await readContent();
  return resultOf([...textClashes(modules), ...openGaps(files, texts)]);
}
