/** The name of the file at an address, as far as it can be read. */
export function fileTitle(address: string): string {
  const path = URL.canParse(address, location.origin)
    ? new URL(address, location.origin).pathname
    : address.replace(/\?.*/s, '')
  const name = path.split('/').findLast((part) => part !== '') ?? ''
  try {
    return decodeURIComponent(name)
  } catch {
    return name
  }
}
