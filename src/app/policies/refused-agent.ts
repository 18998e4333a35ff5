/** Agents whose policies are neither linked in the app nor handed out as a document. */
const codigosValidos = new Set([
  89820, 17101, 89877, 89966, 89876, 17820, 84058, 84298, 89542, 72968, 34661, 34660, 88166, 85812,
  70678,
]);

export const refusedAgent = (claveAgente: string | number | undefined) =>
  codigosValidos.has(Number(claveAgente));
