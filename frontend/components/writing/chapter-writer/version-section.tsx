/*
 * Shows the buttons that save and approve a chapter text, the list of its earlier versions, and a
 * short phrase for its present state. Everything is read from the one draft object, which also
 * carries out the saving and approving. The list and the phrase share the same test for whether
 * the text still equals its selected version, so they can't disagree about it.
 */
import { StatusDot } from '@/frontend/components/ui/status-dot'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { EarlierVersions } from '@/frontend/components/writing/texts/earlier-versions'
import type { ChapterProseDraft } from '@/frontend/lib/books/chapters/use-chapter-prose-draft'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { StudioCopy } from '@/frontend/lib/language/translator'
import type { ScriptRevision } from '@/frontend/lib/records/script-records'
import { sameText } from '@/frontend/lib/values/same-text'
import { scriptStatusLabel } from '@/frontend/lib/writing/scripts/script-status'

interface VersionSectionProps {
  draft: ChapterProseDraft
  /**
   * Receives the version chosen from the list; nothing is restored here.
   */
  onCompare: (revision: ScriptRevision) => void
}

/** Saves and approves the text, and leads to what it was before. */
export function VersionSection({ draft, onCompare }: VersionSectionProps) {
  const copy = useStudioCopy()
  // Approving is blocked while a version is being saved, but saving a version is not blocked by a
  // running approval. Either failure leads to the same message.
  const { revisions, selectedRevision, isSavingVersion, isApproving, hasFailed } = draft
  // Text made of spaces alone counts as blank, and neither button can then be pressed.
  const isBlank = !draft.content.trim()
  return (
    <>
      <div className="flex flex-wrap items-center gap-2">
        <StudioButton disabled={isSavingVersion || isBlank} onClick={() => void draft.saveVersion()}>
          {copy(isSavingVersion ? 'Saving…' : 'Save version')}
        </StudioButton>
        {draft.approved ? (
          <StatusDot tone="ready" label={copy('Approved')} />
        ) : (
          <StudioButton
            variant="primary"
            disabled={isApproving || isSavingVersion || isBlank}
            onClick={() => void draft.approve()}
          >
            {copy(isApproving ? 'Approving…' : 'Approve chapter')}
          </StudioButton>
        )}
      </div>
      {(hasFailed.version || hasFailed.approval) && (
        <p role="alert" className="text-ui-12 text-fault">
          {copy('Couldn’t save.')}
        </p>
      )}
      {!draft.approved && (
        <p className="text-ui-12 text-pretty text-ink-2">
          {copy('Approving saves this text as a version and marks it as the chapter’s final words.')}
        </p>
      )}
      <EarlierVersions
        versions={revisions}
        openId={isAsSaved(draft) ? selectedRevision?.id : undefined}
        onChoose={onCompare}
      />
    </>
  )
}

/** Whether the text still says what its version says. */
function isAsSaved({ isDirty, selectedRevision, content }: ChapterProseDraft): boolean {
  // All three conditions are needed: a draft can be free of unsaved edits and still differ from
  // the selected version, since saving the draft and saving a version are separate steps. Without
  // a selected version the answer is false.
  return !isDirty && selectedRevision !== null && sameText(selectedRevision.content, content)
}

/** How the text stands to its versions. */
export function describeVersion(draft: ChapterProseDraft, copy: StudioCopy): string {
  const { approved, selectedRevision: revision } = draft
  // Approval comes first, so an approved text shows no version number.
  if (approved) return copy('Approved')
  // An unchanged text with revision number 3 reads "Version 3", a dot and the label of its status.
  if (revision && isAsSaved(draft)) {
    return `${copy('Version {0}', revision.revision_number)} · ${copy(scriptStatusLabel(revision.status))}`
  }
  // A selected version that no longer matches gives the first phrase; no selected version at all
  // gives the second.
  return copy(revision ? 'Changed since the last version' : 'Working draft')
}
