import { withQuery } from '@/frontend/lib/api/api-client'
import { fetchWithTimeout } from '@/frontend/lib/api/fetch-with-timeout'
import type { AiGeneration, GenerationPage } from '@/frontend/lib/making/generations/ai-generation'
import type { HistoryFilters } from './history-rows'

/** All generations that the filters let through, of every page. */
export async function readWholeHistory(filters: HistoryFilters): Promise<AiGeneration[]> {
  // What begins meanwhile moves the others on to the next page, where they would count twice.
  const found = new Map<string, AiGeneration>()
  for (let page = 1, pages = 1; page <= pages; page++) {
    const path = withQuery('/api/ai/generations', {
      page,
      pageSize: 100,
      timeFilter: filters.timeFilter,
      type: filters.typeFilter,
      status: filters.statusFilter,
    })
    const { generations = [], totalPages } = await fetchWithTimeout<Partial<GenerationPage>>(path, {}, 30_000)
    for (const generation of generations) found.set(generation.id, generation)
    pages = totalPages || 1
  }
  return [...found.values()]
}
