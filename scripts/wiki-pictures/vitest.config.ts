import { fileURLToPath } from 'node:url'
import { defineConfig } from 'vitest/config'

const folder = (path: string) => fileURLToPath(new URL(path, import.meta.url))

/** `npx vitest run -c scripts/wiki-pictures/vitest.config.ts`, with `-t <figure>` for a single one. */
export default defineConfig({
  root: folder('../..'),
  resolve: { alias: { '@': folder('../..') } },
  test: {
    include: ['scripts/wiki-pictures/take-pictures.ts'],
    globalSetup: folder('../../test/support/built-studio.ts'),
    testTimeout: 600_000,
  },
})
