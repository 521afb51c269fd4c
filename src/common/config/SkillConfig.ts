import { BaseConfig } from '@/framework/config/BaseConfig';
import { Table } from '@/framework/config/Table';
import type { Numeric } from '@/framework/helpers/rewards';

/** How a skill looks in a battle. */
export interface SkillRow {
  /** 1 close, 2 from afar. */
  attackrage?: number;
  /** 0: it strikes a whole side at once, else each target by itself. */
  skilltarget?: number;
  /** Whose skill it is, as the kind of a figure. */
  skillbelongto?: number;
  /** The picture of its name, which then shows over the figure. */
  skillflow?: string;
  /** What flies to the target, and the anchor of that. */
  bullet?: string;
  bulletax?: number;
  bulletay?: number;
  /** The clip of the attack and that of the hit, with their anchors. Both are drawn at `scale`. */
  attackeffect?: string;
  atkanchorx?: number;
  atkanchory?: number;
  hiteffect?: string;
  hitanchorx?: number;
  hitanchory?: number;
  scale?: number;
  /** Milliseconds from the hit to the next attack. */
  staytime?: number;
}

/** How an effect that a skill leaves on its target looks. */
export interface SkillEffectRow {
  /** One clip, or "first|second" for two that follow one another. */
  effectname?: string;
  /** Where the clip stands on the figure, and where icon and number do. */
  effectposition?: number;
  fontposition?: number;
  /** 1: it lasts until the battle takes it off. */
  duringtype?: number;
  scale?: number;
  anchorx?: number;
  anchory?: number;
  /** The picture that rises when it begins. */
  iconname?: string;
}

/** Skills and what they leave behind, for battles and for screens that show them. */
export class SkillConfig extends BaseConfig {
  static readonly skill = new Table<SkillRow>('skill_skill');
  static readonly effect = new Table<SkillEffectRow>('skill_effect');

  static getSkill(id: Numeric | undefined): SkillRow | undefined {
    return this.skill.get(id);
  }

  static getEffect(id: Numeric | undefined): SkillEffectRow | undefined {
    return this.effect.get(id);
  }
}
