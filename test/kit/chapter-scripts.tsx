/*
 * Shows the script workspace for the first chapter of every book in the first universe of whoever
 * is signed in. The session, the universes, the books and the chapters come from hooks, each
 * feeding the next. Until they have answered, empty defaults leave nothing to show.
 */
import { useState } from 'react'
import { ChapterScriptWorkspace } from '@/frontend/components/chapter-script/chapter-script-workspace'
import { useProjectChapters } from '@/frontend/lib/chapters/use-project-chapters'
import type { Project } from '@/frontend/lib/entities/entity-records'
import { useBooks } from '@/frontend/lib/projects/use-project'
import { useDesktopSession } from '@/frontend/lib/session/desktop-session'
import { useUniverseList } from '@/frontend/lib/universes/use-universe-list'
import { Section } from './section'

/** How the page editor of a book shows a chapter's script. `npm run cloud` starts a service that holds some. */
export function ChapterScripts() {
  // All three hooks run before the check for a session, because React needs them in the same order
  // on every render.
  const { status } = useDesktopSession()
  const { data: [universe] = [] } = useUniverseList()
  const { data: books = [] } = useBooks(universe?.id)
  // Any other status, including one that is not settled yet, shows the link.
  if (status !== 'authenticated') return <a href="/login">Sign in to a local service to see its books</a>
  return books.map((book) => <FirstChapter key={book.id} universeId={universe?.id ?? ''} book={book} />)
}

/**
 * A component of its own, because chapters are fetched by a hook for each book and hooks cannot be
 * called inside `map`. A book without chapters shows nothing.
 */
function FirstChapter({ universeId, book }: { universeId: string; book: Project }) {
  const { chapters } = useProjectChapters(universeId, book.id, true, 'book')
  // Undefined until someone types a title, and until then the stored one is shown. An emptied
  // field stays empty, since `??` does not fall back on an empty text.
  const [typed, setTyped] = useState<string>()
  const [chapter] = chapters
  if (!chapter) return null
  return (
    <Section title={book.name}>
      <div className="flex h-[42rem] w-full rounded-surface border border-hairline">
        <ChapterScriptWorkspace
          universeId={universeId}
          projectId={book.id}
          chapterId={chapter.id}
          bookFormat={book.format}
          documentTitle={typed ?? chapter.title}
          documentContext={chapter.context}
          onDocumentTitleChange={setTyped}
        />
      </div>
    </Section>
  )
}
