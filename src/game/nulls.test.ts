/*
 * Feeds null to the places that take in server data or configured values and checks that none of
 * them throws. The helper builds an object whose named keys are all null, typed as never so that
 * it fits any parameter.
 */
import { expect, test } from 'vitest';
import { CrusadeConfig } from './module/adventure/crusade/CrusadeConfig';
import { CitywarModel } from './module/contest/citywar/CitywarModel';
import { ClimbModel } from './module/contest/climb/ClimbModel';
import { WarfareModel } from './module/contest/warfare/WarfareModel';
import { CircleModel } from './module/growth/circle/CircleModel';
import { ChatModel } from './module/social/chat/ChatModel';
import { getChatContStr } from './module/social/chat/chatText';
import { Pages } from './module/social/legionduel/Pages';
import { contentOf } from './module/social/mail/Mail';
import { MailModel } from './module/social/mail/MailModel';

/** What a server says that writes null where others leave a key out. */
const nulls = (...keys: string[]) => Object.fromEntries(keys.map((key) => [key, null])) as never;

/**
 * The page is asked for before it is added, and its last two arguments are the nulls under test.
 */
function pageOfNulls(): void {
  const pages = new Pages();
  pages.next(1);
  pages.add(1, 1, null, null);
}

// The calls are wrapped in functions so that they run inside the expectation, where a throw can be
// caught.
test.each<[string, () => void]>([
  ['a page of mails', () => new MailModel().mailLoad(nulls('m'), true)],
  ['the values of a mail', () => contentOf(nulls('rc', 'content'))],
  ['messages of the chat', () => new ChatModel().pushChatData(nulls('msgs', 'rids'))],
  ['a city', () => new CitywarModel().updateData(nulls('dots', 'ud', 'up', 'rp', 'mvo', 'records'))],
  ['notices of a tower', () => new ClimbModel().pushChatData(nulls('msgs'))],
  ['what fills a line of a log', () => CrusadeConfig.describe(nulls('fill'), 'describe1')],
  ['what a message shares', () => getChatContStr(nulls('svo'))],
  ['a page of a ranking', () => pageOfNulls()],
  ['what a formation has gained', () => new CircleModel().getAttr(nulls('am', 'awm', 'imms'))],
  ['the teams of a building', () => new WarfareModel().getCaptain(nulls('occupied'))],
])('a null in place of %s is none', (_case, take) => {
  // What comes back isn't looked at; a case passes as soon as nothing is thrown.
  expect(take).not.toThrow();
});
