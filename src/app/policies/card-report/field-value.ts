import { fields, text, tryRead } from '../../core/common/shapes';

const Field = fields({ fieldName: text, fieldValue: text });

/** A field that was read from a card, wherever the reply holds its `fieldName` and `fieldValue`. */
export function fieldValue(reply: unknown, name: string): string | undefined {
  if (!reply || typeof reply !== 'object') return undefined;
  const field = tryRead(Field, reply);
  if (field?.fieldName === name) return field.fieldValue.trim() || undefined;
  for (const part of Object.values(reply)) {
    const value = fieldValue(part, name);
    if (value) return value;
  }
  return undefined;
}
