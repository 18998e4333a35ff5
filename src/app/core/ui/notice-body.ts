import { useIcons } from './icons';

type Value = string | number | null | undefined;

/**
 * What a notice says, as a page or as a window. Texts are dictionary keys, whose markup is shown. Any other text,
 * and every value, is shown as plain text.
 */
export interface NoticeBody {
  /** One to three imported duotone icons, the subject first. */
  picture: Record<string, string>;
  tone?: 'success' | 'danger';
  title: string;
  /** One paragraph or several. */
  text?: string | string[];
  /** For the placeholders of the title and the text. */
  params?: Record<string, Value>;
}

/** Ready for `[innerHTML]="title | translate: params"`: escaping changes no key, only texts that are none. */
export const toView = ({ picture, title, text = [], params = {} }: NoticeBody) => ({
  icons: useIcons(picture),
  title: escapeHtml(title),
  paragraphs: [text].flat().filter(Boolean).map(escapeHtml),
  params: Object.fromEntries(
    Object.entries(params).map(([name, value]) => [name, escapeHtml(value)]),
  ),
});

const escapeHtml = (value: Value) =>
  String(value ?? '')
    .replaceAll('&', '&amp;')
    .replaceAll('<', '&lt;');
