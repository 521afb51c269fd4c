import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { tr } from '@/framework/tr';
import { GongType } from '@/game/module/growth/gong/GongConst';
import { MethodConfig } from '@/game/module/growth/gong/MethodConfig';
import { sectModel } from './career';
import type { SectSkillRow } from './SectsConfig';

const PASSIVE = 459;

const METHOD = 1;
const UNIQUE_SKILL = 2;

export const methods = () => App.ControllerManager.getControllerModel(ControllerConst.Gong);

/** What a row of the sect's skills teaches, and whether the player knows it. */
export function lessonOf({ skilltype2, magic }: SectSkillRow) {
  if (Number(skilltype2) === METHOD) {
    const method = MethodConfig.getBaseGongDataById(magic);
    return { ...method, desc: method?.des, isOwned: methods().getHasGong(magic) };
  }
  if (Number(skilltype2) !== UNIQUE_SKILL) {
    return { ...MethodConfig.getMfDataById(magic), isOwned: methods().getHasMf(magic) };
  }
  const { icon, name = '', type, desc = '', desc2 = '' } = MethodConfig.getSkillDataById(magic) ?? {};
  const suffix = Number(type) === 1 ? tr(PASSIVE) : '';
  return { icon, name: name + suffix, desc: `${desc}\n${desc2}`, isOwned: methods().getHasSkill(magic) };
}

/** Whether the player must buy one more slot before he can learn a method. */
export function lacksSlot({ skilltype2, magic }: SectSkillRow): boolean {
  const { cellNum, capacity } = methods();
  const takesSlot =
    Number(skilltype2) === METHOD &&
    Number(MethodConfig.getBaseGongDataById(magic)?.type2) === GongType.SKILL;
  const isFull = methods().getGongSkillDataByType().length >= capacity;
  return takesSlot && isFull && cellNum < MethodConfig.getGongSkillTimes();
}

/** Whether the player can learn it now. */
export const isLearnable = (row: SectSkillRow) =>
  sectModel().getIsPosEnough(row.type) && !lessonOf(row).isOwned && !lacksSlot(row);
