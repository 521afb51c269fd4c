import { CultivationConfig } from '@/common/config/CultivationConfig';
import { ItemConfig } from '@/common/config/ItemConfig';
import { enter, ownRole } from '@/common/gates';
import { type Step, step } from '@/common/growth/step';
import { takeStep } from '@/common/growth/takeStep';
import { playerSources } from '@/common/playerSources';
import { says } from '@/common/shortage';
import { Palette } from '@/engine/Palette';
import { App } from '@/framework/App';
import { formatTextFlow, toHtmlStr } from '@/framework/helpers/format';
import { type ItemPair, toNumber, toPair } from '@/framework/helpers/rewards';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { applyFunc } from '@/framework/module/applyFunc';
import { BaseModel } from '@/framework/module/BaseModel';
import type { MergeOptions } from '@/framework/module/merge';
import { trRich } from '@/framework/tr';
import { MaidConfig } from '@/game/module/social/maid/MaidConfig';
import { Craft, type ResearchVo, type RunVo } from './craft/Craft';
import { ALCHEMY, FORGING } from './craft/CraftKind';
import { type BookBody, BookVo } from './library/BookVo';
import { ProductConfig } from './ProductConfig';
import { BookState, BookTab, Furnace, WineType } from './ProductConst';

const ENOUGH = 0x507f3c;
const LEVEL_NEEDED = 9090;
const COST = 9091;
const LEVEL_TOO_LOW = 3189;
const SHORT = 3186;

/** What the server tells of the buildings. */
export interface ProductBody {
  /** What a run that is emptied has brought. */
  obg?: unknown;
  /** The ids of the buildings that stand. */
  bs?: readonly number[];
  bks?: readonly BookBody[];
  wn?: readonly ItemPair[];
  rlv?: number;
  rexp?: number;
  ia?: number | boolean;
  nr?: number;
  sts?: readonly number[];
  /** 1: the halls choose the best stove by themselves. */
  sh?: number;
  als?: readonly number[];
  alv?: number;
  aexp?: number;
  apVo?: RunVo;
  alVo?: ResearchVo;
  fos?: readonly number[];
  flv?: number;
  fexp?: number;
  fpVo?: RunVo;
  frgVo?: ResearchVo;
  /** What a book that is opened brings at once. */
  cul?: number;
  exp?: number;
}

type TreasureBonus = 'alc' | 'frg' | 'stu' | 'sexp';

/** The buildings of the cave and what goes on in them. */
export class ProductModel extends BaseModel {
  builds: readonly number[] = [];
  /** The stoves that the player owns, of both crafts. */
  sts: readonly number[] = [];
  readonly alchemy: Craft = new Craft(ALCHEMY, () => this.sts);
  readonly forging: Craft = new Craft(FORGING, () => this.sts);

  readonly books = new Map<number, BookVo>();
  readLv = 0;
  readExp = 0;
  readAuto = false;
  nextReadId = 0;

  /** How often each type of wine has been brewed. */
  wineNums: readonly ItemPair[] = [];

  /** The state of the forging run, and its product. */
  get lq_st(): number | undefined {
    return this.forging.st;
  }

  get refinerOb(): ItemPair | undefined {
    return this.forging.ob;
  }

  override updateData(body: ProductBody, { replace: isLoad = false }: MergeOptions = {}): void {
    this.builds = body.bs ?? this.builds;
    this.sts = body.sts ?? this.sts;
    this.updateWineNum(body);
    this.updateReading(body);
    this.alchemy.recommendCli = this.forging.recommendCli = body.sh === 1;
    this.alchemy.update({
      learned: body.als,
      level: body.alv,
      exp: body.aexp,
      run: body.apVo,
      research: body.alVo,
      isLoad,
    });
    this.forging.update({
      learned: body.fos,
      level: body.flv,
      exp: body.fexp,
      run: body.fpVo,
      research: body.frgVo,
      isLoad,
    });
  }

  updateWineNum({ wn }: ProductBody): void {
    this.wineNums = wn ?? this.wineNums;
  }

