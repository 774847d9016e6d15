import { readFile } from 'node:fs/promises'
import { join, relative } from 'node:path'
import { fileURLToPath } from 'node:url'
import type { Plugin } from 'esbuild'
import { buildWhenChanged } from './build-when-changed'

const project = fileURLToPath(new URL('..', import.meta.url))
const usualFolder = 'out/service'

export const builtService = join(project, usualFolder, 'start.js')

/**
 * Builds the local service as few files, which start in a third of the time that its sources take. The folder lies two
 * levels deep in the project, from where the service finds what isn't built.
 */
export function buildService(folder = usualFolder): Promise<void> {
  return buildWhenChanged({
    folder,
    sources: [
      'cloud',
      'cut-renderer',
      'frontend/lib',
      'frontend/copy',
      'settings',
      'tsconfig.base.json',
      'package-lock.json',
    ],
    async build(outdir) {
      const { build } = await import('esbuild')
      await build({
        absWorkingDir: project,
        // What the service starts as processes of their own lies beside it.
        entryPoints: [
          'start',
          'ravo/voice/listener',
          'artists/artist',
          'artists/film-editor',
          'artists/observer',
          'artists/printer',
        ].map((name) => `cloud/${name}.ts`),
        entryNames: '[name]',
        outdir,
        bundle: true,
        splitting: true,
        packages: 'external',
        platform: 'node',
        format: 'esm',
        target: 'node20',
        sourcemap: true,
        sourcesContent: false,
        logLevel: 'warning',
        plugins: [keepPlaces(folder)],
      })
    },
  })
}

/** Modules still find the pictures, styles and sounds beside them. Only the crew is to find its built members. */
const keepPlaces = (folder: string): Plugin => ({
  name: 'keep-places',
  setup: (bundler) =>
    bundler.onLoad({ filter: /\/(cloud|cut-renderer)\/.+\.ts$/ }, async ({ path }) => {
      if (path.endsWith('/crew.ts')) return undefined
      const place = `new URL('${relative(join(project, folder), path)}', import.meta.url).href`
      const code = await readFile(path, 'utf8')
      return { loader: 'ts', contents: code.replaceAll('import.meta.url', place) }
    }),
})
