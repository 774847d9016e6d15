import { readFileSync } from 'node:fs'
import { expect, test } from 'vitest'

test('every page is mounted, and its file lies where its address says', () => {
  const manifest = readFileSync('studio/routes.ts', 'utf8')
  const rows = manifest.matchAll(/path: '([^']+)',\s+Screen: \w+\(\(\) => import\('([^']+)'\)/g)
  const mounted = Array.from(rows, ([, path, module]) => [path, `${module}.tsx`])

  const files = Object.keys(import.meta.glob('@/frontend/app/**/page.tsx'))
  const pages = files.map((file) => [addressOf(file), `@${file}`])
  expect(Object.fromEntries(mounted)).toEqual(Object.fromEntries(pages))
})

function addressOf(file: string) {
  return file.slice('/frontend/app'.length, -'/page.tsx'.length).replace(/\[(\w+)\]/g, ':$1')
}
