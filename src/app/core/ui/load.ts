import {
  computed,
  effect,
  inject,
  linkedSignal,
  resource,
  ResourceLoader,
  Signal,
  untracked,
} from '@angular/core';
import { AlertsService } from '../common/alerts.service';

export interface Load<Value> {
  /** Undefined until the first answer. It never throws, and stays during a reload and after a failed one. */
  readonly value: Signal<Value | undefined>;
  readonly isLoading: Signal<boolean>;
  readonly failed: Signal<boolean>;
  /** Asks again, unless a request is under way. */
  reload(): void;
}

/**
 * What a screen reads: Angular's `resource`, safe to use in a template. It loads again when `params` change, waits
 * while they are undefined, and drops an answer to older `params` or to a page that is gone.
 *
 *     readonly file = load({ params: this.report, loader: ({ params }) => this.client.file(params) });
 *     @if (file.value(); as file) { ... } @else { <app-load [of]="file" /> }
 *
 * With `alert` a failure also shows the common alert, as soon as the page is shown.
 */
export function load<Value, Params = null>(options: {
  params?: () => Params;
  loader: ResourceLoader<Value, Params>;
  alert?: boolean;
}): Load<Value> {
  const alerts = inject(AlertsService);
  const params = computed(options.params ?? (() => null as Params));
  const source = resource({ params, loader: options.loader });
  const value = linkedSignal<{ params: Params; answer?: { value: Value } }, Value | undefined>({
    source: () => ({
      params: params(),
      answer: source.status() === 'resolved' ? { value: source.value() as Value } : undefined,
    }),
    computation: ({ params, answer }, previous) => {
      if (answer) return answer.value;
      return previous?.source.params === params ? previous?.value : undefined;
    },
  });
  const failed = computed(() => source.status() === 'error');
  effect(() => {
    value(); // Read on every change; else the last value is lost on reload.
    if (!failed()) return;
    const error = source.error();
    if (options.alert) untracked(() => void alerts.alertServiceError(error));
    else console.warn(error);
  });
  return { value, failed, isLoading: source.isLoading, reload: () => void source.reload() };
}
