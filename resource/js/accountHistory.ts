import type { HostStorage } from '@/engine/host/host';

const KEY = 'historyInfo';
const MOST = 5;

/** The accounts that signed in on this device, oldest first. Passwords are the browser's affair. */
export class AccountHistory {
  #accounts: string[];

  constructor(private readonly storage: HostStorage) {
    this.#accounts = read(storage.get(KEY));
    // Also rids older entries of the passwords that they may hold.
    this.#store();
  }

  get accounts(): readonly string[] {
    return this.#accounts;
  }

  /** An account was registered: it is the newest now. */
  add(account: string): void {
    this.#accounts.push(account);
    this.#store();
  }

  /** An account signs in: it moves to the end. */
  use(account: string): void {
    const known = this.#accounts.indexOf(account);
    if (known >= 0) this.#accounts.splice(known, 1);
    this.add(account);
  }

  #store(): void {
    this.#accounts = this.#accounts.slice(-MOST);
    this.storage.set(KEY, JSON.stringify(this.#accounts.map((acc) => ({ acc }))));
  }
}

function read(text: string | undefined): string[] {
  try {
    const records = JSON.parse(text ?? '[]') as { acc: unknown }[];
    return records.map(({ acc }) => String(acc));
  } catch {
    return [];
  }
}
