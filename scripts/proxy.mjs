// While developing, the app's own origin passes the back ends' paths on to the sandbox.
const paths = [
  '/agentes',
  '/vosmera-api',
  '/ptcrm',
  '/kyb-api',
  '/api.php',
  '/apiChat',
  '/sandbox',
];
export default Object.fromEntries(paths.map((path) => [path, { target: process.env.SANDBOX }]));
