import { inject, Pipe, PipeTransform } from '@angular/core';
import { normalizeString } from '../analytics/normalize-string';
import { SanitizerService } from './sanitizer.service';

type Text = string | null | undefined;

/** Ignores the case of letters if `text` is lower case. */
const has = (field: Text, text: string) => !!field?.toLowerCase().includes(text);

@Pipe({ name: 'filterPolicies' })
export class FilterPoliciesPipe implements PipeTransform {
  transform<Row extends { alias?: Text; poliza?: Text }>(rows: Row[], text: Text): Row[] {
    const search = text?.toLowerCase();
    if (!search) return rows;
    return rows.filter(({ alias, poliza }) => has(alias, search) || poliza?.includes(search));
  }
}

@Pipe({ name: 'filterStates' })
export class FilterStatesPipe implements PipeTransform {
  transform<Row extends { nombre?: Text }>(rows: Row[], text: Text): Row[] {
    const search = text?.toLowerCase();
    return search ? rows.filter(({ nombre }) => has(nombre, search)) : rows;
  }
}

/** Searches by what is typed, and by the report types of the history. Accents and capitals make no difference. */
@Pipe({ name: 'filterReports' })
export class FilterReportsPipe implements PipeTransform {
  transform<
    Card extends { causa?: Text; alias?: Text; poliza?: Text; reporte?: Text; pt?: boolean },
  >(cards: Card[], text: Text): Card[] {
    if (!text || text === 'TODOS') return cards;
    const search = normalizeString(text);
    return cards.filter(({ causa, alias, poliza, reporte, pt }) =>
      // A total loss is no cause: collisions and thefts become one.
      [causa, alias, poliza, reporte, pt ? 'PERDIDA TOTAL' : ''].some(
        (field) => field && normalizeString(field).includes(search),
      ),
    );
  }
}

@Pipe({ name: 'sanitize' })
export class SanitizePipe implements PipeTransform {
  private readonly sanitizer = inject(SanitizerService);

  transform(value: Text | number, tipo?: string): string {
    return value ? this.sanitizer.sanitize(value, tipo) : '';
  }
}

/** A text whose lines were broken for a narrower place: `{{ 'TAB1.THEFT' | translate | oneLine }}` */
@Pipe({ name: 'oneLine' })
export class OneLinePipe implements PipeTransform {
  transform(text: string): string {
    return text.replaceAll(/ *<br( \/)?> */g, ' ');
  }
}

/** For a back end's names and addresses. Unlike Angular's `titlecase` it makes "San-Pedro" of "SAN-PEDRO". */
@Pipe({ name: 'wordCase' })
export class WordCasePipe implements PipeTransform {
  transform(text: Text): string {
    const words = /([\p{L}\p{N}])([\p{L}\p{M}\p{N}]*)/gu;
    return (text ?? '').replace(
      words,
      (_, first: string, rest: string) => first.toUpperCase() + rest.toLowerCase(),
    );
  }
}

/** "800 555 0123": ten digits in groups that are easy to read out, and never broken across lines. */
@Pipe({ name: 'phoneNumber' })
export class PhoneNumberPipe implements PipeTransform {
  transform(digits: Text): string {
    return (digits ?? '').replace(/^(\d{3})(\d{3})(\d{4})$/, '$1\u00a0$2\u00a0$3');
  }
}
