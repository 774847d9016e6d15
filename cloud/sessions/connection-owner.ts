/** A connection within this machine, as the socket of its one end tells it. */
export interface Connection {
  localAddress?: string
  localPort?: number
  remoteAddress?: string
  remotePort?: number
}

const established = '01'

/**
 * Whether an account owns the other end of a connection. `lists` are Linux's own of all connections, where each end
 * stands with the number of its owner.
 */
export function isOwnedBy(
  lists: string,
  { localAddress, localPort, remoteAddress, remotePort }: Connection,
  account: number | undefined,
): boolean {
  const [from, to] = [listed(remoteAddress, remotePort), listed(localAddress, localPort)]
  return lists.split('\n').some((line) => {
    const [, own = '', other = '', state, , , , owner] = line.trim().split(/\s+/)
    const isMeant = state === established && unmapped(own) === from && unmapped(other) === to
    return isMeant && Number(owner) === account
  })
}

/** "127.0.0.1" and 8080 stand there as "0100007F:1F90". */
function listed(address = '', port = 0): string {
  const bytes = address
    .replace(/^::ffff:/i, '')
    .split('.')
    .toReversed()
  return `${bytes.map((byte) => inHex(Number(byte), 2)).join('')}:${inHex(port, 4)}`
}

const inHex = (number: number, digits: number) => number.toString(16).toUpperCase().padStart(digits, '0')

/** Some programs reach 127.0.0.1 as ::ffff:127.0.0.1. */
const unmapped = (end: string) => end.replace(/^0{16}FFFF0{4}/, '')
