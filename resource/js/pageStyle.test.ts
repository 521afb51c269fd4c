/*
 * Searches the page and the login form's source as plain text for style that old web views ignore.
 * Comments in those files are searched too, so their wording can fail it.
 */
import { readFileSync } from 'node:fs';
import { expect, it } from 'vitest';

const styles = ['index.html', 'resource/js/accountForm.ts']
  .map((file) => readFileSync(file, 'utf8'))
  .join('\n');

it('says nothing that the oldest web views pass over', () => {
  const newer =
    /(?<=[\s;{])(inset|aspect-ratio|translate|rotate|scale)\s*:|:(is|where|has)\(|\d[dls]v[hw]\b/g;
  expect(styles.match(newer)).toBeNull();
  // Safari knows this one only by its own name.
  const selections = (name: string) => styles.match(new RegExp(`(?<=[\\s;{]${name}: )\\w+`, 'g'));
  expect(selections('-webkit-user-select')).toEqual(selections('user-select'));
});
