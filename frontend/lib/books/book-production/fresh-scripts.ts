import type { QueryClient } from '@tanstack/react-query'
import { saveScriptDraft } from '@/frontend/lib/writing/scripts/use-script-draft'
import { chapterScriptText } from '../chapters/chapter-outline'
import type { ChapterAddress } from '../chapters/chapter-requests'
import { chapterScriptKey, fetchChapterScript } from '../chapters/use-chapter-script'
import { savePages } from '../page-editor/save-pages'

const keyOf = ({ universeId, projectId, chapterId }: ChapterAddress) =>
  chapterScriptKey(universeId, projectId, chapterId)

/** Sends whatever people have made of these chapters and the service lacks. False while that doesn't succeed. */
export async function saveChapterWork(chapters: readonly ChapterAddress[]): Promise<boolean> {
  const saved = await Promise.all(
    chapters.flatMap((chapter) => [saveScriptDraft(keyOf(chapter)), savePages(chapter)]),
  )
  return !saved.includes(false)
}

/** What is written in a chapter at this moment. */
export async function readWrittenText(client: QueryClient, chapter: ChapterAddress): Promise<string> {
  const { universeId, projectId, chapterId } = chapter
  const script = await fetchChapterScript(universeId, projectId, chapterId)
  client.setQueryData(keyOf(chapter), script)
  return chapterScriptText(script).trim()
}
