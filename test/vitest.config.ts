import { fileURLToPath } from 'node:url'
import { defineConfig } from 'vitest/config'

const folder = (path: string) => fileURLToPath(new URL(path, import.meta.url))

export default defineConfig({
  root: folder('..'),
  resolve: { alias: { '@': folder('..') } },
  test: {
    include: ['test/journeys/**/*.test.ts'],
    globalSetup: folder('support/built-studio.ts'),
    // Each journey runs a whole browser or two.
    maxWorkers: 4,
    // On a busy machine, everything takes several times as long.
    testTimeout: 180_000,
    // Four windows share the machine, and what is filmed or spoken in real time may meet a moment without any of it.
    retry: 1,
    hookTimeout: 60_000,
    expect: { poll: { timeout: 10_000 } },
  },
})
