/*
 * Puts a login form and a registration form into one element and hands the account and password to
 * the callback given to login. Registering sends nothing: it fills in the login form, and the pair
 * reaches the callback only when that form is submitted. The constructor fills the element first,
 * because the lookups by id rely on its content. Account names go into the history, which supplies
 * the list of earlier accounts and the name filled in at the start; passwords stay out of it.
 */
import { host } from '@/engine/host/host';
import type { ChannelLogin } from '@/framework/loginState';
import { AccountHistory } from './accountHistory';

type LoginCallback = (record: ChannelLogin) => void;

const LETTERS = 'abcdefghijklmnopqrstuvwxyz';
const EMPTY = '账号或密码不能为空!';

/**
 * The rules address #server, so the area must carry that id. Its flex display would override the
 * hidden attribute, hence the separate rule for hidden elements. A button without a type submits
 * its form. pageStyle.test.ts searches this source as text, comments included, for style that old
 * web views lack, so the overlay has to name its four sides one by one.
 */
const FORMS = `
  <style>
    #server {
      position: fixed; top: 0; right: 0; bottom: 0; left: 0; z-index: 3; display: flex; align-items: center; justify-content: center;
    }
    #server[hidden], #server [hidden] { display: none; }
    #server form {
      position: relative; box-sizing: border-box; width: 7.4rem; padding: 0.5rem 0.6rem 0.6rem; border-radius: 0.14rem;
      border: 0.035rem solid #8a6a3a; background: linear-gradient(#fbf5e4, #ecdfbf); color: #38332e;
      box-shadow: 0 0.05rem 0.3rem #0d1b1d88, inset 0 0 0 0.1rem #fbf5e4, inset 0 0 0 0.115rem #8a6a3a66;
      animation: settle 0.5s;
    }
    /* The second tap of a quick double one is meant for what lay there before. */
    @keyframes settle { from, to { pointer-events: none; } }
    #server h1 { margin: 0 0 0.4rem; color: #833f03; font: 0.6rem 'AR PL UKai CN', KaiTi, serif; text-align: center; letter-spacing: 0.1rem; }
    #server label { display: block; margin-bottom: 0.26rem; font-size: 0.3rem; }
    #server input {
      box-sizing: border-box; width: 100%; height: 0.86rem; margin-top: 0.08rem; padding: 0 0.24rem; border-radius: 0.1rem;
      border: 0.02rem solid #8a6a3a; background: #fffaf0; color: #38332e; font: 0.34rem 'Noto Sans CJK SC', sans-serif;
    }
    #server input:focus { outline: 0.03rem solid #3f8f7b; }
    #server .row { display: flex; gap: 0.3rem; margin-top: 0.44rem; }
    #server button {
      flex: 1; height: 0.88rem; border: 0.03rem solid #1f5a4f; border-radius: 0.44rem; color: #fffaf0; cursor: pointer;
      background: linear-gradient(#a6dcc4, #55a98f 50%, #2f7766); font: bold 0.34rem 'Noto Sans CJK SC', sans-serif;
      box-shadow: inset 0 0 0 0.05rem #fff0, inset 0 0 0 0.07rem #ffffff55;
    }
    #server button.main { border-color: #a9711f; color: #833f03; background: linear-gradient(#fdf0c2, #efc667 50%, #cf9233); }
    #server button:active { transform: scale(0.95); }
    #server button.plain {
      display: block; height: 0.88rem; margin: 0.2rem auto -0.3rem; border: 0; background: none; color: #2f7766; box-shadow: none; font-weight: normal;
    }
    #server .account { position: relative; }
    #server #xialaBtn {
      position: absolute; right: 0; bottom: 0; width: 0.9rem; height: 0.86rem; border: 0; background: none; color: #8a6a3a; box-shadow: none;
    }
    #accountSelect {
      position: absolute; z-index: 1; left: 0; right: 0; top: 100%; margin: 0.06rem 0 0; padding: 0.1rem 0; border-radius: 0.1rem;
      border: 0.02rem solid #8a6a3a; background: #fffaf0; list-style: none; box-shadow: 0 0.08rem 0.2rem #0d1b1d66;
    }
    #accountSelect li { padding: 0.2rem 0.24rem; font-size: 0.34rem; cursor: pointer; overflow: hidden; text-overflow: ellipsis; }
    #accountSelect li:hover { background: #fbe9b0; }
    #server .note { margin: 0.3rem 0 0; color: #4c773a; font-size: 0.28rem; line-height: 1.5; -webkit-user-select: text; user-select: text; }
  </style>
  <form id="loginDialog">
    <h1>登录</h1>
    <div class="account">
      <label>账号 <input id="accountInput" name="username" autocomplete="username" maxlength="40" /></label>
      <button id="xialaBtn" type="button" aria-label="用过的账号">▼</button>
      <ul id="accountSelect" hidden></ul>
    </div>
    <label>密码 <input id="passwordInput" name="password" type="password" autocomplete="current-password" /></label>
    <p class="note" hidden></p>
    <div class="row">
      <button id="registerBtn" type="button">注册</button>
      <button id="loginBtn" class="main">进入</button>
    </div>
  </form>
  <form id="registerDialog" hidden>
    <h1>注册</h1>
    <label>账号 <input id="regAccountInput" name="username" autocomplete="username" maxlength="40" /></label>
    <label>密码 <input id="regPasswordInput" name="password" type="password" autocomplete="new-password" /></label>
    <div class="row">
      <button id="fastReg" type="button">快速注册</button>
      <button id="normalReg" class="main">注册</button>
    </div>
    <button id="backBtn" class="plain" type="button">已有账号，去登录</button>
  </form>`;

