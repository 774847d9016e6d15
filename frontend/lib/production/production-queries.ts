import { queryOptions } from '@tanstack/react-query'
import { isRefusal } from './production-request'

const pollMs = 15_000

interface ProductionQuery<Data> {
  queryKey: readonly unknown[]
  queryFn: () => Promise<Data>
  enabled: boolean
  /** Whether it is read again and again, or how often in milliseconds. */
  poll?: boolean | number
}

/** Nobody asks again for what was refused, such as a run that was deleted elsewhere. */
export const productionQuery = <Data>({ poll = false, ...query }: ProductionQuery<Data>) =>
  queryOptions({
    ...query,
    retry: (failures, failure) => failures < 1 && !isRefusal(failure),
    refetchInterval: ({ state }) =>
      poll !== false && !isRefusal(state.error) && (poll === true ? pollMs : poll),
  })
