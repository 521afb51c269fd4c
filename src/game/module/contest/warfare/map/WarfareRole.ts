import { Mitsurugi } from '@/common/figure/Mitsurugi';
import { Palette } from '@/engine/Palette';
import { Component, skinned } from '@/engine/ui/Component';
import { ObjectPool } from '@/framework/timer/ObjectPool';
import { WarfareConfig } from '../WarfareConfig';
import { warfareModel } from '../warfareAccess';
import type { RoleEntry } from '../warfareRecords';

/** Where the heroes fly, by their number. */
const FORMATIONS: readonly (readonly (readonly [x: number, y: number])[])[] = [
  [[170, 180]],
  [
    [160, 155],
    [160, 245],
  ],
  [
    [190, 200],
    [110, 155],
    [110, 245],
  ],
];

/** How far below the lowest hero the name stands. */
const NAME_DROP = 76;

/** A team on the map, or a player without one. */
export class WarfareRole extends skinned(Component, 'WarfareRoleSkin') {
  entry: RoleEntry | undefined;
  readonly #groups = [this.heroGrp0, this.heroGrp1, this.heroGrp2];
  readonly #heroes = this.#groups.map((group) => {
    const hero = new Mitsurugi();
    hero.includeInLayout = false;
    return group.addChild(hero);
  });
  /** The looks of the heroes, so that a mere move opens none of them again. */
  #looks = '';

  constructor() {
    super();
    this.eventMode = 'none';
    this.pivot.set(this.width / 2, this.height / 2);
  }

  setData(entry: RoleEntry): void {
    this.entry = entry;
    this.nameLb.text = entry.name;
    this.nameLb.color = entry.camp === warfareModel().camp ? Palette.cream : Palette.shortOnInk;
    this.iconImg.source = WarfareConfig.getCampLog(entry.camp) ?? '';
    this.myPosImg.visible = entry.isMe;
    const looks = entry.fvoList.map(({ ge, yj }) => `${ge}:${yj}`).join();
    if (looks === this.#looks) return;
    this.#looks = looks;
    const places = FORMATIONS[Math.min(entry.fvoList.length, FORMATIONS.length) - 1];
    this.nameGp.y = NAME_DROP + Math.max(0, ...(places ?? []).map(([, y]) => y));
    this.#groups.forEach((group, index) => {
      const place = places?.[index];
      group.visible = Boolean(place);
      if (!place) {
        this.#heroes[index]!.close();
        return;
      }
      group.position.set(...place);
      this.#heroes[index]!.open(entry.fvoList[index]);
    });
  }

  /** Turns towards an angle in degrees. */
  updateRole(angle: number): void {
    for (const hero of this.#heroes.slice(0, this.entry?.fvoList.length ?? 0))
      hero.updateHeroAnimByAngle(angle);
  }

  close(): void {
    for (const hero of this.#heroes) hero.close();
    this.entry = undefined;
    this.#looks = '';
  }
}

ObjectPool.register('WarfareRole', () => new WarfareRole());
