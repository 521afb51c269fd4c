import { expect, test } from 'vitest';
import { CitywarModel } from './module/contest/citywar/CitywarModel';
import { WarfareModel } from './module/contest/warfare/WarfareModel';
import { ChatModel } from './module/social/chat/ChatModel';
import { contentOf } from './module/social/mail/Mail';
import { MailModel } from './module/social/mail/MailModel';

/** What a server says that writes null where others leave a key out. */
const nulls = (...keys: string[]) => Object.fromEntries(keys.map((key) => [key, null])) as never;

test.each<[string, () => void]>([
  ['a page of mails', () => new MailModel().mailLoad(nulls('m'), true)],
  ['the values of a mail', () => contentOf(nulls('rc', 'content'))],
  ['messages of the chat', () => new ChatModel().pushChatData(nulls('msgs', 'rids'))],
  ['a city', () => new CitywarModel().updateData(nulls('dots', 'ud', 'up', 'rp', 'mvo', 'records'))],
  ['the teams of a building', () => new WarfareModel().getCaptain(nulls('occupied'))],
])('a null in place of %s is none', (_case, take) => {
  expect(take).not.toThrow();
});
