/*
 * Lays out the sheet in which a Shot is directed and its next Take is generated. It holds no state
 * of its own: edits leave through callbacks such as `onPatch`, and the Shot it shows is the given
 * one with the queued patches applied. That edited Shot feeds the generation panel and both forms
 * of the inspector, the primary one and the advanced one. The footer stays in place with the
 * conflict notice and the generate controls, while `children` follow below the panel.
 */
import type { ReactNode } from 'react'
import { ClipConcern } from '@/frontend/components/films/shot-generation/clip-concern'
import { GenerateFooter } from '@/frontend/components/films/shot-generation/generate-footer'
import { ShotGenerationPanel } from '@/frontend/components/films/shot-generation/shot-generation-panel'
import type { ShotGeneration } from '@/frontend/components/films/shot-generation/use-shot-generation'
import { ShotDirectionInspector } from '@/frontend/components/films/shot-inspector/shot-direction-inspector'
import { WorkspaceSheet } from '@/frontend/components/ui/workspace-sheet'
import type { ShotMediaRole } from '@/frontend/lib/films/shots/shot'
import { useEditedShot } from '@/frontend/lib/films/shots/use-shot-patch-queue'
import { takeKindLabel, takeRole } from '@/frontend/lib/films/takes/take-kinds'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { DirectWorkspaceProps } from './direct-workspace-props'
import { ShotConflict } from './shot-conflict'
import { type DirectFocusRequest, useShownCard } from './use-focus-request'
import type { useFrameSources } from './use-frame-sources'
import { useInspectorProps } from './use-inspector-props'
import type { ShotReferences } from './use-shot-references'

interface DirectSheetProps extends DirectWorkspaceProps {
  /**
   * One generation shared by the footer, the clip concern and the panel, so that all of them speak
   * of the same target and the same run.
   */
  making: ShotGeneration
  /**
   * Goes to the conflict notice in the footer and, with the rest of the props, to the inspector.
   */
  shotReferences: ShotReferences
  /**
   * Extracts a start or an end frame for the panel. Both share one `extractingFrame`, which tells
   * the panel that an extraction is under way.
   */
  frames: ReturnType<typeof useFrameSources>
  /** Adds something that exists already. */
  onAttachRole: (role: ShotMediaRole) => void
  focusRequest?: DirectFocusRequest
  /**
   * Controlled from outside: the panel only reports through `onVariationOpenChange` that it should
   * open or close, and nothing changes until this prop does.
   */
  isVariationOpen: boolean
  onVariationOpenChange: (isOpen: boolean) => void
  onClose: () => void
  /** The Take on the stage. */
  children?: ReactNode
}

/** Where a Shot’s direction is written, and its next Take is made. */
export function DirectSheet({
  making,
  frames,
  focusRequest,
  isVariationOpen,
  onVariationOpenChange,
  onClose,
  children,
  ...props
}: DirectSheetProps) {
  const copy = useStudioCopy()
  // The kind of Take to make next. It names the heading, shapes the inspector, and decides which
  // role `hasApproved` looks for: an approved medium of another role doesn't count, and a Shot
  // without media has none.
  const { target } = making
  // Only here every key is followed: the stage and the timeline needn’t be drawn for it.
  const shot = useEditedShot(props.patches, props.shot)
  // `shot` must come after the spread. `props` still holds the Shot without its pending edits, and
  // the inspector would otherwise lag behind what is being typed.
  const inspector = useInspectorProps({ ...props, shot, target })
  useShownCard(focusRequest)
  // The panel and the footer get the edited `shot` or its id, never `props.shot`. Direction text
  // is passed on as a patch of `notes` at each change, while `onSave` is called when the panel
  // wants it flushed.
  return (
    <WorkspaceSheet
      open
      portal
      title={copy('Direct')}
      width={820}
      onClose={onClose}
      footer={
        <>
          <ShotConflict shotId={shot.id} patches={props.patches} references={props.shotReferences} />
          <GenerateFooter generation={making}>
            <ClipConcern
              storyboard={props.storyboard}
              shotId={shot.id}
              generation={making}
              onRemove={props.onRemoveMedia}
            />
          </GenerateFooter>
        </>
      }
      className="ravo-panel-push-right z-45 md:max-w-[calc(100%-var(--ravo-panel-width,0px))]"
    >
      <div className="flex flex-col gap-3">
        <section data-inspector-card="create" className="flex flex-col gap-3">
          <header className="flex items-baseline justify-between gap-4">
            <h3 className="text-ui-15">{copy('Create next {0}', copy(takeKindLabel(target)))}</h3>
            <p className="min-w-0 truncate text-ui-12 text-ink-2">{shot.label || copy('Untitled Shot')}</p>
          </header>
          <ShotGenerationPanel
            storyboard={props.storyboard}
            shot={shot}
            generation={making}
            direction={shot.notes ?? ''}
            onDirectionChange={(notes) => props.onPatch({ notes })}
            onFlushDirection={props.onSave}
            resolvedMedia={props.resolvedMedia}
            hasApproved={
              shot.media?.some(({ role, status }) => role === takeRole(target) && status === 'approved') ??
              false
            }
            shotSetup={<ShotDirectionInspector mode="primary" {...inspector} />}
            renderAdvanced={() => <ShotDirectionInspector mode="advanced" {...inspector} />}
            variationExpanded={isVariationOpen}
            onVariationExpandedChange={onVariationOpenChange}
            onAttachStart={() => props.onAttachRole('start_frame')}
            onAttachEnd={() => props.onAttachRole('end_frame')}
            onExtractStart={frames.extractStartFrame}
            onExtractEnd={frames.extractEndFrame}
            extractingFrame={frames.extractingFrame}
            onApproveBoundary={props.onApproveTake}
            onRemoveBoundary={props.onRemoveMedia}
          />
        </section>
        {children}
      </div>
    </WorkspaceSheet>
  )
}
