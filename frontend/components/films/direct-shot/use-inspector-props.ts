/*
 * Gathers the props of the Shot inspector from the workspace props, two queries about the Shot and
 * its reference selection. Values mostly pass straight through; what is worked out here is the
 * attention hints, the active characters and the adapters around onSet and saving references. It
 * keeps no state of its own, so edits go back up through the callbacks it is handed.
 */
import type { ShotInspectorProps } from '@/frontend/components/films/shot-inspector/inspector-props'
import { useShotAction } from '@/frontend/components/films/shot-inspector/use-shot-action'
import { toast } from '@/frontend/components/ui/toast'
import { shotAttentionHints } from '@/frontend/lib/films/shots/shot-readiness'
import { useShotContinuity, useShotCoverageResolution } from '@/frontend/lib/films/shots/use-direct-shot'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { DirectWorkspaceProps } from './direct-workspace-props'
import type { ShotReferences } from './use-shot-references'

/** All that the sections of a Shot’s direction read and change. */
export function useInspectorProps(
  props: DirectWorkspaceProps &
    Pick<ShotInspectorProps, 'target' | 'onAttachRole'> & { shotReferences: ShotReferences },
): ShotInspectorProps {
  const { storyboard, scene, shot, shotReferences } = props
  const { universeId, projectId } = storyboard
  const copy = useStudioCopy()
  const { references } = shotReferences
  // The state of this query also feeds the attention hints, which are computed with undefined
  // until coverage and continuity have loaded.
  const coverage = useShotCoverageResolution(universeId, projectId, shot.id)
  const { data: continuity } = useShotContinuity(universeId, projectId, shot.id)
  const action = useShotAction(storyboard, shot)
  // The two spreads come first so that the fields named below win wherever a key occurs twice.
  return {
    ...storyboard,
    ...action,
    params: props.route,
    scene,
    shot,
    allShots: props.shots,
    panelScript: shot.notes ?? '',
    target: props.target,
    attention: shotAttentionHints({ shot, coverageState: coverage.data?.state, continuity }),
    coverage: coverage.data,
    coverageLoading: coverage.isLoading,
    resolvedMedia: props.resolvedMedia,
    ensureResolvedMedia: props.ensureResolvedMedia,
    references,
    storedReferences: shotReferences.stored,
    selectedReferences: shotReferences.selected,
    referencesSaving: shotReferences.isSaving,
    activeCharacters: references.filter(({ entity_type }) => entity_type === 'character'),
    // Turns a field and a value into a patch of one key: ('notes', 'x') becomes { notes: 'x' }.
    onSet: (field, value) => props.onSet({ [field]: value }),
    onPatch: props.onPatch,
    onFlush: props.onFlush,
    onSelectReferences: shotReferences.select,
    // The save rejects when the selection could not be stored. It is caught here because the
    // caller gets no promise to handle.
    onSaveReferences: () =>
      void shotReferences.save().catch(() => toast.error(copy('Failed to save references'))),
    onApproveMedia: props.onApproveTake,
    onRemoveMedia: props.onRemoveMedia,
    onAttachRole: props.onAttachRole,
    onJumpToShot: props.onSelectShot,
  }
}
