/*
 * Checks that a caught thing leaves the field's count at once while its picture stays in the layer
 * for a while, and that clearing the field takes such leftovers off too.
 */
import '@test/theme';
import { expect, test } from 'vitest';
import { Group } from '@/engine/ui/Group';
import { Field } from './Field';

test('what is caught meets nothing any more, but is seen for a moment, unless the game is over', () => {
  const layer = new Group();
  const field = new Field<string>(layer);
  const [first, second] = ['zongzi', 'flake'].map((data) => field.add(data, { x: 100, y: 100 }));
  field.collect(first!, 1);
  field.collect(first!, 1);
  expect([field.has(first!), field.size, layer.children.length]).toEqual([false, 1, 2]);
  field.collect(second!, 3);
  field.clear();
  expect(layer.children).toHaveLength(0);
  expect(field.add('barrel', { x: 0, y: 0 }).children).toHaveLength(0);
});
