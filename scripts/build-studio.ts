import { buildWhenChanged } from './build-when-changed'

/** Builds the Studio where the host and the local service look for it. */
export function buildStudio(): Promise<void> {
  return buildWhenChanged({
    folder: 'studio-build',
    sources: ['studio', 'frontend', 'settings', 'vite.config.ts', 'package-lock.json'],
    async build(outDir) {
      console.log('Building the Studio…')
      // A test runner names its own environment, in which React is built half as large again, and slow.
      process.env.NODE_ENV = 'production'
      const [{ build }, { default: config }] = await Promise.all([import('vite'), import('@/vite.config')])
      await build({ ...config, build: { ...config.build, outDir }, configFile: false, logLevel: 'warn' })
    },
  })
}
