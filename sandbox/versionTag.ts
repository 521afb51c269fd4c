import { createHash } from 'node:crypto';

/** The version of a file as `version.json` lists it: up to eight hexadecimal digits that change with the content. */
export function versionTag(content: string | Buffer): string {
  return createHash('md5').update(content).digest('hex').slice(0, 8).replace(/^0+/, '') || '0';
}
