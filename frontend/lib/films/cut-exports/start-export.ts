/*
 * Posts the order for a film under a key that orderOnce supplies for this path and these settings.
 * A refusal becomes an ExportRefusal that carries the HTTP status and a message worded for people.
 */
import { exchange } from '@/frontend/lib/api/exchange'
import { RequestError } from '@/frontend/lib/api/request-error'
import { text } from '@/frontend/lib/language/text'
import { orderOnce } from '@/frontend/lib/making/generations/order-once'
import { parseRecord } from '@/frontend/lib/values/json-record'
import { readApiErrorMessage } from '../cut-document/read-api-error'
import type { CutExportRequest, StartedCutExport } from './cut-export'
import { friendlyExportError } from './export-wording'

const longestStart = 20_000

/**
 * Callers leave the key out, because it belongs to the sending and not to what is ordered.
 */
export type ExportOrder = Omit<CutExportRequest, 'idempotency_key'>

/** Says for people why no film is made. */
export class ExportRefusal extends RequestError {}

/** Sends the order for a film of a Cut. */
export const orderExport = (cutPath: string, ordered: ExportOrder): Promise<StartedCutExport> =>
  orderOnce([cutPath, ordered], async (key) => {
    const answer = await exchange(`${cutPath}/export`, {
      method: 'POST',
      body: { idempotency_key: key, ...ordered } satisfies CutExportRequest,
      signal: AbortSignal.timeout(longestStart),
    })
    // Read before the status is looked at, since a refusal gives its reason in the body too.
    const said = parseRecord(await answer.text())
    if (!answer.ok) {
      const { status } = answer
      console.error('Export failed:', status, said)
      // The general text is used only when the answer held no message; an unfamiliar message
      // already has its own fallback in friendlyExportError.
      const message =
        friendlyExportError(readApiErrorMessage(said)) ?? text('Export failed. Try again in a moment.')
      throw new ExportRefusal(message, { status })
    }
    return said as unknown as StartedCutExport
  })