/** The page's own login: whoever develops or tests the game types an account and a password, or has them made. */
export class AccountForm {
  /**
   * Stays false until login is called; until then loginUserAccount hands nothing on.
   */
  logincallback: LoginCallback | false = false;
  readonly #history = new AccountHistory(host().storage);

  constructor(private readonly area: HTMLElement) {
    area.innerHTML = FORMS;
    // The history runs from oldest to newest, so the last entry is the latest account; an empty
    // history leaves the field blank.
    this.#input('accountInput').value = this.#history.accounts.at(-1) ?? '';
    this.#input('accountInput').onfocus = () => this.#showAccounts(false);
    this.#on('click', 'registerBtn', () => this.#showForm('registerDialog'));
    this.#on('click', 'backBtn', () => this.#showForm('loginDialog'));
    this.#on('click', 'fastReg', () => this.fastRegister());
    // Newer browsers may give a string for hidden, so only a plain false counts as an open list.
    this.#on('click', 'xialaBtn', () => this.#showAccounts(this.#part('accountSelect').hidden !== false));
    this.#on('submit', 'registerDialog', () => this.register());
    // Listening for submit rather than a click lets the Enter key sign in too.
    this.#on('submit', 'loginDialog', () => this.loginAccount());
    this.#keepSize();
  }

  /** Shows the form; whoever signs in reaches the callback. */
  login(callback: LoginCallback): void {
    this.logincallback = callback;
    this.area.hidden = false;
  }

  /** A letter, eight digits of the time, and another letter. */
  randomAccount(): string {
    const letter = () => LETTERS[Math.floor(Math.random() * LETTERS.length)];
    // A clock ending in 12345678 gives a name such as k12345678q. The digits come round again
    // after 100,000,000 ms, nearly 28 hours.
    return `${letter()}${String(Date.now()).slice(-8)}${letter()}`;
  }

  /** Makes an account with a password that is shown this once. */
  fastRegister(): void {
    // Each byte becomes one base-36 character: 35 gives z, 36 starts again at 0. Array.from
    // collects strings here, whereas the byte array's own map would turn them back into numbers.
    const password = Array.from(crypto.getRandomValues(new Uint8Array(12)), (byte) =>
      (byte % 36).toString(36),
    ).join('');
    this.#register(this.randomAccount(), password);
    // Must follow #register, which clears the note and brings up the login form where the note
    // stands.
    this.#note(`密码 ${password} 只显示这一次，请记下，或让浏览器保存。`);
  }

