import { test } from './android.ts';
import { takePhotos } from './steps/express.ts';
import { expect } from './fixtures.ts';
import { answerAlert, field, pickFile, pressBack, tap } from './taps.ts';

test("on Android the app signs in, gets messages and links, and uses the phone's facilities", async ({
  page,
  android,
  number,
  sandbox,
}) => {
  test.slow(); // one start for all facilities
  const { claims } = await sandbox({
    customer: { policies: 1, claims: [{}, { state: 'express' }] },
  });
  const { reporte } = claims[0];
  const link = (view: string) =>
    android.emit('App.appUrlOpen', { url: `zintra://open?view=${encodeURIComponent(view)}` });

  await test.step('the start, and a link', async () => {
    await page.goto('/');
    await expect(page).toHaveURL('/onboarding');
    await android.called('SystemBars.setStyle', { style: 'DARK' });
    await android.called('FirebaseAnalytics.setEnabled', { enabled: true });
    android.answers['SmsCode.hash'] = () => ({ value: 'app-hash' });
    await link('login');
  });

  await test.step('the code is read from the SMS, and the terms open over the app', async () => {
    android.answers['SmsCode.next'] = () => ({ value: 'Tu código es 123456\n\napp-hash' });
    await field(page, 'Celular').fill(number);
    await tap(page, 'Enviar código');
    await expect(field(page, 'Código')).toHaveValue('123456');
    await tap(page, /condiciones/i);
    await android.called('Browser.open', { url: expect.stringContaining('aviso-de-privacidad') });
    await page.getByRole('checkbox').tap();
    await tap(page, 'Validar');
    await expect(page.getByText(reporte)).toBeVisible();
    await android.called('FirebaseAnalytics.logEvent');
    await android.called('FirebaseMessaging.removeAllDeliveredNotifications');
  });

  await test.step('the sign-in outlasts a restart, and the insurer has the push token', async () => {
    await tap(page, 'Saltar');
    await android.called('Preferences.set', { key: 'tutorial_seen' });
    await page.goto('/');
    await expect(page.getByText(reporte)).toBeVisible();
    const { log } = await sandbox({ log: true });
    expect(log!.map(({ body }): unknown => body)).toEqual(
      expect.arrayContaining([
        expect.objectContaining({ uuid: `android-${number}`, hash: 'app-hash' }),
        { telefono: number, token: `token-${number}` },
      ]),
    );
  });

  await test.step('messages, received and tapped', async () => {
    const message = (idNotificacion: string) => ({
      notification: { data: { idNotificacion, reporte } },
    });
    await android.emit('FirebaseMessaging.notificationReceived', message('AAJU'));
    await expect(page).toHaveURL(`/seguir-ajustador?report=${reporte}`);
    await android.emit('FirebaseMessaging.notificationActionPerformed', message('ARRAJU'));
    await expect(page).toHaveURL(`/llegada-ajustador?report=${reporte}`);
  });

  await test.step('nothing is shown in the background', async () => {
    await android.emit('App.pause');
    await expect(page.getByAltText('Security Overlay')).toBeVisible();
    await android.emit('App.resume');
    await expect(page.getByAltText('Security Overlay')).toBeHidden();
  });

  await test.step("a document opens in the phone's viewer", async () => {
    android.answers['Filesystem.writeFile'] = () => ({ uri: 'file:///poliza.pdf' });
    await link('menu/tabs/tab3/1');
    await tap(page, /Ver detalle/);
    await tap(page, 'Descargar póliza');
    await android.called('Filesystem.writeFile', {
      data: expect.stringMatching(`^${btoa('%PDF-1')}`),
    });
    await android.called('FileOpener.open', {
      filePath: 'file:///poliza.pdf',
      contentType: 'application/pdf',
    });
  });

  await test.step("the camera's photos are uploaded", async () => {
    const refused = 'OS-PLUG-CAMR-0003';
    const cancelled = 'OS-PLUG-CAMR-0006';
    const failures = [refused, cancelled].map((code) => Object.assign(new Error(), { code }));
    android.answers['Camera.takePhoto'] = () =>
      failures.shift() ?? { webPath: '/assets/img/zintra.svg' };
    await link(`ajuste-expres-fotos?report=${claims[1].reporte}`);
    await tap(page, 'Placas');
    await answerAlert(page, 'Permite que Zintra use la cámara');
    await tap(page, 'Placas'); // a cancel raises no alert, which would stand in the way of the next tap
    await expect.poll(() => failures).toEqual([]);
    await takePhotos(page, 3);
    await android.called('Camera.takePhoto', { quality: 60, correctOrientation: true });
    await tap(page, 'Enviar reporte');
    await expect(page.getByText('Panorámica de tu vehículo')).toBeVisible();
  });

  await test.step("the phone's position finds the nearest office", async () => {
    const coords = { latitude: 20.97, longitude: -89.62 };
    android.answers['Geolocation.getCurrentPosition'] = () => ({ coords });
    await link('buscar-oficina');
    await expect(page.locator('app-office-list strong').first()).toHaveText('Mérida');
  });

  await test.step("a picked file goes to the phone's mail app", async () => {
    android.answers['EmailComposer.hasAccount'] = () => ({ hasAccount: true });
    android.answers['Filesystem.writeFile'] = ({ directory, path }) => ({
      uri: `file:///${String(directory).toLowerCase()}/${String(path)}`,
    });
    await link(`robo-localizado?report=${reporte}`);
    await tap(page, /^Carpeta de investigación/);
    await pickFile(page, 'Cargar archivo', 'carpeta.pdf');
    await tap(page, 'Enviar reporte');
    await android.called('Filesystem.writeFile', { path: 'archivo.pdf', data: btoa('%PDF-1.4') });
    await android.called('EmailComposer.open', {
      attachments: [{ type: 'absolute', name: 'archivo.pdf', path: '/cache/archivo.pdf' }],
    });
  });

  await test.step('the back button closes the app from the home', async () => {
    await page.goto('/');
    await expect(page.getByText(reporte)).toBeVisible();
    await android.emit('App.backButton'); // without a listener Android itself would go back
    await pressBack(page);
    await tap(page, /Aceptar/i);
    await android.called('App.exitApp');
  });
});
