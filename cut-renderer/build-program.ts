import { chmod } from 'node:fs/promises'
import { fileURLToPath } from 'node:url'
import { build } from 'esbuild'

const fileHere = (name: string) => fileURLToPath(new URL(name, import.meta.url))

/** Where the host of an unpackaged run looks for the program. */
export const programPath = fileHere('../out/tembrel-desktop-render')

/**
 * Linux gives a heap to every thread, which makes each media tool a fifth larger. Pictures that have passed through are
 * given back sooner when the place for new objects is small.
 */
const firstLine = '#!/usr/bin/env -S MALLOC_ARENA_MAX=1 node --max-semi-space-size=1'

/** Writes the renderer as one executable file. It still needs the project's packages beside it. */
export async function buildRenderProgram(path = programPath): Promise<void> {
  await build({
    entryPoints: [fileHere('main.ts')],
    tsconfig: fileHere('../tsconfig.json'),
    outfile: path,
    bundle: true,
    platform: 'node',
    format: 'esm',
    target: 'node20',
    external: ['@napi-rs/canvas'],
    banner: { js: firstLine },
    logLevel: 'warning',
  })
  await chmod(path, 0o755)
}
