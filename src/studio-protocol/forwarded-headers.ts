const requestHeaders = ['accept', 'content-type', 'range', 'if-range', 'if-none-match']

const responseHeaders = [
  'accept-ranges',
  'cache-control',
  'content-disposition',
  'content-range',
  'content-type',
  'etag',
  'last-modified',
  'retry-after',
  'x-tembrel-desktop-auth',
  'x-tembrel-email-auth',
]

/** What the service may learn from the page: no cookie, no origin, no user agent. */
export function headersToCloud(page: Headers): Headers {
  return pick(page, requestHeaders)
}

export function headersToPage(cloud: Headers, isSessionCheck: boolean): Headers {
  const headers = pick(cloud, responseHeaders)
  // Fetching has decoded an encoded body, so its length has changed.
  const length = cloud.get('content-length')
  if (length && !cloud.has('content-encoding')) headers.set('content-length', length)
  if (isSessionCheck) headers.set('cache-control', 'no-store')
  headers.set('x-content-type-options', 'nosniff')
  return headers
}

function pick(source: Headers, names: string[]): Headers {
  const headers = new Headers()
  for (const name of names) {
    const value = source.get(name)
    if (value) headers.set(name, value)
  }
  return headers
}
