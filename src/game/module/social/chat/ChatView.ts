/*
 * Shows the chat and turns the player's taps into requests. One private field holds the selected
 * channel: opening the view or an admitted tab change sets it, and each refresh derives from it
 * which groups show and which messages fill the list. The messages come from the model, or
 * straight from the lists of the mode from which the chat was opened. Sending checks the text and
 * issues a request, but leaves the field alone; that is emptied when a model update reports the
 * same text as sent in the shown channel.
 */
import { AvatarUtil } from '@/common/AvatarUtil';
import type { ChatMessage } from '@/common/chat/ChatMessage';
import { chatChannels } from '@/common/chat/chatChannels';
import { ChannelType } from '@/common/config/ChannelType';
import { CultivationConfig } from '@/common/config/CultivationConfig';
import { AdaptationList, AdaptationMode } from '@/common/list/AdaptationList';
import { LogConfig } from '@/common/log/LogConfig';
import { getTabListParam } from '@/common/tab/getTabListParam';
import { TabBtnType } from '@/common/tab/TabBtnType';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { toNumber } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import type { BaseModel } from '@/framework/module/BaseModel';
import { services } from '@/framework/services';
import { toast } from '@/framework/toast';
import { BaseView } from '@/framework/view/BaseView';
import { FunctionID } from '@/platform/FunctionID';
import { ChatConfig } from './ChatConfig';
import { ChatItem } from './ChatItem';
import { type ChatModel, ownMessages } from './ChatModel';
import { rowOf } from './chatRows';

const LOCKED = 1084;
const CONTRIBUTE_MORE = 9246;
const EMPTY = 9248;
const WAIT = 9249;

const TABS_WIDTH = 640;
const TAB_GAP = 8;

const { world, league, system, LOG, DAILY, JOURNAL } = ChannelType;

/** The chat: a tab for each channel, its messages, and the field to write into. */
export class ChatView extends skinned(BaseView<ChatModel>, 'ChatViewSkin') {
  /**
   * A message without an id is its own key, so it is known again only while the same object is
   * passed. Log lines meet this, as the model keeps one message for each record.
   */
  readonly adaptationList = this.itemGrp.addChild(
    new AdaptationList<ChatMessage>({
      objectKey: ChatItem,
      gap: 10,
      // After a lost connection the messages come anew, while the player may read earlier ones.
      keyOf: (message) => (message.id ? `${message.t} ${message.id}` : message),
    }),
  );
  /**
   * Set in #select alone, together with the marked tab and the limits of the input field, so that
   * these stay in step.
   */
  #channel: number = world;
  /** The log that the tab of logs shows. */
  #secondType: number = DAILY;
  /** The channel of the mode from which the chat was opened. */
  #crossChannel: number | undefined;

  override open(
    channel: number = world,
    log: number = DAILY,
    crossChannel?: number,
    byViewId?: number,
  ): void {
    super.open(channel, log, crossChannel, byViewId);
    this.#secondType = log;
    this.#crossChannel = crossChannel;
    this.#makeTabs([...channelsOfMode(crossChannel, byViewId), world, league, system, LOG]);
    this.emojiBtn.visible = !services.hasFeature(FunctionID.XUNLU_EXAMINE_VERIFY_SERVER);
    this.own(() => App.ViewManager.close(ViewConst.EmojiView));
    // A channel that asks for a higher level gives way to world, after the toast from admits.
    this.#select(admits(channel) ? channel : world);
  }

  override refresh(): void {
    const channel = this.#channel;
    this.logGrp.visible = channel === LOG;
    this.tipLab.visible = channel === system;
    this.chatGrp.visible = channel !== LOG && channel !== system;
    // Compared with false on purpose: a channel without membership yields undefined and must not
    // offer to join.
    this.legGrp.visible = chatChannels.get(channel)?.membership?.isMember() === false;
    this.dailyBtn.look = this.#secondType === DAILY ? 'gold' : 'jade';
    this.journalBtn.look = this.#secondType === JOURNAL ? 'gold' : 'jade';
    const messages = this.#messages();
    this.emptyLb.visible = !messages.length && !this.legGrp.visible;
    this.adaptationList.refresh(messages.map(rowOf), AdaptationMode.NEWEST);
  }

