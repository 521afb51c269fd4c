import { stage } from '@/engine/Stage';
import { FunctionID } from '@/platform/FunctionID';
import { platform } from '@/platform/platforms';

/** The host's own button lies over the client, so it steps aside while something covers the start button. */
export function hideAuthorization(): void {
  if (platform.authButton) platform.authButton.style.left = stage.width;
}

export function showAuthorization(): void {
  if (!platform.authButton || !platform.enableFunc(FunctionID.LOGIN_AUTHORIZATION)) return;
  platform.authButton.style.left = platform.authButtonX;
}
