/** Opens the system's file chooser, which every web view has. */
export function chooseFile(accept: string): Promise<File | undefined> {
  const input = document.createElement('input');
  Object.assign(input, { type: 'file', accept, hidden: true });
  document.body.append(input); // iPhones forget one that stands nowhere
  return new Promise<File | undefined>((resolve) => {
    input.onchange = () => resolve(input.files?.[0]);
    input.oncancel = () => resolve(undefined);
    input.click();
  }).finally(() => input.remove());
}
