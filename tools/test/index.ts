/** `npm test`: all checks and all tests; it prints what fails. A name given to it picks the test files whose path holds it. */
import { startVitest, type TestModule } from 'vitest/node';
import { forgetSent } from '@sandbox/game/sentInTests';
import { check } from '../check/check';
import { runPackage } from '../command';

if (process.argv.length <= 2) forgetSent();
const checks = await check();
const waiting = await runPackage('tsx', ['tools/waiting/index.ts']);
if (!waiting.passed) console.log(waiting.output.trim());
checks[waiting.passed ? 'passed' : 'failed'] += 1;
const vitest = await startVitest('test', process.argv.slice(2), { watch: false, reporters: ['minimal'] });

const tests = vitest.state.getTestModules().map(tally);
tests.push({ passed: 0, failed: vitest.state.getUnhandledErrors().length });
await vitest.close();

const passed = tests.reduce((sum, part) => sum + part.passed, checks.passed);
const failed = tests.reduce((sum, part) => sum + part.failed, checks.failed);
console.log(`${passed} passed, ${failed} failed`);
if (failed) process.exitCode = 1;
process.exit();

function tally(file: TestModule) {
  const passed = [...file.children.allTests('passed')].length;
  const failed = [...file.children.allTests('failed')].length;
  // A file that breaks before or between its tests has failed too, without any test that says so.
  return { passed, failed: file.ok() ? failed : Math.max(1, failed) };
}
