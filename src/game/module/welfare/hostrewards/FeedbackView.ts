/*
 * Collects a contact and a message, and passes both to the platform as one event when neither is
 * empty.
 */
import { ActivityPage } from '@/common/activity/ActivityPage';
import { skinned } from '@/engine/ui/Component';
import { toast } from '@/framework/toast';
import { tr } from '@/framework/tr';
import { FireEventType } from '@/platform/FireEventType';
import { platform } from '@/platform/platforms';

const CONTACT_PROMPT = 12655;
const MESSAGE_PROMPT = 12654;
const INCOMPLETE = 12958;
const SENT = 12959;

/** Hands what the player has to say to the channel's feedback service, which doesn't answer. */
export class FeedbackView extends skinned(ActivityPage, 'FeedbackSkin') {
  override open(): void {
    super.open();
    this.contactInput.prompt = tr(CONTACT_PROMPT);
    this.messageInput.prompt = tr(MESSAGE_PROMPT);
    this.tap(this.sendBtn, () => this.#send());
  }

  #send(): void {
    const [contact, message] = [this.contactInput.text, this.messageInput.text];
    if (!contact || !message) {
      toast(INCOMPLETE);
      return;
    }
    void platform.fireEvent(FireEventType.FEEDBACK_ADVISE, contact, message);
    // Only the message is cleared; the contact stays for a further one.
    this.messageInput.text = '';
    // Nothing is awaited, so this toast tells that the message was handed over, not that it
    // arrived.
    toast(SENT);
  }
}
