/** `npm run leftovers`: names listeners, timers, effects and looping tweens that a screen starts and never ends. */
import { check } from './check';

check();
