import { exchange } from '@/frontend/lib/api/exchange'
import { text } from '@/frontend/lib/language/text'
import { parseRecord } from '@/frontend/lib/values/json-record'
import { readApiErrorMessage } from '../cut-document/read-api-error'
import type { CutExportRequest, StartedCutExport } from './cut-export'
import { friendlyExportError } from './export-wording'

const longestStart = 20_000

export type ExportOrder = Omit<CutExportRequest, 'idempotency_key'>

/** Says for people why no film is made. */
export class ExportRefusal extends Error {}

/**
 * Sends the order for a film. A repeated order has the key of the first, so that one whose answer was lost isn't made
 * and paid for twice; any other order gets a key of its own.
 */
export function createExportOrders(cutPath: string) {
  let unanswered: { order: string; key: string } | undefined

  return async (ordered: ExportOrder): Promise<StartedCutExport> => {
    const order = JSON.stringify(ordered)
    if (unanswered?.order !== order) unanswered = { order, key: crypto.randomUUID() }
    const answer = await exchange(`${cutPath}/export`, {
      method: 'POST',
      body: { idempotency_key: unanswered.key, ...ordered } satisfies CutExportRequest,
      signal: AbortSignal.timeout(longestStart),
    })
    const said = parseRecord(await answer.text())
    if (!answer.ok) {
      console.error('Export failed:', answer.status, said)
      const message =
        friendlyExportError(readApiErrorMessage(said)) ?? text('Export failed. Try again in a moment.')
      throw new ExportRefusal(message)
    }
    unanswered = undefined
    return said as unknown as StartedCutExport
  }
}
