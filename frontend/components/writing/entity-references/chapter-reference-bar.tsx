/*
 * Lists what a chapter refers to by kind and lets the person add or remove entries. The component
 * keeps only which picker is open; the references themselves belong to the caller. Each change is
 * worked out from the given context and handed to onChange as a whole new context, which must come
 * back as a prop to be seen.
 */
import { useState } from 'react'
import type { Reading } from '@/frontend/lib/cache/reading'
import { addReference, removeReference, toReference } from '@/frontend/lib/films/scenes/context-references'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { SceneContext, SceneReference } from '@/frontend/lib/records/scene'
import { onboardingTargets } from '@/frontend/lib/studio-frame/guides/onboarding-targets'
import { EntityReferencePicker } from './entity-reference-picker'
import { ReferenceGroup } from './reference-group'
import { type ReferenceKind, referenceKinds } from './reference-kinds'

/**
 * The caller passes the entities to choose from as the props characters, places and items. The
 * rest parameter gathers them, so a kind's list name finds both its choices and its present
 * references.
 */
interface ChapterReferenceBarProps extends Record<ReferenceKind['list'], readonly SceneReference[]> {
  context: SceneContext
  /** What became of reading the universe's characters, places or items. */
  readingOf?: (list: ReferenceKind['list']) => Reading
  onChange: (context: SceneContext) => void
}

/** What a chapter refers to, one kind below the other. */
export function ChapterReferenceBar({ context, readingOf, onChange, ...entities }: ChapterReferenceBarProps) {
  const copy = useStudioCopy()
  // Holds the kind whose picker is open, so at most one is open at a time. Undefined takes the
  // picker away.
  const [added, setAdded] = useState<ReferenceKind>()
  return (
    <div data-onboarding-target={onboardingTargets.chapterReferenceBar} className="flex flex-col gap-6">
      {referenceKinds.map((kind) => (
        <ReferenceGroup
          key={kind.type}
          kind={kind}
          references={context[kind.list]}
          onAdd={() => setAdded(kind)}
          onRemove={(id) => onChange(removeReference(context, kind.list, id))}
        />
      ))}
      {added && (
        <EntityReferencePicker
          isOpen
          onClose={() => setAdded(undefined)}
          title={copy('Select {0}', copy(added.name))}
          items={entities[added.list]}
          {...readingOf?.(added.list)}
          selectedIds={context[added.list].map(({ id }) => id)}
          onSelect={(entity) => onChange(addReference(context, added.list, toReference(entity)))}
        />
      )}
    </div>
  )
}
