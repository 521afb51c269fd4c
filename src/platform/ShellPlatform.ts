import { clock } from '@/engine/clock';
import type { ChannelLogin } from '@/framework/loginState';
import { services } from '@/framework/services';
import type { ChannelSettings } from './ChannelSettings';
import { FireEventType } from './FireEventType';
import type { AccountReply } from './HTTP1';
import { NOT_SIGNED_IN, PlatformAdapter, type ReportKind, TOO_OLD } from './PlatformAdapter';
import { page } from './page';
import { buildPayRecord, type Order, type OrderResult, type Rows } from './records';
import type { Done } from './SdkPlatform';
import { hearShell, shell, tellShell } from './shell';

type Check = 'checkRealNameAuth' | 'checkBindPhone';
type EventTable<Entry> = { readonly [Event in keyof typeof FireEventType]?: Entry };

export interface ShellSettings extends ChannelSettings {
  /** What the log calls the adapter. */
  title?: string;
  pay: Rows;
  /** The messages of the role reports that the app calls otherwise than the game does. */
  reports?: { readonly [Kind in ReportKind]?: string };
  /** The message for an event, with what goes along unless that is the event's first value. */
  messages: EventTable<string | readonly [message: string, value: (...args: string[]) => unknown]>;
  /** Events that are done when the app calls back. */
  handOffs?: EventTable<readonly [message: string, callback: string, value?: () => string]>;
  /** What the app is asked at the start, besides its channel. */
  questions?: readonly string[];
  /** Other things that the app tells. */
  callbacks?: Readonly<Record<string, (text: string) => void>>;
  /** Fits the app's login to what the account server expects. */
  readLogin(record: ChannelLogin): void;
  /** Signs the player in again when the app has signed him out. */
  returnsAtLogout?: boolean;
}

/** How long the app has to show its login before another tap asks for it, in milliseconds. */
const PATIENCE = 2000;

/** What the log and the player read of a payment. */
const PAY_RESULTS: Readonly<Record<string, readonly [log: string, toast: string]>> = {
  success: ['支付完成', '充值成功!'],
  fail: ['支付失败', '充值失败!'],
  error: ['支付出错', '充值失败!'],
};

