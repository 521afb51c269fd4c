import { registerComponents } from '@/engine/ui/registry';
import { FourNumGuess } from './FourNumGuess';
import { PrizeRing } from './PrizeRing';
import { StageBar } from './StageBar';

registerComponents('lottery', { FourNumGuess, PrizeRing, StageBar });
