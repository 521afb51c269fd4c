/**
 * What a file holds, and what the loader gives for it: `image` a Texture; `sheet`, `font` (its frames are the
 * characters) and `clip` a Spritesheet; `skeleton` a SkeletonResource; `json` the parsed value; `text` a
 * string; `bin` a Uint8Array; `sound` a SoundFile.
 */
export type ResourceType =
  'image' | 'sheet' | 'font' | 'clip' | 'skeleton' | 'json' | 'text' | 'bin' | 'sound';

/** One file that the loader knows by name. */
export interface Resource {
  name: string;
  type: ResourceType;
  /** The address, before the version controller turns it into the one that is asked for. */
  url: string;
  /** The frames of a sheet, so that they can be asked for by name before it is loaded. */
  frames?: string[];
}

/** Resources that are loaded together, by their names or by the names of other groups. */
export interface ResourceGroup {
  name: string;
  keys: string[];
}

/** The content of a resource configuration file; its addresses are relative to a base. */
export interface ResourceConfiguration {
  groups: ResourceGroup[];
  resources: Resource[];
}
