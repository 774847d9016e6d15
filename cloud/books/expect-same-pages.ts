import type { StoredRecord } from '../records/store'
import { expectCurrentVersion } from '../requests/expected-version'

/** The time of a chapter or book is the version of its pages. Whoever names none replaces them as they are. */
export function expectSamePages(expected: unknown, { updatedAt }: StoredRecord): void {
  if (expected === undefined) return
  const currentValues = { current_updated_at: updatedAt }
  expectCurrentVersion({ sent: expected, current: updatedAt, currentValues })
}
