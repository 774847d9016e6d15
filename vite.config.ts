import { fileURLToPath } from 'node:url'
import tailwindcss from '@tailwindcss/vite'
import react from '@vitejs/plugin-react'
import { build as bundle } from 'esbuild'
import { defineConfig, type Plugin } from 'vite'
import { contentPolicy } from './studio/content-policy'

const folder = (path: string) => fileURLToPath(new URL(path, import.meta.url))
const target = 'chrome130'

/**
 * What the built page needs besides its modules: its content policy, which must stand first, and the script that sets the
 * theme. That one comes last in the head, since what follows it would only be asked for once it has run.
 */
function pageStart(): Plugin {
  const fileName = 'assets/first-paint.js'
  return {
    name: 'page-start',
    apply: 'build',
    async buildStart() {
      // Modules run after the first paint, so this one file has to be an ordinary script.
      const entryPoints = [folder('studio/first-paint.ts')]
      const { outputFiles } = await bundle({ entryPoints, bundle: true, minify: true, write: false, target })
      this.emitFile({ type: 'asset', fileName, source: outputFiles[0]?.text ?? '' })
    },
    transformIndexHtml: () => [
      { tag: 'meta', attrs: { 'http-equiv': 'Content-Security-Policy', content: contentPolicy } },
      { tag: 'script', attrs: { src: `/${fileName}` }, injectTo: 'head' },
    ],
  }
}

export default defineConfig({
  root: folder('studio'),
  // One page answers every Studio address, so the addresses of its files must not depend on where it stands.
  base: '/',
  resolve: { alias: { '@': folder('.') } },
  plugins: [pageStart(), react(), tailwindcss()],
  build: {
    outDir: folder('studio-build'),
    emptyOutDir: true,
    target,
    // The content policy allows no data: scripts and the small files are shared by several pages.
    assetsInlineLimit: 0,
    reportCompressedSize: false,
    // Packages hold the notices of all that they contain.
    license: { fileName: 'licenses.json' },
    // Splats bring a renderer of nearly 3 MB, which loads with the first of them. What the first page loads is measured
    // by a test.
    chunkSizeWarningLimit: 3000,
    rolldownOptions: {
      // Some libraries speak to a compiler of React that isn't used here.
      checks: { moduleLevelDirective: false },
      output: {
        // Left alone, every new page that shares a part with the first ones splits their scripts further, and small
        // files compress badly. A group takes along whatever its files need, unless the one before has it.
        codeSplitting: {
          groups: [
            { name: 'start', priority: 2, test: /\/studio\/main\.tsx$/ },
            { name: 'frame', priority: 1, test: /\/(studio-layout|app\/studio\/universes\/page)\.tsx$/ },
            // Each would be a file of its own, and the first script names all files of later pages.
            { name: 'icons', test: /\/lucide-react\// },
            // What a dozen screens use would be hundreds of small files, and a page opens only once it has all of its own.
            { name: 'shared', test: /\/frontend\//, minShareCount: 12 },
          ],
        },
      },
    },
  },
})
