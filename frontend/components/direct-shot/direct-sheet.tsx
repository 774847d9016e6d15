/*
 * Shows a sheet in which a Shot's direction is written and its references are chosen, with
 * whatever the caller puts below. The Shot drawn is the stored one together with the patches still
 * waiting, and the text box and both inspectors work on that same edited Shot. Changes leave by
 * two ways: text and fields go through onPatch, references through a mutation of their own. The
 * primary and the advanced inspector get one shared set of props and differ only in their mode.
 */
import type { ReactNode } from 'react'
import { ShotDirectionInspector } from '@/frontend/components/shot-inspector/shot-direction-inspector'
import { useShotAction } from '@/frontend/components/shot-inspector/use-shot-action'
import { toast } from '@/frontend/components/ui/toast'
import { Textarea } from '@/frontend/components/ui/textarea'
import { WorkspaceSheet } from '@/frontend/components/ui/workspace-sheet'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { SceneRoute } from '@/frontend/lib/storyboards/storyboard-routes'
import { shotAttentionHints } from '@/frontend/lib/storyboards/shot-readiness'
import type { TakeMediaType } from '@/frontend/lib/storyboards/take-kinds'
import { useShotContinuity, useShotCoverageResolution } from '@/frontend/lib/storyboards/use-direct-shot'
import { useSetShotReferences } from '@/frontend/lib/storyboards/use-shot-direction'
import { useEditedShot } from '@/frontend/lib/storyboards/use-shot-patch-queue'
import type { DirectWorkspaceProps } from './direct-workspace-props'
import { type DirectFocusRequest, useShownCard } from './use-focus-request'
import { useShotReferences } from './use-shot-references'

/**
 * Picked from the workspace's own props, so the types can't drift apart when those change.
 */
interface DirectSheetProps extends Pick<
  DirectWorkspaceProps,
  | 'storyboard'
  | 'scene'
  | 'shots'
  | 'patches'
  | 'resolvedMedia'
  | 'ensureResolvedMedia'
  | 'onPatch'
  | 'onFlush'
  | 'onApproveTake'
  | 'onRemoveMedia'
  | 'onAttachRole'
  | 'onSelectShot'
> {
  route: SceneRoute
  /**
   * The Shot as stored. Inside the component, the edited one takes its place.
   */
  shot: DirectWorkspaceProps['shot']
  target: TakeMediaType
  focusRequest?: DirectFocusRequest
  onClose: () => void
  /** The Take on the stage. */
  children?: ReactNode
}

/** Where a Shot’s direction is written, and its next Take is made. */
export function DirectSheet({
  storyboard,
  route,
  scene,
  shots,
  target,
  focusRequest,
  onClose,
  children,
  ...props
}: DirectSheetProps) {
  const copy = useStudioCopy()
  const { universeId, projectId } = storyboard
  // The text box is controlled by this Shot: a keystroke goes out through onPatch and has to come
  // back through the patches, or the typed letter would vanish. Below this line, props.shot would
  // be the older state.
  const shot = useEditedShot(props.patches, props.shot)
  // The picker works on the chosen ones, while the inspector shows references, from which the
  // active characters are filtered too.
  const { chosen, references } = useShotReferences(scene, shot)
  const { mutate: saveReferences, isPending: referencesSaving } = useSetShotReferences()
  const coverage = useShotCoverageResolution(universeId, projectId, shot.id)
  // Coverage and continuity may still be undefined while they load, and the hints are worked out
  // with whatever is there.
  const { data: continuity } = useShotContinuity(universeId, projectId, shot.id)
  const action = useShotAction(storyboard, shot)
  useShownCard(focusRequest)
  // The order counts, since later keys win: props still holds the stored Shot, and the edited one
  // must come after it. What the sheet uses for itself, such as onClose and children, was taken
  // out of props before.
  const inspector = {
    ...storyboard,
    ...props,
    ...action,
    params: route,
    scene,
    shot,
    allShots: shots,
    panelScript: shot.notes ?? '',
    target,
    attention: shotAttentionHints({ shot, coverageState: coverage.data?.state, continuity }),
    coverage: coverage.data,
    coverageLoading: coverage.isLoading,
    references,
    pickerReferences: chosen,
    referencesSaving,
    activeCharacters: references.filter(({ entity_type }) => entity_type === 'character'),
    // A field set in an inspector is patched first and then flushed, so it is saved at once, while
    // typing in the text box only patches. The type parameter ties the value to its field. If
    // saving fails, a toast says so and the patch isn't taken back here.
    onSet: <Field extends keyof typeof shot>(field: Field, value: (typeof shot)[Field]) => {
      props.onPatch({ [field]: value })
      void props.onFlush().catch(() => toast.error(copy('Could not save your changes')))
    },
    // Sends the whole list for this Shot, past the patches, so it needs its own message on
    // failure. referencesSaving tells the inspectors that it is under way.
    onSaveReferences: (references: NonNullable<typeof chosen>) =>
      saveReferences(
        { ...storyboard, shotId: shot.id, references },
        { onError: () => toast.error(copy('Failed to save references')) },
      ),
    onApproveMedia: props.onApproveTake,
    onJumpToShot: props.onSelectShot,
  }
  // Missing notes are shown as an empty text, which keeps the box controlled from the first
  // drawing on.
  return (
    <WorkspaceSheet open portal title={copy('Direct')} width={820} onClose={onClose} className="z-45">
      <div className="flex flex-col gap-3">
        <section data-inspector-card="create" className="flex flex-col gap-3">
          <h3 className="text-ui-15">{shot.label || copy('Untitled Shot')}</h3>
          <label className="flex flex-col gap-1.5 text-ui-12 font-medium text-ink-2">
            {copy('Shot direction')}
            <Textarea
              rows={4}
              value={shot.notes ?? ''}
              placeholder={copy('Describe what happens in this Shot')}
              onChange={(event) => props.onPatch({ notes: event.target.value })}
            />
          </label>
          <ShotDirectionInspector mode="primary" {...inspector} />
          <ShotDirectionInspector mode="advanced" {...inspector} />
        </section>
        {children}
      </div>
    </WorkspaceSheet>
  )
}
