import { requireSkins } from '../tools/command';

/** Runs once before all test files, so that they wear the skins as they are now. */
export const setup = requireSkins;
