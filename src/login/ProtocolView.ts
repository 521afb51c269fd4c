import { clock } from '@/engine/clock';
import { Palette } from '@/engine/Palette';
import { Component, skinned } from '@/engine/ui/Component';
import { Label } from '@/engine/ui/Label';
import { strayTaps } from '@/engine/ui/StrayTaps';
import { formatTextFlow } from '@/framework/helpers/format';
import { services } from '@/framework/services';
import { Lifetime, living } from '@/framework/view/Lifetime';
import { hideAuthorization, showAuthorization } from './authorization';
import { LoginUtil } from './LoginUtil';

/** The texts of the account server that a player may read, with their titles. */
const PROTOCOLS = {
  user_agreement: '用户协议',
  privacy_policy: '隐私条款',
  age_tips: '温馨提示',
} as const;
export type Protocol = keyof typeof PROTOCOLS;

/** Where the paragraphs of a text part. */
const PARAGRAPH = '#@#@';

/** Shows an agreement of the channel over the screen that it lies in. */
export class ProtocolView extends skinned(living(Component, Lifetime), 'ProtocolViewSkin') {
  #stopFilling: (() => void) | undefined;
  /** The text that the player has asked for last, until it is there. */
  #wanted: Protocol | undefined;

  constructor() {
    super();
    this.visible = false;
    this.eventMode = 'static';
    this.tap(this.protocolBg, () => this.close());
    this.tap(this.panel.closeBtn, () => this.close());
  }

  /** Brings the text and shows it. */
  async open(protocol: Protocol): Promise<void> {
    const { channel } = services.gameCfg;
    this.#wanted = protocol;
    const { s, r } = await LoginUtil.httpEncryptRequest<Partial<Record<Protocol, string>>>(
      '/action/user/getChannelExpand',
      protocol === 'age_tips'
        ? { keys: protocol, channel, ts: clock.timeOfDay() }
        : { channel, keys: protocol },
    );
    // The player may have gone on into the game meanwhile.
    if (!this.onStage) return;
    if (s !== 0) {
      console.error('账号服获取用户协议出错!');
      return;
    }
    // A text that comes late must not take the place of the one that is being read.
    if (protocol !== this.#wanted) return;
    this.#wanted = undefined;
    this.close();
    this.panel.title = PROTOCOLS[protocol];
    this.#fill((r?.[protocol] ?? '').split(PARAGRAPH));
    this.visible = true;
    strayTaps.screenOpened(this, true);
    hideAuthorization();
  }

  close(): void {
    strayTaps.screenCloses(this);
    showAuthorization();
    this.#stopFilling?.();
    this.gpList.removeChildren();
    this.scroller.scrollY = 0;
    this.visible = false;
  }

  protected override leaveStage(): void {
    super.leaveStage();
    this.#stopFilling?.();
  }

  /** One paragraph a frame: a contract laid out at once would hold up the screen. */
  #fill(paragraphs: string[]): void {
    this.#stopFilling = clock.onFrame('timers', () => {
      const text = paragraphs.shift();
      if (text === undefined) {
        this.#stopFilling?.();
        return;
      }
      const label = Object.assign(new Label(), {
        size: 22,
        color: Palette.cream,
        lineSpacing: 4,
        percentWidth: 100,
      });
      label.textFlow = formatTextFlow(text);
      this.gpList.addChild(label);
    });
  }
}
