/** In ms and px. Two taps that a person means are further apart, in time or in place. */
const LONGEST_PAUSE = 300;
const FURTHEST = 40;

interface Tap {
  event: MouseEvent;
  /** The page or sheet that it met; null for an alert. */
  page: Element | null;
}

/**
 * The first tap of a double tap can open another page, and the second would then tap whatever stands at the same place
 * there. So a second tap that meets another page than the first is dropped.
 */
export function dropDoubleTaps(): void {
  let last: Tap | undefined;
  const handle = (event: MouseEvent) => {
    if (!event.detail) return; // from a keyboard or a screen reader
    const page = (event.target as Element).closest('.ion-page');
    if (last && last.page !== page && isDouble(last.event, event)) {
      event.preventDefault();
      event.stopImmediatePropagation();
      last = { event, page: last.page }; // a third tap is dropped too
    } else if (event.type === 'click') last = { event, page };
  };
  // The first of the two gives a field the focus, which opens the keyboard.
  document.addEventListener('mousedown', handle, true);
  document.addEventListener('click', handle, true);
}

const isDouble = (first: MouseEvent, second: MouseEvent) =>
  second.timeStamp - first.timeStamp < LONGEST_PAUSE &&
  Math.hypot(second.clientX - first.clientX, second.clientY - first.clientY) < FURTHEST;
