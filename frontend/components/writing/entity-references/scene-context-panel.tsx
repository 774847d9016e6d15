/*
 * Shows the characters, places and items of a scene and lets them be changed by picker, by
 * dropping or by the remove buttons. The panel fills in missing lists and gives each kind its own
 * group, and every group works on the same whole context. Adding from the picker and from a drop
 * goes through one function, so both follow the same rule about duplicates. With no callback for
 * updates, each way of changing is switched off.
 */
import { useState } from 'react'
import { addReference, removeReference } from '@/frontend/lib/films/scenes/context-references'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { Universe } from '@/frontend/lib/records/entity-records'
import type { SceneContext, SceneReference } from '@/frontend/lib/records/scene'
import { cn } from '@/frontend/lib/styling/cn'
import { useStudioEntityList } from '@/frontend/lib/worlds/entities/use-studio-entity'
import { EntityReferencePicker } from './entity-reference-picker'
import { ReferenceGroup } from './reference-group'
import { type ReferenceKind, referenceKinds } from './reference-kinds'
import { useEntityDrop } from './use-entity-drop'

interface SceneContextPanelProps {
  universe: Pick<Universe, 'id'>
  scene: { context?: Partial<SceneContext> | null }
  /** Receives the whole new context. Without it, the panel only shows the present one. */
  onUpdateContext?: (context: SceneContext) => void
}

/** The characters, places and items that a scene or chapter involves. */
export function SceneContextPanel({ universe, scene, onUpdateContext }: SceneContextPanelProps) {
  // Lists that are present replace the empty defaults. A context of null or undefined spreads to
  // nothing, so all three lists are then empty and the groups can read them without checks.
  const context = { characters: [], places: [], items: [], ...scene.context }
  return (
    <div className="grid grid-cols-[repeat(auto-fit,minmax(min(12rem,100%),1fr))] gap-x-4 gap-y-6">
      {referenceKinds.map((kind) => (
        <EditedGroup
          key={kind.type}
          kind={kind}
          universeId={universe.id}
          context={context}
          onChange={onUpdateContext}
        />
      ))}
    </div>
  )
}

interface EditedGroupProps {
  kind: ReferenceKind
  universeId: string
  context: SceneContext
  onChange?: (context: SceneContext) => void
}

/**
 * Keeps its own open state, so the picker of one kind doesn't affect the others.
 */
function EditedGroup({ kind, universeId, context, onChange }: EditedGroupProps) {
  const copy = useStudioCopy()
  const [isAdding, setIsAdding] = useState(false)
  // The hook is told whether the picker is open. Until data arrives the list is empty, and
  // isPending lets the picker tell waiting from having nothing to offer.
  const {
    data: entities = [],
    isPending,
    error,
    refetch,
  } = useStudioEntityList(kind.type, universeId, isAdding)
  const references = context[kind.list]
  const add = (entity: SceneReference) => {
    // When nothing is added, the same context object comes back, and comparing by identity then
    // keeps onChange quiet. Dropping Mara on a group that holds her reports nothing; dropping Ilan
    // reports a context with both.
    const next = addReference(context, kind.list, entity)
    if (next !== context) onChange?.(next)
  }
  // Receives undefined instead of add where nothing can be changed. The returned props go onto the
  // section, so the whole group is the target, and isOver tints it.
  const { isOver, dropProps } = useEntityDrop(kind.type, onChange && add)
  return (
    <>
      <ReferenceGroup
        kind={kind}
        references={references}
        onAdd={onChange && (() => setIsAdding(true))}
        onRemove={onChange && ((id) => onChange(removeReference(context, kind.list, id)))}
        {...dropProps}
        className={cn('-m-2 rounded-control p-2 transition-colors', isOver && 'bg-ravo/12')}
      />
      <EntityReferencePicker
        isOpen={isAdding}
        onClose={() => setIsAdding(false)}
        title={copy('Select {0}', copy(kind.name))}
        items={entities}
        isLoading={isPending}
        error={error}
        refetch={refetch}
        selectedIds={references.map(({ id }) => id)}
        onSelect={add}
      />
    </>
  )
}
