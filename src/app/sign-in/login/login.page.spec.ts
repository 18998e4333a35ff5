import { HttpRequest } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { replying } from '../../core/backend/fake-insurer.testing';
import { SmsCode } from '../../core/platform/sms-code';
import { LoginPage } from './login.page';

it.each([
  ['', 'Tu código de Zintra es 904312.\n\na/b+c904311', '904312', false],
  ['', '904312: tu código de Zintra 1234+567/89', '904312', false],
  ['', 'Bienvenido a Zintra 1234+567/89', '', true],
  ['9043', 'Tu código de Zintra es 904312', '9043', true],
])('with "%s" typed, the message "%s" gives the code "%s"', async (typed, sms, token, accepted) => {
  const requests: HttpRequest<unknown>[] = [];
  let arrive!: (message: string) => void;
  const message = new Promise<string>((resolve) => (arrive = resolve));
  TestBed.configureTestingModule({
    providers: [
      replying((request) => (requests.push(request), { codigo: '1' })),
      { provide: SmsCode, useValue: { hash: async () => 'a/b+c', next: () => message } },
    ],
  });
  const fixture = TestBed.createComponent(LoginPage);
  const page = fixture.nativeElement as HTMLElement;
  const find = <Tag extends keyof HTMLElementTagNameMap>(tag: Tag) =>
    vi.waitUntil(() => page.querySelector(`ion-content ${tag}`) as HTMLElementTagNameMap[Tag]);

  const phone = await find('input');
  phone.value = '5518638906';
  phone.dispatchEvent(new Event('input'));
  (await find('form')).requestSubmit();
  const terms = await find('ion-checkbox');
  expect(requests[0].body).toMatchObject({ telefono: '5518638906', hash: 'a/b+c', whats: true });

  terms.click();
  const code = await find('input');
  code.value = typed;
  code.dispatchEvent(new Event('input'));
  await fixture.whenStable();
  expect(terms.checked).toBe(true);
  arrive(sms);
  await message;
  await fixture.whenStable();
  // What a message fills in leaves the terms to the user.
  await vi.waitFor(() => expect([code.value, terms.checked]).toEqual([token, accepted]));

  const newCode = await find('ion-button');
  vi.useFakeTimers();
  newCode.click();
  await vi.advanceTimersByTimeAsync(1_000);
  expect(requests[1].url).toMatch(/5518638906\/hash\/a\/b\+c$/);
});
