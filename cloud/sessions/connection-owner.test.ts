/*
 * Feeds `isOwnedBy` made-up connection lists in the layout of Linux and asks whether account 1000
 * owns the browser’s end.
 */
import { expect, test } from 'vitest'
import { isOwnedBy } from './connection-owner'

const heading =
  '  sl  local_address rem_address   st tx_queue rx_queue tr tm->when retrnsmt   uid  timeout inode'
/**
 * Spacing is free, but the order of columns isn’t: split at the spaces, the owner is the eighth,
 * where `isOwnedBy` looks for it.
 */
const row = (from: string, to: string, state: string, owner: number) =>
  `   7: ${from} ${to} ${state} 00000000:00000000 00:00000000 00000000  ${owner}        0 4711 1 0000 20 4 30 10 -1`

/**
 * Bytes of the address stand in reverse, ports in hexadecimal: 9C40 is 40,000 and 1F90 is 8080.
 */
const [browser, service, mapped] = ['0100007F:9C40', '0100007F:1F90', '0000000000000000FFFF0000']
const connection = {
  remoteAddress: '127.0.0.1',
  remotePort: 40_000,
  localAddress: '127.0.0.1',
  localPort: 8080,
}
/** The service’s own end, which it owns whoever asks. */
const answering = row(service, browser, '01', 1000)

test.each([
  ['one’s own browser', [row(browser, service, '01', 1000)], true],
  ['somebody else’s browser', [row(browser, service, '01', 1001)], false],
  ['root', [row(browser, service, '01', 0)], false],
  ['one’s own browser over IPv6', [row(mapped + browser, mapped + service, '01', 1000)], true],
  ['somebody else’s over IPv6', [row(mapped + browser, mapped + service, '01', 1001)], false],
  ['one’s own connection to elsewhere', [row(browser, '0100007F:1F91', '01', 1000)], false],
  ['a port that was one’s own before', [row(browser, service, '06', 1000)], false],
  ['a connection that isn’t listed', [], false],
])('%s', (_whose, rows, isOwn) => {
  const lists = [heading, answering, ...rows, ''].join('\n')
  expect(isOwnedBy(lists, connection, 1000)).toBe(isOwn)
  // The socket may report mapped addresses whichever form the list uses, so each case must give
  // the same answer again.
  const inIPv6 = { ...connection, remoteAddress: '::ffff:127.0.0.1', localAddress: '::ffff:127.0.0.1' }
  expect(isOwnedBy(lists, inIPv6, 1000)).toBe(isOwn)
})
