import { NpcConfig } from '@/common/config/NpcConfig';
import { SettingIds } from '@/common/config/SettingIds';
import { CellPictures } from '@/common/map/CellPictures';
import { type GridPos, isSameCell } from '@/common/map/GridPos';
import { MapLayer } from '@/common/map/MapLayer';
import type { CellIcon, MapMode, MapStart } from '@/common/map/MapMode';
import { meetMonster } from '@/common/map/meetMonster';
import { iconOf } from '@/common/map/readMapRows';
import { searchRoute } from '@/common/map/searchRoute';
import type { Arrival } from '@/common/map/WalkRules';
import { canPay, says } from '@/common/shortage';
import { Group } from '@/engine/ui/Group';
import { toPair } from '@/framework/helpers/rewards';
import { services } from '@/framework/services';
import { toast } from '@/framework/toast';
import { DragonConfig } from '@/game/module/adventure/dragon/DragonConfig';
import { DiGongConfig } from './DiGongConfig';
import { Counted, DiGongMapConst, DiGongMapPosType } from './DiGongConst';
import type { DiGongDataVo } from './DiGongDataVo';
import { isSideOpen, MazeWalls } from './MazeWalls';

const GUARDS_LEFT = 9215;

/** The title with the state of the run, and the buttons over the menu. */
const BARS = { top: 221, bottom: 232 };

const { exit, res, monster, chest } = DiGongMapPosType;

/** Whether the player holds what the layer costs; a toast says what he lacks. */
export function holdsLayerCost({ layer }: DiGongDataVo): boolean {
  const cost = toPair(layer?.cost);
  return !cost.v || canPay(cost, says());
}

/** One layer of a palace: a maze whose floors and walls show as the fog lifts. */
export class DiGongMapLayer implements MapMode {
  readonly param = DiGongMapConst;
  readonly stepTime = DragonConfig.mapMoveTime;
  readonly bars = BARS;
  readonly lightsTargetOnly = true;
  readonly ignoresDrags = true;
  readonly fog = { isOpen: (from: GridPos, to: GridPos) => isSideOpen(this.palaces().getMapPoint(from), to) };
  readonly map: MapLayer;
  /** What lay on the cell that was reached last. */
  prevPosType: number | undefined;
  readonly #floors: CellPictures;
  readonly #walls: MazeWalls;

  constructor(
    private readonly palaces: () => DiGongDataVo,
    readonly send: MapMode['send'],
  ) {
    this.map = new MapLayer(this);
    // The floors lie below the arrows around the marker.
    const ground = this.map.floorGroup.addChildAt(new Group(), 0);
    this.#floors = new CellPictures(ground, this.map.grid, DiGongMapConst.unitPix);
    this.#walls = new MazeWalls(this.map.topGroup, this.map.grid);
  }

  start(): MapStart | undefined {
    const { dvo, palace } = this.palaces();
    if (!dvo) return undefined;
    this.clear();
    this.updateRoads();
    return { cell: dvo.p, roads: dvo.roads, background: palace?.border };
  }

  drawn(): void {
    this.updateHP();
  }

  reveal(at: GridPos): CellIcon | undefined {
    const { palace } = this.palaces();
    const cell = this.palaces().getMapPoint(at);
    if (!cell || !palace) return undefined;
    const floors = palace.map.split(',');
    this.#floors.show(cell, floors[Math.floor(Math.random() * floors.length)] ?? '');
    this.#walls.show(cell, palace.obstacles.split(','));
    if (cell.type === res || cell.type === monster) return { icon: NpcConfig.getBoss(cell.nid ?? 0)?.image };
    return cell.type ? iconOf(DiGongConfig.icon, cell.type) : undefined;
  }

  /** The way leads over what is in sight, and over the exit only where that is the target. */
  route(start: GridPos, target: GridPos): GridPos[] {
    const isSeen = (cell: GridPos) => this.map.fog?.isClear(cell) ?? false;
    const isExit = (cell: GridPos) => this.palaces().getMapPoint(cell)?.type === exit;
    if (!isSeen(target) || (isExit(target) && !this.#mayLeave())) return [];
    return searchRoute(start, target, {
      canStep: (from, to) =>
        isSeen(to) && this.fog.isOpen(from, to) && (!isExit(to) || isSameCell(to, target)),
    });
  }

  arrive(at: GridPos): Arrival {
    const { type, nid = 0 } = this.palaces().getMapPoint(at) ?? {};
    this.prevPosType = type;
    if (type === res || type === monster)
      return services.hasSetting(SettingIds.digongFight) ? 'wait' : meetMonster(nid);
    if (type === chest) return 'wait';
    return type === exit || type === DiGongMapPosType.enter ? 'stop' : 'go';
  }

  /** Empties the cells that the server knows as dealt with. */
  updateRoads(): void {
    for (const cell of this.palaces().clearDeals()) this.map.icons.remove(cell);
  }

  updateHP(): void {
    const { dvo } = this.palaces();
    if (dvo) this.map.myDot.showHp(dvo.thp, dvo.hp);
  }

  clear(): void {
    this.#floors.clear();
    this.#walls.clear();
  }

  #mayLeave(): boolean {
    if (!this.palaces().getResNum(Counted.fights)) return holdsLayerCost(this.palaces());
    toast(GUARDS_LEFT);
    return false;
  }
}
