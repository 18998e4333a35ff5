/** Ends work whose result nobody wants any more. It is no failure: no alert shows for it. */
export const dropped = () => new DOMException('No longer wanted', 'AbortError');

export const isDropped = (error: unknown) => (error as Error | undefined)?.name === 'AbortError';
