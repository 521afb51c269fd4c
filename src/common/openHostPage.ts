import { platform } from '@/platform/platforms';

/** Opens a page of the host, by its event in `FireEventType`. Nothing waits for the player to come back. */
export function openHostPage(event: string): void {
  void platform.fireEvent(event, () => console.debug(`back from ${event}`));
}
