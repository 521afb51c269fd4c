import { isTallWindow } from '@/framework/StageUtils';
import { services } from '@/framework/services';
import { channels } from './channels';
import { DebugPlatform } from './DebugPlatform';
import { PlatformAdapter } from './PlatformAdapter';
import { page } from './page';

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
  services.device.fitsStage = () => chosen.fitsStage !== false;
  services.device.isFullScreen = isTallWindow;
}

/** A name that is no channel is that of a developer's page. */
function createPlatform(name: string): PlatformAdapter {
  return Object.hasOwn(channels, name) ? channels[name]!(name) : new DebugPlatform();
}
