/** Whether a tap on a side skill opens its level-up, or is left to the screen. */
export const UIConst = { lvUI: 1, skillUI: 2 } as const;

/** The two kinds of lessons. */
export const ChildLearPlay = { lear: 1, play: 2 } as const;

/** What the child says on each page. */
export const JubenId = { juben1: 1, juben2: 2, juben5: 5, juben6: 6 } as const;

/** The places to travel to. */
export const TravelType = { t1: 1, t2: 2, t3: 3, t4: 4 } as const;

/** The `type` of a main skill's row. */
export const MAIN_SKILL = 2;

/** The child as the server tells of it, also another player's. */
export interface ChildRecord {
  ch: { lv: number; exp?: number; skId: number };
  skn?: readonly SkinVo[];
  skl?: readonly SideSkillVo[];
}

/** A skin: its stars, or -1 while it isn't activated. */
export interface SkinVo {
  tid: number;
  lv: number;
}

export interface SideSkillVo {
  type: number;
  lv: number;
}

/** What the cell of a skill shows. */
export interface ChildSkillData {
  /** `type` is the slot of a side skill. */
  skillData: { skillId: number; type: number };
  UI?: number;
  isPlayEffect?: boolean;
  /** Takes the tap where `UI` is `skillUI`. */
  func?(data: ChildSkillData): void;
  /** Another player's child. */
  rank?: ChildRecord;
  isRank?: boolean;
}
