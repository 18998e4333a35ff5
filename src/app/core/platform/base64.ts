/** The bytes of a file as Base64 text. */
export async function toBase64(file: Blob): Promise<string> {
  return (await toDataAddress(file)).split(',')[1];
}

export function toDataAddress(file: Blob): Promise<string> {
  return new Promise((resolve, reject) => {
    const reader = new FileReader();
    reader.onload = () => resolve(reader.result as string);
    reader.onerror = () => reject(reader.error);
    reader.readAsDataURL(file);
  });
}

/** The bytes that a Base64 text stands for; fails when it is none. */
export const fromBase64 = (text: string) =>
  Uint8Array.from(atob(text), (letter) => letter.charCodeAt(0));
