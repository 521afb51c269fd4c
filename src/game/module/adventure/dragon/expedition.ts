import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import type { SoulOutModel } from '@/game/module/adventure/soulout/SoulOutModel';

/** The soul expedition, whose runs count as challenges of the dungeon too. */
export function expedition(): SoulOutModel | undefined {
  return App.ControllerManager.getControllerModel(ControllerConst.SoulOut);
}
