/*
 * Makes the one loader and gives `pictures` its functions, which pass on to it; they are set when
 * this module is first imported.
 */
import { Texture } from 'pixi.js';
import { pictures } from '../ui/pictures';
import { ResourceLoader } from './ResourceLoader';

/** The resources of the client. */
export const resources = new ResourceLoader();

pictures.get = (name) => asTexture(resources.getRes(name));
pictures.load = async (name) => asTexture(await resources.getResAsync(name));
pictures.isComing = (name) => resources.isLoading(name);
pictures.want = (name, come) => resources.want(name, come);
pictures.hold = (picture) => resources.hold(picture);

function asTexture(value: unknown): Texture | undefined {
  // A name may also stand for a sheet or JSON.
  return value instanceof Texture ? value : undefined;
}
