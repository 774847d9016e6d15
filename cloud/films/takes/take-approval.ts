import { Refusal } from '@/cloud/records/refusal'
import type { Store, StoredRecord } from '@/cloud/records/store'
import { text } from '@/frontend/lib/language/text'
import { siblingsOf } from '../shots/stored-shots'

/** Somebody asked for changes of it. Until it is reviewed again, it can't be approved. */
export const isFlagged = ({ fields }: StoredRecord) =>
  (fields.quality_review as { decision?: string } | null)?.decision === 'needs_changes'

export const flaggedSentence = text('This Take needs changes. Review it again before you approve it.')

export function approveTake(store: Store, take: StoredRecord): void {
  if (isFlagged(take)) throw new Refusal(422, flaggedSentence)
  withdrawApproval(store, siblingsOf(take, store), take.fields.role)
  store.change(take, { status: 'approved' })
}

/** A shot shows one take of each role: the others wait. */
export function withdrawApproval(store: Store, takes: readonly StoredRecord[], role: unknown): void {
  const approved = takes.filter(({ fields }) => fields.role === role && fields.status === 'approved')
  for (const take of approved) store.change(take, { status: 'candidate' })
}
