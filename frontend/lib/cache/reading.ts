/** What a query tells of a list: any of TanStack Query's, or several that were joined. */
export interface Reading {
  data?: unknown
  isLoading: boolean
  /** Also while a list that is shown already is read again. */
  isFetching?: boolean
  error: unknown
  refetch: () => unknown
}

/** Several queries that make one list. Read again, it asks for what failed, or for all. */
export function joinReadings(...readings: readonly Reading[]) {
  const failed = readings.filter(({ error }) => error)
  return {
    isLoading: readings.some(({ isLoading }) => isLoading),
    isFetching: readings.some(({ isFetching }) => isFetching),
    error: failed[0]?.error ?? null,
    refetch: () => Promise.all((failed.length > 0 ? failed : readings).map(({ refetch }) => refetch())),
  } satisfies Reading
}

/** What hooks tell that read a record in parts, each by its name. */
interface Parts<Name extends string> {
  isLoading: Record<Name, boolean>
  error: Record<Name, unknown>
  refetch: Record<Name, () => unknown>
}

/** What became of reading these parts. */
export const readingOf = <Name extends string>(
  { isLoading, error, refetch }: Parts<Name>,
  ...parts: readonly NoInfer<Name>[]
) =>
  joinReadings(
    ...parts.map((part) => ({ isLoading: isLoading[part], error: error[part], refetch: refetch[part] })),
  )
