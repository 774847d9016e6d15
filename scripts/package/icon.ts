/*
 * Draws the icon in two layers, a dark rounded square with a disc and the logo above it, and gives
 * it as a PNG. Packages for Linux scale it down, those for Macs turn it into an icon file.
 */
import { fileURLToPath } from 'node:url'
import sharp from 'sharp'

const logo = fileURLToPath(new URL('../../studio/icon.svg', import.meta.url))
const size = 1024

const background = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${size} ${size}">
  <defs>
    <linearGradient id="square" x1="0" y1="0" x2="0" y2="1">
      <stop offset="0" stop-color="#27292d" />
      <stop offset="1" stop-color="#0e0f11" />
    </linearGradient>
    <filter id="shadow" x="-20%" y="-20%" width="140%" height="140%">
      <feDropShadow dx="0" dy="14" stdDeviation="22" flood-color="#000" flood-opacity="0.55" />
    </filter>
  </defs>
  <rect x="100" y="100" width="824" height="824" rx="184" fill="url(#square)" />
  <circle cx="512" cy="512" r="296" fill="#151618" filter="url(#shadow)" />
</svg>`

/** The Studio's logo as a program's icon, 1024 pixels wide. */
export async function drawIcon(): Promise<Buffer> {
  const picture = await sharp(logo, { density: 1152 }).resize(624, 624).png().toBuffer()
  // The logo has no position, so sharp centres it: (1024 - 624) / 2 leaves 200 pixels on each
  // side.
  return sharp(Buffer.from(background))
    .composite([{ input: picture }])
    .png()
    .toBuffer()
}
