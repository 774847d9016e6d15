export type RouteQuery = Record<string, string | string[]>

/** A name that stands once gives its value, a repeated one the list of its values. */
export function routeQuery(search: URLSearchParams): RouteQuery {
  return Object.fromEntries(
    [...new Set(search.keys())].map((name) => {
      const values = search.getAll(name)
      return [name, values.length > 1 ? values : (values[0] ?? '')]
    }),
  )
}
