/** In ms and px. Two taps that a person means are further apart, in time or in place. */
const LONGEST_PAUSE = 300;
const FURTHEST = 40;
/** In ms. A tap that waited for a page is handled right after that is drawn. */
const LATEST = 1_000;

interface Tap {
  event: MouseEvent;
  /** The page or sheet that it met; null for an alert. */
  page: Element | null;
  /** Of the page, which can have several steps. */
  title?: string | null;
}

/**
 * The first tap of a double tap can open another page, and the second would then tap whatever stands at the same place
 * there. So a second tap that meets another page or step than the first is dropped, and on a slow phone any tap that was
 * made before the page could be seen.
 */
export function dropDoubleTaps(): void {
  let last: Tap | undefined;
  let entered: Node | undefined;
  let seenSince = 0;
  const waitForDrawing = ({ target }: Event) => {
    if ((target as Element).closest('ion-modal')) return; // seen since it began to slide in
    entered = target as Node;
    seenSince = Infinity;
    requestAnimationFrame(() => (seenSince = performance.now()));
  };
  const handle = (event: MouseEvent) => {
    if (!event.detail) return; // from a keyboard or a screen reader
    const page = (event.target as Element).closest('.ion-page');
    const title = page?.querySelector('h1')?.textContent;
    const isElsewhere = last && (last.page !== page || last.title !== title);
    const isUnseen =
      entered?.contains(event.target as Node) &&
      event.timeStamp < seenSince &&
      performance.now() - seenSince < LATEST;
    if (isUnseen || (last && isElsewhere && isDouble(last.event, event))) {
      event.preventDefault();
      event.stopImmediatePropagation();
    } else if (event.type === 'click') last = { event, page, title };
  };
  document.addEventListener('ionViewDidEnter', waitForDrawing, true);
  // The first of the two gives a field the focus, which opens the keyboard.
  document.addEventListener('mousedown', handle, true);
  document.addEventListener('click', handle, true);
}

const isDouble = (first: MouseEvent, second: MouseEvent) =>
  second.timeStamp - first.timeStamp < LONGEST_PAUSE &&
  Math.hypot(second.clientX - first.clientX, second.clientY - first.clientY) < FURTHEST;
