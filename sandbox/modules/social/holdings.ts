/*
 * Works out a player's power for five ranking boards and gathers, in one body, the details of what
 * he has grown. Both ask the growth modules themselves, by the state that the player keeps under
 * each module's name, so nothing is stored here. Importing it is enough to register the boards;
 * the details are read anew at each call.
 */
import type { Body, Player, SandboxModule } from '@sandbox/module';
import child from '@sandbox/modules/growth/child';
import circle from '@sandbox/modules/growth/circle';
import fabao from '@sandbox/modules/growth/fabao/fabao';
import god from '@sandbox/modules/growth/god';
import gong from '@sandbox/modules/growth/gong';
import lingbao from '@sandbox/modules/growth/lingbao/lingbao';
import pet from '@sandbox/modules/growth/pet/pet';
import sword from '@sandbox/modules/growth/sword';
import { powerOf } from '@sandbox/roleAttributes';
import { standings } from '@sandbox/standings';
import { RankIds } from '@/common/rank/RankIds';
import type { MessageName } from '@/framework/ids/ProtoType';

/** What a player has himself of what the hall's boards go by. */

function powerFrom(module: SandboxModule, name: string, player: Player): number {
  const attributes = module.attributes?.(player.stateOf(name), player) ?? [];
  // A module without attributes gives an empty list, and so a power of 0.
  return attributes.reduce((power, each) => power + powerOf(player, each), 0);
}

/**
 * The name is the key of the module's state in the player, so it has to fit the module beside it.
 */
const powers: [board: number, module: SandboxModule, name: string][] = [
  [RankIds.Ltxl, child, 'child'],
  [RankIds.LingBaoAllXianLi, lingbao, 'lingbao'],
  [RankIds.Sword, sword, 'sword'],
  [RankIds.Circle, circle, 'circle'],
  [RankIds.God, god, 'god'],
];
for (const [board, module, name] of powers) standings.set(board, (player) => powerFrom(module, name, player));

/** What his own screens load. */
function loaded<Loaded>(module: SandboxModule, name: string, request: MessageName, player: Player): Loaded {
  const answer = module.replies?.[request];
  // An answer may be fixed or a function. A function gets an empty request here, so it must not
  // depend on any of its fields.
  const reply = typeof answer === 'function' ? answer({}, player.stateOf(name), player) : answer;
  return (reply?.body ?? {}) as Loaded;
}

/** By the keys of the hall's details. */
export function holdings(player: Player): Body {
  const load = <Loaded>(module: SandboxModule, name: string, request: MessageName) =>
    loaded<Loaded>(module, name, request, player);
  const { pvs } = load<{ pvs: Body[] }>(pet, 'pet', 'PET_LOAD_REQ');
  const { methods } = load<{ methods: Body[] }>(gong, 'gong', 'METHOD_LOAD_REQ');
  const { fvs } = load<{ fvs: Body[] }>(fabao, 'fabao', 'FABAO_LOAD_REQ');
  const { ch, skn, skl } = load<Body>(child, 'child', 'CHILD_LOAD_REQ');
  const { lbs } = load<{ lbs: Body[] }>(lingbao, 'lingbao', 'SOULTREASURE_LOAD_REQ');
  const { svo } = load<{ svo: Body[] }>(sword, 'sword', 'SWORD_LOAD_REQ');
  const { gs } = load<{ gs: Body[] }>(god, 'god', 'GOD_LOAD_REQ');
  return {
    pet: Object.values(pvs)[0],
    methods,
    fvs: fvs.filter(({ act }) => act),
    cvo: { ch, skn, skl, sc: powerFrom(child, 'child', player) },
    sts: lbs,
    svo,
    clvo: load(circle, 'circle', 'CIRCLE_LOAD_REQ'),
    gvo: gs.find(({ isa }) => isa),
  };
}
