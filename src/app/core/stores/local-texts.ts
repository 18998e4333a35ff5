/** In a browser, local storage also holds the key-value store and the stand-in for the device's identifier. */
const NOT_LOCAL_TEXTS = /^(CapacitorStorage\.|deviceId$)/;

/** The writes that a full local storage refused. */
const unsaved = new Map<string, string>();

/** Unencrypted texts in the web view's local storage. What a full storage refuses is kept until the app closes. */
export const localTexts = {
  get: (key: string): string | null => unsaved.get(key) ?? localStorage.getItem(key),

  /** Null removes the text. */
  set(key: string, text: string | null): void {
    unsaved.delete(key);
    if (text === null) return localStorage.removeItem(key);
    try {
      localStorage.setItem(key, text);
    } catch (error) {
      console.warn(`Local storage refused '${key}'`, error);
      unsaved.set(key, text);
    }
  },

  clear(): void {
    unsaved.clear();
    for (const key of Object.keys(localStorage)) {
      if (!NOT_LOCAL_TEXTS.test(key)) localStorage.removeItem(key);
    }
  },
};
