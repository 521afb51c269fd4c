/*
 * Draws a skill as a slot and decides what a tap on it opens. Looks and taps both start from the
 * config row of `skillData.skillId`, and whether the skill is main or locked is worked out from
 * the child model rather than carried in the data. The same cell serves several pages: `isRank`,
 * `UI` and `func` in the data choose between describing, raising and a handler of the page's own.
 */
import { Palette } from '@/engine/Palette';
import { skinned } from '@/engine/ui/Component';
import { onLongPress } from '@/engine/ui/longPress';
import { App } from '@/framework/App';
import { jyan_mc_tx } from '@/framework/effects/descriptors';
import { toHtmlStr } from '@/framework/helpers/format';
import { toNumber } from '@/framework/helpers/rewards';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ViewConst } from '@/framework/ids/ViewConst';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import { ChildConfig } from './ChildConfig';
import { type ChildSkillData, MAIN_SKILL, UIConst } from './ChildConst';
import type { SkillDescription } from './ChildNewSkillDesView';
import { nextSkillText, skillText, skillTitle } from './childTexts';

const UNLOCKS_AT = 11249;

/**
 * Asked for anew at each use, as a cell has no model of its own.
 */
const child = () => App.ControllerManager.getControllerModel(ControllerConst.Child);

/** A skill of the player's child or of another's. A tap describes it, or offers to raise it; a long press tells all of it. */
export class ChildSkillItem extends skinned(BaseCell<ChildSkillData>, 'ChildSkillItemSkin', { onInk: true }) {
  protected override dataChanged(): void {
    const { skillData, rank, isPlayEffect } = this.data;
    const row = child().getBaseSkillInfo(skillData.skillId);
    const isMain = this.#isMain;
    // A main skill is never locked. For a side skill `rank` goes along, so that the check can be
    // made for the child the data belongs to.
    const isLocked = !isMain && !child().isJieSuo(skillData.type, rank);
    this.slot.data = {
      icon: row?.icon,
      onInk: this.onInk,
      mark: isMain ? 'lt_img_zhu_png' : undefined,
      name: isLocked ? trRich(UNLOCKS_AT, child().getUnLockLv(skillData.type)) : row?.skillname,
      corner: isLocked ? undefined : String(row?.skilllv ?? ''),
      isGray: isLocked,
      isLocked,
      glows: isPlayEffect && !isLocked && jyan_mc_tx,
    };
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.slot, () => this.#openTips());
    onLongPress(this.slot, () => {
      const { ChildZhuSkillDesView, ChildFuSkillDesView } = ViewConst;
      const tip = this.#isMain ? ChildZhuSkillDesView : ChildFuSkillDesView;
      App.ViewManager.open(tip, { view: this.slot, data: this.data });
    });
  }

  get #isMain(): boolean {
    // The kind comes from the config row, not from `skillData.type`, which is used for the side
    // skills' unlocking.
    return toNumber(child().getBaseSkillInfo(this.data.skillData.skillId)?.type) === MAIN_SKILL;
  }

  /**
   * The order of the cases counts. Main skills are described wherever they are shown. Another
   * player's side skill comes before the lock check, so it gets the plain description even when
   * locked. Only an own, unlocked side skill can reach the raising view or, outside the level
   * page, `func`.
   */
  #openTips(): void {
    const { skillData, rank, isRank, UI, func } = this.data;
    const row = child().getBaseSkillInfo(skillData.skillId);
    if (!row) return;
    // `isRank` travels with the description, and the view then leaves out the line about what
    // comes next, even if `str` is given.
    const describe = (more: Pick<SkillDescription, 'lockStr' | 'str' | 'isZhu'>) => {
      const skill = { icon: row.icon, nameStr: skillTitle(row), skillStr: skillText(row), isRank };
      App.ViewManager.open(ViewConst.ChildNewSkillDesView, { ...skill, ...more });
    };
    const plain = (textId: number) => toHtmlStr(trRich(textId), { color: Palette.text });
    if (this.#isMain) {
      const next = ChildConfig.getNextSkill(row);
      // At the top level `next` is undefined and is passed on as such, so no description or source
      // is read from a missing row.
      const str = nextSkillText(next && next.desc + trRich(11268, '', ChildConfig.getSkillSource(next)));
      describe({ lockStr: plain(13873), str, isZhu: true });
    } else if (isRank) describe({ lockStr: plain(1614) });
    else if (!child().isJieSuo(skillData.type, rank)) {
      describe({ lockStr: trRich(736), str: trRich(13872, child().getUnLockLv(skillData.type)) });
    } else if (UI === UIConst.lvUI) App.ViewManager.open(ViewConst.ChildNewSkillUpView, skillData);
    else func?.(this.data);
  }
}