/** One of the maker's own apps, which show the game in a web view. */
export class ShellPlatform extends PlatformAdapter {
  protected isLogin = false;
  #isSwitching = false;
  /** When the app was last asked for its login. */
  #asked = Number.NEGATIVE_INFINITY;
  #hearsTaps = false;
  /** Who waits for the end of a payment. The app shows one at a time. */
  #paid = (_isTold: boolean) => {};
  /** Who waits for the answer to a check. The app may answer several questions at once. */
  readonly #checks: Record<Check, ((passed: boolean) => void)[]> = {
    checkRealNameAuth: [],
    checkBindPhone: [],
  };

  constructor(
    name: string,
    protected override readonly settings: ShellSettings,
  ) {
    super(name, settings);
    for (const [event, entry] of Object.entries(settings.messages)) {
      const [message, value] = typeof entry === 'string' ? [entry] : entry;
      this.#on(event, (...args: string[]) => tellShell(message, value ? value(...args) : args[0]));
    }
    this.answer({ [FireEventType.CHANGEACCOUNT]: () => this.changeAccount() });
  }

  override init(): boolean {
    super.init();
    const callbacks: ShellSettings['callbacks'] = {
      sdkLoginRes: (text) => this.#takeLogin(text),
      checkRealNameAuthRes: (text) => {
        this.isRealName = text !== '0';
        this.#answerCheck('checkRealNameAuth', this.isRealName);
      },
      checkBindPhoneRes: (text) => {
        this.isBindPhone = text !== '0';
        this.#answerCheck('checkBindPhone', this.isBindPhone);
      },
      logout: () => {
        page.loginData = undefined;
        this.logout();
        if (this.settings.returnsAtLogout) tellShell('doSdkLogin');
      },
      relogin: () => this.changeAccount(),
      checkChannelIdRes: (id) => {
        services.gameCfg.deployId = id;
      },
      payResult: (result) => {
        this.#paid(true);
        if (!Object.hasOwn(PAY_RESULTS, result)) return;
        const [log, toast] = PAY_RESULTS[result]!;
        console.debug(log);
        services.toast(toast);
      },
      ...this.settings.callbacks,
    };
    for (const [name, handler] of Object.entries(callbacks)) {
      hearShell(name, handler, this.settings.title);
    }
    for (const [event, handOff] of Object.entries(this.settings.handOffs ?? {}))
      this.#handOff(event, ...handOff);
    console.debug(`${this.getName()} platform init success`);
    for (const question of ['checkChannelId', ...(this.settings.questions ?? [])]) tellShell(question);
    return true;
  }

  override async loginSdk(): Promise<unknown> {
    this.showLoading(services.login.tr(3));
    if (!shell.exists) return this.refuseLogin(TOO_OLD);
    console.debug(`${this.settings.title ?? 'shell'} 请求sdk登陆`);
    // Whoever has to sign in anew may close the app's login as well.
    this.isLogin = false;
    if (services.gameCfg.onLoginCancel) this.#askAgainOnTap();
    this.#asked = clock.now();
    tellShell('doSdkLogin');
    return '请求登陆成功';
  }

  override pay(reply: AccountReply<OrderResult>, order: Order): Promise<boolean> {
    if (!shell.exists) return super.pay(reply, order);
    tellShell('recharge', buildPayRecord(this.settings.pay, reply.r ?? {}, order));
    return new Promise((resolve) => {
      this.#paid = resolve;
    });
  }

  override logout(): void {
    this.isLogin = false;
    services.login.leave();
    this.showLoading(services.login.tr(3));
  }

  /** Lets the player sign another account in. */
  changeAccount(): void {
    this.logout();
    tellShell('changeAccount');
    this.#isSwitching = true;
  }

  override copyToClipboard(text: string): void {
    tellShell('copyToClipboard', text);
  }

  override checkRealNameAuth(): Promise<boolean> {
    return this.#check('checkRealNameAuth');
  }

  override checkBindPhone(): Promise<boolean> {
    return this.#check('checkBindPhone');
  }

  protected override reportRole(kind: ReportKind, role: Record<string, unknown>): void {
    console.debug(`uploadRole...${kind}`);
    tellShell(this.settings.reports?.[kind] ?? kind, role);
  }

  #takeLogin(text: string): void {
    const record = parseLogin(text);
    this.#asked = Number.NEGATIVE_INFINITY;
    if (!record) {
      // Who is in already plays on.
      if (this.isLogin) services.toast(NOT_SIGNED_IN);
      else this.refuseLogin();
      return;
    }
    this.isLogin = true;
    this.#isSwitching = false;
    this.settings.readLogin(record);
    this.signedIn({ ...record, uid: record.userId });
    void this.checkRealNameAuth();
    void this.checkBindPhone();
  }

  #check(check: Check): Promise<boolean> {
    return new Promise((resolve) => {
      this.#checks[check].push(resolve);
      tellShell(check);
    });
  }

  #answerCheck(check: Check, passed: boolean): void {
    for (const answer of this.#checks[check].splice(0)) answer(passed);
  }

  #handOff(event: string, message: string, callback: string, value?: () => string): void {
    let finish = () => {};
    this.#on(event, (done: Done, receiver: unknown) => {
      finish = () => done.call(receiver);
      tellShell(message, value?.());
    });
    hearShell(callback, () => finish(), this.settings.title);
  }

  #on(event: string, handler: (...args: never[]) => void): void {
    this.answer({ [FireEventType[event as keyof typeof FireEventType]]: handler });
  }

  /** Some stores close their login without a word; then a tap anywhere brings it back. */
  #askAgainOnTap(): void {
    if (this.#hearsTaps) return;
    this.#hearsTaps = true;
    // The page's own picture still lies over the client, so the page has to say it.
    page.addEventListener?.('click', () => {
      if (this.isLogin || this.#isSwitching || clock.now() - this.#asked < PATIENCE) return;
      console.debug('重新拉起登陆');
      this.#asked = clock.now();
      tellShell('changeAccount');
    });
  }
}

/** Nothing when the player wasn't signed in. */
function parseLogin(text: string): ChannelLogin | undefined {
  try {
    return (text && JSON.parse(text)) || undefined;
  } catch {
    console.error('the login is no JSON');
    return undefined;
  }
}
