import { type Step, step } from '@/common/growth/step';
import { ItemUtils } from '@/common/ItemUtils';
import { App } from '@/framework/App';
import { getXPairs, type ItemPair, toNumber, toPairList } from '@/framework/helpers/rewards';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { Countdown } from '@/framework/module/Countdown';
import { ProductConfig, type RecipeRow, type StoveRow } from '../ProductConfig';
import { AlchemyVoOpt } from '../ProductConst';
import { timesAffordable } from '../production';
import { type CraftKind, FORGING } from './CraftKind';

/** A run as the server tells it: recipe, amount, milliseconds left, state, product, stove, successes and failures. */
export interface RunVo {
  id?: number;
  num?: number;
  cd?: number;
  st?: number;
  ob?: ItemPair;
  sto?: number;
  suc?: number;
  lose?: number;
}

/** A research: the year in progress from 1, how many there are, and the milliseconds left in it. Ended, it has none left. */
export interface ResearchVo {
  year?: number;
  total?: number;
  cd?: number;
}

/** What a body tells of one craft. */
export interface CraftBody {
  learned: readonly number[] | undefined;
  level: number | undefined;
  exp: number | undefined;
  run: RunVo | undefined;
  research: ResearchVo | undefined;
  /** It tells all there is: what it lacks has ended, perhaps while the connection was lost. */
  isLoad: boolean;
}

/** The item ids of equipment, which forging takes as material. */
const PIECES = { first: 40_000, last: 49_999 };

/** Alchemy or forging as the player practises it: skill, recipes, the run in the stove and the research. */
export class Craft {
  learned: readonly number[] = [];
  /** The recipe and the amount of the run, or of the next one. */
  itemID: number | undefined;
  amount = 1;
  /** One of `AlchemyVoOpt`; nothing without a run. */
  st: number | undefined;
  cd = new Countdown();
  ob: ItemPair | undefined;
  stoveId: number | undefined;
  scc = 0;
  fail = 0;
  /** Whether the hall's carousel keeps to the best stove. */
  recommendCli = false;
  researchYear = 0;
  /** What is left of this year of research. */
  pcd = new Countdown();

  /** The stove in the middle of the carousel. */
  #turnedTo: number | undefined;
  #researchYears = 0;
  #level = 0;
  #exp = 0;

  constructor(
    readonly kind: CraftKind,
    private readonly owned: () => readonly number[],
  ) {}

  get level(): number {
    return this.#pushed?.k ?? this.#level;
  }

  get exp(): number {
    return this.#pushed?.v ?? this.#exp;
  }

  /** The experience of the next level; nothing at the top. */
  get nextExp(): number | undefined {
    return this.kind.expFor(this.level + 1);
  }

  get levelImage(): string {
    return `df_fonts_${this.level}${this.kind.levelImage}`;
  }

  get recipe(): RecipeRow | undefined {
    return this.kind.recipes.get(this.itemID);
  }

  /** All stoves of the craft, in the order of their table. */
  get stoves(): readonly StoveRow[] {
    return ProductConfig.stove.where('type', this.kind.stove);
  }

  /** The player's, the best one last. */
  get ownedStoves(): StoveRow[] {
    return this.stoves.filter((stove) => this.owns(stove)).sort((a, b) => a.lv - b.lv);
  }

  /** The place of the hall's carousel, from 1. A stove that the player gets may stand before the chosen one. */
  get curIndex(): number {
    return Math.max(1, this.ownedStoves.findIndex(({ id }) => id === this.#turnedTo) + 1);
  }
  set curIndex(place: number) {
    this.#turnedTo = this.ownedStoves[place - 1]?.id;
  }

  get hasRun(): boolean {
    return this.st !== undefined;
  }

  get hasEnded(): boolean {
    return this.st === AlchemyVoOpt.OK || this.st === AlchemyVoOpt.GET;
  }

  /** An ended run waits for the player. */
  get waits(): boolean {
    return this.st === AlchemyVoOpt.OK || (this.st === AlchemyVoOpt.GET && this.ob !== undefined);
  }

  /** How much of the run's time has passed since the server told it, from 0 to 100. */
  get progress(): number {
    if (this.hasEnded) return 100;
    return this.cd.value > 0 ? 100 - (100 * this.cd.left()) / this.cd.value : 0;
  }

  /** What the chosen recipe takes for the amount, with what the player holds of it. */
  get cost(): Step {
    return step({ cost: getXPairs(toPairList(this.recipe?.req), this.amount) }, (id) => this.#held(id));
  }

  get isResearch(): boolean {
    return this.pcd.value > 0;
  }

  /** The milliseconds that have passed of this year of research. */
  get upperResearchValue(): number {
    return Math.max(0, ProductConfig.yearLength - this.pcd.left());
  }

  /** The milliseconds until the whole research is over. */
  get surplusTime(): number {
    return Math.max(0, this.#researchYears - this.researchYear) * ProductConfig.yearLength + this.pcd.left();
  }

  owns({ id }: StoveRow): boolean {
    return this.owned().includes(id);
  }

  /** How many of a recipe the materials allow. */
  maxAmount({ req }: RecipeRow): number {
    return timesAffordable(req, (id) => this.#held(id));
  }

  /** The table's percentage of success for the chosen recipe. */
  successIn(stove: StoveRow): number {
    return ProductConfig.getSuccByLv(toNumber(this.recipe?.lv) - stove.lv);
  }

  /** Chooses the recipe of the next run. */
  choose(recipeId: number): void {
    if (this.hasRun) return;
    this.itemID = recipeId;
    this.amount = 1;
  }

  /** Sets the amount of the next run, as far as materials and craft allow, and at least to 1. */
  setAmount(amount: number): void {
    const most = this.recipe ? Math.min(this.kind.most, this.maxAmount(this.recipe)) : 1;
    if (!this.hasRun) this.amount = Math.max(1, Math.min(most, amount));
  }

  update({ learned, level, exp, run, research, isLoad }: CraftBody): void {
    this.learned = learned ?? this.learned;
    this.#level = level || this.#level;
    this.#exp = exp || this.#exp;
    if (run || (isLoad && this.hasRun)) this.takeRun(run);
    if (!research && !isLoad) return;
    this.researchYear = research?.year ?? 0;
    this.#researchYears = research?.total ?? 0;
    this.pcd = new Countdown(research?.cd ?? 0, 'ms');
  }

  /** Takes a run as it is told. Without one the stove is empty again, and no recipe is chosen. */
  takeRun(run: RunVo | undefined): void {
    this.itemID = run?.id;
    this.amount = run?.num ?? 1;
    this.cd = new Countdown(run?.cd ?? 0, 'ms');
    this.st = run?.st ?? undefined;
    this.ob = run?.ob ?? undefined;
    this.stoveId = this.hasRun ? run?.sto : undefined;
    this.scc = run ? (run.suc ?? this.scc) : 0;
    this.fail = run ? (run.lose ?? this.fail) : 0;
  }

  get #pushed(): ItemPair | undefined {
    return App.ControllerManager.getControllerModel(ControllerConst.Pack)[this.kind.pushed];
  }

  #held(itemId: number): number {
    const isPiece = this.kind === FORGING && itemId >= PIECES.first && itemId <= PIECES.last;
    if (!isPiece) return ItemUtils.getItemCount(itemId);
    return App.ControllerManager.getControllerModel(ControllerConst.Equipment).getMyHasEquip(itemId);
  }
}
