import type { ChannelLogin } from '@/framework/loginState';
import { services } from '@/framework/services';
import type { ChannelSettings } from './ChannelSettings';
import { type AnswerStyle, type HostAnswer, HostObject } from './HostObject';
import type { AccountReply } from './HTTP1';
import { PlatformAdapter, type ReportKind, TOO_OLD } from './PlatformAdapter';
import { page } from './page';
import { buildPayRecord, buildRecord, type Order, type OrderResult, type Rows } from './records';

/** How a channel with an SDK on its page differs from the others. */
export interface SdkSettings extends ChannelSettings {
  /** The SDK by its global name. */
  sdk: string;
  answers?: AnswerStyle;
  /** The SDK's login with what it is called with. Without it the page signs the player in. */
  login?: readonly [call: string, ...values: unknown[]];
  /** Where the SDK looks for the function that gets each login, once the page has started it. */
  loginSlot?: string;
  pay?: Rows;
  /** The SDK's name for a payment, when it isn't "pay". */
  payCall?: string;
  /** The SDK's name for role reports, or for those that it calls otherwise than the game does. */
  reports?: string | { readonly [Kind in ReportKind]?: string };
  /** What is reported instead of the role's whole record. */
  report?: Rows;
}

/** What an SDK tells the function in its login slot. */
export interface SlotAnswer {
  status?: unknown;
  data?: Record<string, unknown>;
}

/** The SDK's word for an app that is missing or too old. */
const OLD_CLIENT = [2, -2];

/** Something that the player waits for, and whom to tell. */
export type Done = (...args: unknown[]) => void;

/** A channel whose page holds an SDK for logins, payments and reports. */
export class SdkPlatform extends PlatformAdapter {
  readonly sdk: HostObject;
  /** Of several answers to one request the first is taken, since a page may have two sources for it. */
  protected waitsForLogin = false;

  constructor(
    name: string,
    protected override readonly settings: SdkSettings,
  ) {
    super(name, settings);
    this.sdk = new HostObject(settings.sdk, settings.answers);
  }

  override async loginSdk(): Promise<unknown> {
    const { login, loginSlot } = this.settings;
    if (!login) return super.loginSdk();
    if (!loginSlot) return this.signIn(...login);
    this.showLoading(services.login.tr(3));
    this.waitsForLogin = true;
    // An SDK may sign the player in while it starts, or be there only when it has.
    this.#fillLoginSlot(loginSlot);
    await this.until(() => this.isReady());
    this.#fillLoginSlot(loginSlot);
    const answer = await this.sdk.ask(...login);
    if (answer.failed && this.waitsForLogin) this.refuseLogin(this.sdk.exists ? undefined : TOO_OLD);
    return answer;
  }

  override pay(reply: AccountReply<OrderResult>, order: Order): Promise<boolean> {
    const { pay, payCall = 'pay' } = this.settings;
    if (!pay || !this.sdk.exists) return super.pay(reply, order);
    const record = buildPayRecord(pay, reply.r ?? {}, order);
    console.debug('拉起支付');
    return this.sdk.ask(payCall, record).then((answer) => {
      // Some SDKs never say how it went, and answer while the player still pays.
      const isTold = answer.failed || answer.statusCode !== undefined;
      if (isTold) this.paid(answer);
      return isTold;
    });
  }

  /** Signs another account in, in place of the one that plays. */
  switchAccount(call: string): void {
    services.login.leave();
    page.showLogo?.();
    void this.signIn(call);
  }

  /** For hosts that don't tell whether the player has shared: he is taken at his word. */
  shareAtOnce(done: Done, receiver: unknown): void {
    done.call(receiver);
  }

  /** Lets the player share the game, and tells when he has. */
  async shareToArk(done: Done, receiver: unknown): Promise<void> {
    await this.askFor('shareToArk', done, receiver);
    console.debug('分享回调');
  }

  /** Asks the SDK for something and tells the game when it was done. */
  async askFor(call: string, done: Done, receiver: unknown, ...values: unknown[]): Promise<boolean> {
    const { statusCode } = await this.sdk.ask(call, ...values);
    if (statusCode === 0) done.call(receiver);
    return statusCode === 0;
  }

  protected override reportRole(kind: ReportKind, role: Record<string, unknown>): void {
    const { reports, report } = this.settings;
    const call = typeof reports === 'string' ? reports : (reports?.[kind] ?? kind);
    this.sdk.call(call, report ? buildRecord(report, { role, kind }) : role);
  }

  protected paid({ statusCode }: HostAnswer): void {
    console.debug(statusCode === 0 ? '支付完成' : '支付失败');
  }

  /** Whether the page has started the SDK. */
  protected isReady(): boolean {
    return Boolean(page.isInitSdk);
  }

  protected async signIn(call: string, ...values: unknown[]): Promise<unknown> {
    this.waitsForLogin = true;
    this.showLoading(services.login.tr(3));
    const answer = await this.sdk.ask(call, ...values);
    this.takeLogin(answer);
    return answer;
  }

  protected takeLogin(answer: HostAnswer): void {
    if (!this.waitsForLogin) return;
    const record = this.readLogin(answer);
    if (record) {
      this.waitsForLogin = false;
      this.signedIn(record);
    } else {
      const isTooOld = !this.sdk.exists || OLD_CLIENT.includes(Number(answer.statusCode));
      this.refuseLogin(isTooOld ? TOO_OLD : undefined);
    }
  }

  /** What an answer says of the player, or nothing when he wasn't let in. */
  protected readLogin({ statusCode, loginParams }: HostAnswer): ChannelLogin | undefined {
    return statusCode === 0 ? (loginParams as ChannelLogin) : undefined;
  }

  /** What the login slot was told of the player, or nothing when he wasn't let in. */
  protected readSlot({ status, data }: SlotAnswer): ChannelLogin | undefined {
    if (Number(status) !== 1 || !data) return undefined;
    page.loginData = { ...data, timestamp: data.timeStamp };
    return page.loginData;
  }

  #fillLoginSlot(slot: string): void {
    this.sdk.members[slot] = (answer: unknown) => this.#hearLogin(answer);
  }

  /** The answer may be a JSON text. A refusal concerns only who waits to be let in, not who plays already. */
  #hearLogin(answer: unknown): void {
    const record = this.readSlot(parse(answer));
    if (record) {
      this.waitsForLogin = false;
      this.signedIn(record);
    } else if (this.waitsForLogin) this.refuseLogin();
  }
}

function parse(answer: unknown): SlotAnswer {
  try {
    return (typeof answer === 'string' ? JSON.parse(answer) : answer) ?? {};
  } catch {
    // The text may hold what lets a player in.
    console.error('the login is no JSON');
    return {};
  }
}
