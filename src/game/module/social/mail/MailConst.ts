import { functionIds } from '@/framework/ids/functionIds';

export const MailConst = functionIds([
  /** Takes the mail of an id out of the list, and tells the screens. */
  'DELETE_KEY_MODEL',
  /** Deletes all mails that are read and hold nothing more to claim. */
  'DELETE_ALL_MODEL',
  'RECEIVE_ALL',
  /** Claims the rewards of one mail, deletes one, or does both with one that has expired. Each takes the mail. */
  'CLAIM_MAIL',
  'DELETE_MAIL',
  'EXPIRE_MAIL',
]);

export const MAIL_TYPE = { SYSTEM: 1 } as const;
