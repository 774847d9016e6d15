/*
 * Writes the pictures that a package for Macs needs into one folder. The icon goes into the
 * application, and the installer's picture lies behind the disk image's contents.
 */
import { writeFile } from 'node:fs/promises'
import { join } from 'node:path'
import { fileURLToPath } from 'node:url'
import png2icons from 'png2icons'
import sharp from 'sharp'
import { drawIcon } from './icon'

const background = fileURLToPath(new URL('installer-background.svg', import.meta.url))

/** The icon and the picture behind the installer, in a folder that is there. */
export async function drawMacArtwork(folder: string): Promise<{ icon: string; installer: string }> {
  const icon = join(folder, 'tembrel.icns')
  const installer = join(folder, 'installer-background.png')
  await Promise.all([
    buildIcon(icon),
    sharp(background).toFile(installer),
    sharp(background, { density: 144 }).toFile(join(folder, 'installer-background@2x.png')),
  ])
  return { icon, installer }
}

async function buildIcon(path: string): Promise<void> {
  // The 0 keeps all colours.
  const icon = png2icons.createICNS(await drawIcon(), png2icons.BICUBIC, 0)
  if (!icon) throw new Error('The icon could not be made.')
  await writeFile(path, icon)
}
