/*
 * Loads an article for a user through a query hook and shows waiting text, a retry button, the
 * article or the not-found view.
 */
import { NotFoundView } from '@/frontend/components/studio-frame/route-switch/not-found-view'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { WaitingText } from '@/frontend/components/ui/waiting-text'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { useWikiArticle } from '@/frontend/lib/wiki/wiki-articles'
import { WikiArticle } from './wiki-article'

export function DesktopWikiArticle({ slug, userId }: { slug: string; userId: string }) {
  const copy = useStudioCopy()
  const { data: content, isPending, isError, refetch } = useWikiArticle(slug, userId)

  if (isPending) return <WaitingText>{copy('Loading article…')}</WaitingText>
  // Waiting and failure are ruled out first, since missing content would otherwise look like an
  // article that doesn't exist.
  if (isError) {
    return (
      <StudioButton className="mx-auto mt-[16vh]" onClick={() => void refetch()}>
        {copy('Retry loading article')}
      </StudioButton>
    )
  }
  // An answer without content isn't an error, so no retry is offered.
  return content ? <WikiArticle {...content} translationEndpoint="/api/desktop/wiki" /> : <NotFoundView />
}
