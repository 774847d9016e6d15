import { fileURLToPath } from 'node:url'
import tailwindcss from '@tailwindcss/vite'
import react from '@vitejs/plugin-react'
import { defineConfig } from 'vite'

const folder = (path: string) => fileURLToPath(new URL(path, import.meta.url))

export default defineConfig({
  root: folder('studio'),
  // One page answers every Studio address, so the addresses of its files must not depend on where it stands.
  base: '/',
  resolve: { alias: { '@': folder('.') } },
  plugins: [react(), tailwindcss()],
  build: {
    outDir: folder('studio-build'),
    emptyOutDir: true,
    target: 'chrome130',
    // The content policy allows no data: scripts and the small files are shared by several pages.
    assetsInlineLimit: 0,
    reportCompressedSize: false,
  },
})
