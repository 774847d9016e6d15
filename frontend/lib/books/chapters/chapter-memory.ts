/*
 * Asks the memory service what the story holds up to one chapter and hands back the id of the
 * context package and its text. The hook reads the stored chapter first, because its order goes
 * into the question; the body built from all this is both the query key and what is sent, so a
 * changed title or reference makes another question.
 */
import { useQuery } from '@tanstack/react-query'
import { apiRequest } from '@/frontend/lib/api/api-client'
import type { Chapter } from './chapter'
import type { ChapterAddress } from './chapter-requests'
import { useChapter } from './use-chapter'

interface ChapterMemory {
  context_package_id?: string
  assembled_content?: string
}

type MemoryRequest = ReturnType<typeof memoryRequest>

function memoryRequest(
  { universeId, projectId, chapterId = '' }: Partial<ChapterAddress>,
  { title, description, context }: Pick<Chapter, 'title' | 'description' | 'context'>,
  order?: number,
) {
  // With only a title or only a description, `query` and `objective` carry the same text; with
  // neither, both are undefined.
  return {
    universe_id: universeId,
    project_id: projectId,
    chapter_id: chapterId,
    as_of_chapter: order,
    task: 'chapter_generation',
    token_budget: 3500,
    query: title || description || undefined,
    objective: description || title || undefined,
    character_ids: idsOf(context.characters),
    place_ids: idsOf(context.places),
    item_ids: idsOf(context.items),
  }
}

const idsOf = (references: readonly { id: string }[]) => references.map(({ id }) => id)

const requestMemoryContext = (body: MemoryRequest) => apiRequest<ChapterMemory>('/memory/context', { body })

/**
 * What the story holds so far, for pictures that are to agree with it. They are made without it where it can't be had.
 * It is asked for again only when something of the question has changed.
 */
export function useChapterMemory(
  address: Partial<ChapterAddress>,
  chapter: Pick<Chapter, 'title' | 'description' | 'context'>,
) {
  const { universeId, projectId, chapterId } = address
  const { data: stored } = useChapter(universeId, projectId, chapterId)
  const body = memoryRequest(address, chapter, stored?.order)
  // Nothing is asked until the stored chapter is there. A failure isn't tried again and leaves
  // `data` undefined.
  const { data } = useQuery({
    queryKey: ['chapter-memory', body],
    queryFn: () => requestMemoryContext(body),
    enabled: stored !== undefined,
    refetchOnMount: 'always',
    retry: false,
  })
  // Empty strings become undefined, so callers need to check for one kind of absence only.
  return {
    contextPackageId: data?.context_package_id || undefined,
    continuity: data?.assembled_content?.trim() || undefined,
  }
}
