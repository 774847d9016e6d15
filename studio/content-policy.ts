/*
 * Flattens a table of directives and their allowed sources into one Content-Security-Policy
 * string, directives parted by semicolons and sources by spaces.
 */
import {
  mediaHost,
  objectStorageHost,
  profilePictureHost,
  realtimeSpeechHost,
  resultDeliveryHost,
} from '../settings/addresses'

/**
 * The wildcard covers subdomains only, so the bare result host stands beside it.
 */
const storedMedia = [mediaHost, objectStorageHost, resultDeliveryHost, `*.${resultDeliveryHost}`].map(
  (host) => `https://${host}`,
)

/**
 * A kind of fetch without a row of its own, such as a frame, falls back to default-src and is
 * refused.
 */
const sources: Record<string, string[]> = {
  'default-src': ["'none'"],
  'script-src': ["'self'", "'wasm-unsafe-eval'"],
  'style-src': ["'self'", "'unsafe-inline'"],
  'img-src': ["'self'", 'data:', 'blob:', `https://${profilePictureHost}`, ...storedMedia],
  'media-src': ["'self'", 'blob:', ...storedMedia],
  'font-src': ["'self'", 'data:'],
  'connect-src': ["'self'", 'blob:', `https://${realtimeSpeechHost}`, ...storedMedia],
  'worker-src': ["'self'", 'blob:'],
  'base-uri': ["'none'"],
  'form-action': ["'self'"],
}

/** What the Studio's page may load and reach. The build writes it into the entry page. */
export const contentPolicy = Object.entries(sources)
  .map(([directive, allowed]) => `${directive} ${allowed.join(' ')}`)
  .join('; ')
