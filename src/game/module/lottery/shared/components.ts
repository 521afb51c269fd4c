/*
 * Registers the shared lottery parts under `lottery`; importing the module is enough, as it
 * exports nothing.
 */
import { registerComponents } from '@/engine/ui/registry';
import { FourNumGuess } from './FourNumGuess';
import { LuckyBar } from './LuckyBar';
import { LuckyMark } from './LuckyMark';
import { PrizeRing } from './PrizeRing';
import { StageBar } from './StageBar';

registerComponents('lottery', { FourNumGuess, LuckyBar, LuckyMark, PrizeRing, StageBar });
