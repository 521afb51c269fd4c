/*
 * Tests of the logs and notices that the model keeps, and of how a log shows its lines. Each test
 * starts from a new LogModel and the same small tables, set before it, in which three logs hold 3
 * lines each. The chat controller is shared by all tests, with its model's notify replaced by a
 * counter that is cleared each time.
 */
import '@test/theme';
import '@/common/components';
import { beforeEach, expect, test, vi } from 'vitest';
import { LogConfig } from '@/common/log/LogConfig';
import type { LogLine } from '@/common/log/LogLine';
import { LogScroller } from '@/common/log/LogScroller';
import { LogType } from '@/common/log/LogType';
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { BaseController } from '@/framework/module/BaseController';
import { BaseModel } from '@/framework/module/BaseModel';
import { LogModel } from './LogModel';

const { DAILY, JOURNAL, CAVE } = LogType;
/**
 * One number serves as tid and st, so a line with a higher number is higher in both.
 */
const line = (tid: number) => ({ tid, fills: [], st: tid });
const chat = new BaseController(ControllerConst.Chat, new BaseModel());
const told = vi.spyOn(chat.model, 'notify').mockImplementation(() => {});
let model: LogModel;

beforeEach(() => {
  told.mockClear();
  App.ControllerManager.register(ControllerConst.Chat, chat);
  const rows = [DAILY, JOURNAL, CAVE].map((type) => [type, { recordcount: 3, describe: '' }]);
  LogConfig.initConfig({
    chat_base: Object.fromEntries(rows),
    chat_common: { 1: { content: 'old' }, 2: { content: 'two' } },
    chat_cave: { 1: { content: 'new' } },
  });
  model = new LogModel();
});

const ids = (type: number) => model.allLogDic[type]?.map(({ tid }) => tid);

test('a log keeps its newest lines, and a line may belong to several', () => {
  // Five lines against a limit of 3 leave the last three, and a whole log sent this way does not
  // notify the chat.
  model.updateData({ t: { [CAVE]: [1, 2, 3, 4, 5].map(line) } });
  expect([ids(CAVE), told.mock.calls.length]).toEqual([[3, 4, 5], 0]);
  model.updateData({
    cpvs: [
      { ...line(6), ups: [CAVE, DAILY] },
      { ...line(7), ups: [JOURNAL] },
    ],
  });
  expect([ids(CAVE), ids(DAILY), ids(JOURNAL)]).toEqual([[4, 5, 6], [6], [7]]);
  expect(told).toHaveBeenCalledOnce();
});

test('a later table of texts goes before an earlier one', () => {
  // Text 1 stands in both tables and the cave's wins, 2 is only in the common one, and 3 is in
  // neither.
  expect([1, 2, 3].map((id) => LogConfig.getLogById(id)?.content)).toEqual(['new', 'two', undefined]);
});

test('a log says that it holds nothing, but only once the server has sent it', () => {
  const log = new LogScroller();
  const shown = () => log.logCont.children.map((line) => (line as LogLine).textLb.text);
  log.logType = CAVE;
  log.updateLogs(model);
  expect(shown()).toEqual([]);
  model.beginLog(CAVE);
  log.updateLogs(model);
  expect(shown()).toEqual(['暂无记录']);
  model.updateData({ cpvs: [{ ...line(2), ups: [CAVE] }] });
  model.beginLog(CAVE);
  log.updateLogs(model);
  expect(shown()).toEqual(['two']);
});

test('the same lines that come anew leave their reader where he is', () => {
  const log = new LogScroller();
  log.logType = CAVE;
  const load = () => {
    model.updateData({ t: { [CAVE]: [1, 2].map(line) } });
    log.updateLogs(model);
    return log.logCont.children[0];
  };
  // toBe compares identity: the second load brings equal lines in new objects, yet the first child
  // must be the very same one, not one built again.
  expect(load()).toBe(load());
});

test('new notices stand first, then the more important ones', () => {
  const notice = (id: number, showOrder: number, isRead?: number) => ({
    ...{ id, showOrder, title: '', context: '' },
    ...(isRead !== undefined && { isRead }),
  });
  model.updateData({ notices: [notice(1, 9, 1), notice(2, 1), notice(4, 5, 0), notice(3, 5)] });
  const order = () => model.sortedNotices.map(({ id }) => id);
  // Notice 1 is last in spite of its showOrder of 9, because it is read. 3 and 4 tie at 5 and the
  // lower id goes first, though it was sent later; isRead 0 counts the same as none.
  expect(order()).toEqual([3, 4, 2, 1]);
  model.readNotice(3);
  model.updateData({});
  // Once read, 3 falls behind 1, as among the read ones 5 is below 9.
  expect(order()).toEqual([4, 2, 1, 3]);
});
