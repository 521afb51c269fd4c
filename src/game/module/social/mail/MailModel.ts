import { clock } from '@/engine/clock';
import type { Numeric } from '@/framework/helpers/rewards';
import { BaseModel } from '@/framework/module/BaseModel';
import { isClaimable, type Mail } from './Mail';

export interface MailBody {
  m?: readonly Mail[];
  /** How many mails the server holds. */
  t?: number;
  /** The mails that were claimed or deleted. */
  ids?: readonly Numeric[];
}

/** It is read and holds nothing more to claim. */
const isDone = (mail: Mail) => Boolean(mail.o) && !isClaimable(mail);

/** The mails that have come so far, newest first; the server may hold more. */
export class MailModel extends BaseModel {
  listData: readonly Mail[] = [];
  total = 0;
  /** The id of the mail that the player is reading. */
  shownId: Numeric | undefined;

  /** Takes the mails that follow those which are held, or the first ones in their place. */
  mailLoad({ m, t }: MailBody, follows: boolean): void {
    const mails = m ?? [];
    for (const { st } of mails) clock.learnTime(st);
    const news = follows ? mails.filter(({ id }) => !this.getMailById(id)) : mails;
    this.listData = follows ? [...this.listData, ...news] : news;
    this.total = t ?? this.listData.length;
  }

  /** A new mail has come. */
  refreshData(mail: Mail): void {
    clock.learnTime(mail.st);
    this.deleteKeyModel([mail.id]);
    this.listData = [mail, ...this.listData];
    this.total++;
  }

  getMailById(id: Numeric | undefined): Mail | undefined {
    return this.listData.find((mail) => String(mail.id) === String(id));
  }

  /** Marks a mail as read; false when it was already. */
  mailRead(id: Numeric): boolean {
    const mail = this.getMailById(id);
    if (!mail || mail.o) return false;
    mail.o = 1;
    return true;
  }

  receivedMail(ids: readonly Numeric[] | undefined): void {
    for (const mail of this.#named(ids)) mail.get = 1;
  }

  deleteKeyModel(ids: readonly Numeric[] | undefined): void {
    this.#remove(this.#named(ids));
  }

  /** Removes what is done with; false when there is no such mail. */
  deleteAllModel(): boolean {
    const done = this.listData.filter(isDone);
    this.#remove(done);
    return done.length > 0;
  }

  isDeletable(): boolean {
    return this.listData.some(isDone);
  }

  isReceivable(): boolean {
    return this.listData.some(isClaimable);
  }

  hasMore(): boolean {
    return this.listData.length < this.total;
  }

  #named(ids: readonly Numeric[] | undefined): Mail[] {
    return (ids ?? []).flatMap((id) => this.getMailById(id) ?? []);
  }

  #remove(mails: readonly Mail[]): void {
    this.listData = this.listData.filter((mail) => !mails.includes(mail));
    this.total -= mails.length;
  }
}
