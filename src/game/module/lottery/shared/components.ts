import { registerComponents } from '@/engine/ui/registry';
import { FourNumGuess } from './FourNumGuess';
import { PrizeRing } from './PrizeRing';

registerComponents('lottery', { FourNumGuess, PrizeRing });
