import type { AnimationItem } from 'lottie-web';
import { Logger } from '../../../core/log/logger';
import { prefersReducedMotion } from '../../../core/platform/reduced-motion';

const path = '/assets/lottie/loading.json';
const logger = new Logger('LoadingAnimation');
let parts: ReturnType<typeof load> | undefined;

/** Milliseconds that a plain ring turns first: on a slow line the player would hold up what is waited for. */
const patience = 2500;

/** Player and drawing come with the first longer wait and are kept for all later ones. */
async function load() {
  const response = await fetch(path);
  if (!response.ok) throw new Error(`${path} answered ${response.status}`);
  const drawing = await response.text();
  const { default: player } = await import('lottie-web/build/player/lottie_light');
  return { player, drawing };
}

/** Plays until the function that it gives back is called. */
export function playLoadingAnimation(container: HTMLElement): () => void {
  let animation: AnimationItem | undefined;
  let isWanted = true;
  const begin = async () => {
    if (!parts) await new Promise((resolve) => setTimeout(resolve, patience));
    return isWanted ? (parts ??= load()) : null;
  };
  begin()
    .then((loaded) => {
      if (!loaded || !isWanted) return;
      const { player, drawing } = loaded;
      const standsStill = prefersReducedMotion();
      // The player changes the data that it gets.
      const animationData: unknown = JSON.parse(drawing);
      animation = player.loadAnimation({ container, animationData, renderer: 'svg', autoplay: !standsStill });
      if (standsStill) animation.goToAndStop(37, true);
    })
    .catch((err: unknown) => {
      parts = undefined;
      logger.warn('err', err);
    });
  return () => {
    isWanted = false;
    animation?.destroy();
  };
}
