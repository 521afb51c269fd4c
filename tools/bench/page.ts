import './BenchPage';
import { bag } from './bag';
import { configuration } from './configuration';
import { scene } from './scene';

window.__bench = { scene, configuration, bag };
