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
    // The folder by its whole name: the server's own name may hold the word too.
    const path = /(?:^|\/)(resource\/.*)/.exec(url)?.[1] ?? url;
    const file = path.slice(path.lastIndexOf('/') + 1);
    if (Object.hasOwn(this.overlayData, file)) return url.replace(path, () => this.overlayData[file]!);
    const version = this.#versionOf(path.slice(ROOT.length).split('/')) ?? this.defaultVersion;
    return `${url}${url.includes('?') ? '&' : '?'}t=${version}`;
  }

  #versionOf(names: string[]): string | undefined {
    let found: VersionTable | string | undefined = this.versionData;
    for (const name of names) {
      found = typeof found === 'object' && Object.hasOwn(found, name) ? found[name] : undefined;
    }
    return typeof found === 'string' ? found : undefined;
  }
}

/** A table that can't be had reads as the record of the failure, which names no file: all take the default version. */
async function load<Table>(folder: string, name: string): Promise<Table> {
  const client = new HTTP1(`${services.gameCfg.resURL ?? ''}${folder}`);
  return (await client.ask(`${name}.json?t=${Math.random()}`)) as Table;
}
