import type { QueryClient } from '@tanstack/react-query'

/**
 * Shows a record as the service has just stored it. What is still being read may be older than that, and would bring
 * back what the person has changed, so it is read anew.
 */
export function showSaved(client: QueryClient, queryKey: string[], stored: unknown): void {
  const isBeingRead = client.isFetching({ queryKey, exact: true }) > 0
  client.setQueryData(queryKey, stored)
  if (isBeingRead) void client.invalidateQueries({ queryKey, exact: true })
}
