import { registerComponents } from '@/engine/ui/registry';
import { JubileeFrame } from './JubileeFrame';
import { PrizeDrawBar } from './PrizeDrawBar';

registerComponents('festival', { JubileeFrame, PrizeDrawBar });
