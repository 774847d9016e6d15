import type { FastifyInstance } from 'fastify'
import type { MediaFolder } from './media-folder'

/** How long archives, and files that were only sent to work with, are kept. */
export const temporaryFor = 24 * 60 * 60_000

const hour = 60 * 60_000

export function deleteTemporaryFiles(app: FastifyInstance, media: MediaFolder): void {
  const sweep = () => media.removeOlder('temp', Date.now() - temporaryFor)
  const timer = setInterval(() => void sweep().catch(console.error), hour).unref()
  app.addHook('onReady', sweep)
  app.addHook('onClose', async () => clearInterval(timer))
}
