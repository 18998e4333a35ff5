import { TestBed } from '@angular/core/testing';
import { AlertController } from '@ionic/angular/alert-controller';
import { TranslateService } from '@ngx-translate/core';
import es from '../../../assets/i18n/es.json';
import { AlertsService } from './alerts.service';
import { isDropped } from './dropped';

describe('AlertsService', () => {
  const closed = vi.fn(async () => ({}));
  const create = vi.fn(async (options: any) => ({
    present: async () => shown.push(options),
    onDidDismiss: closed,
  }));
  let shown: any[];
  let alerts: AlertsService;

  beforeEach(() => {
    shown = [];
    TestBed.configureTestingModule({
      providers: [{ provide: AlertController, useValue: { create } }],
    });
    const translate = TestBed.inject(TranslateService);
    translate.setTranslation('es', es);
    translate.use('es');
    alerts = TestBed.inject(AlertsService);
  });

  it.each([
    ['alertServiceError', 'ORA-00942', 'Favor de intentarlo más tarde', '', 'ACEPTAR'],
    ['alertServiceErrorWithMsgBeneficios', 'Sin datos.', 'Mis Beneficios', 'Sin datos.', 'ACEPTAR'],
    ['tell', 'COMMON', 'COMMON', '', 'ACEPTAR'],
    ['showAlert', '', '¡Atención!', 'Intenta más tarde', 'ACEPTAR'],
    ['showErrorAlert', 'Asistencia', 'Asistencia', 'Favor de intentarlo más tarde', 'OK'],
  ] as const)('%s(%j) shows "%s", "%s"', async (name, argument, header, message, button) => {
    await alerts[name](argument);
    expect(shown).toMatchObject([{ header, message, buttons: [{ text: button }] }]);
  });

  it('shows once what fails together, and again what fails later', async () => {
    let close!: () => void;
    closed.mockReturnValueOnce(new Promise((resolve) => (close = () => resolve({}))));
    await Promise.all([alerts.alertServiceError(), alerts.alertServiceError()]);
    expect(shown).toHaveLength(1);
    close();
    await vi.waitFor(async () => {
      await alerts.alertServiceError();
      expect(shown).toHaveLength(2);
    });
  });

  it('asks a question once: only the first asker acts on the answer', async () => {
    let answer!: () => void;
    closed.mockReturnValueOnce(new Promise((resolve) => (answer = () => resolve({ role: 'OK' }))));
    const ask = () => alerts.ask('?', '', [{ text: 'OK' }]);
    const first = ask();
    await expect(ask()).rejects.toSatisfy(isDropped);
    answer();
    expect(await first).toBe('OK');
    expect(shown).toHaveLength(1);
  });

  it('takes no question that the app closed for an answer', async () => {
    closed.mockResolvedValue({});
    await expect(alerts.ask('?', '', [{ text: 'OK' }])).rejects.toSatisfy(isDropped);
  });

  it.each([
    ['ALERTS.CONTINUE', 'ALERTS.CONTINUE'],
    ['backdrop', undefined],
  ])('answers an alert closed by %s with %s', async (role, answer) => {
    closed.mockResolvedValue({ role });
    const buttons = [{ text: 'ALERTS.DISCARD' }, { text: 'ALERTS.CONTINUE', main: true }];
    expect(await alerts.ask('?', '', buttons)).toBe(answer);
    expect(shown[0].buttons.map(({ text }: any) => text)).toEqual(['Descartar', 'Continuar']);
  });
});
