import { clock } from '@/engine/clock';
import { type Rich, rich } from '@/engine/text/Rich';
import { formatTextFlow } from '@/framework/helpers/format';
import type { ItemPair, Numeric } from '@/framework/helpers/rewards';
import { MailConfig } from './MailConfig';

export interface Mail {
  /** Requests send it as `mid`. */
  id: Numeric;
  /** Its template, if above 0, and what that is filled with. */
  mid: number;
  rc?: readonly Numeric[];
  /** Of a free text: title, text, preview and the sender's line. */
  title?: string;
  content?: string;
  desc?: string;
  cn?: string;
  /** Its rewards, and 1 once they are claimed. */
  r?: readonly ItemPair[];
  get?: number;
  /** 1 once it is read. */
  o?: number;
  /** When it was sent, in milliseconds. */
  st: number;
}

export function isClaimable({ r, get }: Mail): boolean {
  return Boolean(r?.length) && !get;
}

/** By the servers' time: a device whose clock is wrong throws no mail away. Without the setting none expires. */
export function isExpired({ st }: Mail): boolean {
  const age = Math.trunc(MailConfig.getInitNumber('mailTime'));
  return age > 0 && clock.serverTime() - st >= age;
}

export function titleOf({ mid, title = '' }: Mail): string {
  return MailConfig.getMailConf(mid)?.title ?? title;
}

export function contentOf({ mid, rc, content }: Mail): Rich {
  const template = MailConfig.getMailConf(mid);
  return template ? formatTextFlow(template.content, ...(rc ?? [])) : formatTextFlow(content);
}

export function previewOf(mail: Mail): Rich {
  return mail.mid > 0 ? contentOf(mail) : formatTextFlow((mail.desc ?? mail.content)?.split('\n')[0]);
}

export function senderOf({ mid, title, cn }: Mail): Rich {
  if (title) return formatTextFlow(cn, '：');
  const name = MailConfig.getMailConf(mid)?.sendname;
  return rich(name && `${name}:`);
}
