/*
 * Runs a family of web channels whose SDK reports logins and payments through functions that the
 * page puts on it. A login from the slot is cut down to the three fields that the game needs. A
 * payment ends either with the SDK's callback or with the result of the shared payment code,
 * whichever comes first.
 */
import type { ChannelLogin } from '@/framework/loginState';
import { channel } from '../ChannelSettings';
import type { AccountReply } from '../HTTP1';
import { openPage } from '../openPage';
import { type Order, type OrderResult, pushedRole } from '../records';
import { SdkPlatform, type SlotAnswer } from '../SdkPlatform';
import { setting } from '../setting';

/** A family of web distribution channels. */
class XunluH5Platform extends SdkPlatform {
  override pay(reply: AccountReply<OrderResult>, order: Order): Promise<boolean> {
    return new Promise((resolve) => {
      // The SDK calls it after every payment, whether it is there or not.
      this.sdk.members.payCallback = () => resolve(true);
      // A false result leaves the promise open for payCallback. If both come, the second has no
      // effect, as a promise settles once.
      void super.pay(reply, order).then((isTold) => isTold && resolve(true));
    });
  }

  protected override readSlot({ data }: SlotAnswer): ChannelLogin | undefined {
    const { status, uid, timeStamp, sign } = data ?? {};
    // Number lets the status be 1 or '1'. Another status, or no data, gives undefined and so no
    // login.
    return Number(status) === 1 ? { uid, timestamp: timeStamp, sign } : undefined;
  }
}

/**
 * Switches come from the channel number and from flags in the page configuration: channel 47 with
 * checkBp gets SHOWUSERAGREE and USER_POPUP, and loses IS_WECHAT_ATTENTION.
 */
export const xunlu = channel(XunluH5Platform, {
  sdk: 'XLGame',
  answers: 'promise',
  login: ['login'],
  loginSlot: 'loginCallback',
  byChannel: {
    '24 32': { on: ['TIPS_AGE'], off: ['VIDEO_BTN'] },
    '16 22 29 31 35': { on: ['TIPS_AGE', 'SHOWUSERAGREE', 'XL_SERVICE'], off: ['ISSHOWUSERAGREE'] },
    18: { on: ['TIPS_AGE', 'SHOWUSERAGREE'] },
    47: { off: ['IS_WECHAT_ATTENTION'] },
    57: { on: ['TIPS_AGE'] },
    61: { on: ['TIPS_AGE', 'SHOWUSERAGREE'], off: ['ISSHOWUSERAGREE'] },
    62: { on: ['SHOWUSERAGREE'], off: ['ISSHOWUSERAGREE'] },
  },
  byFlag: {
    ageCheckBp: ['SHOWUSERAGREE', 'TIPS_AGE'],
    checkBp: ['SHOWUSERAGREE', 'USER_POPUP'],
    isAge: ['TIPS_AGE'],
    isInvite: ['IS_INVITE'],
  },
  pay: {
    serverId: 'order.serid',
    serverName: 'order.serName',
    roleId: 'order.aid',
    roleName: 'order.roleName',
    roleLevel: 'order.roleLevel',
    // Both fields take the whole reply, where other records pick single fields out of it.
    outOrderid: ({ reply }) => reply,
    pext: ({ reply }) => reply,
    money: 'order.money',
    productName: 'order.orderName',
    productId: 'order.productId',
  },
  reports: 'pushData',
  report: pushedRole,
  events: { SHAREGAME: 'shareAtOnce', GOTOGM: () => openPage(setting('serviceURL')) },
});