  register(): void {
    // The account is trimmed but the password is not, since spaces may belong to it. An account of
    // spaces alone therefore counts as empty.
    const account = this.#input('regAccountInput').value.trim();
    const password = this.#input('regPasswordInput').value;
    if (isFilled(account, password)) this.#register(account, password);
  }

  loginAccount(): void {
    const account = this.#input('accountInput').value.trim();
    const password = this.#input('passwordInput').value;
    if (!isFilled(account, password)) return;
    // Done only after the check, so an empty name never enters the history. A known name moves to
    // the end instead of appearing twice.
    this.#history.use(account);
    this.loginUserAccount(account, password);
  }

  loginUserAccount(account: string, password: string): void {
    // Repeats the check for callers that bring their own account and password; from loginAccount
    // both are already filled.
    if (!isFilled(account, password) || !this.logincallback) return;
    // Clears a generated password from the note, so that it is gone if the form is shown again.
    this.#note('');
    this.#showAccounts(false);
    this.area.hidden = true;
    this.logincallback({ acc: account, pwd: password });
  }

  /**
   * Leaves the player on the login form with both fields filled, one tap away from signing in.
   */
  #register(account: string, password: string): void {
    this.#input('accountInput').value = account;
    this.#input('passwordInput').value = password;
    this.#history.add(account);
    this.#note('');
    this.#showForm('loginDialog');
  }

  /** All sizes follow the window's, but not when a keyboard makes it lower. */
  #keepSize(): void {
    const { style } = document.documentElement;
    let width = 0;
    this.area.addEventListener('focusin', () => {
      width = window.innerWidth;
      // Pins the computed size in pixels, so lengths in rem stay put while the keyboard shrinks
      // the window. Moving to another field measures the pinned size again and changes nothing.
      style.fontSize = getComputedStyle(document.documentElement).fontSize;
    });
    window.addEventListener('resize', () => {
      // A keyboard changes the height alone, so a new width means that the window itself changed.
      // Before the first focus width is 0, which counts as changed as well. Clearing the inline
      // size hands it back to the style sheets.
      const isTurned = window.innerWidth !== width;
      if (isTurned || !this.area.contains(document.activeElement)) style.fontSize = '';
    });
  }

  #note(text: string): void {
    const note = this.area.querySelector<HTMLElement>('.note')!;
    note.textContent = text;
    note.hidden = !text;
  }

  #showForm(id: string): void {
    // The forms exclude each other: the one with this id shows and the other hides.
    for (const form of this.area.querySelectorAll('form')) form.hidden = form.id !== id;
    this.#showAccounts(false);
  }

  #showAccounts(shown: boolean): void {
    const list = this.#part('accountSelect');
    // With no accounts the list stays hidden even when asked for, rather than opening as an empty
    // box.
    list.hidden = !shown || !this.#history.accounts.length;
    // Copies before reversing, because the history's own order must stay oldest first; the list
    // shows the newest on top.
    const rows = [...this.#history.accounts].reverse().map((account) => {
      const row = document.createElement('li');
      row.textContent = account;
      row.onclick = () => {
        this.#input('accountInput').value = account;
        // One account's password is no business of another's.
        this.#input('passwordInput').value = '';
        this.#showAccounts(false);
      };
      return row;
    });
    // Removes the rows of the previous call, which would otherwise pile up.
    list.textContent = '';
    list.append(...rows);
  }

  #on(event: string, id: string, act: () => void): void {
    this.#part(id).addEventListener(event, (happened) => {
      // Without this a submit would make the browser send the form and leave the page.
      happened.preventDefault();
      act();
    });
  }

  #part(id: string): HTMLElement {
    return this.area.querySelector<HTMLElement>(`#${id}`)!;
  }

  #input(id: string): HTMLInputElement {
    return this.#part(id) as HTMLInputElement;
  }
}

/**
 * Tells the player about a missing value itself, so callers just stop on false.
 */
function isFilled(account: string, password: string): boolean {
  if (account && password) return true;
  alert(EMPTY);
  return false;
}
