import type { Container } from 'pixi.js';
import { Action, McActionConst } from '@/framework/effects/clipNames';
import { MCUtils } from '@/framework/effects/MCUtils';
import type { Numeric } from '@/framework/helpers/rewards';

/** The point of a pet's clips that it stands on. */
const FEET = { offsetX: 250, offsetY: 350 };

/** How pets are shown outside fights. */
export class PetMcEffect {
  /** Lets a pet stand in a container, and returns the name by which `removeEffect` of `MCUtils` takes it away. */
  static addPetStand2SkinEffect(
    container: Container,
    skinId: Numeric,
    action: string = Action.Stand2,
    x = 0,
    y = 0,
    scaleX = 1,
    scaleY = 1,
  ): string {
    const effects = MCUtils.getInstance();
    const name = effects.getSkinEffectName(skinId, action);
    effects.addUIEffectS(container, name, {
      x,
      y,
      scaleX,
      scaleY,
      aniName: McActionConst.ANI,
      actionName: Action.Stand2,
      ...FEET,
    });
    return name;
  }
}
