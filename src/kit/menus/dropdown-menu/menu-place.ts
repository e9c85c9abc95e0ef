interface Size {
  width: number;
  height: number;
}

/** Room that the widest menu needs at the right of the pointer. */
const widest = 250;

/** Where a menu opens that was asked for with the pointer: distances from the edges of the window, in pixels. */
export function placeAtPointer(
  pointer: { x: number; y: number },
  anchorBottom: number,
  menuHeight: number,
  window: Size,
): Partial<Record<'left' | 'right' | 'top' | 'bottom', number>> {
  const roomRight = window.width - pointer.x;
  const opensUp = window.height - anchorBottom < menuHeight;
  return {
    ...(roomRight < widest ? { right: roomRight } : { left: Math.max(0, pointer.x - 20) }),
    // A menu that is too high for both sides starts at the window's upper edge.
    ...(opensUp ? { bottom: window.height - Math.max(pointer.y, menuHeight) } : { top: anchorBottom }),
  };
}
