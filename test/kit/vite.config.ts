import { fileURLToPath } from 'node:url'
import tailwindcss from '@tailwindcss/vite'
import react from '@vitejs/plugin-react'
import { defineConfig } from 'vite'

const folder = (path: string) => fileURLToPath(new URL(path, import.meta.url))

const service = process.env.TEMBREL_DESKTOP_ORIGIN ?? 'http://127.0.0.1:8080'

/** `npx vite -c test/kit/vite.config.ts` shows every primitive of the interface kit in every state. */
export default defineConfig({
  root: folder('.'),
  publicDir: folder('../../studio/public'),
  resolve: { alias: { '@': folder('../..') } },
  plugins: [react(), tailwindcss()],
  server: { host: '127.0.0.1', proxy: { '^/(api|login)': { target: service } } },
})
