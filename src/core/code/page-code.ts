import { inject } from '@angular/core';
import { CodeLoader } from './code-loader.service';

/** The code of a route's page. When it does not come, the user stays where they are and hears why. */
export function pageCode<Code>(load: () => Promise<Code>): () => Promise<Code> {
  return () => inject(CodeLoader).load(load);
}
