import { sandbox } from './client.ts';

const [phone, code, ...fields] = process.argv.slice(2);
if (!code) {
  console.error('npm run push -- <phone> <code> [key=value...]');
  process.exit(1);
}
const address = process.env.SANDBOX;
const { claims } = await sandbox({ phone }, address);
const about = claims.length ? { reporte: claims.at(-1)!.reporte } : {};
const data = fields.map((field) => field.split(/=(.*)/s).slice(0, 2));
await sandbox({ phone, push: { code, ...about, ...Object.fromEntries(data) } }, address);
