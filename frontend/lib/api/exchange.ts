export const jsonContent = { 'Content-Type': 'application/json' }

export interface ServiceRequest extends Omit<RequestInit, 'body'> {
  /** A form or a text is sent as it is, anything else as JSON. */
  body?: unknown
}

/** Sends a request with the person's session. All that the Studio asks for goes out here. */
export function exchange(
  address: string,
  { body, headers, ...options }: ServiceRequest = {},
): Promise<Response> {
  const init: RequestInit = { credentials: 'include', ...options }
  // The web view names a form's type itself, with its boundary.
  if (typeof body === 'string' || body instanceof FormData) return fetch(address, { ...init, headers, body })
  if (body === undefined || body === null) return fetch(address, { ...init, headers })
  const named = new Headers(jsonContent)
  new Headers(headers).forEach((value, name) => named.set(name, value))
  return fetch(address, { ...init, headers: named, body: JSON.stringify(body) })
}