  updateReading({ rlv, rexp, ia, nr, bks }: ProductBody): void {
    this.readLv = rlv ?? this.readLv;
    this.readExp = rexp ?? this.readExp;
    this.readAuto = Boolean(ia ?? this.readAuto);
    this.nextReadId = nr ?? this.nextReadId;
    this.updateBooks(bks);
  }

  updateBooks(bodies: readonly BookBody[] | undefined): void {
    for (const body of bodies ?? []) {
      const book = this.getBook(body.id);
      if (book) this.books.set(body.id, book.refreshBookData(body));
    }
  }

  /** The craft of a kind of `Furnace`. */
  craft(kind: number): Craft {
    return kind === Furnace.MEDICINESTOVE ? this.alchemy : this.forging;
  }

  /**
   * What soul treasures add: `alc` and `frg` to a year of research, `stu` to the comprehension of a reading, `sexp` as a
   * share to its cultivation.
   */
  bonus(name: TreasureBonus): number {
    return App.ControllerManager.getControllerModel(ControllerConst.LingBao)[name];
  }

  isBuildOpened(buildId: number): boolean {
    return this.builds.includes(buildId);
  }

  /** What it takes to build a building. */
  buildStep(buildId: number): Step {
    const row = ProductConfig.getBuildConfById(buildId);
    const isEarly = (ownRole().l ?? 0) < toNumber(row?.open);
    return step({ top: !row, cost: row?.req, blocked: isEarly && trRich(LEVEL_TOO_LOW, row?.open) });
  }

  /** Opens a screen of a building, or offers to build that first. */
  visit(buildId: number, viewId: number, ...args: unknown[]): void {
    if (this.isBuildOpened(buildId)) enter(viewId, ...args);
    else this.openCreateBuildTip(buildId);
  }

  openCreateBuildTip(buildId: number): void {
    const row = ProductConfig.getBuildConfById(buildId);
    if (!row) return;
    const { cost, blocked } = this.buildStep(buildId);
    const colour = (isMet: boolean) => `0x${(isMet ? ENOUGH : Palette.red).toString(16)}`;
    App.ViewManager.open(ViewConst.CaveTips, {
      btnStr: row.name,
      content: formatTextFlow(row.des),
      lvUnlock: trRich(LEVEL_NEEDED, colour(!blocked), CultivationConfig.getBoundaryName(row.open)),
      cost: trRich(COST),
      costData: cost.map(({ k, v, held }) => ({
        icon: ItemConfig.getItemIcon(k),
        text: toHtmlStr(v, { color: colour(held >= v) }),
      })),
      handler: () =>
        takeStep(this.buildStep(buildId), () => applyFunc(ProtoType.PRODUCT_BUILD_REQ, buildId), says(SHORT)),
    });
  }

  /** The player's record of a book, or a new one if he doesn't hold it. */
  getBook(bookId: number): BookVo | undefined {
    const row = ProductConfig.read.get(bookId);
    return this.books.get(bookId) ?? (row && new BookVo(row));
  }

  getReadingBook(): BookVo | undefined {
    return [...this.books.values()].find(({ state }) => state === BookState.READING);
  }

  /** The books of a tab, those that the player holds first. */
  getBooksByType(tab: number): BookVo[] {
    const rows = tab === BookTab.ALL ? ProductConfig.read.rows : ProductConfig.read.where('type', tab);
    const books = rows.flatMap(({ id }) => this.getBook(id) ?? []);
    return books.sort((a, b) => Number(b.isHeld) - Number(a.isHeld) || a.id - b.id);
  }

  /** How many more wines of a type may be brewed; it can be below 0. */
  getWineCanMake(type: number): number {
    const isNormal = type === WineType.normal;
    const { k: normal, v: fine } = toPair(ProductConfig.getInitValue('winePrice'), ',');
    const extra = playerSources.hasMaid() ? MaidConfig.getInitNumber(isNormal ? 'plaieWine' : 'hignWine') : 0;
    return (isNormal ? normal : fine) + extra - (this.wineNums.find(({ k }) => k === type)?.v ?? 0);
  }
}
