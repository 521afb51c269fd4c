import type { VersionController } from '@/engine/loader/ResourceFiles';
import { services } from '@/framework/services';
import { HTTP1 } from '@/platform/HTTP1';
import { RecordConst } from '@/platform/RecordConst';
import { LoginUtil } from './LoginUtil';

/** The folders below `resource/` with the version of each file. */
interface VersionTable {
  [name: string]: VersionTable | string | undefined;
}

const ROOT = 'resource/';
/**
 * What a game can't do without, and operators take back when it was wrong: then an old version stands for another content
 * than a browser may have kept under it.
 */
const TAKEN_BACK = ['resource/config/config.bz', 'resource/default.thm.json'];

/** Gives each resource its version, so that browsers keep what has not changed, and puts overlaid ones in place. */
export class MergeVersionManager implements VersionController {
  versionData: VersionTable = {};
  /** By file name, what stands in place of a resource's path. */
  overlayData: Record<string, string> = {};

  constructor(readonly defaultVersion: string) {}

  async init(): Promise<void> {
    LoginUtil.recordData(RecordConst.VERSION_LOAD_START);
    await Promise.all([this.loadVersionData(), this.loadOverlayData()]);
  }

  async loadVersionData(): Promise<void> {
    this.versionData = await load<VersionTable>(ROOT, 'version');
  }

  async loadOverlayData(): Promise<void> {
    const { repRes } = services.gameCfg;
    if (repRes) this.overlayData = await load(`overlay/${repRes}/`, String(repRes));
  }

  getVirtualUrl(url: string): string {
    const path = pathOf(url);
    const overlay = this.#overlayOf(path);
    if (overlay !== undefined) return url.replace(path, () => overlay);
    return `${url}${url.includes('?') ? '&' : '?'}t=${this.#versionOf(path) ?? this.defaultVersion}`;
  }

  hasVersion(url: string): boolean {
    const path = pathOf(url);
    if (TAKEN_BACK.includes(path)) return false;
    return this.#overlayOf(path) === undefined && this.#versionOf(path) !== undefined;
  }

  #overlayOf(path: string): string | undefined {
    const file = path.slice(path.lastIndexOf('/') + 1);
    return Object.hasOwn(this.overlayData, file) ? this.overlayData[file] : undefined;
  }

  #versionOf(path: string): string | undefined {
    let found: VersionTable | string | undefined = this.versionData;
    for (const name of path.slice(ROOT.length).split('/')) {
      found = typeof found === 'object' && Object.hasOwn(found, name) ? found[name] : undefined;
    }
    return typeof found === 'string' ? found : undefined;
  }
}

/** The path from the folder `resource` on, by its whole name: the server's own name may hold the word too. */
function pathOf(url: string): string {
  return /(?:^|\/)(resource\/.*)/.exec(url)?.[1] ?? url;
}

/** A table that can't be had reads as the record of the failure, which names no file: all take the default version. */
async function load<Table>(folder: string, name: string): Promise<Table> {
  const client = new HTTP1(`${services.gameCfg.resURL ?? ''}${folder}`);
  return (await client.ask(`${name}.json?t=${Math.random()}`)) as Table;
}
