/** A field that was read from a card, wherever the reply holds its `fieldName` and `fieldValue`. */
export function fieldValue(reply: any, name: string): string | undefined {
  if (!reply || typeof reply !== 'object') return undefined;
  if (reply.fieldName === name) return String(reply.fieldValue ?? '').trim() || undefined;
  for (const part of Object.values(reply)) {
    const value = fieldValue(part, name);
    if (value) return value;
  }
  return undefined;
}
