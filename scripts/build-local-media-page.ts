import { fileURLToPath } from 'node:url'

/** Builds the page on which developers make films of files on this machine. */
export async function buildLocalMediaPage(): Promise<void> {
  const { build } = await import('vite')
  const configFile = fileURLToPath(new URL('../renderer/vite.config.ts', import.meta.url))
  await build({ configFile, logLevel: 'warn' })
}
