import type { Container, PointData } from 'pixi.js';
import { stage } from '@/engine/Stage';
import type { Image } from '@/engine/ui/Image';
import type { List } from '@/engine/ui/List';
import {
  type AttributeMap,
  type Attributes,
  addAttr,
  attributeRows,
  attrRemoveZero,
  attrStrToMap,
  attrToZero,
} from '@/framework/helpers/attributes';
import { copyTab } from '@/framework/helpers/copyTab';
import { accAdd, accDiv, accMul, accSub } from '@/framework/helpers/decimals';
import {
  addCommIconRenderDataList,
  strToCommIconRenderData,
  strToItemData,
  subCommIconRenderDataList,
  toCommIconRDataList,
} from '@/framework/helpers/itemCells';
import {
  type Cost,
  costToPairs,
  getXPairs,
  itemVotoPair,
  pairListToStr,
  pairToItemVo,
  renderDatatoPair,
  strArraytoItemVo,
  strArraytoPair,
  sumListItem,
  toItemVo,
  toPair,
  toPairList,
  weightStrToPairList,
} from '@/framework/helpers/rewards';
import { sortList } from '@/framework/helpers/sortList';
import { isTallWindow } from '@/framework/StageUtils';
import { services } from '@/framework/services';
import { toast } from '@/framework/toast';
import { tr } from '@/framework/tr';
import { LayerManager } from '@/framework/view/layers';
import { FireEventType } from '@/platform/FireEventType';
import { FunctionID } from '@/platform/FunctionID';
import { platform } from '@/platform/platforms';
import { AvatarConfig } from './config/AvatarConfig';
import { holdings } from './item/holdings';
import { LoadingMask } from './LoadingMask';
import { MoreGamesBox } from './MoreGamesBox';
import { type Agent, readAgent } from './userAgent';

const BAG_FULL = 3145;
/** The characters of the numbers from zero to ten. */
const NUMBER_WORDS = 10791;

/** Kinds of tasks that count seconds and are shown in minutes. */
const TIMED_TASKS = [570, 700];

/** Keys of an item push that change no count. */
const NO_COUNTS = ['alcs', 'frgs', 'num'];

/** One line of an attribute panel. */
interface AttributeData {
  name: string;
  value: string;
  skinName: string;
}

/** The small helpers that every module calls. Most live in files of their own and are only named here. */
export class GameUtils {
  static readonly strToCommIconRenderData = strToCommIconRenderData;
  static readonly strToItemData = strToItemData;
  static readonly toCommIconRDataList = toCommIconRDataList;
  static readonly addCommIconRenderDataList = addCommIconRenderDataList;
  static readonly subCommIconRenderDataList = subCommIconRenderDataList;
  static readonly toItemVo = toItemVo;
  static readonly toPair = toPair;
  static readonly toPairList = toPairList;
  static readonly strArraytoItemVo = strArraytoItemVo;
  static readonly strArraytoPair = strArraytoPair;
  static readonly pairToItemVo = pairToItemVo;
  static readonly itemVotoPair = itemVotoPair;
  static readonly renderDatatoPair = renderDatatoPair;
  static readonly weightStrToPairList = weightStrToPairList;
  static readonly sumListItem = sumListItem;
  static readonly getXPairs = getXPairs;
  static readonly pairListToStr = pairListToStr;

  static readonly attrStrToMap = attrStrToMap;
  static readonly addAttr = addAttr;
  static readonly mergeAttr = addAttr;
  static readonly mergeStrAttr = addAttr;
  static readonly attrRemoveZero = attrRemoveZero;
  static readonly attrToZero = attrToZero;

  static readonly sortList = sortList;
  static readonly copyTab = copyTab;
  static readonly accAdd = accAdd;
  static readonly accSub = accSub;
  static readonly accMul = accMul;
  static readonly accDiv = accDiv;

  /** The band with which some channels fill the top of tall screens. */
  static get adapterImg(): Image | undefined {
    return platform.adapterImg;
  }
  /** The drawer with other games, which lies over every scene. */
  static box: MoreGamesBox | undefined;
  static #loading: LoadingMask | undefined;

  /** Whether a reward in any form doesn't fit into the bag, which a toast then says. */
  static isFullBag(reward: Cost | undefined, all = true): boolean {
    if (Array.isArray(reward) && !reward.length) return false;
    return !holdings.bag.hasSpace(costToPairs(reward), all) && this.#tellFull();
  }

  /** Whether the bag has room for what a draw or claim may bring; a toast says so if not. */
  static isBagSpace(): boolean {
    return holdings.bag.grids() > 0 || !this.#tellFull();
  }

  /** Whether the bag must be cleaned up before something is taken in. */
  static isCleanBag(): boolean {
    return !this.isBagSpace();
  }

  /** Whether an item push changes no count that a screen may show. */
  static isPushInvalid(body: object): boolean {
    return Object.keys(body).every((key) => NO_COUNTS.includes(key));
  }

  static getIsNotCanFight(): boolean {
    return !services.canFight();
  }

  /** A line for each attribute, by rising id; percentages stand last. */
  static attrMapToData(
    attributes: Attributes | undefined,
    spaced = false,
    skinName = 'SwordAttrItemSkin',
    useUiName = false,
    zeroValues = false,
  ): AttributeData[] {
    return attributeRows(addAttr({}, attributes)).map(({ k, v }) => {
      const { name = '', uiname = name } = AvatarConfig.getAttrInfoById(k) ?? {};
      const shown = useUiName ? uiname : name;
      return {
        name: spaced ? [...shown].join(' '.repeat(6)) : shown,
        value: AvatarConfig.getValueStr(k, zeroValues ? 0 : v),
        skinName,
      };
    });
  }

