/*
 * Builds a small world for shared components: a manual clock, pictures that resolve to nothing,
 * two tables and a sized group under a marked root. The two bare imports are there for their side
 * effects.
 */
import './theme';
import '@/common/components';
import { Container } from 'pixi.js';
import { AvatarConfig } from '@/common/config/AvatarConfig';
import { DataIdKind } from '@/common/config/DataIdKind';
import { ItemConfig } from '@/common/config/ItemConfig';
import { holdings } from '@/common/item/holdings';
import { clock } from '@/engine/clock';
import { markStage } from '@/engine/ui/Box';
import { Group } from '@/engine/ui/Group';
import { pictures } from '@/engine/ui/pictures';
import { SoundManager } from '@/framework/sound/SoundManager';

/**
 * A stage for shared components, in Node and with time standing still. The player holds ten of item 1 and none of
 * item 2; texts read "id:values".
 */
export function commonStage(...textIds: number[]): Group {
  pictures.load = () => Promise.resolve(undefined);
  clock.manual();
  SoundManager.getInstance().setEffectOn(false);
  // Text 5 becomes "5:{0},{1}", which reads "5:a,b" with the values a and b. Without `textIds` the
  // table of texts is empty.
  const tables = {
    avatar_localstrings: Object.fromEntries(textIds.map((id) => [id, { value: `${id}:{0},{1}` }])),
    item_base: Object.fromEntries(
      [1, 2].map((id) => [id, { name: `item ${id}`, type: DataIdKind.ITEM, icon: `${id}_png` }]),
    ),
  };
  for (const config of [AvatarConfig, ItemConfig]) config.initConfig(tables);
  // Any id but 1 counts as none held, not just item 2.
  holdings.counts.set(DataIdKind.ITEM, (id) => (id === 1 ? 10 : 0));
  const root = new Container();
  markStage(root);
  const stage = new Group();
  stage.setSize(720, 1280);
  root.addChild(stage);
  return stage;
}
