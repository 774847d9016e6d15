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
  const start = '<!doctype html><body><script type="module" src="program.js"></script>'
  await page.route('http://localhost/**', async (route) => {
    const name = new URL(route.request().url()).pathname.slice(1)
    const path = files[name]
    if (path) await route.fulfill({ body: await readFile(fileOf(path)) })
    else if (name) await route.fulfill({ contentType: 'text/javascript', body: outputFiles[0]?.text })
    else await route.fulfill({ contentType: 'text/html', body: start })
  })
  // It has loaded once the program has begun.
  await page.goto('http://localhost/')
}
