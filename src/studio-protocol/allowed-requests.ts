const readMethods = new Set(['GET', 'HEAD'])
const methods = new Set(['GET', 'HEAD', 'POST', 'PUT', 'PATCH', 'DELETE'])

/** The families of the service's interface that the Studio may call. */
const studioResources = new Set(
  `admin agent ai audio-proxy audios batch billing book-pages chapter-script collections credits
  detect-faces entity-media feedback images inbox latest media memory models nsfw oauth projects
  scene-script social splats studio temp universes upload upload-temp uploads user video-proxy videos
  voices workflow-templates workflows youtube`.split(/\s+/),
)

/** Whether a request of the Studio may reach the service at all. `path` is as the address gives it. */
export function acceptsStudioRequest(method: string, path: string): boolean {
  return (
    (!hasHiddenSeparator(path) || removesNamedByText(method, path)) && acceptsStudioApiMethod(path, method)
  )
}

export function acceptsStudioApiMethod(path: string, method: string): boolean {
  if (path === '/api/desktop/session' || /^\/api\/desktop\/wiki\/[a-z0-9-]+$/.test(path))
    return readMethods.has(method)
  if (path.startsWith('/api/oauth/') && !/^\/api\/oauth\/connections(\/|$)/.test(path)) return false

  const resource = /^\/api\/([a-z][a-z0-9-]*)(?:\/|$)/.exec(path)?.[1]
  return resource !== undefined && studioResources.has(resource) && methods.has(method)
}

/** A server that decodes the path once more could find another path in it than the one checked here. */
export function hasHiddenSeparator(path: string): boolean {
  return /\\|%(?:2f|5c|2e|00|25)/i.test(path)
}

/**
 * Tags are free text, and prices are named after models: "sci/fi" and "google/nano-banana-3" travel encoded in the last
 * segment, and must stay removable.
 */
function removesNamedByText(method: string, path: string): boolean {
  const [, collection, name] =
    /^\/api\/(media\/[^/]+\/tags|admin\/pricing-catalog)\/([^/]+)$/.exec(path) ?? []
  if (method !== 'DELETE' || !collection || !name) return false
  if (hasHiddenSeparator(collection) || name.includes('\\')) return false
  try {
    const pieces = decodeURIComponent(name).split(/[/\\]/)
    return pieces.every((piece) => piece !== '.' && piece !== '..' && !piece.includes('\0'))
  } catch {
    return false
  }
}
