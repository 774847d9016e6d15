const cacheName = 'tembrel-static-v8'

/** Build output of the web edition. Its addresses carry a hash of the content, so a copy never grows old. */
const buildFolders = ['/_next/static/', '/_next/image/static/']

/** There, files change under the same address. */
const isDevelopmentHost = ['localhost', '127.0.0.1', '0.0.0.0'].includes(self.location.hostname)

self.addEventListener('install', () => self.skipWaiting())

self.addEventListener('activate', (event) => event.waitUntil(activate()))

self.addEventListener('fetch', (event) => {
  const { method, url } = event.request
  const { origin, pathname } = new URL(url)
  const isBuildOutput =
    origin === self.location.origin && buildFolders.some((folder) => pathname.startsWith(folder))
  if (!isDevelopmentHost && method === 'GET' && isBuildOutput) event.respondWith(cachedOrFetched(event))
})

async function activate() {
  const names = await caches.keys()
  const stale = names.filter((name) => isDevelopmentHost || name !== cacheName)
  await Promise.all(stale.map((name) => caches.delete(name)))
  if (!isDevelopmentHost) {
    await self.clients.claim()
    return
  }

  const pages = await self.clients.matchAll({ type: 'window' })
  await self.registration.unregister()
  await Promise.all(pages.map((page) => page.navigate(page.url)))
}

async function cachedOrFetched(event) {
  const cache = await caches.open(cacheName)
  const copy = await cache.match(event.request)
  if (copy) return copy
  const answer = await fetch(event.request)
  // A full disk is no reason to withhold the file.
  if (answer.ok) event.waitUntil(cache.put(event.request, answer.clone()).catch(() => undefined))
  return answer
}
