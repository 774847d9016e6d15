import { fileURLToPath } from 'node:url'
import { build } from 'esbuild'
import type { Page } from 'playwright-core'

/** Shows the text editor alone, with `Lore` as its name and its markdown in an `output`. */
export async function showTextEditor(page: Page) {
  const { outputFiles } = await build({
    entryPoints: [fileURLToPath(new URL('../kit/text-editor-page.tsx', import.meta.url))],
    bundle: true,
    write: false,
    logLevel: 'error',
    format: 'esm',
    jsx: 'automatic',
    loader: { '.css': 'empty' },
    define: { 'process.env.NODE_ENV': '"production"' },
    // Nobody opens it here, and half of the Studio would come with it.
    external: ['*/ai-generation-bubble'],
  })
  await page.addScriptTag({ type: 'module', content: outputFiles[0]?.text })
}
