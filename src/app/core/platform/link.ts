import { onPhone } from './on-phone';

/**
 * Does what a tapped link does: dials, writes a mail, opens a page outside the app, saves a file. It checks nothing: an
 * address from a server goes through `WebPages`.
 */
export function followLink(href: string, download?: string): void {
  const link = document.createElement('a');
  link.href = href;
  link.rel = 'noopener';
  if (download) link.download = download;
  // The phone's web view hands every address that is not the app's own to the system.
  else if (!onPhone && /^(https?|blob):/.test(link.href)) link.target = '_blank';
  document.body.append(link);
  link.click();
  link.remove();
}
