/** `npm run icons -- fox lantern`: the pictograms whose names hold each word, or else the nearest. */
import { iconNames, nearestIcons } from './icons';

const words = process.argv.slice(2);
if (!words.length) console.log('Name what you look for, as in: npm run icons -- fox lantern');
for (const word of words) {
  const found = iconNames().filter((name) => name.includes(word));
  console.log(`${word}: ${found.join(' ') || `none; nearest: ${nearestIcons(word).join(' ')}`}`);
}
