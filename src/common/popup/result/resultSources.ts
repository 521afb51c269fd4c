import type { Numeric } from '@/framework/helpers/rewards';

/** A jump that helps a player, and the picture of its button. */
interface Advice {
  jumpId: Numeric;
  picture: string;
}

/** What results show of game modules, which fill it in. */
export const resultSources = {
  /** What a player of this level may improve after a defeat, the best advice first. */
  advice: (_level: number): readonly Advice[] => [],
  /** May offer something to a player who has lost. */
  comfort: (): void => {},
  /** The figure of a pet, and its base attributes as tables write them. */
  pet: (_templateId: Numeric): { model: Numeric; attr: string } | undefined => undefined,
  /** A form of the spirit child: its figure, its name and that of its skill. @filledBy Child */
  childForm: (_skinId: Numeric): { model: Numeric; name: string; skillname: string } | undefined => undefined,
};
