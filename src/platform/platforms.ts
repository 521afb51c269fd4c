import { services } from '../framework/services';
import { DebugPlatform } from './DebugPlatform';
import { PlatformAdapter } from './PlatformAdapter';
import { page } from './page';

/**
 * The adapters by the channel's name in the page configuration. A channel without one of its own gets the base
 * adapter, a name that is no channel the debug adapter.
 */
const adapters: Record<string, new () => PlatformAdapter> = {
  [PlatformAdapter.debug]: DebugPlatform,
};

/** The channel that the game runs in. The login stage chooses it before anything asks. */
export let platform: PlatformAdapter = new PlatformAdapter();

/** Takes the adapter that the page brings, else makes the one for this name. It stays for the whole run. */
export function choosePlatform(name: unknown): void {
  if (!page.platform) {
    console.debug(`platform:${name}`);
    page.platform = createPlatform(String(name));
  }
  const chosen = page.platform as PlatformAdapter;
  platform = chosen;
  services.hasFeature = (id) => chosen.enableFunc(id);
  services.fireEvent = (type, ...args) => chosen.fireEvent(type, ...args);
  services.sound = chosen;
}

function createPlatform(name: string): PlatformAdapter {
  if (Object.hasOwn(adapters, name)) return new adapters[name]!();
  const channels: Record<string, unknown> = { ...PlatformAdapter };
  return channels[name] === name ? new PlatformAdapter(name) : new DebugPlatform();
}
