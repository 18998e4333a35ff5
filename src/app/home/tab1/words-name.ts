/** The name to greet by: "ELENA RUIZ" is "Elena", "MA ELENA RUIZ" is "Ma elena". */
export function getWordsName(name: string): string {
  const [first, second] = name.split(' ');
  const short = first.length === 2 && second !== undefined ? `${first} ${second}` : first;
  return short.charAt(0).toUpperCase() + short.slice(1).toLowerCase();
}
