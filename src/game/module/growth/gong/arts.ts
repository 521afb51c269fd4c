import { Rich } from '@/engine/text/Rich';
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import type { RequestTaking } from '@/framework/module/functionTypes';
import { trRich } from '@/framework/tr';
import type { GongModel } from './GongModel';
import { type ArtRow, MethodConfig, type SkillRow } from './MethodConfig';

const NONE = 9053;
const NAME_AND_LEVEL = 12760;
const NAME = 12761;
/** The two kinds of unique skill. */
const PLAIN_KIND = 12759;
const OTHER_KIND = 12762;

/** What tells unique skills from secret arts. Everything goes by the art's own id, not that of a row. */
export interface ArtKind {
  rowAt(id: number, lv: number): ArtRow | SkillRow | undefined;
  topLevel(id: number): number | undefined;
  /** Nothing while it isn't learned. */
  levelOf(id: number): number | undefined;
  isInUse(id: number): boolean;
  raiseRequest: RequestTaking<[id: number]>;
}

/** A unique skill or a secret art. */
export interface Art {
  kind: ArtKind;
  id: number;
}

export const uniqueSkills: ArtKind = {
  rowAt: (id, lv) => MethodConfig.getSkillDataById(id, lv),
  topLevel: (id) => MethodConfig.getMaxSkillLvByJxid(id),
  levelOf: (id) => gongModel().mls[id],
  isInUse: (id) => gongModel().getCurMove(id),
  raiseRequest: ProtoType.METHOD_UP_MOVE_REQ,
};

export const secretArts: ArtKind = {
  rowAt: (id, lv) => MethodConfig.getMfDataById(id, lv),
  topLevel: (id) => MethodConfig.getMaxMifaLvByMifaId(id),
  levelOf: (id) => gongModel().mfls[id],
  isInUse: (id) => gongModel().getCurMf(id),
  raiseRequest: ProtoType.METHOD_UP_MIFA_REQ,
};

/** The row of the level that the player has, or the first. */
export function rowOf({ kind, id }: Art) {
  return kind.rowAt(id, kind.levelOf(id) || 1);
}

/** What is read of an art. Only unique skills have a kind and a second effect. */
export function describe(art: Art) {
  const row = rowOf(art);
  const lv = art.kind.levelOf(art.id);
  const skill = row && 'jxid' in row ? row : undefined;
  return {
    icon: row?.icon ?? '',
    name: lv ? trRich(NAME_AND_LEVEL, row?.name, lv) : trRich(NAME, row?.name),
    effect: new Rich(row?.desc ?? ''),
    secondEffect: skill && secondEffectOf(skill),
    kindLine: skill && trRich(Number(skill.type) === 0 ? PLAIN_KIND : OTHER_KIND),
  };
}

export function secondEffectOf({ desc2 }: SkillRow): Rich {
  return desc2 ? new Rich(desc2) : trRich(NONE);
}

/** The module's state and its requests, for cells and slots, which have no controller. */
export function gongModel(): GongModel {
  return App.ControllerManager.getControllerModel(ControllerConst.Gong);
}
