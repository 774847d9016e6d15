import { RequestError } from '@/frontend/lib/api/request-error'
import { isRecord, parseRecord } from '@/frontend/lib/values/json-record'

/** Why the service didn't take a Cut: it holds another version, or none any more. */
export interface SaveConflict {
  kind: 'version' | 'missing'
  /** The service's; 0 when it isn't known. */
  currentVersion: number
  currentContentHash?: string
  /** The compile record on which the service's copy builds, where that changed too. */
  currentBaseRecordId?: string
  message: string
}

/** A save that waits for a person's choice. */
export class CutConflict extends RequestError {
  readonly conflict: SaveConflict

  constructor(conflict: SaveConflict) {
    super(conflict.message)
    this.conflict = conflict
  }
}

const versionConflicts = ['cut_version_conflict', 'cut_version_required']

export function parseCutVersionConflict(
  status: number,
  answer: unknown,
): Omit<SaveConflict, 'kind'> | undefined {
  if ((status !== 409 && status !== 428) || !isRecord(answer)) return undefined
  const body = unwrapped(answer)
  const { error, current_version: version, current_content_hash: hash, message } = body
  const { current_compile_record_id: base } = body
  if (!versionConflicts.includes(String(error)) || !Number.isFinite(version)) return undefined
  return {
    currentVersion: version as number,
    currentContentHash: typeof hash === 'string' ? hash : undefined,
    currentBaseRecordId: typeof base === 'string' ? base : undefined,
    message: typeof message === 'string' ? message : 'This cut was changed elsewhere.',
  }
}

/** Some answers hold the whole refusal as text in their `error`. */
function unwrapped(body: Record<string, unknown>): Record<string, unknown> {
  const { error } = body
  if (typeof error !== 'string' || !error.trim().startsWith('{')) return body
  const wrapped = parseRecord(error)
  return 'error' in wrapped ? wrapped : body
}

/** What a refused save leaves to choose; nothing when it merely failed. */
export function readSaveConflict(status: number, answer: unknown): SaveConflict | undefined {
  const outdated = parseCutVersionConflict(status, answer)
  if (outdated) return { kind: 'version', ...outdated }
  if (status === 404) {
    return { kind: 'missing', currentVersion: 0, message: 'This cut no longer exists on the server.' }
  }
  if (status === 409 && isRecord(answer) && answer.error === 'cut_exists') {
    return { kind: 'version', currentVersion: 0, message: 'A cut with this id already exists.' }
  }
  return undefined
}
