import { TestBed } from '@angular/core/testing';
import { TranslateService } from '@ngx-translate/core';
import { Notice, NoticePageComponent } from './notice-page.component';

async function show(notice: Partial<Notice>): Promise<HTMLElement> {
  const translate = TestBed.inject(TranslateService);
  translate.setTranslation('es', { GREETING: 'Hola <b>{{ name }}</b>' });
  translate.use('es');
  const fixture = TestBed.createComponent(NoticePageComponent);
  fixture.componentRef.setInput('notice', { picture: {}, title: 'GREETING', ...notice });
  await fixture.whenStable();
  return fixture.nativeElement as HTMLElement;
}

describe('NoticePageComponent', () => {
  it("shows the dictionary's markup, and everything else as plain text", async () => {
    const link = '<a href="https://example.com">A &amp; B</a>';
    const page = await show({ params: { name: link }, text: link });
    expect(page.querySelector('h1 b')?.textContent).toBe(link);
    expect(page.querySelector('p')?.textContent).toBe(link);
  });

  it('leaves out what has no value', async () => {
    const page = await show({
      params: { name: undefined },
      facts: [null, undefined, ' ', 0, 'ABC'].map((value) => ['Label', value]),
    });
    expect(page.querySelector('h1')?.textContent).toBe('Hola ');
    expect([...page.querySelectorAll('dd')].map((dd) => dd.textContent)).toEqual(['0', 'ABC']);
  });
});
