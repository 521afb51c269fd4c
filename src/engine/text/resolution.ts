import { textTextures } from './textTextures';

/** Pixels for a point of the stage. Texts on the stage are painted anew when it changes. */
export function setTextResolution(value: number): void {
  textTextures.resolution = value;
}
