/** How long the steps of a battle take at normal speed, in milliseconds. */
export const FightT = {
  /** Before the first round, while a new army enters, and after the last round. */
  play: 500,
  enterPlay: 500,
  playEnd: 300,

  /** An attacker walks out and pauses; he walks home and pauses. */
  atkMoveTo: 300,
  waitAtk: 100,
  endAtkToBack: 300,
  backAndWaitAtk: 200,
  /** The same for a magic treasure. */
  fabaoAtkMoveTo: 250,
  waitFaBaoAtk: 50,
  faBaoEndAtkToBack: 250,
  faBaoBackAndWaitAtk: 150,

  atkToSkill: 0,
  bulletMoveTo: 350,
  /** From the skill to the hurt: of a spell from afar, and of all others. */
  skillToHurtH: 660,
  skillToHurtN: 300,
  /** From the hurt to the next attack: close, from afar, and by a treasure whose skill names no time. */
  hurtToEndAtk: 200,
  hurtToEndAtk2: 850,
  faBaoHurtToEndAtk: 200,
  counterAtkWait: 50,
  /** A knock-back, one way. */
  hurtBackword: 300,

  /** A reserve walks in, a unit runs away, one that revives lies on the ground. */
  fillMoveTo: 300,
  escapeCd: 1000,
  reviveDelay: 800,
  /** The four steps in which the dead blink away. */
  dieTiem1: 200,
  dieTiem2: 400,
  dieTiem3: 200,
  dieTiem4: 100,

  /** From the summons until the disciple shows, and until he acts; his fading, and the pause after it. */
  discipleSummonShow: 750,
  discipleSummonDelay: 700,
  discipleRemoveAni: 200,
  discipleRemoveDelay: 50,

  /** Before the swords are called, after all stand on them, and the jump. */
  swordSummonShow: 100,
  swordSummonDelay: 50,
  swordSummonJump: 150,
} as const;
