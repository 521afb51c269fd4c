/*
 * Checks the joining rules on boards that are drawn as text, one string a row and one sign a
 * piece. Each case goes through `refill` and `chain`, and the count of pieces and the rockets are
 * compared; the last test then lights, turns, burns and refills one column.
 */
import { expect, test } from 'vitest';
import { FuseBoard } from './FuseBoard';
import type { PieceRow } from './MidsummerConfig';

const SIDES: Record<string, string> = {
  '|': '1,3',
  '-': '2,4',
  '+': '1,2,3,4',
  L: '1,2',
  '7': '3,4',
  '.': '',
};

function boardOf(...rows: string[]) {
  const board = new FuseBoard((row, column) => {
    const sign = rows[row]?.[column] ?? '.';
    const [rotation1, rotation2] = [SIDES[sign], sign === '-' ? SIDES['|'] : ''];
    return { turn: 0, kind: { type: sign === '+' ? 4 : 1, rotation1, rotation2 } as PieceRow };
  });
  board.refill();
  return board;
}

// In the fifth case the L opens to the right at column 5, and the 7 below opens to the left at
// column 0. They are neighbours in the flat array, at 5 and 6, yet must not join.
test.each([
  ['a bend to the bottom', ['|', 'L7', '.|', '.|', '.|', '.|'], [7, [1]]],
  ['a fork to two rockets', ['|', '|', '|', '|', '+7', '||'], [8, [0, 1]]],
  ['a top piece that is closed above', ['.7', '.|', '.|', '.|', '.|', '.|'], undefined],
  ['a bottom piece that is closed below', ['|', '|', '|', '|', '|', 'L'], undefined],
  ['ends that only meet round the edge', ['.....L', '7', '|', '|', '|', '|'], undefined],
])('%s', (_, rows, expected) => {
  const chain = boardOf(...rows).chain();
  expect(chain && [chain.pieces.length, chain.rockets]).toEqual(expected);
});

test('a turn joins yellow and red, and yellow wins; a cross never turns', () => {
  const board = boardOf('+', '|', '-', '|', '|', '|');
  const lights = () => [0, 1, 2, 3, 4, 5].map((row) => board.lights().get(board.at(row, 0)!) ?? 'w').join('');
  expect(lights()).toBe('yywrrr');
  expect([board.turn(board.at(0, 0)!), board.turn(board.at(2, 0)!)]).toEqual([false, true]);
  expect(lights()).toBe('yyyyyy');
  for (const piece of board.chain()!.pieces) board.remove(piece);
  expect(board.refill()).toHaveLength(6);
});
