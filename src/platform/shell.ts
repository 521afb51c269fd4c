import { type ChannelLogin, loginState } from '@/framework/loginState';
import { HostObject } from './HostObject';
import { setting } from './setting';

/**
 * The maker's own app around the page, on the page as `nativeShell`: `call` takes a message by name with one text,
 * `register` a function that the app answers to with one text. The texts may hold logins and payments, so the log
 * names them alone.
 */
export const shell = new HostObject('nativeShell');

/** Sends a message. What isn't a text goes as JSON. */
export function tellShell(message: string, value: unknown = ''): void {
  console.debug(`externall call: ${message}`);
  shell.call('call', message, typeof value === 'string' ? value : JSON.stringify(value));
}

export function hearShell(name: string, handler: (text: string) => void, title = 'shell'): void {
  shell.call('register', name, (text?: string) => {
    console.debug(`${title} ${name}:`);
    try {
      handler(text ?? '');
    } catch (error) {
      // The app has nobody to tell it to, and an error of the parser quotes the text.
      console.error(`shell: ${name} failed:`, error instanceof SyntaxError ? 'no JSON' : error);
    }
  });
}

/** Tells the app which account plays, when the account server has said it. */
export function tellUser(
  uid?: string | number,
  jo?: { data?: { guid?: unknown; channel_id?: unknown } },
): void {
  if (!uid || !jo) return;
  const { guid, channel_id } = jo.data ?? {};
  if (guid) loginState.sdkData.guid = guid;
  tellShell('gameUserInfo', { uid: String(uid).replace(/^.*?_/, ''), channel_id });
}

/** The account of test builds, if the page configuration names one. */
export function testLogin(): ChannelLogin | undefined {
  const [acc, pwd] = [setting('testAccount'), setting('testPassword')];
  return acc && pwd ? { acc, pwd } : undefined;
}
