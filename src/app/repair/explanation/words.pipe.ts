import { inject, Pipe, PipeTransform } from '@angular/core';
import { Language } from '../../core/common/language';
import { Words } from './explanation';

/** Translates the pieces of a sentence and joins them. Impure, to follow the language. */
@Pipe({ name: 'words', pure: false })
export class WordsPipe implements PipeTransform {
  private readonly language = inject(Language);

  transform(words: Words, params: Record<string, string> = {}): string {
    const values = Object.fromEntries(
      Object.entries(params).map(([name, value]) => [name, this.language.text(value)]),
    );
    return [words]
      .flat()
      .map((piece) => this.language.text(piece, values))
      .join(' ')
      .replaceAll(' .', '.');
  }
}
