/*
 * Collects the names of clips and bullets that a list of orders will show and hands them over for
 * keeping. It walks from orders through attacks and blows down to effects, which can hold further
 * effects. Missing names are carried along and dropped only at the end.
 */
import { SkillConfig } from '@/common/config/SkillConfig';
import { keepPictures } from '@/common/display/keepPictures';
import type { Scope } from '@/framework/view/Scope';
import type { Effect, Order } from '../Battle';
import { FightD } from '../FightD';

type Names = readonly (string | undefined)[];

/**
 * Brings what skills and effects show before they are played, and keeps it until the scope ends: a clip that came late
 * would follow the hurt.
 */
export function loadAhead(scope: Scope, orders: readonly Order[]): void {
  const clips = orders.flatMap(clipsOf).flatMap((name) => (name ? `${name}_json` : []));
  const bullets = orders.flatMap(({ skill }) => skill?.bullet || []);
  // Orders often share clips, so each name is asked for once.
  keepPictures(scope, [...new Set([...clips, ...bullets])]);
}

function clipsOf({ skill, before, attacks, disciple }: Order): Names {
  const effects = attacks.flatMap(({ defenders, ...attack }) => [
    ...attack.before,
    ...attack.during,
    ...defenders.flatMap((blow) => blow.effects),
  ]);
  return [
    disciple ? FightD.DISCIPLE_EFFECT : undefined,
    skill?.attackeffect,
    skill?.hiteffect,
    ...[...before, ...effects].flatMap(clipsOfEffect),
  ];
}

function clipsOfEffect({ targets, deed }: Effect): Names {
  const revival = deed?.kind === 'revive' ? clipsOfRow(deed.effectId) : [];
  // Nested effects and rescues are effects themselves, so this calls itself until none are left.
  const others = targets.flatMap(({ effectId, clipSuffix, nested, rescues }) => [
    ...clipsOfRow(effectId, clipSuffix),
    ...[...nested, ...rescues].flatMap(clipsOfEffect),
  ]);
  return [...revival, ...others];
}

function clipsOfRow(effectId: number | undefined, suffix = ''): Names {
  const [first, second] = SkillConfig.getEffect(effectId)?.effectname?.split('|') ?? [];
  // The suffix belongs to the first clip only, as in `FightShow.playEffectClips`: `a|b` with `_2`
  // gives `a_2` and `b`. Both must split names alike, or the wrong clip is loaded.
  return [first && first + suffix, second];
}
