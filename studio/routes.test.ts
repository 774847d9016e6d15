/*
 * Compares the route table, read as source text, with the page files on disk, in both directions.
 */
import { readFileSync } from 'node:fs'
import { expect, test } from 'vitest'

const manifest = readFileSync('studio/routes.ts', 'utf8')
/**
 * Finds only rows whose Screen wraps an import, so redirects and NotFoundView rows stay out of the
 * comparison.
 */
const rows = manifest.matchAll(/path: '([^']+)',\s+Screen: \w+\(\s*\(\) =>\s+import\('([^']+)'\)/g)
const mounted = Object.fromEntries(Array.from(rows, ([, path, module]) => [path, `${module}.tsx`]))

test('every page is mounted, and its file lies where its address says', () => {
  const files = Object.keys(import.meta.glob('@/frontend/app/**/page.tsx'))
  const pages = files.map((file) => [addressOf(file), `@${file}`])
  expect(mounted).toEqual(Object.fromEntries(pages))
})

function addressOf(file: string) {
  // For example, /frontend/app/studio/wiki/[slug]/page.tsx becomes /studio/wiki/:slug.
  return file.slice('/frontend/app'.length, -'/page.tsx'.length).replace(/\[(\w+)\]/g, ':$1')
}
