/*
 * Supplies the rules of a chapter's map to the shared `MapLayer`: where the run starts, what a
 * cell shows, and what happens when the player arrives on it. `start` loads the chapter's cells,
 * takes out those already dealt with and sets the stage. From then on `#thingOn` filters the cells
 * by that stage for both drawing and arriving, so that what is hidden can't be met either. Moves
 * go to the screen, which calls `updateDeals` after a reply to bring cells and stage up to date
 * with the model.
 */
import { SettingIds } from '@/common/config/SettingIds';
import { askToLeave } from '@/common/map/askToLeave';
import { CellMap } from '@/common/map/CellMap';
import type { GridPos } from '@/common/map/GridPos';
import { MapExit } from '@/common/map/MapExit';
import { MapLayer } from '@/common/map/MapLayer';
import type { CellIcon, MapMode, MapStart } from '@/common/map/MapMode';
import { askToFight } from '@/common/map/meetMonster';
import { iconOf, type MapPosVo } from '@/common/map/readMapRows';
import type { Arrival, WalkOn } from '@/common/map/WalkRules';
import { tween } from '@/engine/motion/tween';
import { Image } from '@/engine/ui/Image';
import { services } from '@/framework/services';
import { DragonConfig } from '@/game/module/adventure/dragon/DragonConfig';
import { ImmortalConfig } from './ImmortalConfig';
import { ImmMapPosType, ImmortalDragonState, ImmortalMapConst } from './ImmortalConst';
import type { ImmortalModel } from './ImmortalModel';

const { enter, exit, immMonster, immBoss, immStory } = ImmMapPosType;

/** What isn't there in each stage of a chapter. */
const HIDDEN: Readonly<Record<number, readonly number[]>> = {
  [ImmortalDragonState.monsters]: [immBoss, immStory, exit],
  [ImmortalDragonState.boss]: [immMonster, exit],
  [ImmortalDragonState.exit]: [immMonster, immBoss, immStory],
};

/** What the map needs of its screen. */
export interface MapScreen {
  readonly model: ImmortalModel;
  /** Sends the cells, and shows what came of them. */
  move(moves: string): Promise<WalkOn>;
  mapDrawn(): void;
}

/** The map of the ascension's chapter at hand: first its monsters, then its boss or story, then its exit. */
export class ImmortalMapLayer implements MapMode {
  readonly param = ImmortalMapConst;
  readonly stepTime = DragonConfig.mapMoveTime;
  readonly map: MapLayer;
  /** What lay on the cell that was reached last. */
  prevPosType: number | undefined;
  readonly #exit = new MapExit();
  #cells = new CellMap<MapPosVo>();
  /**
   * 0 has no entry in `HIDDEN`, so a run that comes without a state hides nothing.
   */
  #stage = 0;

  constructor(private readonly screen: MapScreen) {
    this.map = new MapLayer(this);
    this.map.floorGroup.addChild(this.#exit);
  }

  start(): MapStart | undefined {
    const run = this.screen.model.dvo;
    if (!run) return undefined;
    this.#cells = ImmortalConfig.getMapDict(run.id);
    for (const cell of run.deals ?? []) this.#cells.take(cell);
    this.#stage = run.state ?? 0;
    // The exit is a single object kept across chapters; it stays hidden until `reveal` comes upon
    // an exit that this stage has.
    this.#exit.visible = false;
    return { cell: run.p, background: ImmortalConfig.getChapterDataById(run.id)?.bgimg };
  }

  drawn(): void {
    this.screen.mapDrawn();
  }

  reveal(cell: GridPos): CellIcon | undefined {
    const thing = this.#thingOn(cell);
    // Everything but the exit is answered with an icon, or with none for the entrance. The exit is
    // placed as an object of its own below, and so yields no icon.
    if (thing?.posType !== exit)
      return thing?.posType === enter ? undefined : iconOf(ImmortalConfig.icon, thing?.iconId);
    this.#exit.position.copyFrom(this.map.grid.centreOf(cell));
    this.#exit.visible = true;
    return undefined;
  }

  arrive(cell: GridPos): Arrival {
    const thing = this.#thingOn(cell);
    // Kept because the cell may have been emptied by the time the reply is shown:
    // `ImmortalMapView` asks this after `updateDeals` to tell an empty chest from other stops.
    this.prevPosType = thing?.posType;
    switch (thing?.posType) {
      case enter:
      case immStory:
        return 'stop';
      case exit:
        // Leaving the last chapter is asked about first; other exits simply stop the walk.
        return this.screen.model.getIsLastDragon() ? askToLeave() : 'stop';
      case immMonster:
      case immBoss:
        if (services.hasSetting(SettingIds.autoFight)) return 'wait';
        return { waits: true, ask: () => askToFight(Number.parseInt(thing.data, 10)) };
      default:
        return 'go';
    }
  }

  send(moves: string): Promise<WalkOn> {
    return this.screen.move(moves);
  }

  /** Empties the cells that are dealt with. When that ends a stage, what belongs to the next one appears. */
  updateDeals(): void {
    // Without a run, or with one that names no state, the stage stays as it was and no stage
    // change is seen.
    const { deals, state = this.#stage } = this.screen.model.dvo ?? {};
    const isNewStage = state !== this.#stage;
    // Must come before the redraw: `#thingOn` filters by this field, and with the old stage the
    // next stage's things would stay hidden.
    this.#stage = state;
    for (const cell of deals ?? []) this.#cells.take(cell);
    // Hidden first, so that after the redraw its visibility tells whether this stage has an exit.
    // The last branch below relies on that.
    this.#exit.visible = false;
    for (const cell of this.map.grid.cells) this.map.redraw(cell);
    if (!isNewStage) return;
    if (state === ImmortalDragonState.boss) this.#showMonsterRefrsh();
    else if (this.#exit.visible) this.#exit.appear();
  }

  #thingOn(cell: GridPos): MapPosVo | undefined {
    const thing = this.#cells.get(cell);
    // In stage 1, for example, a monster (8) is returned, while a boss (9) or a story (10) on its
    // cell reads as undefined, like an empty cell.
    return thing && HIDDEN[this.#stage]?.includes(thing.posType) ? undefined : thing;
  }

  /** The boss, or whoever has the story, fades in under a flash. */
  #showMonsterRefrsh(): void {
    const last = this.#cells.entries.findLast(
      ([, { posType }]) => posType === immBoss || posType === immStory,
    );
    // Needs the redraw of `updateDeals` to have happened, since the icon didn't exist while the
    // stage hid it.
    const icon = last && this.map.icons.at(last[0]);
    if (!icon) return;
    tween(icon).set({ alpha: 0 }).wait(12).to({ alpha: 1 }, 630);
    // Both glows start together and add up, which makes the flash brighter. Each rises for 250 and
    // fades for 500, outlasting the icon's fade of 12 + 630, and then destroys itself.
    for (let count = 0; count < 2; count++) {
      const glow = this.map.topGroup.addChild(new Image('fs_mc_gwsx_gy_001_png'));
      Object.assign(glow, { x: icon.x, y: icon.y, alpha: 0, blendMode: 'add', includeInLayout: false });
      glow.pivot.set(126.5, 126);
      this.map
        .tween(glow, { onEnd: () => glow.destroy() })
        .to({ alpha: 1 }, 250)
        .to({ alpha: 0 }, 500);
    }
  }
}
