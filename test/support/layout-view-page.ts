import { readFile } from 'node:fs/promises'
import { fileURLToPath } from 'node:url'
import { build } from 'esbuild'
import type { Page } from 'playwright-core'
import type { LayoutViewPage } from '../kit/layout-view-page'

declare global {
  interface Window {
    page: LayoutViewPage
  }
}

const file = (path: string) => fileURLToPath(new URL(path, import.meta.url))

/** The address of a model that such a page can load. */
export const shownModel = 'http://localhost/tove.glb'

/** Fills a page with what people see of a layout, led by `window.page`. */
export async function showLayoutView(page: Page) {
  const { outputFiles } = await build({
    entryPoints: [file('../kit/layout-view-page.ts')],
    bundle: true,
    write: false,
    logLevel: 'error',
    format: 'esm',
    define: { 'process.env.NODE_ENV': '"production"' },
  })
  const model = await readFile(file('../../cloud/sample-universe/media/tove-in-her-coat.glb'))
  await page.route('http://localhost/**', (route) =>
    route.fulfill(
      route.request().url() === shownModel
        ? { body: model }
        : { contentType: 'text/html', body: '<!doctype html>' },
    ),
  )
  await page.goto('http://localhost/')
  await page.addScriptTag({ type: 'module', content: outputFiles[0]?.text })
}
