type Constructor<Instance, Arguments extends unknown[]> = new (...values: Arguments) => Instance;

const instances = new Map<unknown, unknown>();

/** Base of the framework services: each subclass has one instance, made on first use. */
export abstract class BaseClass {
  /** The one instance of this class. Only the first call's arguments reach the constructor. */
  static getInstance<Instance extends BaseClass, Arguments extends unknown[]>(
    this: Constructor<Instance, Arguments>,
    ...values: Arguments | []
  ): Instance {
    let instance = instances.get(this) as Instance | undefined;
    if (!instance) {
      instance = new this(...(values as Arguments));
      instances.set(this, instance);
    }
    return instance;
  }
}
