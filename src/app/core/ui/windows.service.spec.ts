import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { ModalController } from '@ionic/angular/modal-controller';
import { isDropped } from '../common/dropped';
import { Session } from '../stores/session';
import { Windows } from './windows.service';

@Component({ template: '' })
class Content {}

/** The titles of the windows on screen, the topmost last. */
let shown: string[];

/** As much of Ionic's window as `Windows` uses. */
async function create({ htmlAttributes }: { htmlAttributes: { 'aria-label': string } }) {
  const title = htmlAttributes['aria-label'];
  const window = document.createElement('ion-modal');
  const closed = new Promise<object>((resolve) =>
    window.addEventListener('closed', () => resolve({})),
  );
  const dismiss = async () => {
    shown = shown.filter((one) => one !== title);
    window.remove();
    window.dispatchEvent(new Event('closed'));
  };
  const present = async () => void shown.push(title);
  document.body.append(window);
  return Object.assign(window, { title, present, dismiss, onDidDismiss: () => closed });
}

const settle = () => new Promise((done) => setTimeout(done));
async function close() {
  void document.querySelector<HTMLIonModalElement>('ion-modal')!.dismiss();
  await settle();
}

let windows: Windows;
const open = {
  notice: (title: string) => windows.notice(Content, title),
  sheet: (title: string) => windows.sheet(Content, title),
};

beforeEach(async () => {
  shown = [];
  TestBed.configureTestingModule({
    providers: [
      provideRouter([{ path: 'next', component: Content }]),
      { provide: ModalController, useValue: { create } },
    ],
  });
  windows = TestBed.inject(Windows);
});
afterEach(() => windows.closeAll());

it('news comes one after the other, and each once', async () => {
  for (const title of ['first', 'second', 'first', 'third', 'second']) void open.notice(title);
  for (const title of ['first', 'second', 'third']) {
    await vi.waitFor(() => expect(shown).toEqual([title]));
    await close();
  }
  expect(shown).toEqual([]);
});

it('news waits for a sheet, also for one that closes with its page', async () => {
  void open.sheet('choice');
  void open.notice('news');
  await settle();
  expect(shown).toEqual(['choice']);
  await TestBed.inject(Router).navigateByUrl('/next');
  await settle();
  expect(shown).toEqual(['news']);
});

it('a notice can explain itself in a sheet', async () => {
  await open.notice('news');
  await open.sheet('help');
  expect(shown).toEqual(['news', 'help']);
});

it('nobody sees the news of the person before', async () => {
  void open.notice('first');
  const second = open.notice('second');
  await settle();
  await Promise.all([
    expect(second).rejects.toSatisfy(isDropped),
    TestBed.inject(Session).signOut(),
  ]);
  await settle();
  expect(shown).toEqual([]);
  await open.notice('second');
  expect(shown).toEqual(['second']);
});
