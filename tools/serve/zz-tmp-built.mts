import { preview } from 'vite';
import { standIns } from './standIns.ts';
const s = await preview({ root: '/work/main', configFile: false, appType: 'mpa', build: { outDir: '/tmp/login/dist/classic' }, preview: { host: '127.0.0.1', port: 5392 }, plugins: [standIns()] });
console.log(s.resolvedUrls!.local[0]);
