/*
 * Bundles the page in this folder into out/renderer, which is emptied first. All code goes into
 * one script, and the fixed names carry no hash, so they stay the same from build to build.
 */
import { fileURLToPath } from 'node:url'
import tailwindcss from '@tailwindcss/vite'
import react from '@vitejs/plugin-react'
import { defineConfig } from 'vite'

/**
 * Resolves from this file, so the build works from any directory.
 */
const folder = (path: string) => fileURLToPath(new URL(path, import.meta.url))

/** Builds the local media page into the three files that the host serves. */
export default defineConfig({
  root: folder('.'),
  resolve: {
    alias: [
      { find: '@', replacement: folder('..') },
      { find: /^@fontsource-variable\/.+/, replacement: folder('no-typefaces.css') },
    ],
  },
  plugins: [react(), tailwindcss()],
  build: {
    outDir: folder('../out/renderer'),
    emptyOutDir: true,
    target: 'chrome130',
    reportCompressedSize: false,
    rolldownOptions: {
      output: { entryFileNames: 'workspace.js', assetFileNames: 'workspace.[ext]', codeSplitting: false },
    },
  },
})
