import { createPrivateKey, createPublicKey, generateKeyPairSync, type KeyObject, sign } from 'node:crypto'
import { createWriteStream, existsSync, mkdirSync, readFileSync, writeFileSync } from 'node:fs'
import { readdir, readFile, writeFile } from 'node:fs/promises'
import { basename, dirname, join, relative } from 'node:path'
import { pipeline } from 'node:stream/promises'
import { ZipFile } from 'yazl'

/** These take long to compress, and hardly become smaller. */
const packedTypes = /\.(mp4|png|webm|webp|woff2)$/

/** Packs a folder under its own name, and lays the signature beside the ZIP. */
export async function packSigned(folder: string, zip: string, key: KeyObject): Promise<void> {
  const file = new ZipFile()
  const written = pipeline(file.outputStream, createWriteStream(zip))
  for (const entry of await readdir(folder, { recursive: true, withFileTypes: true })) {
    const path = join(entry.parentPath, entry.name)
    const compress = !packedTypes.test(entry.name)
    if (entry.isFile()) file.addFile(path, join(basename(folder), relative(folder, path)), { compress })
  }
  file.end()
  await written
  await writeFile(`${zip}.sig`, sign(null, await readFile(zip), key))
}

/** The key that signs all packages of one maker. The first packing makes it. */
export function signingKey(path: string): KeyObject {
  if (!existsSync(path)) {
    const { privateKey } = generateKeyPairSync('ed25519')
    mkdirSync(dirname(path), { recursive: true, mode: 0o700 })
    writeFileSync(path, privateKey.export({ type: 'pkcs8', format: 'pem' }), { mode: 0o600, flag: 'wx' })
    console.log(
      `Packages are signed with a new key: ${path}\nKeep it. Installed copies take no update without it.`,
    )
  }
  return createPrivateKey(readFileSync(path))
}

export const publicHalf = (key: KeyObject) =>
  String(createPublicKey(key).export({ type: 'spki', format: 'pem' }))
