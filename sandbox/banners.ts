/*
 * Builds the promotions as complete SVG pictures when the module is loaded, each with its texts,
 * two icons and the font inside. An SVG shown as an image cannot load other files, so everything
 * it needs must be embedded.
 */
import { readFileSync } from 'node:fs';

/**
 * Resolves the path from this module, not from the working directory. It returns bytes, which
 * icons turn into text and the font into base64; a missing file throws during import.
 */
const read = (file: string) => readFileSync(new URL(`../node_modules/${file}`, import.meta.url));
/**
 * Replaces only the first `<svg`, the icon's root, so position, size and colour land there.
 */
const icon = (name: string, place: string, color: string) =>
  read(`@phosphor-icons/core/assets/duotone/${name}-duotone.svg`)
    .toString()
    .replace('<svg', `<svg ${place} color="${color}"`);

/**
 * The two parts of a title are two lines in the picture and one text elsewhere. The first icon is
 * drawn large, the second small on the white square.
 */
const adverts = [
  {
    title: ['Tu póliza,', 'siempre contigo'],
    more: 'Consúltala sin conexión',
    icons: ['device-mobile', 'download-simple'],
  },
  {
    title: ['Llantas nuevas', 'al 3 por 2'],
    more: 'Con tu seguro, todo el mes',
    icons: ['tire', 'tag'],
  },
  {
    title: ['Cuida tu', 'parabrisas'],
    more: 'Repáralo a tiempo, sin costo',
    icons: ['car-profile', 'sparkle'],
  },
];

/** The pictures of the home's promotions. */
export const banners = adverts.map(({ title, more, icons }) => ({
  title: title.join(' '),
  more,
  picture: `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 370 140">
  <style>
    @font-face {
      font-family: Zintra;
      font-weight: 100 900;
      src: url(data:font/woff2;base64,${read('@fontsource-variable/hanken-grotesk/files/hanken-grotesk-latin-wght-normal.woff2').toString('base64')});
    }
    text { font: 500 14px Zintra, sans-serif; fill: #54464f; }
    .title { font-size: 21px; font-weight: 700; fill: #2b1a2e; }
  </style>
  <linearGradient id="soft"><stop stop-color="#d8f1f2" /><stop offset="1" stop-color="#f3e3f0" /></linearGradient>
  <linearGradient id="deep" x2="1" y2="1"><stop stop-color="#90288c" /><stop offset="1" stop-color="#007f93" /></linearGradient>
  <rect width="370" height="140" fill="url(#soft)" />
  <circle cx="345" cy="70" r="123" fill="url(#deep)" />
  <text x="20" y="48" class="title">${title[0]}</text>
  <text x="20" y="74" class="title">${title[1]}</text>
  <text x="20" y="105">${more}</text>
  ${icon(icons[0], 'x="276" y="36" width="68" height="68"', '#fff')}
  <rect x="226" y="77" width="46" height="46" rx="13" fill="#fff" />
  ${icon(icons[1], 'x="236" y="87" width="26" height="26"', '#941b80')}
</svg>`,
}));
