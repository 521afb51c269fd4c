import type { RoleRecord } from '@/framework/loginState';

export interface Account {
  uid: string;
  name: string;
  /** What lets the account into a game server; new at every login. */
  token: string;
  /** The server that it played on last. */
  server: number | undefined;
  roles: RoleRecord[];
  isWhite: boolean;
  logins: number;
}

/** The account for which everything is open. He has played yesterday, so that little waits for him. */
export const VETERAN = 'laozu';

/** The same after a long seclusion: whatever can wait for a player waits for this one. Tours and tests find it all. */
export const RECLUSE = 'chuguan';

/** Halfway up the same road, and as busy as the veteran. */
export const HALFWAY = 'yunke';

/** Not quite so far, and at home on two servers. */
export const WANDERER = 'baiyu';

/**
 * Accounts that are there from the start. With a hyphen and more behind it, such a name is that of another account that
 * starts the same way; any other name is that of a new player.
 */
const KNOWN: Record<string, Partial<Account>> = {
  [HALFWAY]: { server: 1, roles: [{ sid: 1, name: '云中客', lv: 86 }] },
  // The same with all that he was given still unused, as tests want it.
  baihe: { server: 1, roles: [{ sid: 1, name: '云中客', lv: 86 }] },
  [VETERAN]: { server: 1, roles: [{ sid: 1, name: '太虚老祖', lv: 135 }] },
  [RECLUSE]: { server: 1, roles: [{ sid: 1, name: '太虚老祖', lv: 135 }] },
  [WANDERER]: {
    server: 2,
    isWhite: true,
    roles: [
      { sid: 2, name: '白羽', lv: 52 },
      { sid: 14, name: '白羽真人', lv: 7 },
    ],
  },
};

/** Whether who signs in with this name has played before. */
export const startsAhead = (name: string) => Object.hasOwn(KNOWN, kindOf(name));

/** Whether an account has played yesterday: it has claimed and spent most things, and meets an ordinary week. */
export const playsDaily = (name: string) => [VETERAN, HALFWAY, WANDERER].includes(kindOf(name));

/** Who has signed in since the start of the sandbox. */
export class Accounts {
  readonly #byName = new Map<string, Account>();

  /** Signs an account in; a name that nobody has used is a new account. */
  signIn(name: string): Account {
    const kind = kindOf(name);
    const known = Object.hasOwn(KNOWN, kind) ? structuredClone(KNOWN[kind]) : {};
    const account = this.#byName.get(name) ?? {
      uid: String(10_001 + this.#byName.size),
      name,
      token: '',
      server: undefined,
      roles: [],
      isWhite: false,
      logins: 0,
      ...known,
    };
    account.token = crypto.randomUUID();
    account.logins++;
    this.#byName.set(name, account);
    return account;
  }

  /** The account that a game server is asked to let in, if its token is the newest. */
  find(uid: string, token: string): Account | undefined {
    const account = this.byId(uid);
    return account?.token === token ? account : undefined;
  }

  byId(uid: string): Account | undefined {
    return [...this.#byName.values()].find((account) => account.uid === uid);
  }
}

/** An account's name up to the first hyphen: it says how the account starts. */
export function kindOf(name: string): string {
  return name.split('-')[0]!;
}
