import { fileURLToPath } from 'node:url'
import { build } from 'vite'
import { buildRenderProgram } from '@/cut-renderer/build-program'

/** Builds the program that renders Cuts on this machine, and the page on which developers try it. */
export async function buildLocalMedia(): Promise<void> {
  const configFile = fileURLToPath(new URL('../renderer/vite.config.ts', import.meta.url))
  await Promise.all([buildRenderProgram(), build({ configFile, logLevel: 'warn' })])
}
