/*
 * Shows the visitors on one floor of a store and sends what the player does to the chosen one.
 * `open` makes a figure for each config row and keeps the pairs in a map; a tap moves the
 * selection, and the two deed buttons act on whatever is selected. Whether a deed was done already
 * is read from the model by the row's id.
 */
import { ItemIds } from '@/common/config/ItemIds';
import { NpcConfig } from '@/common/config/NpcConfig';
import { setShown } from '@/common/display/setShown';
import { LogType } from '@/common/log/LogType';
import { SectBuildRole } from '@/common/npc/SectBuildRole';
import { canPay, says } from '@/common/shortage';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { NumberToChinese } from '@/framework/helpers/chineseNumber';
import { toNumber } from '@/framework/helpers/rewards';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { toast } from '@/framework/toast';
import { tr } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { ShopNpc } from './ShopConst';
import type { ShopModel } from './ShopModel';
import { StoreConfig, type VisitorRow } from './StoreConfig';

const TITLE = 6111;

/** What each deed takes, and what is said to who has done it to a visitor already. */
const deeds = {
  [ShopNpc.ROB]: { resource: ItemIds.evi, mark: 'r', done: 6124 },
  [ShopNpc.HELP]: { resource: ItemIds.vir, mark: 'h', done: 6125 },
} as const;

/**
 * 1 or 2, which serves both as the key into `deeds` and as the number sent to the server.
 */
type Deed = keyof typeof deeds;

/** A floor of a store. */
export interface StoreFloor {
  type: number;
  floor: number;
  /** What the store is called. */
  name: string;
}

/** The visitors of a floor, whom the player may rob or help. */
export class ShopFightView extends skinned(BaseView<ShopModel>, 'ShopFightSkin') {
  /**
   * Keyed by the row object itself, as `#select` finds the chosen figure by comparing rows for
   * identity.
   */
  readonly #figures = new Map<VisitorRow, SectBuildRole>();
  #selected: VisitorRow | undefined;

  override open(place: StoreFloor): void {
    super.open(place);
    const { type, floor, name } = place;
    this.logScr.logType = LogType.STORE;
    this.commDlg.title = tr(TITLE, name, NumberToChinese(floor));
    // The view can be opened again for another floor, so the figures of the last one are destroyed
    // before the map that knows them is emptied.
    for (const visitor of this.visitorsGp.removeChildren()) visitor.destroy({ children: true });
    this.#figures.clear();
    this.#selected = undefined;
    for (const row of StoreConfig.getShopNpcByTypeAndFloor(type, floor)) {
      const figure = this.visitorsGp.addChild(new SectBuildRole());
      figure.setNpcId(Number(row.npc));
      this.#figures.set(row, figure);
      this.tap(figure, () => this.#select(row));
    }
    // The first visitor is chosen at once so that the buttons have a target. On an empty floor
    // `first` is undefined: the buttons are unusable and the text for an empty floor replaces list
    // and description.
    const [first] = this.#figures.keys();
    if (first) this.#select(first);
    for (const button of [this.robBtn, this.helpBtn]) button.setUsable(first !== undefined);
    for (const part of [this.visitorsScr, this.descLb]) setShown(part, first !== undefined);
    setShown(this.emptyLb, first === undefined);
  }

  override refresh(): void {
    this.logScr.updateLogs(App.ControllerManager.getControllerModel(ControllerConst.Log));
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.refuseBtn, () => this.closeSelf());
    this.tap(this.robBtn, () => this.#act(ShopNpc.ROB));
    this.tap(this.helpBtn, () => this.#act(ShopNpc.HELP));
  }

  #select(visitor: VisitorRow): void {
    for (const [row, figure] of this.#figures) figure.setIsSelected(row === visitor);
    this.#selected = visitor;
    this.descLb.text = NpcConfig.getNpcDesc(visitor.npc);
  }

  #act(deed: Deed): void {
    // The defaults only keep this from throwing when nobody is selected.
    const { id = 0, require } = this.#selected ?? {};
    const { resource, mark, done } = deeds[deed];
    // Payment is checked before the mark, so a player who is short hears of that first, even if
    // the deed is already done.
    if (!canPay({ k: resource, v: toNumber(require) }, says())) return;
    // Each deed looks only at its own mark, so having helped a visitor doesn't stop the player
    // here from robbing him.
    if (Number(this.model.isPkById(Number(id))?.[mark]) === 1) toast(done);
    else this.applyFunc(ProtoType.STORE_NPC_REQ, id, deed);
  }
}
