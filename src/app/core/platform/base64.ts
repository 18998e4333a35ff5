/** The bytes of a file as Base64 text. The browser encodes in the background, so a large file does not freeze the page. */
export async function toBase64(file: Blob): Promise<string> {
  return (await toDataAddress(file)).split(',')[1] ?? '';
}

/** "data:", the file's type, ";base64," and its Base64 text. */
export function toDataAddress(file: Blob): Promise<string> {
  return new Promise((resolve, reject) => {
    const reader = new FileReader();
    reader.onload = () => resolve(reader.result as string);
    reader.onerror = () => reject(reader.error!);
    reader.readAsDataURL(file);
  });
}

/** The bytes that a Base64 text stands for; fails when it is none. */
export function fromBase64(text: string): Uint8Array<ArrayBuffer> {
  const letters = atob(text);
  const bytes = new Uint8Array(letters.length);
  // A loop, because `Uint8Array.from` with a callback blocks the page on a large document.
  for (let i = 0; i < bytes.length; i++) bytes[i] = letters.charCodeAt(i);
  return bytes;
}
