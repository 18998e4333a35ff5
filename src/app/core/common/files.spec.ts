import { TestBed } from '@angular/core/testing';
import { Camera, CameraRefused } from '../platform/camera';
import { Documents } from '../platform/documents';
import { AlertsService } from './alerts.service';
import { FilePicker } from './file-picker';
import { ShippedDocuments } from './shipped-documents';

const tell = vi.fn<(header: string, message: string) => void>();
const photo = vi.fn<Camera['photo']>();
const openWith = vi.fn<Documents['openWith']>();
const alertMessages = () => tell.mock.calls.map(([, message]) => message);

beforeEach(() => {
  vi.resetAllMocks();
  TestBed.configureTestingModule({
    providers: [
      { provide: AlertsService, useValue: { tell } },
      { provide: Camera, useValue: { photo } },
      { provide: Documents, useValue: { openWith } },
    ],
  });
});
afterEach(() => vi.unstubAllGlobals());

describe('FilePicker', () => {
  it('names the photo', async () => {
    photo.mockResolvedValue(new Blob(['photo']));
    const file = await TestBed.inject(FilePicker).photo('INE');
    expect(file?.name).toMatch(/^INE_\d{13}\.jpg$/);
    expect(file?.type).toBe('image/jpeg');
  });

  it.each([
    ['cancelled', undefined, []],
    ['refused', new CameraRefused(), ['FILES.ALLOW_CAMERA']],
    ['broken', new Error(), ['COMMON.TRY_LATER']],
  ])('gives no photo when the camera is %s', async (_, error, messages) => {
    if (error) photo.mockRejectedValue(error);
    expect(await TestBed.inject(FilePicker).photo('INE')).toBeUndefined();
    expect(alertMessages()).toEqual(messages);
  });
});

describe('ShippedDocuments', () => {
  const json = JSON.stringify({ documento: { file: btoa('%PDF-1.4'), fileName: 'List.pdf' } });

  it.each([
    ['Guide.pdf', '%PDF-1.4', ['Guide.pdf']],
    ['base64-list.json', json, ['List.pdf']],
    ['Guide.pdf', '<!doctype html>', []],
  ] as const)('opens %s only when it is a PDF: %s', async (name, content, opened) => {
    vi.stubGlobal('fetch', () => Promise.resolve(new Response(content)));
    await TestBed.inject(ShippedDocuments).open(name);
    expect(openWith.mock.calls.map(([name]) => name)).toEqual(opened);
    expect(tell).toHaveBeenCalledTimes(1 - opened.length);
  });

  it('says so when the phone has no viewer', async () => {
    vi.stubGlobal('fetch', () => Promise.resolve(new Response('%PDF-1.4')));
    openWith.mockRejectedValue(new Error('Activity not found'));
    await TestBed.inject(ShippedDocuments).open('Guide.pdf');
    expect(alertMessages()).toEqual(['FILES.CANNOT_OPEN_HELP']);
  });
});
