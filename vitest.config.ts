import { fileURLToPath } from 'node:url'
import { defineConfig } from 'vitest/config'

export default defineConfig({
  resolve: { alias: { '@': fileURLToPath(new URL('.', import.meta.url)) } },
  test: {
    // Tests of screens name their environment themselves: `// @vitest-environment jsdom`.
    include: ['{src,shell,cloud,cut-renderer,settings,scripts,studio,frontend,renderer}/**/*.test.{ts,tsx}'],
    environment: 'node',
    restoreMocks: true,
    unstubGlobals: true,
  },
})
