export interface Placement {
  /** The clear box around the element; none when the element is not on screen. */
  focus?: { top: number; left: number; width: number; height: number };
  card: { top: number; left: number };
}

type Box = Pick<DOMRect, 'top' | 'left' | 'bottom' | 'width' | 'height'>;

/** Where the card and its spotlight go, in pixels; a card counts as 300 wide and 250 high. */
export function place(
  element: Box | undefined,
  position: string,
  { width, height }: { width: number; height: number },
): Placement {
  const inside = (left: number) => Math.max(Math.min(left, width - 320), 20);
  const middle = inside(width / 2 - 150);
  if (!element) return { card: { top: height * 0.3, left: middle } };

  const focus = {
    top: element.top - 5,
    left: element.left - 5,
    width: element.width + 10,
    height: element.height + 10,
  };
  if (position === 'center') return { focus, card: { top: height / 2 - 125, left: middle } };
  const below = position === 'bottom' || height - element.bottom > 250;
  const top = below ? element.bottom + 20 : element.top - 270;
  const left = inside(element.left + element.width / 2 - 150);
  return { focus, card: { top: Math.max(top, 20), left } };
}
