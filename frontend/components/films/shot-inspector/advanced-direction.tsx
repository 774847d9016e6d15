/*
 * Lays out the less needed settings of a shot as one outer fold with further folds inside it. It
 * edits nothing itself: the shot and the callbacks come in through the props and go on to the
 * section that needs them, and changes return as a new `shot`. What it adds is the choice of
 * folds, their summaries and their marks for attention. Script coverage appears only once a
 * revision is selected, and continuity only while a Clip is the target.
 */
import { BookText, Clapperboard, Images, Link2, NotebookPen, SlidersHorizontal, Target } from 'lucide-react'
import { continuitySummary } from '@/frontend/lib/films/shots/continuity-summary'
import { describeScriptCoverage } from '@/frontend/lib/films/shots/script-coverage-texts'
import { useShotContinuity } from '@/frontend/lib/films/shots/use-direct-shot'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { AdditionalMediaSection } from './additional-media-section'
import { ContinuityNotesSection } from './continuity-notes-section'
import { ContinuitySection } from './continuity-section'
import type { ShotInspectorProps } from './inspector-props'
import { InspectorSection } from './inspector-section'
import { PurposeSection } from './purpose-section'
import { ScriptCoverageSection } from './script-coverage-section'
import { TechniquesSection } from './techniques-section'
import { useOpenSections } from './use-open-sections'

/** Planning and continuity, folded away from what every Take needs. */
export function AdvancedDirection(props: ShotInspectorProps) {
  // Only what is used here by name or more than once is mostly taken out. Callbacks that are
  // merely handed on are read from `props` below.
  const { universeId, projectId, storyboardId, shot, allShots, attention, coverage, actionBusy, onAction } =
    props
  // Purpose gets this whole as its storyboard, while Techniques gets the three ids spread as
  // separate props.
  const address = { universeId, projectId, storyboardId }
  const copy = useStudioCopy()
  // Called with a fold's name, it returns the props that are spread into that fold. Each fold here
  // uses a name of its own, and a new one needs another.
  const section = useOpenSections()
  // Read once for two uses: the summary takes its data, the section the whole result. As a hook it
  // has to be called on every render, so it stands here and not beside the check for 'video'.
  const continuity = useShotContinuity(universeId, projectId, shot.id)
  // Purpose, script coverage and continuity notes are keyed by the shot, so going to another shot
  // mounts them afresh and what they held for the former one is dropped. Continuity, techniques
  // and additional media have no key: they stay mounted and have to follow the changed `shot`
  // prop. An empty purpose statement falls back to 'Optional', because `||` also passes over an
  // empty string.
  return (
    <InspectorSection
      icon={SlidersHorizontal}
      title={copy('Advanced')}
      meta={copy('Planning and continuity')}
      {...section('advanced')}
    >
      <div className="-mb-4 flex flex-col">
        <InspectorSection
          isInner
          icon={Target}
          title={copy('Purpose & objectives')}
          meta={shot.purpose?.statement || copy('Optional')}
          attention={attention.purpose}
          {...section('purpose')}
        >
          <PurposeSection
            key={shot.id}
            storyboard={address}
            shot={shot}
            references={props.references}
            busy={actionBusy}
            onAction={onAction}
          />
        </InspectorSection>
        {coverage?.selected_revision && (
          <InspectorSection
            isInner
            icon={BookText}
            title={copy('Script coverage')}
            meta={describeScriptCoverage(coverage, props.coverageLoading, copy).text}
            attention={attention.coverage}
            {...section('coverage')}
          >
            <ScriptCoverageSection
              key={shot.id}
              universeId={universeId}
              projectId={projectId}
              shot={shot}
              resolution={coverage}
            />
          </InspectorSection>
        )}
        {props.target === 'video' && (
          <InspectorSection
            isInner
            icon={Link2}
            title={copy('Continuity')}
            meta={continuitySummary(shot, allShots, continuity.data, copy)}
            attention={attention.continuity}
            {...section('continuity')}
          >
            <ContinuitySection
              shot={shot}
              shots={allShots}
              continuity={continuity}
              resolvedMedia={props.resolvedMedia}
              onSetMode={(mode) => props.onSet('continuity_mode', mode)}
              onJumpToShot={props.onJumpToShot}
            />
          </InspectorSection>
        )}
        <InspectorSection
          isInner
          icon={NotebookPen}
          title={copy('Continuity notes')}
          meta={copy('Optional')}
          {...section('notes')}
        >
          <ContinuityNotesSection key={shot.id} shot={shot} onPatch={props.onPatch} onFlush={props.onFlush} />
        </InspectorSection>
        <InspectorSection
          isInner
          icon={Clapperboard}
          title={copy('Techniques')}
          meta={copy('Optional')}
          {...section('techniques')}
        >
          <TechniquesSection {...address} shot={shot} references={props.references} />
        </InspectorSection>
        <InspectorSection
          isInner
          icon={Images}
          title={copy('Additional media')}
          meta={copy('Production board and poster')}
          {...section('media')}
        >
          <AdditionalMediaSection
            shot={shot}
            resolvedMedia={props.resolvedMedia}
            ensureResolvedMedia={props.ensureResolvedMedia}
            onApproveMedia={props.onApproveMedia}
            onRemoveMedia={props.onRemoveMedia}
            onAttachRole={props.onAttachRole}
          />
        </InspectorSection>
      </div>
    </InspectorSection>
  )
}
