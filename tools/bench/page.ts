import './BenchPage';
import { configuration } from './configuration';
import { scene } from './scene';

window.__bench = { scene, configuration };
