import './BenchPage';
import { bag } from './bag';
import { configuration } from './configuration';
import { busyHome, home } from './home';
import { scene } from './scene';

window.__bench = { scene, configuration, home, busyHome, bag };
