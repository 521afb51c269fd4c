/**
 * Makes a fresh machine ready: npm packages, Chromium and the fonts that the texts are made for. It needs
 * nothing but Node, and says and does nothing when all is there.
 */
import { spawnSync } from 'node:child_process';
import { existsSync, readFileSync } from 'node:fs';
import { fileURLToPath } from 'node:url';
import { findChromium } from './chromium.mjs';

const ROOT = fileURLToPath(new URL('..', import.meta.url));
const FONTS = ['fonts-noto-cjk', 'fonts-arphic-ukai'];

if (!packagesMatchLock()) {
  console.log('Installing the npm packages ...');
  if (!run('npm', ['ci', '--no-audit', '--no-fund', '--loglevel=error'])) process.exit(1);
}
prepareBrowser();

/** True when each package of the lock file stands in node_modules in the same version. */
function packagesMatchLock() {
  const wanted = packagesOf('package-lock.json');
  const installed = packagesOf('node_modules/.package-lock.json');
  if (!wanted || !installed) return false;
  return Object.entries(wanted).every(([path, { version, optional }]) => {
    if (path === '') return true;
    return installed[path] ? installed[path].version === version : optional;
  });
}

function packagesOf(lockFile) {
  try {
    return JSON.parse(readFileSync(`${ROOT}/${lockFile}`, 'utf8')).packages;
  } catch {
    return undefined;
  }
}

/** Only the tour, the bench and the look of texts need these, so a machine without them goes on. */
function prepareBrowser() {
  const isDebian = existsSync('/etc/debian_version');
  const missing = isDebian ? FONTS.filter((name) => !existsSync(`/var/lib/dpkg/info/${name}.list`)) : [];
  if (!findChromium()) missing.unshift('chromium');
  if (!missing.length) return;

  if (!isDebian) {
    console.log('The tour and the bench need Chromium: install it, or name one in the setting CHROMIUM.');
    return;
  }
  const install = ['install', '-y', '-qq', '--no-install-recommends', ...missing];
  if (process.getuid() !== 0) {
    console.log(`Some tools need more packages: sudo apt-get install ${missing.join(' ')}`);
    return;
  }
  console.log(`Installing ${missing.join(', ')} ...`);
  if (!run('apt-get', ['update', '-qq']) || !run('apt-get', install)) {
    console.error(`Could not install ${missing.join(', ')}; the tour and the bench need them.`);
  }
}

function run(command, parameters) {
  const result = spawnSync(command, parameters, {
    cwd: ROOT,
    stdio: ['ignore', 'ignore', 'inherit'],
    env: { ...process.env, DEBIAN_FRONTEND: 'noninteractive' },
    shell: process.platform === 'win32',
  });
  return result.status === 0;
}
