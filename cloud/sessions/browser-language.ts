import type { FastifyRequest } from 'fastify'
import { preferredLanguage } from '@/frontend/lib/language/languages'
import { loadStudioCopy } from '@/frontend/lib/language/studio-catalogues'

/** Speaks the language of a browser, which knows nothing of the one that was chosen in the Studio. */
export function copyOfBrowser({ headers }: Pick<FastifyRequest, 'headers'>) {
  const preferred = (headers['accept-language'] ?? '').split(',')
  return loadStudioCopy(preferredLanguage(preferred.map((tag) => tag.trim().replace(/;.*/, ''))))
}
