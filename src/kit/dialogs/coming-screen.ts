import type { ModelSignal, Type } from '@angular/core';

/** Takes any inputs. */
export type ComingScreen = Record<string, ModelSignal<unknown>>;

/** Stands where a screen is imported whose feature is still to come: the opener rejects, and its log says why. */
export function comingScreen(module: string, screen: string): () => Promise<Type<ComingScreen>> {
  return () => Promise.reject(new Error(`${screen} of ${module} is still to come.`));
}
