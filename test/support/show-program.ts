import { readFile } from 'node:fs/promises'
import { fileURLToPath } from 'node:url'
import { build } from 'esbuild'
import type { Page } from 'playwright-core'

const fileOf = (path: string) => fileURLToPath(new URL(`../../${path}`, import.meta.url))

/** Runs a part of the Studio in an empty page. The page finds the given files by their name, at `http://localhost/`. */
export async function showProgram(page: Page, program: string, files: Readonly<Record<string, string>>) {
  const { outputFiles } = await build({
    entryPoints: [fileOf(program)],
    bundle: true,
    write: false,
    logLevel: 'error',
    format: 'esm',
    define: { 'process.env.NODE_ENV': '"production"' },
  })
  await page.route('http://localhost/**', async (route) => {
    const path = files[new URL(route.request().url()).pathname.slice(1)]
    await route.fulfill(
      path ? { body: await readFile(fileOf(path)) } : { contentType: 'text/html', body: '<!doctype html>' },
    )
  })
  await page.goto('http://localhost/')
  await page.addScriptTag({ type: 'module', content: outputFiles[0]?.text })
}