  override updateByModel(_model: BaseModel, change?: unknown, channel?: unknown, sent?: unknown): void {
    this.refreshSoon();
    if (change !== ProtoType.TALK_MSG_RES || channel !== this.#channel) return;
    // Done at once, although a refresh is already due, so that the scroll to the end below works
    // on the renewed list.
    this.refresh();
    // The player may be writing the next message already.
    if (this.chatInput.text === sent) this.chatInput.text = '';
    this.adaptationList.scrollY = this.adaptationList.maxScrollY;
  }

  tabChange(channel: number): void {
    // A refused tab leaves before anything changes, so the old channel stays selected and a draft
    // is kept.
    if (!admits(channel)) return;
    this.#select(channel);
    this.refresh();
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.setResGp('release_chat');
    const logs = new Map([
      [DAILY, this.dailyBtn],
      [JOURNAL, this.journalBtn],
    ]);
    for (const [log, button] of logs) {
      button.label = LogConfig.getChatBaseByType(log)?.describe ?? '';
      this.tap(button, () => {
        this.#secondType = log;
        this.refresh();
      });
    }
    this.tap(this.sendBtn, () => {
      App.ViewManager.close(ViewConst.EmojiView);
      this.#send();
    });
    this.tap(this.joinBtn, () => chatChannels.get(this.#channel)?.membership?.join());
    this.tap(this.emojiBtn, () => {
      if (App.ViewManager.isOpen(ViewConst.EmojiView)) App.ViewManager.close(ViewConst.EmojiView);
      else App.ViewManager.open(ViewConst.EmojiView, this.emojiBtn, this.chatInput);
    });
  }

  #makeTabs(channels: readonly number[]): void {
    const names = channels.map((channel) => ChatConfig.getBaseByChannel(channel)?.describe ?? '');
    // The tabs fill the width whatever their number, with gaps only between them: for four
    // channels (640 + 8) / 4 - 8 = 154, and 4 * 154 + 3 * 8 = 640.
    this.tabList.initData({
      ...getTabListParam(names, channels, (channel) => this.tabChange(channel), TabBtnType.TAB_BTN1),
      itemW: (TABS_WIDTH + TAB_GAP) / channels.length - TAB_GAP,
      itemH: 56,
      gap: TAB_GAP,
    });
    this.own(() => this.tabList.release());
    // The locks show the levels at the time of opening. A tap asks admits again, so a tab drawn as
    // locked opens once the level suffices.
    for (const channel of channels) this.tabList.setBtnLock(channel, levelLacked(channel) > 0);
  }

  /**
   * Neither checks the level nor redraws; callers ask admits first. A draft is dropped, since the
   * length limit and the prompt belong to the channel.
   */
  #select(channel: number): void {
    const row = ChatConfig.getBaseByChannel(channel);
    this.#channel = channel;
    this.tabList.openSeclect(channel);
    this.chatInput.text = '';
    this.chatInput.maxChars = toNumber(row?.maxchar);
    this.chatInput.prompt = row?.test ?? '';
  }

  /**
   * The lists are looked up by the mode's channel, not the selected one: a mode with its own lists
   * also replaces what the system tab shows. LOG is only a tab, so the model is asked for the
   * chosen log instead.
   */
  #messages(): readonly ChatMessage[] {
    const channel = this.#channel;
    const own = ownMessages(this.#crossChannel);
    if (own && channel === system) return own.systemMsgs ?? [];
    if (own && channel === this.#crossChannel) return own.crossMsgs ?? [];
    return this.model.getChatDatas(channel === LOG ? this.#secondType : channel);
  }

  /**
   * The first check that fails shows its toast and ends the attempt with the text still in the
   * field. Trimming serves only the check for blank text; what is sent keeps its spaces.
   */
  #send(): void {
    const channel = this.#channel;
    const { text } = this.chatInput;
    const needed = ChatConfig.getInitNumber('cost2');
    const seconds = this.model.getCooldown(channel);
    // A channel without a contribution rule counts as having just enough: with 10 needed, 10 < 10
    // is false and it passes, while a contribution of 4 is refused.
    if ((chatChannels.get(channel)?.contribution?.() ?? needed) < needed) toast(CONTRIBUTE_MORE, needed);
    else if (seconds) toast(WAIT, seconds);
    else if (!text.trim()) toast(EMPTY);
    else void this.applyFunc(ProtoType.TALK_MSG_REQ, channel, text);
  }
}

function channelsOfMode(channel: number | undefined, viewId: number | undefined): readonly number[] {
  if (channel === undefined) return [];
  const beside = chatChannels.get(channel)?.beside;
  // The neighbouring channels join only when the chat was opened from the view they are tied to;
  // the mode's own channel comes first either way.
  return beside && beside.viewId === viewId ? [channel, ...beside.channels] : [channel];
}

/** The level that a channel asks for, if the player is below it; else 0. */
function levelLacked(channel: number): number {
  // If 12 is asked, a player of level 9 gets 12 and one of level 12 gets 0, so the result serves
  // both as a yes or no and as the level to name.
  const level = toNumber(chatChannels.get(channel)?.level?.());
  return AvatarUtil.getLv() < level ? level : 0;
}

/** Whether the player may see a channel; a toast says why not. */
function admits(channel: number): boolean {
  const level = levelLacked(channel);
  if (level) toast(LOCKED, CultivationConfig.getBoundaryName(level));
  return !level;
}
