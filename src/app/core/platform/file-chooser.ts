/**
 * Opens the system's file chooser, which every web view has. Call it in the tap itself: the web view refuses it some
 * seconds later, and then this fails.
 */
export function chooseFile(accept: string): Promise<File | undefined> {
  const input = document.createElement('input');
  Object.assign(input, { type: 'file', accept, hidden: true });
  document.body.append(input); // iPhones forget one that stands nowhere
  return new Promise<File | undefined>((resolve) => {
    input.onchange = () => resolve(input.files?.[0]);
    input.oncancel = () => resolve(undefined);
    input.showPicker(); // on iPhones, click() does nothing once the tap's handler has waited for anything
  }).finally(() => input.remove());
}
