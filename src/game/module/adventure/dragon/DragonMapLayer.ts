/*
 * Gives the shared `MapLayer` the rules of one chapter: where the player stands, what a cell
 * shows, what happens on reaching it and how moves are sent. `#cells` holds what still lies on the
 * map and shrinks as things are taken, while the run in the model says which cells are walked and
 * which still give something. `start` has to come first, since it fills `#cells`. Food is kept
 * apart in `cost`, which tells the screen when to update.
 */
import { ItemIds } from '@/common/config/ItemIds';
import { SettingIds } from '@/common/config/SettingIds';
import { confirm } from '@/common/confirm';
import { askToLeave } from '@/common/map/askToLeave';
import { CellMap } from '@/common/map/CellMap';
import type { GridPos } from '@/common/map/GridPos';
import { MapLayer } from '@/common/map/MapLayer';
import type { CellIcon, MapMode, MapStart } from '@/common/map/MapMode';
import { MapPosType } from '@/common/map/MapPosType';
import { meetMonster } from '@/common/map/meetMonster';
import { iconOf, type MapPosVo } from '@/common/map/readMapRows';
import type { Arrival, WalkOn } from '@/common/map/WalkRules';
import { toNumber } from '@/framework/helpers/rewards';
import type { Answer } from '@/framework/module/rows';
import { services } from '@/framework/services';
import { toast } from '@/framework/toast';
import { DragonConfig } from './DragonConfig';
import { MapConst } from './DragonConst';
import { type DragonModel, isLastChapter } from './DragonModel';
import { Food } from './Food';

const NO_REWARD = 11697;
const LOSES_TREASURE = '宝藏尚未挖到，离开后藏宝图便会作废。确定离开吗？';
/** What lies on the way to be taken. */
const GIVING: readonly unknown[] = [MapPosType.res, MapPosType.chest];
/** The title with the cost of a step, and the rewards over the menu. */
const BARS = { top: 178, bottom: 276 };

/** What the map needs of its screen. */
export interface MapScreen {
  readonly model: DragonModel;
  /**
   * May be null instead of a promise; `cost.book` takes both and gives `showAnswer` a promise in
   * either case.
   */
  requestMove(moves: string): Promise<Answer> | null;
  /** Shows what came of a move. */
  showAnswer(request: Promise<Answer | null>): Promise<WalkOn>;
  updateFood(): void;
}

/** The map of one chapter: what lies on its cells, and what happens there. */
export class DragonMapLayer implements MapMode {
  readonly param = MapConst;
  readonly stepTime = DragonConfig.mapMoveTime;
  readonly bars = BARS;
  readonly fog = 'corners';
  readonly touchGap = 250;
  readonly resumesToEnd = true;
  readonly cost: Food;
  readonly map: MapLayer;
  /** What lay on the cell that was reached last. */
  prevPosType: number | undefined;
  /**
   * Empty until `start`, so before that each cell counts as having nothing on it.
   */
  #cells = new CellMap<MapPosVo>();

  constructor(
    private readonly screen: MapScreen,
    private readonly chapterId: number,
  ) {
    this.cost = new Food(toNumber(DragonConfig.getDragonDataById(chapterId)?.cost), () =>
      screen.updateFood(),
    );
    // Made last, because it is handed this object and may read `cost` at once.
    this.map = new MapLayer(this);
  }

  getFood(): number {
    return this.cost.left;
  }

  start(): MapStart | undefined {
    this.cost.forget();
    const { pos, roads } = this.screen.model.curDragon ?? {};
    // Without a position there is no run to show, and the cells stay as they were.
    if (!pos) return undefined;
    this.#cells = DragonConfig.getMapDict(this.chapterId);
    // Has to follow the filling: the table lists everything, and what was taken earlier in the run
    // would otherwise lie there again.
    this.updateRoads();
    const background = DragonConfig.getDragonDataById(this.chapterId)?.bgmap ?? 'fb_map_fs1_jpg';
    return { cell: pos, roads, background };
  }

  reveal(cell: GridPos): CellIcon | undefined {
    const thing = this.#cells.get(cell);
    // Only resources and chests can be drawn as empty; a monster or a secret never is.
    const isEmpty = GIVING.includes(thing?.posType) && !this.screen.model.isCanGetItem(cell);
    return { ...iconOf(DragonConfig.icon, thing?.iconId), isEmpty };
  }

  arrive(cell: GridPos): Arrival {
    const thing = this.#cells.get(cell);
    // Noted before `#pickUp` takes the thing away, after which its kind couldn't be looked up any
    // more.
    this.prevPosType = thing?.posType;
    switch (thing?.posType) {
      case MapPosType.res:
        this.#pickUp(cell, thing.data);
        return 'go';
      case MapPosType.enter:
        return 'stop';
      case MapPosType.exit:
        return this.#leave();
      case MapPosType.chest:
        // An empty chest only adds the toast; the walk waits in either case.
        if (!this.screen.model.isCanGetItem(cell)) toast(NO_REWARD);
        return 'wait';
      case MapPosType.secret:
        return 'wait';
      case MapPosType.monster:
        // With the setting on, the player isn't asked about the monster. Otherwise its id is read
        // from the cell's text, such as 1203 from "1203".
        return services.hasSetting(SettingIds.autoFight)
          ? 'wait'
          : meetMonster(Number.parseInt(thing.data, 10));
      default:
        return 'go';
    }
  }

  send(moves: string): Promise<WalkOn> {
    // Worked from the inside out: the move is requested, its cost is booked against that request,
    // and the screen shows the outcome.
    return this.screen.showAnswer(this.cost.book(this.screen.requestMove(moves)));
  }

  /** Empties the cells that the server knows as walked. */
  updateRoads(): void {
    for (const cell of this.screen.model.curDragon?.roads ?? []) this.#empty(cell);
  }

  /** Behind the last chapter lies the way to the immortals. A treasure map that is in use ends with any run. */
  #leave(): Arrival {
    if (isLastChapter(this.chapterId)) return askToLeave();
    if (!this.screen.model.curDragon?.tre) return 'stop';
    // `ask` is a function, so the question comes up only when the walk calls it, not on this
    // return.
    return { waits: true, ask: () => confirm({ contStr: LOSES_TREASURE }) };
  }

  #pickUp(cell: GridPos, data: string): void {
    const parts = data.split(':').map(Number);
    // "1002:5" gives `k` 1002 and `v` 5. Text without exactly two parts shows no gain, but the
    // cell is emptied all the same.
    const [k = 0, v = 0] = parts;
    if (!this.screen.model.isCanGetItem(cell)) toast(NO_REWARD);
    else if (parts.length === 2) {
      services.showItems([{ k, v }]);
      // Food counts at once, so the next steps can use it.
      if (k === ItemIds.food) this.cost.add(v);
    }
    this.#empty(cell);
  }

  #empty(cell: GridPos): void {
    // Both have to go together: `#cells` decides what an arrival finds, the icons what is seen.
    // With the icon gone alone, a second visit would pick the thing up again.
    this.#cells.take(cell);
    this.map.icons.remove(cell);
  }
}
