import { readFileSync } from 'node:fs';
import { addTheme, type Theme } from '@/engine/ui/theme';

/** Lets tests wear the game's own skins. */
const file = new URL('../.generated/default.thm.json', import.meta.url);
addTheme(JSON.parse(readFileSync(file, 'utf8')) as Theme);
