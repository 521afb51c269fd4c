import { spawn } from 'node:child_process';
import { fileURLToPath } from 'node:url';

/** The project's folder. */
export const ROOT = fileURLToPath(new URL('..', import.meta.url)).replace(/[/\\]$/, '');

export interface CommandResult {
  passed: boolean;
  output: string;
}

/** Runs a program of the installed packages and gives back what it printed. */
export function runPackage(name: string, parameters: string[]): Promise<CommandResult> {
  return new Promise((done) => {
    const child = spawn(`${ROOT}/node_modules/.bin/${name}`, parameters, {
      cwd: ROOT,
      env: { ...process.env, ...(process.stdout.isTTY ? { FORCE_COLOR: '1' } : {}) },
      stdio: ['ignore', 'pipe', 'pipe'],
      shell: process.platform === 'win32',
    });
    let output = '';
    const add = (data: Buffer) => (output += data);
    child.stdout.on('data', add);
    child.stderr.on('data', add);
    child.on('error', (error) => done({ passed: false, output: error.message }));
    child.on('close', (code) => done({ passed: code === 0, output }));
  });
}

/** Compiles the skins into the theme and its types, which checks, tests, pages and builds all read. */
export function compileSkins(): Promise<CommandResult> {
  return runPackage('tsx', ['tools/skins/index.ts']);
}

/** Compiles the skins, or ends the program with what is wrong with them. */
export async function requireSkins(): Promise<void> {
  const { passed, output } = await compileSkins();
  if (passed) return;
  console.error(output.trim());
  process.exit(1);
}
