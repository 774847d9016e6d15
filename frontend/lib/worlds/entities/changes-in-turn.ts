import type { QueryClient } from '@tanstack/react-query'

interface Change<Stored> {
  updatedData: Partial<Stored>
}

/** For mutations of one kind of record: the service gets their changes in the order in which they were made. */
export const inTurn = (kind: string) => ({ mutationKey: [kind, 'change'], scope: { id: `${kind}-changes` } })

/** Changes that were made after another one and are still being saved. */
export function laterChanges<Input>(
  client: QueryClient,
  kind: string,
  change: Input,
  isOfSameRecord: (other: Input) => boolean,
): Input[] {
  const unsaved = client
    .getMutationCache()
    .findAll({ mutationKey: inTurn(kind).mutationKey, status: 'pending' })
    .map(({ state }) => state.variables as Input)
  return unsaved.slice(unsaved.indexOf(change) + 1).filter(isOfSameRecord)
}

/** Those fields of a record that a change names and no later one does: of the others, something newer is shown. */
export function newestFields<Stored extends object>(
  record: Stored,
  { updatedData }: Change<Stored>,
  later: readonly Change<Stored>[],
): Partial<Stored> {
  const isNewest = (field: string) => later.every((change) => !(field in change.updatedData))
  const fields = Object.keys(updatedData).filter(isNewest)
  return Object.fromEntries(fields.map((field) => [field, record[field as keyof Stored]])) as Partial<Stored>
}
