import type { ResourceType } from './Resource';

const TYPES_BY_ENDING: Record<string, ResourceType> = {
  json: 'json',
  txt: 'text',
  xml: 'text',
  mp3: 'sound',
  ogg: 'sound',
  wav: 'sound',
  bin: 'bin',
  bz: 'bin',
};

/** Whether a resource is asked for by its address in place of a name. */
export function isAddress(name: string): boolean {
  return name.includes('/') || name.startsWith('data:');
}

/** The address that a file names, as seen from the folder of that file. */
export function resolveAddress(address: string, folder: string): string {
  return /^([a-z]+:|\/)/i.test(address) ? address : folder + address;
}

/** The folder that a file stands in, with its slash. */
export function folderOf(address: string): string {
  return withoutQuery(address).replace(/[^/]*$/, '');
}

/** Portraits and shared pictures come from addresses without a telling end, so that is the default. */
export function typeOfAddress(address: string): ResourceType {
  const ending = /\.(\w+)$/.exec(withoutQuery(address))?.[1] ?? '';
  return TYPES_BY_ENDING[ending.toLowerCase()] ?? 'image';
}

/** An address as a log may show it: queries can hold login data. */
export function withoutQuery(address: string): string {
  return address.replace(/[?#].*$/s, '');
}
