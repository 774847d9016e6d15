/**
 * A page of a private scheme has two addresses. The host calls it `scheme://host/…`; the window, which
 * knows no private schemes, shows it as `https://host.scheme.localhost/…`. Only names that end in
 * `.localhost` are sure to stay on this machine: others would be sent to a system proxy.
 */
export function toWindowAddress(scheme: string, address: string): string {
  return address.replace(
    new RegExp(`^${scheme}://([a-z0-9-]+)(?=[/?#]|$)`),
    (_, host: string) => `https://${windowHost(scheme, host)}`,
  )
}

/** Addresses that aren't of the private scheme come back unchanged. */
export function toHostAddress(scheme: string, address: string): string {
  return address.replace(
    new RegExp(`^https://([a-z0-9-]+)\\.${scheme}\\.localhost(?=[/?#]|$)`),
    (_, host: string) => `${scheme}://${host}`,
  )
}

export function windowHost(scheme: string, host: string): string {
  return `${host}.${scheme}.localhost`
}
