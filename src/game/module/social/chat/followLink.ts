/*
 * Turns a tap on a chat message into a jump, an action of the link's own, or a refusal.
 * `outcomeOf` judges the link first, and only an outcome of 'jump' leads on to the guards and the
 * target dialog.
 */
import { ActivityUtil } from '@/common/activity/ActivityUtil';
import type { ChatMessage } from '@/common/chat/ChatMessage';
import { chatLinks, type LinkOutcome, linkGuards } from '@/common/chat/chatChannels';
import { ViewMapUtils } from '@/common/ViewMapUtils';
import { App } from '@/framework/App';
import { toNumber } from '@/framework/helpers/rewards';
import { ViewConst } from '@/framework/ids/ViewConst';
import { toast } from '@/framework/toast';
import { ChatConfig, type TemplateRow } from './ChatConfig';

const EVENT_OVER = 9123;

/** Does what a tap on a message is for; only those of a template are for anything. */
export function followLink(message: ChatMessage): void {
  const template = ChatConfig.getChatConf(message.svo?.tid);
  if (!template) return;
  const outcome = outcomeOf(template, message);
  if (outcome === 'refused') return;
  const jump = toNumber(template.jump);
  if (outcome === 'jump' && jump) {
    // A guard is asked only when the target is not its own; one that declines ends the tap here,
    // with the chat left open.
    if (![...linkGuards].every(([own, mayLeave]) => own === jump || mayLeave())) return;
    ViewMapUtils.jumpToDlg(jump, undefined, message);
  }
  if (toNumber(template.isclose)) App.ViewManager.close(ViewConst.ChatView);
}

function outcomeOf({ actid, type }: TemplateRow, { svo }: ChatMessage): LinkOutcome {
  if (!toNumber(actid)) return chatLinks.get(toNumber(type))?.(svo ?? {}) ?? 'jump';
  // An activity without a model gives undefined here, so it is refused just like one that has
  // ended.
  if (ActivityUtil.getActivityModelById(toNumber(actid))?.isEnd() === false) return 'jump';
  toast(EVENT_OVER);
  return 'refused';
}
