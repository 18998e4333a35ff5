import { inject, Pipe, PipeTransform } from '@angular/core';
import { normalizeString } from '../analytics/normalize-string';
import { Filter, SanitizerService } from './sanitizer.service';

type Text = string | null | undefined;

/** Ignores the case of letters if `text` is lower case. */
const has = (field: Text, text: string) => !!field?.toLowerCase().includes(text);

@Pipe({ name: 'filterPolicies' })
export class FilterPoliciesPipe implements PipeTransform {
  transform<Row extends { alias?: Text; poliza?: Text; vehiculo?: Text; descripcionAuto?: Text }>(
    rows: Row[],
    text: Text,
  ): Row[] {
    const search = text?.toLowerCase();
    if (!search) return rows;
    return rows.filter(({ alias, poliza, vehiculo, descripcionAuto }) =>
      [alias, poliza, vehiculo, descripcionAuto].some((field) => has(field, search)),
    );
  }
}

@Pipe({ name: 'filterStates' })
export class FilterStatesPipe implements PipeTransform {
  transform<Row extends { nombre?: Text }>(rows: Row[], text: Text): Row[] {
    const search = text?.toLowerCase();
    return search ? rows.filter(({ nombre }) => has(nombre, search)) : rows;
  }
}

interface ReportCard {
  causa?: Text;
  /** The cause as the card names it, in the language in use. */
  causaParsed?: Text;
  alias?: Text;
  poliza?: Text;
  reporte?: Text;
  fechaReporte?: Text;
  vehiculo?: Text;
  pt?: boolean;
  states?: { text: string }[];
}

/** Searches what a card shows, and by the report types of the history. Accents and capitals make no difference. */
@Pipe({ name: 'filterReports' })
export class FilterReportsPipe implements PipeTransform {
  transform<Card extends ReportCard>(cards: Card[], text: Text): Card[] {
    if (!text || text === 'TODOS') return cards;
    const search = normalizeString(text);
    const shown = ({ states = [], ...card }: ReportCard) => [
      ...[card.causa, card.causaParsed, card.alias, card.poliza, card.reporte],
      ...[card.fechaReporte, card.vehiculo, ...states.map((state) => state.text)],
      card.pt && 'PERDIDA TOTAL', // no cause: collisions and thefts become one
    ];
    return cards.filter((card) =>
      shown(card).some((field) => field && normalizeString(field).includes(search)),
    );
  }
}

@Pipe({ name: 'sanitize' })
export class SanitizePipe implements PipeTransform {
  private readonly sanitizer = inject(SanitizerService);

  transform(value: Text | number, tipo?: Filter): string {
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
