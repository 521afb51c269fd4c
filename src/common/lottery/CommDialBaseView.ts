import type { Container } from 'pixi.js';
import { Rich, rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { strToCommIconRenderData } from '@/framework/helpers/itemCells';
import type { ItemPair, Reward } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { BaseController } from '@/framework/module/BaseController';
import type { BaseModel } from '@/framework/module/BaseModel';
import { Countdown } from '@/framework/module/Countdown';
import type { FunctionId } from '@/framework/module/functionTypes';
import type { Answer, ReplyBody } from '@/framework/module/rows';
import { tr, trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import type { Scope } from '@/framework/view/Scope';
import { GameUtils } from '../GameUtils';
import { openItemDetail } from '../item/openItemDetail';
import { holdsOrSays } from '../payOrSay';
import { openHelp } from '../popup/help/openHelp';
import type { RewardPreview } from '../popup/reward/CommRewardPreviewView';
import { Draw, type DrawRules } from './Draw';
import { perDraw } from './drawPrice';
import type { LuckyMark, LuckyReward } from './LuckyMark';
import { showDrawn } from './showDrawn';

/** What the screen asks of the event's model. */
export interface DialModel extends BaseModel {
  actData?: unknown;
  isExist?: boolean | number;
}

/** What one event's dial differs in. */
export interface DialSettings {
  /** Pictures of the title and the background. */
  titleStr: string;
  bgStr: string;
  /** Resource groups of the screen. */
  resList?: readonly string[];
  /** Text of the help page. */
  helpId?: number;
  /** The player's option that skips the turning of the wheel. */
  skipId?: string;
  controllerId: number;
  /** The draw (true for ten), whose row says `gains: false`, and the claim of a lucky reward. */
  drawId: FunctionId<(isTen: boolean) => Promise<Answer<ReplyBody>>>;
  receiveId: FunctionId<(id: number) => Promise<Answer<ReplyBody>>>;
  /** The event's push. */
  pushId: number;
  rankId?: number;
  /** Text of the lucky value. */
  luckyId?: number;
}

/** The number of lucky rewards that are shown. */
const MARKS = 5;

const text = {
  lucky: 12128,
  free: 12131,
  short: 12132,
  enough: 12133,
  skip: 731,
  animation: 9237,
  timeLeft: 10502,
  rewards: 9210,
  records: 11479,
};

/**
 * A lucky wheel: draws at a cost, rewards along a lucky value, time left, ranking and records. An event brings its
 * settings, its model and its wheel.
 */
export class CommDialBaseView extends skinned(BaseView<DialModel | undefined>, 'CommDialBaseViewSkin', {
  titleStr: '',
  bgStr: '',
}) {
  #model: DialModel | undefined;
  helpId: number | undefined;
  /** What one draw costs. */
  cost: ItemPair = { k: 0, v: 0 };
  freeNum = 0;
  /** The lucky rewards, the lowest value first. */
  luckyList: readonly LuckyReward[] = [];
  dialView: Container | undefined;
  readonly #draw = new Draw(this, {
    rules: () => this.#rules(),
    effect: (body, scope) => this.showAction(body, scope),
    buttons: [this.oneBtn.btn, this.tenBtn.btn, this.recordBtn],
  });

  constructor(
    controller: BaseController,
    parent: Container,
    readonly settings: DialSettings,
  ) {
    super(controller, parent);
    this.titleStr = settings.titleStr;
    this.bgStr = settings.bgStr;
    this.helpId = settings.helpId;
    this.setResGp(...(settings.resList ?? []));
    this.#listen();
  }

  /** The event's own model: the module that the screen belongs to may have many events. */
  override get model(): DialModel | undefined {
    return this.#model;
  }
  override set model(model: DialModel | undefined) {
    this.#model = model;
  }

  /** While the wheel turns, nothing else may tell what it stops on. */
  protected get isDrawing(): boolean {
    return this.#draw.isBusy;
  }

  /** A line under the wheel. */
  get tipsStr(): Rich {
    return this.tipsLb.textFlow;
  }
  set tipsStr(line: string | Rich) {
    this.tipsLb.textFlow = rich(line);
  }

  /** Sets the model, and hands over what stays the same. */
  protected initView(): void {}
  /** Hands over what may change meanwhile: time, cost and lucky value, the tip and the lucky rewards. */
  protected updateView(): void {}
  /** A new wheel. */
  protected getDialView(): Container | undefined {
    return undefined;
  }
  /** Turns the wheel for the reply to a draw; the result follows. What it starts belongs to the scope. */
  protected async showAction(_body: ReplyBody, _scope: Scope): Promise<void> {}
  /** What that reply brought. */
  protected getReward(body: ReplyBody): Reward | undefined {
    return body.ob as Reward | undefined;
  }
  /** Who drew what, as `trRich` words it. */
  protected getRecordStr(): Rich {
    return new Rich('');
  }
  /** The player's score for the ranking. */
  protected getLuckyValue(): number {
    return 0;
  }
  /** What the preview of the rewards is opened with. */
  protected getRewardData(): RewardPreview | undefined {
    return undefined;
  }

  override open(...args: unknown[]): void {
    super.open(...args);
    this.initView();
    this.luckyLb.textFlow = trRich(this.settings.luckyId ?? text.lucky);
    this.#setWheel(this.getDialView());
  }

  override close(...args: unknown[]): void {
    super.close(...args);
    this.#setWheel(undefined);
    this.model = undefined;
  }

  override refresh(): void {
    this.skipAnimation();
    this.updateView();
  }

  override updateByModel(model: BaseModel, messageId?: number, ...args: unknown[]): void {
    super.updateByModel(model, messageId, ...args);
    if (!this.model || model !== this.model) return;
    if (messageId === ProtoType.ACTIVITY_REMOVE_PUSH && !(this.model.actData && this.model.isExist)) {
      this.closeSelf();
      return;
    }
    if (messageId === this.settings.pushId) this.updatePush();
  }

  /** Takes the rewards by lucky value and places them along the bar. */
  initLucky(rewards: Readonly<Record<number, ItemPair>>, maximum: number): void {
    this.luckyList = Object.entries(rewards)
      .map(([id, { k, v }]) => ({ id: Number(id), reward: { i: k, c: v } }))
      .sort((one, other) => one.id - other.id);
    this.luckyBar.maximum = maximum;
    this.#placeMarks();
  }

  /** Takes the lucky values whose rewards are claimed, and the player's own. */
  setLucky(claimed: readonly number[], value: number): void {
    for (const mark of this.#marks()) mark.update(claimed, value);
    this.luckyBar.value = value;
    this.barLb.text = `${value}/${this.luckyBar.maximum}`;
  }

  /** Takes what one draw costs and how many are free. */
  setCost(cost: ItemPair, freeNum = 0): void {
    this.cost = cost;
    this.freeNum = freeNum;
    this.oneBtn.data = { ...this.#draw.button(1), btnEff: false };
    this.tenBtn.data = { ...this.#draw.button(10), btnEff: false };
    this.freeLb.visible = freeNum > 0;
    this.freeLb.textFlow = trRich(text.free, freeNum);
  }

  /** Takes the milliseconds that the event has left. */
  setActTime(milliseconds: number): void {
    this.countdown(this.timeLb, new Countdown(milliseconds, 'ms'), { textId: text.timeLeft, format: 5 });
  }

  /** The event has news: an open ranking is asked for again. */
  updatePush(): void {
    const ranking = App.ViewManager.getOpenView(ViewConst.CommRankView);
    (ranking as { rankLookReq?(): void } | undefined)?.rankLookReq?.();
  }

  skipAnimation(): void {
    this.skipBtn.data = { isShow: this.getSkip(), text: trRich(text.skip, tr(text.animation)) };
  }

  getSkip(): boolean {
    return this.#draw.isSkipped;
  }

  onOne(): void {
    this.#draw.start(1);
  }
  onTen(): void {
    this.#draw.start(10);
  }

  onSkip(): void {
    this.#draw.toggleSkip();
  }
  onHelp(): void {
    openHelp(this.helpId ? tr(this.helpId) : '');
  }
  onRank(): void {
    const { rankId } = this.settings;
    if (rankId === undefined) return;
    App.ViewManager.open(ViewConst.CommRankView, {
      type: rankId,
      value: () => this.getLuckyValue(),
      btnStr: tr(text.rewards),
      callFunc: () => this.onReward(),
    });
  }
  onRecord(): void {
    const content = this.getRecordStr();
    App.ViewManager.open(ViewConst.CommRecord, { title: tr(text.records), content });
  }
  onReward(): void {
    App.ViewManager.open(ViewConst.CommRewardPreview, this.getRewardData());
  }

  /** A tap on a lucky reward claims it when it may be claimed, and else tells about it. */
  onLucky({ lucky, isClaimed, isOpen }: LuckyMark): void {
    if (!lucky || isClaimed) return;
    const { controllerId, receiveId } = this.settings;
    if (!isOpen) openItemDetail({ k: lucky.reward.i, v: lucky.reward.c });
    else if (GameUtils.isBagSpace()) this.applyControllerFunc(controllerId, receiveId, lucky.id);
  }

  #listen(): void {
    this.tap(this.closeRect, () => this.closeSelf());
    this.tap(this.closeBtn, () => this.closeSelf());
    this.tap(this.helpBtn, () => this.onHelp());
    this.tap(this.rankBtn, () => this.onRank());
    this.tap(this.recordBtn, () => this.onRecord());
    this.tap(this.skipBtn, () => this.onSkip());
    for (const mark of this.#marks()) this.tap(mark, () => this.onLucky(mark));
    this.marksGp.on('resize', () => this.#placeMarks());
  }

  #marks(): LuckyMark[] {
    return Array.from({ length: MARKS }, (_, index) => this.part<LuckyMark>(`tipsGp${index}`)!);
  }

  #placeMarks(): void {
    const placeOf = (lucky: LuckyReward) => (lucky.id / this.luckyBar.maximum) * this.marksGp.width;
    this.#marks().forEach((mark, index) => {
      const lucky = this.luckyList[index];
      mark.visible = lucky !== undefined;
      if (!lucky) return;
      const next = this.luckyList[index + 1];
      mark.show(lucky, next && placeOf(next) - placeOf(lucky));
      mark.x = placeOf(lucky) - mark.width / 2;
    });
  }

  #rules(): DrawRules {
    const { controllerId, drawId, skipId } = this.settings;
    return {
      price: perDraw(this.cost, undefined, this.freeNum),
      may: ({ cost }) => GameUtils.isBagSpace() && holdsOrSays(cost),
      send: ({ count }) => this.applyControllerFunc(controllerId, drawId, count > 1),
      result: (body) => showDrawn(strToCommIconRenderData(this.getReward(body))),
      costTexts: [text.enough, text.short],
      skipId,
    };
  }

  /** A screen that is opened again takes its last wheel out first. */
  #setWheel(wheel: Container | undefined): void {
    this.dialView?.destroy({ children: true });
    this.dialView = wheel;
    if (wheel) this.dialGp.addChild(wheel);
  }
}
