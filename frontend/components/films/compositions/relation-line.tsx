import type { CompositionRelation } from '@/frontend/lib/films/compositions/composition'
import { joinParts } from '@/frontend/lib/films/compositions/describe-proposal'
import {
  describeRelationTiming,
  relationKindLabel,
  relationStrengthLabel,
} from '@/frontend/lib/films/compositions/describe-relation'
import type { CardRelationLine } from '@/frontend/lib/films/compositions/relation-lines'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'

const toneClasses = { neutral: 'text-ink-2', attention: 'text-attention', error: 'text-fault' }

/** One relation of an item, on its card. */
export function RelationLine({ line }: { line: CardRelationLine }) {
  const copy = useStudioCopy()
  return (
    <span title={line.note} className="line-clamp-2 text-ink-2">
      {line.text}
      {line.needsReview && <span className={toneClasses[line.tone]}>{` · ${copy('needs review')}`}</span>}
    </span>
  )
}

/** What kind of relation it is, and how much it matters. */
export function relationFacts(relation: CompositionRelation): string {
  return joinParts([relationKindLabel(relation), relationStrengthLabel(relation.strength)])
}

/** The same, with how sure its time is. */
export function allRelationFacts(relation: CompositionRelation): string {
  return joinParts([
    relationFacts(relation),
    describeRelationTiming(relation)?.label.toLowerCase(),
    relation.satisfied ? undefined : 'not satisfied',
  ])
}

/** What somebody should look at. */
export function ReviewNote({ note, tone }: Pick<CardRelationLine, 'note' | 'tone'>) {
  return <span className={toneClasses[tone]}>{note}</span>
}
