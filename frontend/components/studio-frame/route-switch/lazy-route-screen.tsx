import { useMemo, type ComponentType } from 'react'
import { lazyScreen, type LoadModule } from '@/frontend/components/ui/lazy-screen'
import { text } from '@/frontend/lib/language/text'
import { useParams, useSearchParams } from '@/frontend/lib/navigation/navigation'
import { routeQuery, type RouteQuery } from './route-query'

export interface RouteScreenProps {
  params: Promise<Record<string, string>>
  searchParams: Promise<RouteQuery>
}

/** For screens that take the route's parameters and query as promises and unwrap them with `use`. */
export function lazyRouteScreen<Name extends string>(
  load: LoadModule<Name, RouteScreenProps>,
  name: Name,
): ComponentType {
  const Screen = lazyScreen(load, name, text('Opening workspace…'))

  return function RouteScreen() {
    const params = useResolved<Record<string, string>>(useParams())
    const searchParams = useResolved<RouteQuery>(routeQuery(useSearchParams()))
    return <Screen params={params} searchParams={searchParams} />
  }
}

/** The same promise as long as the value reads the same, marked as settled so that `use` never waits for it. */
function useResolved<Value>(value: unknown): Promise<Value> {
  const json = JSON.stringify(value)
  return useMemo(() => {
    const copy = JSON.parse(json) as Value
    return Object.assign(Promise.resolve(copy), { status: 'fulfilled', value: copy })
  }, [json])
}
