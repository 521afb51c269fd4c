import { clock } from '@/engine/clock';
import { HostObject } from './HostObject';
import { type Done, SdkPlatform, type SdkSettings } from './SdkPlatform';

interface MiniGameSettings extends SdkSettings {
  /** The host's own object by its global name. */
  host: string;
}

/** A host's button over the client. */
interface HostButton {
  onTap(tapped: () => void): void;
  destroy(): void;
}

/** A channel inside another app, which offers its services through an object of its own besides the SDK. */
export class MiniGamePlatform extends SdkPlatform {
  readonly host: HostObject;
  #contactButton: HostButton | undefined;
  #shared: (() => void) | undefined;

  constructor(
    name: string,
    protected override readonly settings: MiniGameSettings,
  ) {
    super(name, settings);
    this.host = new HostObject(settings.host, 'success');
  }

  override copyToClipboard(text: string): void {
    void this.host.ask('setClipboardData', { data: text });
  }

  /** The page calls this when the player is back from sharing. Who comes back again hasn't shared again. */
  shareCallback(): void {
    const shared = this.#shared;
    this.#shared = undefined;
    shared?.();
  }

  /** Remembers whom to tell of a share that begins now. */
  protected startShare(done: Done, receiver: unknown): void {
    this.#shared = () => done.call(receiver);
    void this.host.ask('setStorage', { key: 'share_time', data: clock.timeOfDay() });
  }

  /** Shows the host's button for customer service, or takes it away. */
  protected toggleContactButton(create: () => unknown): void {
    const shown = this.#contactButton;
    const button = shown ? undefined : (create() as HostButton | undefined);
    shown?.destroy();
    this.#contactButton = button;
    button?.onTap(() => {
      if (this.#contactButton === button) this.toggleContactButton(create);
    });
  }

  /** Says that the cache is empty, and ends the mini-game when the player has read it. */
  protected async endAfterClearing(): Promise<void> {
    const content = '缓存清理成功,请重新进入小程序!';
    const { confirm } = await this.host.ask('showModal', { title: '提示', content, showCancel: false });
    if (confirm) this.host.call('exitMiniProgram');
  }
}
