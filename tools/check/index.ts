/*
 * Runs the check and turns its result into the exit code of the process.
 */
import { check } from './check';

const { failed } = await check();
process.exitCode = failed ? 1 : 0;
