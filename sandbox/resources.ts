/*
 * Builds the files that tell the game what to load: the start and game configurations, the packed
 * tables, the themes and a table of versions. `resourceFiles` maps each path to a function that
 * yields its content when asked. The version table is made by calling those same functions, so its
 * tags follow what they yield at that moment.
 */
import { readFile } from 'node:fs/promises';
import { gzipSync } from 'node:zlib';
import login from '@sandbox/modules/common/login';
import type { ResourceConfiguration } from '@/engine/loader/Resource';
import { highlights } from './art/clips';
import type { Content } from './content';
import { startTexts } from './startTexts';
import { versionTag } from './versionTag';

/** The files of the resource server that are no art, by their path below `resource/`. */
export type ResourceFiles = Record<string, () => Promise<string | Buffer>>;

const themes = ['start.thm.json', 'default.thm.json', 'gallery.thm.json'];

export function resourceFiles(content: Content): ResourceFiles {
  // Packed once per call of `resourceFiles`, not per request: tables that change afterwards need a
  // new call to show up.
  const config = gzipSync(JSON.stringify(content.tables));
  const files: ResourceFiles = {
    'start.res.json': async () => JSON.stringify(startConfiguration),
    'start/start.json': async () => JSON.stringify({ i18: startTexts }),
    'default.res.json': async () => JSON.stringify(gameConfiguration(content)),
    'config/config.bz': async () => config,
  };
  for (const theme of themes) {
    // Read from disk on each request, so a newly generated theme is served without a restart.
    files[theme] = () => readFile(new URL(`../.generated/${theme}`, import.meta.url));
  }
  // `versionTable` gets the map without `version.json`, as otherwise it would call itself without
  // end.
  return { ...files, 'version.json': () => versionTable(files) };
}

const startConfiguration: ResourceConfiguration = {
  groups: [
    { name: 'start_preload', keys: ['start_json', 'dl_bg_dld_jpg'] },
    { name: 'login', keys: ['logo_1_png', 'dl_fonts_bbh_1_png', ...Object.keys(login.pictures ?? {})] },
  ],
  resources: [
    { name: 'start_json', type: 'json', url: 'start/start.json' },
    { name: 'dl_bg_dld_jpg', type: 'image', url: 'start/login/dl_bg_dld.jpg' },
  ],
};

const sounds = ['button', 'success1', 'fail1', 'base1', 'fight1', 'createAvatar'];

/** Effects that the shared components show. */
const clips = [
  ...Object.keys(highlights),
  'succeed_title',
  'succeed_flower',
  'fail_title',
  'fail_leaf',
  'fban_mc_ss1',
];
const skeletons = ['yi_db_sxcg001', 'lq_db_gx_001'];

/** Groups that the game entry loads; modules may add to them. */
const groups: Record<string, string[]> = {
  preload: ['config_bz', 'com_img_tyzhezhaodi_jpg', 'com_btn_yellow_png', 'dl_img_gg_png'],
  loadCreateRes: ['cj_f_byj_png', 'cj_m_byj_png'],
  loadhomeRes1: ['zjm_img_ziyuandi_png', 'com_img_zyxbu_png'],
  loadhomeRes2: ['zjm_img_ziyuandi_png', 'com_img_zyxbu_png'],
};

/** Pictures need no entry: the loader finds unlisted ones in `assets` under their own name. */
function gameConfiguration(content: Content): ResourceConfiguration {
  // A group named on both sides appears once, with the keys from here before those of the modules.
  const names = new Set([...Object.keys(groups), ...Object.keys(content.groups)]);
  return {
    groups: [...names].map((name) => ({
      name,
      keys: [...(groups[name] ?? []), ...(content.groups[name] ?? [])],
    })),
    resources: [
      { name: 'config_bz', type: 'bin', url: 'config/config.bz' },
      ...sounds.map((name) => ({ name: `${name}_mp3`, type: 'sound' as const, url: `sounds/${name}.mp3` })),
      ...clips.map((name) => ({ name, type: 'clip' as const, url: `assets/${name}_json` })),
      ...skeletons.map((name) => ({ name, type: 'skeleton' as const, url: `assets/${name}_ske_json` })),
    ],
  };
}

/**
 * A string is the tag of a file, an object a folder inside.
 */
interface VersionFolder {
  [name: string]: string | VersionFolder;
}

/** Mirrors the folder tree; a file's value changes with its content, so that no browser keeps an old one. */
async function versionTable(files: ResourceFiles): Promise<string> {
  const table: VersionFolder = {};
  for (const [path, read] of Object.entries(files)) {
    // A file that can't be read gets the tag of an empty text, so one missing theme doesn't cost
    // the whole table.
    const content = await read().catch(() => '');
    const folders = path.split('/');
    const name = folders.pop() as string;
    // For `config/config.bz` the walk goes from the root into `config`, made when first needed,
    // and sets the tag under `config.bz`. A path without a slash lands in the root.
    let folder = table;
    for (const part of folders) folder = (folder[part] ??= {}) as VersionFolder;
    folder[name] = versionTag(content);
  }
  return JSON.stringify(table);
}
