import { Logger } from './logger';

const logger = new Logger('app-routing');

/** A feature whose code does not come leaves the user where they are. */
export function logged<Module>(load: () => Promise<Module>): () => Promise<Module> {
  return async () => {
    try {
      return await load();
    } catch (err) {
      logger.error('err', err);
      throw err;
    }
  };
}