  static mapToPower(attributes: AttributeMap | undefined): number {
    return AvatarConfig.getPowerByAttrs(attributes);
  }

  /** The word for a number from 0 to 10; nothing for others. */
  static parseNumberToChinese(value: number): string {
    return (value <= 10 && [...tr(NUMBER_WORDS)][value]) || '';
  }

  /** A random whole number from 0 up to, not including, this one. */
  static getRandom(end: number): number {
    return Math.floor(Math.random() * end);
  }

  /** A random whole number from 1 to this one, as for chances in per cent. */
  static getRandomA(end: number): number {
    return this.getRandom(end) + 1;
  }

  static isUndefinedNull(value: unknown): value is undefined | null {
    return value === undefined || value === null;
  }

  static mapToArray<Value>(map: Readonly<Record<string, Value>> | ReadonlyMap<unknown, Value>): Value[] {
    return map instanceof Map ? [...map.values()] : Object.values(map);
  }

  static parseDictToList<Value>(map: Readonly<Record<string, Value>>): { k: number; v: Value }[] {
    return Object.entries(map).map(([k, v]) => ({ k: Number(k), v }));
  }

  static parseListToDict<Value>(
    list: readonly { k: number | string; v: Value }[] | undefined,
  ): Record<string, Value> {
    return Object.fromEntries((list ?? []).map(({ k, v }) => [k, v]));
  }

  /** Writes the fields of the update over the stored record, if there is one. */
  static mergeMap<Stored extends object>(stored: Stored | undefined | null, update: Partial<Stored>): Stored {
    return stored ? Object.assign(stored, update) : (update as Stored);
  }

  /** Adds the value to the list unless it is there. */
  static mergeList<Value>(list: Value[], value: Value): Value[] {
    if (!list.includes(value)) list.push(value);
    return list;
  }

  /** Brings the missions that changed into the list, by their id. */
  static mergeMissionVo<Mission extends { id: number | string }>(
    missions: Mission[],
    updates: readonly Mission[],
  ): Mission[] {
    for (const update of updates) {
      const mission = missions.find(({ id }) => id === update.id);
      if (mission) Object.assign(mission, update);
      else missions.push(update);
    }
    return missions;
  }

  /** Cuts the list into rows. */
  static separateTable<Value>(list: readonly Value[], length: number): Value[][] {
    return Array.from({ length: Math.ceil(list.length / length) }, (_, row) =>
      list.slice(row * length, (row + 1) * length),
    );
  }

  /** The progress or goal of a task as it is shown: time counts in minutes. */
  static taskTransform(mode: number | string, value: number | undefined): number {
    return TIMED_TASKS.includes(Number(mode)) ? Math.floor((value ?? 0) / 60) : (value ?? 0);
  }

  static getListSource<Item>(list: List): readonly Item[] {
    return list.items.items as readonly Item[];
  }

  /** Whether the host forbids automatic play and offers to buy, as stores do while they review the game. */
  static getIsHideInWexin(): boolean {
    return services.hasFeature(FunctionID.WEIXIN_EXAMINE_VERIFY_SERVER);
  }

  /** Whether the home screen offers little until the role has grown. */
  static getIsHideInWexinLv8(): boolean {
    return services.hasFeature(FunctionID.WEIXIN_NO_SHOW_BEFORE_LV8) && services.role.level() < 8;
  }

  /** Whether figures may be drawn on meshes. */
  static isSupportDbMesh(): boolean {
    return services.hasFeature(FunctionID.IS_SUPPORT_DB_MESH);
  }

  /** Where an object stands on the stage, given its own position. */
  static localToGlobal(point: PointData, object: Container): PointData {
    return this.localToLocal(point, object, stage);
  }

  /** Where an object stands in a container, given its own position. */
  static localToLocal(point: PointData, object: Container, container: Container): PointData {
    const { x, y } = container.toLocal(point, object.parent ?? undefined);
    return { x, y };
  }

  static localToLocal2(object: Container, container: Container): PointData {
    return this.localToLocal(object.position, object, container);
  }

  /** The height that the band at the top takes off the stage. */
  static getAdapterFixTop(): number {
    return platform.adapterTop;
  }

  /** Shows the band at the top, or hides it while a screen takes the whole height. */
  static setAdapterDealShow(shown: boolean): void {
    platform.showAdapterImg(shown);
  }

  /** Stretches a screen over the whole height of the stage, also where its layer leaves room for bars. */
  static setViewFixAllHeight(screen: Container & { top: number; bottom: number }): void {
    const { y } = this.localToGlobal({ x: 0, y: 0 }, screen);
    Object.assign(screen, { height: Number.NaN, top: -y, bottom: 0 });
  }

  /** Whether the window is taller than the screens are designed for. */
  static readonly isFullScreen = isTallWindow;

  /** Tells the channel how far the start has come, by a point of `RecordConst`. */
  static recordData(point: number | string): void {
    services.fireEvent(FireEventType.NEWHAND_RECORD_POINT, point);
  }

  /** Covers the screen while the game waits for something outside it. */
  static openLoading(): void {
    this.#loading ??= new LoadingMask();
    this.#loading.open();
  }

  static closeLoading(): void {
    this.#loading?.close();
  }

  /** Makes the drawer with other games where the host has some. */
  static initBox(): void {
    if (services.hasFeature(FunctionID.GET_BOX_LIST)) this.box ??= new MoreGamesBox();
  }

  /** What the browser says of itself. */
  static getAgentMsg(): Agent {
    return readAgent(navigator.userAgent);
  }

  static #tellFull(): true {
    toast(BAG_FULL);
    return true;
  }
}

services.sceneEntered = () => {
  GameUtils.initBox();
  if (GameUtils.box) LayerManager.UI_Tips.addChild(GameUtils.box);
};
