import { basename } from 'node:path';
import { RECLUSE } from '@sandbox/account/Accounts';
import type { Content } from '@sandbox/content';
import { exchangeOf, noteReply } from '@sandbox/game/exchanges';
import { World } from '@sandbox/game/World';
import type { Player, Reply, SandboxModule } from '@sandbox/module';
import { accountOf } from './events';

/** How many seconds of the game each situation is watched. */
const SECONDS = 120;

type Situation = (player: Player, world: World) => Reply['pushes'] | undefined;

/**
 * Hears what the sandbox says where a tour stays too short: in each situation that a module's file describes it is asked
 * once more what tests and tours have asked, and then watched for a while, as contests go on and others act.
 */
export function watch({ modules: files, tables }: Content): void {
  const { now } = Date;
  let ahead = 0;
  Date.now = () => now() + ahead;
  try {
    for (const [path, module] of Object.entries(files)) {
      const name = basename(path, '.ts');
      const asked = Object.keys(module.replies ?? {}).flatMap((request) => exchangeOf(request) ?? []);
      const first = asked.filter(({ message }) => /LOAD|ENTER/.test(message));
      for (const enter of situationsOf(name, module)) {
        for (const last of [undefined, ...asked]) {
          const world = new World(files, tables);
          const player = world.player(accountOf(enter ? 'baihe' : RECLUSE), 1);
          const hear = (pushes: Reply['pushes']) => noteReply('', { pushes: pushes ?? {} });
          hear(enter?.(player, world));
          for (const { message, body = {} } of last ? [...first, last] : first)
            noteReply(message, world.answer(message, body, player));
          if (last) continue;
          for (let second = 0; module.beat && second < SECONDS; second++) {
            ahead += 1000;
            hear(module.beat(player.stateOf(name), player));
          }
          hear(module.newDay?.(player.stateOf(name), player));
        }
      }
    }
  } finally {
    Date.now = now;
  }
}

/** Nothing for a veteran as he is; a newcomer where the visits bring him, and at each stage of the contests. */
function situationsOf(name: string, { visits = [], stages = {} }: SandboxModule): (Situation | undefined)[] {
  const given = visits.flatMap((visit) => ('given' in visit && visit.given ? [visit.given] : []));
  const chosen = Object.entries(stages).flatMap(([contest, changes]) =>
    Object.keys(changes).map((stage) => [contest, stage] as const),
  );
  return [
    undefined,
    ...given.map(
      (bring): Situation =>
        (player) =>
          void bring(player.stateOf(name), player),
    ),
    ...chosen.map(
      ([contest, stage]): Situation =>
        (player, world) =>
          world.chooseStage(contest, stage)?.(player),
    ),
  ];
}
