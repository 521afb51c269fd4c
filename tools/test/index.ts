/**
 * `npm test`: all checks and all tests; it prints what fails. A name given to it picks the test files whose path holds it.
 * Clients play against servers there, which takes real time. So files that fail run once more, when the machine is
 * quiet; a test that passes then is only named.
 */
import { startVitest, type TestCase, type TestModule } from 'vitest/node';
import { forgetSent } from '@sandbox/game/sentInTests';
import { check } from '../check/check';
import { runPackage } from '../command';

if (process.argv.length <= 2) forgetSent();
const checks = await check();
const waiting = await runPackage('tsx', ['tools/waiting/index.ts']);
if (!waiting.passed) console.log(waiting.output.trim());
checks[waiting.passed ? 'passed' : 'failed'] += 1;

const tests = await run(process.argv.slice(2));
if (tests.broken.length) {
  const again = await run(tests.broken.map((file) => file.moduleId));
  const names = new Set(again.failures.map(nameOf));
  for (const test of tests.failures) if (!names.has(nameOf(test))) console.log(`only once: ${nameOf(test)}`);
  // What a broken file had passed runs again with it.
  tests.passed += again.passed - tests.passedInBroken;
  tests.failed = again.failed;
}

const failed = checks.failed + tests.failed + tests.strayErrors;
console.log(`${checks.passed + tests.passed} passed, ${failed} failed`);
// Vitest has set a code of its own, which the first run's failures would keep.
process.exit(failed ? 1 : 0);

async function run(files: string[]) {
  const vitest = await startVitest('test', files, { watch: false, reporters: ['minimal'] });
  const modules = vitest.state.getTestModules();
  const broken = modules.filter((file) => !file.ok());
  const failures = broken.flatMap((file) => [...file.children.allTests('failed')]);
  const strayErrors = vitest.state.getUnhandledErrors().length;
  await vitest.close();
  return {
    strayErrors,
    broken,
    failures,
    passed: countPassed(modules),
    passedInBroken: countPassed(broken),
    // A file that breaks before or between its tests has failed too, without any test that says so.
    failed: failures.length + broken.filter(isWithoutFailure).length,
  };
}

function countPassed(files: TestModule[]): number {
  return files.reduce((sum, file) => sum + [...file.children.allTests('passed')].length, 0);
}

function isWithoutFailure(file: TestModule): boolean {
  return file.children.allTests('failed').next().done ?? false;
}

function nameOf({ module, fullName }: TestCase): string {
  return `${module.relativeModuleId} > ${fullName}`;
}
