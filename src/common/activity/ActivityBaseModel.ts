import { clock } from '@/engine/clock';
import { App } from '@/framework/App';
import type { Table } from '@/framework/config/Table';
import { copyTab } from '@/framework/helpers/copyTab';
import { isRecord } from '@/framework/helpers/isRecord';
import type { Numeric } from '@/framework/helpers/rewards';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { viewName } from '@/framework/ids/ViewConst';
import { BaseModel } from '@/framework/module/BaseModel';
import type { Countdown } from '@/framework/module/Countdown';
import type { ArgumentsOf, Callable, ResultOf } from '@/framework/module/functionTypes';
import { Reading } from '@/framework/module/hearing';
import { type MergeOptions, merge } from '@/framework/module/merge';
import type { ServerBody } from '@/framework/module/rows';
import { services } from '@/framework/services';
import { TimerManager } from '@/framework/timer/TimerManager';
import { toast } from '@/framework/toast';
import { platform } from '@/platform/platforms';
import { updateAnniversary } from '../frame/anniversary';
import { ActivityConst } from './ActivityConst';
import type { ActivityShowData, EventTraits } from './ActivityRecord';
import { ActivityVo } from './ActivityVo';
import { activities } from './activities';
import { type TemplateReaders, TemplateTexts, type TextsOf } from './readers';

const OVER = 3377;

/** What any reply may bring anew of the event itself. */
const OF_EVENT = ['atmp', 'rs'];

/** A higher `rt` is the moment at which the event is taken away. Some count under that key as well. */
const MOST_COUNTED = 1e9;

/** The messages that say of events that they are there. They bring the lists whole that others only add lines to. */
export const OPENINGS: readonly number[] = [
  ProtoType.ACTIVITY_LOADOPERATE_RES,
  ProtoType.ACTIVITY_START_PUSH,
  ProtoType.ACTIVITY_RESET_PUSH,
];

/** With so many seconds left the start of the next run may already come: clocks and lines are never quite on time. */
const ON_TIME = 10;

/** What the key of an event in the local storage holds: not looked at yet today, or looked at. */
const UNSEEN = '1';
const SEEN = '2';

/**
 * The state of a timed event. What kind of event it is, its record says; the server's keys lie in `state`, its texts
 * in `texts`.
 */
export class ActivityBaseModel<
  State extends object = ServerBody,
  Readers extends TemplateReaders = TemplateReaders,
  Look = unknown,
  Own = unknown,
