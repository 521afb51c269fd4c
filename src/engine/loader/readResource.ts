import { Spritesheet, type SpritesheetData } from 'pixi.js';
import type { SoundFile } from '../sound/SoundPlayer';
import { folderOf, resolveAddress } from './address';
import type { ResourceType } from './Resource';
import type { ResourceFiles } from './ResourceFiles';

/** What the loader gives for a resource of type `skeleton`. */
export interface SkeletonResource {
  data: unknown;
  sheet: Spritesheet;
}

/** The file of a sheet. */
export interface SheetData extends SpritesheetData {
  meta: SpritesheetData['meta'] & {
    /** Whether it is also shown small, and so has smaller copies. Its frames lie 16 points apart, so that none is in another's. */
    shrinks?: boolean;
  };
}

type Reader = (url: string, files: ResourceFiles) => Promise<unknown>;

/** How each type of resource is made from its files. */
export const readResource: Record<ResourceType, Reader> = {
  image: (url, files) => files.texture(url),
  sheet: readSheet,
  font: readSheet,
  clip: readSheet,
  skeleton: readSkeleton,
  json: (url, files) => files.json(url, (content) => content),
  text: (url, files) => files.text(url),
  bin: (url, files) => files.bytes(url),
  sound: async (url, files): Promise<SoundFile> => ({ url, bytes: await files.bytes(url) }),
};

async function readSheet(url: string, files: ResourceFiles): Promise<Spritesheet> {
  const { frames, animations, meta } = await files.json(url, (content) => {
    const sheet = content as SheetData;
    if (!sheet.frames || !sheet.meta?.image) throw new Error('a sheet needs "frames" and "meta.image"');
    return sheet;
  });
  const texture = await files.texture(resolveAddress(meta.image!, folderOf(url)));
  // Smaller copies would mix frames that lie side by side.
  texture.source.autoGenerateMipmaps = meta.shrinks === true;
  const sheet = new Spritesheet({ texture, data: { frames, animations, meta } });
  await sheet.parse();
  return sheet;
}

async function readSkeleton(url: string, files: ResourceFiles): Promise<SkeletonResource> {
  const data = await files.json(url, (content) => {
    const skeleton = content as { sheet?: string };
    if (!skeleton.sheet) throw new Error('a skeleton needs the address of its "sheet"');
    return skeleton;
  });
  return { data, sheet: await readSheet(resolveAddress(data.sheet!, folderOf(url)), files) };
}
