/** The back end understood the request and said no. Unless somebody handles it, it is a failure like any other. */
export class Refusal extends Error {
  override readonly name = 'Refusal';

  constructor(
    /** For clients only: a screen gets what a code means, never the code. */
    readonly codigo: string | number,
    /** The back end's own words; may be empty. */
    readonly mensaje: string,
  ) {
    super(`${codigo}: ${mensaje}`);
  }
}

/** Handles a refusal and lets every other failure pass: `send().catch(ifRefused(({ mensaje }) => ...))`. */
export const ifRefused =
  <T>(handle: (refusal: Refusal) => T) =>
  (error: unknown): T => {
    if (error instanceof Refusal) return handle(error);
    throw error;
  };
