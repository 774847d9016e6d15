/*
 * Lists the relations between composition items in a panel, each with its facts and, where there
 * is one, a review note. The notes are worked out once up front, because both the panel's
 * attention mark and the single rows need them.
 */
import { EmptyStatePanel } from '@/frontend/components/ui/empty-state'
import type { CompositionView, RenderReadiness } from '@/frontend/lib/films/compositions/composition'
import { describeRelationFromItem } from '@/frontend/lib/films/compositions/describe-relation'
import { relationReviewNote } from '@/frontend/lib/films/compositions/relation-lines'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { relationFacts, ReviewNote } from './relation-line'

/** How the items of the whole film play together. */
export function CompositionRelationsList({
  view: { relations = [] },
  render,
}: {
  view: CompositionView
  /**
   * Passed on to relationReviewNote for every relation; the list itself doesn't read it.
   */
  render?: RenderReadiness | null
}) {
  const copy = useStudioCopy()
  // A view without relations gets an empty list by default, so a missing field and an empty one
  // both show nothing.
  if (relations.length === 0) return null
  // Pairs each relation with its note. One truthy note among, say, five relations is enough to set
  // the panel's attention.
  const reviewed = relations.map((relation) => ({
    relation,
    review: relationReviewNote(relation, render),
  }))
  return (
    <EmptyStatePanel
      summary={copy('How the pieces connect')}
      meta={copy(relations.length === 1 ? '{0} connection' : '{0} connections', relations.length)}
      attention={reviewed.some(({ review }) => review)}
      className="-mx-2"
    >
      <ul data-testid="composition-relations" className="flex flex-col gap-2 px-2 py-1 text-ui-13">
        {reviewed.map(({ relation, review }) => (
          <li key={relation.id} data-testid="composition-relation" data-relation-id={relation.id}>
            {describeRelationFromItem(relation, 'subject')}{' '}
            <span className="text-ui-12 text-ink-2">
              {relationFacts(relation)}
              {review && (
                <>
                  {' · '}
                  <ReviewNote {...review} />
                </>
              )}
            </span>
          </li>
        ))}
      </ul>
    </EmptyStatePanel>
  )
}
