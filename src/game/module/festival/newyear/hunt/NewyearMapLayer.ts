import { confirm } from '@/common/confirm';
import { playOnce } from '@/common/display/playOnce';
import { type GridPos, isSameCell } from '@/common/map/GridPos';
import { MapExit } from '@/common/map/MapExit';
import { MapLayer } from '@/common/map/MapLayer';
import type { CellIcon, MapMode, MapStart } from '@/common/map/MapMode';
import type { Arrival, WalkOn } from '@/common/map/WalkRules';
import { Rich } from '@/engine/text/Rich';
import { App } from '@/framework/App';
import { type Cost, gainsToPairs, type ItemPair, type Numeric } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { services } from '@/framework/services';
import type { BaseView } from '@/framework/view/BaseView';
import { DragonConfig } from '@/game/module/adventure/dragon/DragonConfig';
import { NewYearDragonConst } from '@/game/module/festival/shared/NewYearDragonConst';
import { NewyearConfig } from '../NewyearConfig';
import type { NewyearEvent } from '../NewyearEvent';
import type { HappyMapVo } from './HappyMapVo';

/** What the reply to a move brings. */
export interface HuntMove {
  /** 1: the map is to be drawn anew. */
  dr?: number;
  /** The monster that the move took off the map, and what was gained. */
  rmm?: Numeric;
  ob?: Cost;
  end?: boolean;
}

/** The board of the hunt. The server fights; only it ends the hunt, also on the exit. */
export class NewyearMapLayer implements MapMode {
  readonly param = NewYearDragonConst;
  readonly stepTime = DragonConfig.mapMoveTime;
  readonly map: MapLayer = new MapLayer(this);
  readonly exportGp = this.map.floorGroup.addChild(Object.assign(new MapExit(), { visible: false }));

  constructor(private readonly screen: BaseView<NewyearEvent>) {}

  start(): MapStart | undefined {
    return this.#hunt && { cell: this.#hunt.my, background: 'newyear_map_jpg' };
  }

  reveal(cell: GridPos): CellIcon {
    return { icon: NewyearConfig.map.get(this.#hunt?.getNpcData(cell)?.tid)?.image };
  }

  /** Shows health, shield and exit as they are now. */
  drawn(): void {
    const hunt = this.#hunt;
    if (!hunt) return;
    this.map.myDot.showHp(hunt.thp, hunt.hp);
    this.updateShield();
    const exit = hunt.isShowExit() ? hunt.exit : undefined;
    this.exportGp.visible = Boolean(exit);
    if (!exit) return;
    this.exportGp.position.copyFrom(this.map.grid.centreOf(exit));
    this.exportGp.appear();
  }

  arrive(cell: GridPos): Arrival {
    const monster = this.#hunt?.getNpcData(cell);
    if (!monster) return 'go';
    return { waits: true, ask: () => confirm({ contStr: new Rich(NewyearConfig.getMonsterTxt(monster)) }) };
  }

  async send(moves: string): Promise<WalkOn> {
    const answer = await this.screen.model.applyFunc(ProtoType.ACT_HAPPY_MOVE_REQ, moves);
    if (!answer?.ok) return 'back';
    const { dr, rmm, end, ob: gains } = answer.body;
    const ob = gainsToPairs(gains);
    const hunt = this.screen.isShow() ? this.#hunt : undefined;
    if (!(hunt && rmm) && ob.length) services.showItems(ob);
    if (!hunt) return 'stay';
    if (dr === 1) this.map.rebuild();
    const removal = rmm ? this.#updateDeals(hunt, rmm, ob) : undefined;
    if (end) this.#endHunt(hunt);
    await removal;
    return 'stay';
  }

  /** A reply for which no move waits: the map follows it, but nothing tells of the fight any more. */
  catchUp({ rmm, end }: HuntMove): void {
    const hunt = this.#hunt;
    if (rmm) hunt?.deleteMonsData(rmm);
    if (end && hunt) this.#endHunt(hunt);
    else this.map.rebuild();
  }

  updateShield(): void {
    this.map.myDot.showShield(Boolean(this.#hunt?.have));
  }

  get #hunt(): HappyMapVo | undefined {
    return this.screen.model.state.mapVo;
  }

  /** Lets a monster burst, then tells of the fight. Where no popup shows what it dropped, that flies up at once. */
  async #updateDeals(hunt: HappyMapVo, uid: Numeric, items: ItemPair[]): Promise<void> {
    const { map, screen, param } = this;
    const monster = hunt.deleteMonsData(uid);
    if (monster) map.icons.remove(monster.pos);
    let unshown = items;
    const showGains = screen.own(() => unshown.length && services.showItems(unshown));
    const [x, y] = [map.myDot.x - param.unitPix / 2, map.myDot.y - param.unitPix / 2];
    await playOnce(screen.scope, map.topGroup, 'newyear_bz', { x, y });
    if (!isSameCell(map.walk.cell, hunt.my)) map.walk.reset(hunt.my);
    this.drawn();
    if (monster) {
      unshown = [];
      App.ViewManager.open(ViewConst.NewyearCopyTips, monster.tid, items);
    }
    showGains();
  }

  #endHunt(hunt: HappyMapVo): void {
    hunt.mons.clear();
    this.map.icons.clear();
    App.ViewManager.open(ViewConst.NewyearResultView, hunt);
  }
}
