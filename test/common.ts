import './theme';
import '../src/common/components';
import { Container } from 'pixi.js';
import { AvatarConfig } from '../src/common/config/AvatarConfig';
import { DataIdKind } from '../src/common/config/DataIdKind';
import { ItemConfig } from '../src/common/config/ItemConfig';
import { holdings } from '../src/common/item/holdings';
import { clock } from '../src/engine/clock';
import { markStage } from '../src/engine/ui/Box';
import { Group } from '../src/engine/ui/Group';
import { pictures } from '../src/engine/ui/pictures';
import { SoundManager } from '../src/framework/sound/SoundManager';

/**
 * A stage for shared components, in Node and with time standing still. The player holds ten of item 1 and none of
 * item 2; texts read "id:values".
 */
export function commonStage(...textIds: number[]): Group {
  pictures.load = () => Promise.resolve(undefined);
  clock.manual();
  SoundManager.getInstance().setEffectOn(false);
  const tables = {
    avatar_localstrings: Object.fromEntries(textIds.map((id) => [id, { value: `${id}:{0},{1}` }])),
    item_base: Object.fromEntries(
      [1, 2].map((id) => [id, { name: `item ${id}`, type: DataIdKind.ITEM, icon: `${id}_png` }]),
    ),
  };
  for (const config of [AvatarConfig, ItemConfig]) config.initConfig(tables);
  holdings.counts.set(DataIdKind.ITEM, (id) => (id === 1 ? 10 : 0));
  const root = new Container();
  markStage(root);
  const stage = new Group();
  stage.setSize(720, 1280);
  root.addChild(stage);
  return stage;
}
