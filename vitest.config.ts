import { fileURLToPath } from 'node:url'
import { defineConfig } from 'vitest/config'

export default defineConfig({
  resolve: { alias: { '@': fileURLToPath(new URL('.', import.meta.url)) } },
  test: {
    // Tests of screens name their environment themselves: `// @vitest-environment jsdom`.
    include: ['{src,shell,cloud,cut-renderer,settings,scripts,studio,frontend,renderer}/**/*.test.{ts,tsx}'],
    environment: 'node',
    // A busy machine is no fault: some tests encode films or make a whole sample universe.
    testTimeout: 120_000,
    hookTimeout: 60_000,
    expect: { poll: { timeout: 15_000 } },
    setupFiles: './test/support/screens.ts',
    // Newer versions of Node have a `localStorage` of their own, which would hide that of the tests' pages.
    execArgv: process.allowedNodeEnvironmentFlags.has('--experimental-webstorage')
      ? ['--no-experimental-webstorage']
      : [],
    restoreMocks: true,
    unstubGlobals: true,
  },
})
