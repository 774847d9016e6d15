type Environment = Record<string, string | undefined>

/**
 * The proxy that a request to `address` takes, by the environment's usual variables, or null for a direct
 * connection. This machine itself is always reached directly.
 */
export function proxyFor(address: string, environment: Environment): string | null {
  const url = new URL(address)
  const host = url.hostname.replace(/^\[|\]$/g, '')
  if (isLoopback(host)) return null

  const read = (name: string) => environment[name] || environment[name.toUpperCase()]
  const port = url.port || (url.protocol === 'https:' ? '443' : '80')
  const exceptions = (read('no_proxy') ?? '').split(/[\s,]+/).filter(Boolean)
  if (exceptions.some((exception) => excepts(exception, host, port))) return null

  const proxy = url.protocol === 'https:' ? read('https_proxy') : read('http_proxy')
  if (!proxy) return null
  return proxy.includes('://') ? proxy : `http://${proxy}`
}

function isLoopback(host: string): boolean {
  return host === 'localhost' || host.endsWith('.localhost') || host === '::1' || /^127(\.\d+){3}$/.test(host)
}

/** An exception names a host with all that is below it, and may name a port. */
function excepts(exception: string, host: string, port: string): boolean {
  if (exception === '*') return true
  const [, name = '', onlyPort] = /^\[?(.*?)\]?(?::(\d+))?$/.exec(exception.toLowerCase()) ?? []
  const domain = name.replace(/^\*?\./, '')
  const isNamed = host === domain || host.endsWith(`.${domain}`)
  return isNamed && (onlyPort === undefined || onlyPort === port)
}
