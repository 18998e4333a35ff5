import { TestBed } from '@angular/core/testing';
import { BackEnd } from '../../core/backend/back-end';
import { SmsCode } from '../../core/platform/sms-code';
import { LoginPage } from './login.page';
import { provideTranslateService } from '@ngx-translate/core';

it('reads the code from the message, and leaves the terms to the user', async () => {
  const backEnd = { post: vi.fn(async () => ({ codigo: '1' })), get: vi.fn(async () => ({})) };
  let arrive!: (message: string) => void;
  const message = new Promise<string>((resolve) => (arrive = resolve));
  TestBed.configureTestingModule({
    providers: [
      provideTranslateService(),
      { provide: BackEnd, useValue: backEnd },
      { provide: SmsCode, useValue: { hash: async () => 'a/b+c', next: () => message } },
    ],
  }).overrideComponent(LoginPage, { set: { template: '', imports: [] } });
  const page: any = TestBed.createComponent(LoginPage).componentInstance;
  await Promise.resolve();

  page.formRegisterPhone.phone().value.set('5518638906');
  await page.registerPhone();
  expect(backEnd.post.mock.lastCall?.slice(0, 2)).toEqual([
    expect.stringMatching(/registro\/telefono$/),
    expect.objectContaining({ telefono: '5518638906', hash: 'a/b+c', whats: true }),
  ]);

  page.formTokenConfirm.acceptConditions().value.set(true);
  arrive('Tu código de Zintra es 904312');
  await vi.waitFor(() =>
    expect(page.formTokenConfirm().value()).toEqual({ token: '904312', acceptConditions: false }),
  );

  vi.useFakeTimers();
  page.starTimer();
  vi.advanceTimersByTime(1_000);
  expect(backEnd.get.mock.lastCall?.at(0)).toMatch(/5518638906\/hash\/a\/b\+c$/);
  vi.useRealTimers();
});
