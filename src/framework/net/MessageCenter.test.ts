/*
 * Checks how `MessageCenter` matches types and owners, and how a dispatch copes with a listener
 * list that changes under it. Each test gets its own centre instead of the shared instance, so no
 * subscription outlives its test.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { MessageCenter } from './MessageCenter';

let center: MessageCenter;
beforeEach(() => {
  center = new MessageCenter();
});

test('a number and its decimal text are one type, and handlers run on their owner', () => {
  const proxy = {
    heard: [] as string[],
    hear(text: string) {
      this.heard.push(text);
    },
  };
  center.addListener(-4601, proxy.hear, proxy);
  // Same text form, handler and owner as the line before, so it adds nothing: otherwise each
  // dispatch would be heard twice.
  center.addListener('-4601', proxy.hear, proxy);
  center.dispatch('-4601', 'first');
  center.dispatch(-4601, 'second');
  center.removeListener('-4601', proxy.hear, proxy);
  center.dispatch(-4601, 'third');
  expect(proxy.heard).toEqual(['first', 'second']);
});

test('listeners that come, go or throw during a dispatch cost no other its turn', () => {
  const logged = vi.spyOn(console, 'error').mockImplementation(() => {});
  const heard: string[] = [];
  const late = () => heard.push('late');
  const removedByOnce = () => heard.push('removed');
  const once = () => {
    heard.push('once');
    center.removeListener('type', once);
    center.removeListener('type', removedByOnce);
    center.addListener('type', late);
  };
  center.addListener('type', once);
  center.addListener('type', removedByOnce);
  center.addListener('type', () => {
    throw new Error('broken listener');
  });
  center.addListener('type', () => heard.push('last'));

  // `removedByOnce` is flagged before its turn and skipped; `late` enters a new list, which this
  // dispatch doesn't walk, so it is first heard in the second one.
  center.dispatch('type');
  expect(heard).toEqual(['once', 'last']);
  expect(logged).toHaveBeenCalledOnce();
  center.dispatch('type');
  expect(heard).toEqual(['once', 'last', 'last', 'late']);
  logged.mockRestore();
});
