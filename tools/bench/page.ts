import './BenchPage';
import { scene } from './scene';

window.__bench = { scene };
