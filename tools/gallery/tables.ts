/*
 * Turns one packed resource into the tables of five config classes: it is fetched, unzipped,
 * decoded as text and parsed as JSON, and each class is given the whole result. Await `loadTables`
 * before reading from these classes.
 */
import { AvatarConfig } from '@/common/config/AvatarConfig';
import { ItemConfig } from '@/common/config/ItemConfig';
import { SkinConfig } from '@/common/config/SkinConfig';
import { TipsConfig } from '@/common/config/TipsConfig';
import { FashionConfig } from '@/common/figure/FashionConfig';
import { gunzip } from '@/engine/host/gzip';
import { toText } from '@/engine/host/utf8';
import { resources } from '@/engine/loader/resources';
import type { GameTables } from '@/framework/config/Table';

/** Fills the tables that the shared components read. */
export async function loadTables(): Promise<void> {
  const packed = (await resources.getResAsync('config_bz')) as ArrayBuffer;
  // The cast checks nothing at run time; a text that is no JSON makes the promise reject.
  const tables = JSON.parse(toText(gunzip(new Uint8Array(packed)))) as GameTables;
  for (const config of [AvatarConfig, ItemConfig, TipsConfig, SkinConfig, FashionConfig])
    config.initConfig(tables);
}
