/*
 * Finds out who walks in the scene and puts the fitting clips on the figures. `travellers` reads
 * the models of the other modules and gives entries that `dressTraveller` takes; the sword and the
 * monsters have functions of their own. All three end in `dress`, which looks up the skin and
 * opens or hides the figure. Nothing is remembered here, so a new pet or sword shows only after
 * another call.
 */
import { AvatarUtil } from '@/common/AvatarUtil';
import { NpcConfig } from '@/common/config/NpcConfig';
import { SkillConfig } from '@/common/config/SkillConfig';
import { SkinConfig } from '@/common/config/SkinConfig';
import type { ActionClips, CommMC } from '@/common/figure/CommMC';
import { App } from '@/framework/App';
import { Action, MovieName, SwordAction } from '@/framework/effects/clipNames';
import type { Numeric } from '@/framework/helpers/rewards';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ChildConfig } from '@/game/module/growth/child/ChildConfig';
import { GodConfig } from '@/game/module/growth/god/GodConfig';
import { PetConfig } from '@/game/module/growth/pet/PetConfig';

/** The `attackrage` of a skill that strikes from afar. */
const FROM_AFAR = 2;
const SWORD_STANDS = 'stand_r';
const FOR_EVER = Number.POSITIVE_INFINITY;

/** One of the party: the model, and the actions in which it walks and strikes. */
export interface Traveller {
  model: Numeric | undefined;
  /**
   * Without these, `dressTraveller` takes `Action.Move` and `Action.Attack1`.
   */
  walk?: string;
  strike?: string;
}

/** The role, the spirit child, the deity at war and the three pets. Who doesn't come along has no model. */
export function travellers(): Traveller[] {
  const { ControllerManager: modules } = App;
  const role = modules.getControllerModel(ControllerConst.Avatar);
  const child = modules.getControllerModel(ControllerConst.Child);
  const hasChild = role.getLv() >= ChildConfig.getInitNumber('openLv');
  const { w } = modules.getControllerModel(ControllerConst.God);
  // The order is fixed, and who is absent keeps a place: role 0, child 1, deity 2, pets 3 to 5.
  return [
    { model: role.getSkinId(), walk: role.avatarInfo.swordId ? Action.SWORDMOVE : Action.Move },
    { model: hasChild ? child.getBaseLineByType(child.ch.skId)?.model : undefined },
    { model: w && AvatarUtil.getGodOpen() ? GodConfig.base.get(w)?.model : undefined },
    ...[1, 2, 3].map(petAt),
  ];
}

export function dressTraveller(
  figure: CommMC,
  { model, walk = Action.Move, strike = Action.Attack1 }: Traveller,
  isWalking: boolean,
): void {
  const resting = isWalking ? walk : Action.Stand;
  // The figure carries the name of its strike, so code that holds only the figure can tell which
  // action to play.
  figure.data = strike;
  // Both kinds of strike end in the same attack clip; only the action's name differs.
  dress(figure, model, resting, { [resting]: `_${resting}`, [strike]: MovieName.ATTACK });
}

export function dressSword(figure: CommMC, swordId: number | undefined, isWalking: boolean): void {
  const [action, clip] = isWalking ? [SwordAction.Move, MovieName.fight] : [SWORD_STANDS, MovieName.Stand];
  // The sword's id is itself the key of the skin, whereas a monster's id leads to a model first.
  dress(figure, swordId, action, { [action]: clip }, FOR_EVER);
}

export function dressMonster(figure: CommMC, npcId: Numeric): void {
  const clips = { [Action.Move]: MovieName.MOVE, [Action.Attacked]: MovieName.ATTACK };
  dress(figure, NpcConfig.getBaseData(npcId)?.model, Action.Move, clips);
}

function petAt(position: number): Traveller {
  const pet = App.ControllerManager.getControllerModel(ControllerConst.Pet).getPetByPos(position);
  // The last skill in the pet's list decides. An empty place or an unknown skill gives NaN here,
  // which counts as a strike from close by.
  const skill = SkillConfig.getSkill(PetConfig.getSkillBase(pet?.ss.at(-1))?.skillid);
  return {
    model: pet?.row?.model,
    strike: Number(skill?.attackrage) === FROM_AFAR ? Action.Attack2 : Action.Attack1,
  };
}

/** Shows a model with the clips that end so, or hides the figure where there is none. */
function dress(
  figure: CommMC,
  model: Numeric | undefined,
  resting: string,
  endings: ActionClips,
  times?: number,
): void {
  const skin = SkinConfig.getSkin(model);
  figure.visible = skin !== undefined;
  // Closed before the check, so a figure that loses its model doesn't keep the old clips.
  figure.close();
  if (!skin) return;
  const clips = Object.entries(endings).map(([action, ending]) => [action, skin.picture + ending]);
  figure.open(Object.fromEntries(clips), skin.anchorx, skin.anchory, resting, times);
}
