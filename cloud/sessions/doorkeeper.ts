import { createHmac } from 'node:crypto'
import { existsSync, readFileSync, writeFileSync } from 'node:fs'
import { readFile } from 'node:fs/promises'
import { release } from 'node:os'
import { join } from 'node:path'
import { text } from '@/frontend/lib/language/text'
import { Refusal } from '../records/refusal'
import { type Connection, isOwnedBy } from './connection-owner'
import { hashed, newSecret } from './secrets'

/** How the system tells whose a connection is. */
export interface ConnectionLists {
  /** Whether all browsers of this machine stand in them under their own account. */
  areWhole: boolean
  read(): Promise<string>
}

const paths = ['/proc/net/tcp', '/proc/net/tcp6']

export const connectionLists: ConnectionLists = {
  // Within Windows, Linux takes the browsers around it for root.
  areWhole: process.platform === 'linux' && !/microsoft/i.test(release()),
  read: async () => (await Promise.all(paths.map((path) => readFile(path, 'utf8').catch(() => '')))).join(''),
}

/**
 * Nobody is asked for a password here, so only the account that runs the service may sign in. Where the system doesn't
 * tell which one a browser belongs to, a key does that only this account can read.
 */
export function createDoorkeeper(dataFolder: string, lists = connectionLists) {
  const key = lists.areWhole ? undefined : keptKey(join(dataFolder, 'sign-in-key'))
  return {
    key,
    /** Refuses all others. An address that was made for one challenge holds a proof for that alone. */
    async letIn(connection: Connection, { key: sent = '', challenge = '' } = {}): Promise<void> {
      if (isOwnedBy(await lists.read(), connection, process.getuid?.())) return
      if (!key)
        throw new Refusal(403, text('Only the account of this computer that runs the service can sign in.'))
      const proof = createHmac('sha256', key).update(challenge).digest('base64url')
      if ([key, proof].map(hashed).includes(hashed(sent))) return
      throw new Refusal(
        403,
        text('Sign in from the app, or open the address that the service printed at its start.'),
      )
    },
  }
}

export type Doorkeeper = ReturnType<typeof createDoorkeeper>

function keptKey(path: string): string {
  if (!existsSync(path)) writeFileSync(path, newSecret(), { mode: 0o600 })
  return readFileSync(path, 'utf8')
}