> extends BaseModel {
  /** What the server says of the event itself; undefined until it says anything. */
  actData: ActivityVo | undefined;
  /** 1 for an event that has started since the login. */
  firstLoginRedNum = 0;
  /** Whether players are let in; after a list also where it has ended, to claim what waits. */
  openState = false;
  /** Whether the server has it; it may have ended and still show. */
  isExist = false;
  /** How many runs of it have begun since the login. */
  runs = 0;

  readonly record: EventTraits<State, Readers, Look, Own>;
  readonly state: State;
  /** What the client remembers by itself. Whoever changes it calls `notify`. */
  readonly own: Own;
  readonly #texts: TemplateTexts<Readers>;
  readonly #others = new Map<number, this>();
  /** The last answer of the record's `red`, while it holds, and what that was worked out from. */
  #red: number | undefined;
  readonly #redReading = new Reading(() => this.updateRed());
  /** The time whose end a timer waits for. */
  #watched: Countdown | undefined;

  /** The event's module makes one; the others, for further ids, come into being in `of`. */
  constructor(
    private readonly owner: { readonly record: EventTraits<State, Readers, Look, Own> },
    readonly id: number = owner.record.ids[0]!,
  ) {
    super();
    const { record } = owner;
    this.record = record;
    this.state = copyTab(record.state ?? ({} as State));
    this.own = copyTab(record.own as Own);
    this.#texts = new TemplateTexts(record.texts ?? ({} as Readers));
  }

  /** The texts of the template as the record reads them. */
  get texts(): TextsOf<Readers> {
    return this.#texts.values;
  }

  /** The pictures and texts with which the event's screens differ from others of their kind. */
  get look(): Look {
    return this.record.look as Look;
  }

  /** Rewards and the like that wait. */
  get redNum(): number {
    return this.getRedNum();
  }

  /** The event of another id that the same module serves. */
  of(id: number): this {
    if (id === this.id) return this;
    let other = this.#others.get(id);
    if (!other) {
      const Model = this.constructor as new (owner: unknown, id: number) => this;
      other = new Model(this.owner, id);
      other.attach(ControllerConst[this.record.name]);
      this.#others.set(id, other);
    }
    return other;
  }

  /** Sends a request of the event. */
  applyFunc<Id extends number>(functionId: Callable<Id>, ...args: ArgumentsOf<Id>): ResultOf<Id> | null {
    return App.ControllerManager.applyFunc<Id>(ControllerConst[this.record.name], functionId, ...args);
  }

  /** The rows of a table that belong to this run of the event. */
  rowsOf<Row extends { paramver?: Numeric }>(table: Table<Row>): readonly Row[] {
    return table.where('paramver', this.actData?.parVer);
  }

  /** Takes in a record of the event, as lists and pushes bring it. */
  updateActivityByServer(record: ServerBody, messageId: number): void {
    const isNextRun = this.#isNextRun(record, messageId);
    if (isNextRun) this.#forget();
    this.actData ??= new ActivityVo();
    const { actState, time } = this.actData;
    // What is opened again after its end has only the time that was named since. A list also names what is over.
    const isList = messageId === ProtoType.ACTIVITY_LOADOPERATE_RES;
    const isOpened = isList ? Number(record.rs) > 0 : OPENINGS.includes(messageId);
    if (isOpened && actState === 2) this.actData.begin(time.left() ? time : undefined);
    this.actData.updateData(record);
    if (OPENINGS.includes(messageId)) this.#takeEmpty(record);
    const { rt, ...rest } = record;
    this.updateData(Number(rt) > MOST_COUNTED ? rest : record, { replace: isNextRun || isList }, messageId);
    if (record.ob && this.record.gains?.(record, messageId) !== false) services.showItems(record.ob);
  }

  /** Takes in what a message says. */
  override updateData(body: object, options?: MergeOptions, messageId = 0): void {
    const before = { ...this.state };
    merge(this.state, body, this.record.rules ?? {}, options);
    this.actData?.updateData(body, OF_EVENT);
    if (this.actData) this.#texts.take(this.actData.atmp, this.record.keepsTexts, options?.replace);
    // Null says nothing, here as in the state.
    const given = Object.fromEntries(Object.entries(body).filter(([, value]) => value !== null));
    this.record.taken?.(this, given, messageId, before);
    this.#red = undefined;
  }

  /**
   * Whether the event is over, or not there at all; on request a toast says so. Where the server names no end, it runs
   * for as long as it is there.
   */
  isEnd(tells = false): boolean {
    const isOver = !this.isExist || !this.actData?.getActivityLeftCD();
    if (isOver && tells) toast(this.record.endText ?? OVER);
    return isOver;
  }

  /** Whether its end has closed a screen, the one that icons and hubs lead to or another, which then doesn't open any more. */
  hasClosed(screen = viewName(activities.get(this.id)?.view?.viewId ?? 0)): boolean {
    return screen !== undefined && this.record.closesAtEnd?.includes(screen) === true && this.isEnd();
  }

  /** Whether its end has put out its lights; so it does where nobody can get in any more. */
  get isDark(): boolean {
    return this.hasClosed() || (this.record.darkAtEnd === true && this.isEnd());
  }

  /** Above 0 until the player has looked at the event, each day anew. */
  getDayLoginRed(): number {
    if (!this.actData) return 0;
    const isUnseen = platform.getLocalDataByKey(this.#storageKey) === UNSEEN;
    return this.firstLoginRedNum + Number(isUnseen);
  }

  setUnseen(): void {
    platform.saveLocalData(this.#storageKey, UNSEEN);
  }

  /** The player looks at the event. */
  setSeen(): void {
    if (!this.getDayLoginRed()) return;
    platform.saveLocalData(this.#storageKey, SEEN);
    this.notify(ActivityConst.CHOOSE_ACT_CHILD);
  }

  /** What waits for the player in it. */
  getRedNum(): number {
    if (!this.actData || this.isDark) return 0;
    const { red, tabs } = this.record;
    this.#red ??= this.#redReading.note(() =>
      Number(red ? red(this) : (tabs?.(this).some(({ isRed }) => isRed) ?? false)),
    );
    return this.#red;
  }

  /** Whether its icon in a hub is lit. */
  getActEff(): boolean {
    return this.getRedNum() > 0 || this.#isNews();
  }

  getShowData(): ActivityShowData {
    if (!this.actData) return {};
    const usual = { isShow: true, showEff: this.getActEff(), showLoginEff: this.#isNews(), actId: this.id };
    return { ...usual, ...this.record.show?.(this) };
  }

  /** Something that its red dot depends on has changed. Before the next frame hubs and icons are told if it has too. */
  updateRed(): void {
    const known = this.#red;
    this.#red = undefined;
    if (known === undefined) return;
    clock.beforeRender(() => {
      if (this.isExist && this.getRedNum() !== known) this.notify(ActivityConst.ACTIVITY_RED_CHANGED);
    });
  }

  override notify(...args: unknown[]): void {
    this.#red = undefined;
    this.#watchTime();
    super.notify(...args);
    if (this.record.isAnniversary) updateAnniversary();
    App.MessageCenter.dispatch(ActivityConst.ACTIVITY_CHANGED, this);
  }

  override clear(): void {
    // What is still to come before the next frame must not begin to follow modules again.
    this.isExist = false;
    this.#redReading.clear();
    TimerManager.getInstance().removeAll(this);
    for (const other of this.#others.values()) other.clear();
  }

  /** Nothing of one run holds in the next, also where the server leaves out what is empty. */
  #forget(): void {
    this.runs++;
    this.actData?.begin();
    for (const part of ['state', 'own'] as const)
      if (part !== this.record.outlasts) renew(this[part], this.record[part]);
  }

  /** Whether a record begins another run; a lost connection may have kept the news of its start. */
  #isNextRun({ rs }: ServerBody, messageId: number): boolean {
    if (!this.isExist) return OPENINGS.includes(messageId);
    const { actState, time } = this.actData!;
    if (messageId === ProtoType.ACTIVITY_START_PUSH) return actState === 2 || time.seconds() <= ON_TIME;
    return messageId === ProtoType.ACTIVITY_LOADOPERATE_RES && this.isEnd() && Number(rs) > 0;
  }

  /** Empties the lists and maps that come empty, also where a rule adds to them. What has no field only brings changes. */
  #takeEmpty(record: ServerBody): void {
    const isEmpty = (value: unknown) => isRecord(value) && !Object.keys(value).length;
    const only = Object.keys(record).filter((key) => Object.hasOwn(this.state, key) && isEmpty(record[key]));
    merge(this.state, record, this.record.rules ?? {}, { replace: true, only });
  }

  /** The server says nothing when the time runs out, yet tabs, red dots and buttons change then. */
  #watchTime(): void {
    const time = this.isExist ? this.actData?.time : undefined;
    if (time === this.#watched) return;
    this.#watched = time;
    const timers = TimerManager.getInstance();
    timers.removeAll(this);
    const timeUp = () => {
      this.#watched = undefined;
      this.notify(ActivityConst.ACTIVITY_TIME_UP);
    };
    if (time?.left()) timers.doTimer(time.left(), 1, timeUp, this);
  }

  get #storageKey(): string {
    return `activity_${this.id}`;
  }

  #isNews(): boolean {
    return Boolean(this.record.isNewsworthy) && !this.isDark && this.getDayLoginRed() > 0;
  }
}

/** Gives an object that others hold the values it had first. */
function renew(held: unknown, first: unknown): void {
  if (!isRecord(held)) return;
  for (const key of Object.keys(held)) delete held[key];
  Object.assign(held, copyTab(first));
}
