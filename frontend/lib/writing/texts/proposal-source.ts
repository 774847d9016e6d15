/*
 * Brings the texts that can be offered beside a script into one shape: a pending version by the
 * assistant, an earlier version, or a freshly generated text. Versions pass through sourceOf and
 * keep a revisionId; a generated text has none. Where there is nothing to offer, the result is
 * null.
 */
import { text } from '@/frontend/lib/language/text'
import type { ScriptBundle, ScriptRevision } from '@/frontend/lib/records/script-records'
import { sameText } from '@/frontend/lib/values/same-text'

/** A text that waits for a person's decision. */
export interface ProposalSource {
  id: string
  source: 'revision' | 'version' | 'generation'
  text: string
  label: string
  revisionId?: string
}

const ravosDraft = text('Ravo’s draft')

type Origin = Pick<ScriptRevision, 'source_run_id' | 'source_task_id' | 'artifact_id'>

/** Whether the assistant wrote a version. */
export function isGeneratedRevision({ source_run_id, source_task_id, artifact_id }: Origin): boolean {
  // One of the three origins is enough; null, undefined and an empty id count as none.
  return Boolean(source_run_id || source_task_id || artifact_id)
}

/** The newest version of the assistant that nobody has decided on. */
export function findRevisionProposal(
  script: ScriptBundle | null,
  dismissed: ReadonlySet<string> = new Set(),
): ProposalSource | null {
  if (!script) return null
  // The draft goes before the current revision, so a version that matches the draft isn't proposed
  // again.
  const shown = (script.draft ?? script.current_revision)?.content ?? ''
  // filter makes a new array, so the sort leaves script.revisions in its order.
  const [newest] = script.revisions
    .filter(
      (revision) =>
        isGeneratedRevision(revision) &&
        !['approved', 'superseded'].includes(revision.status) &&
        !dismissed.has(revision.id) &&
        revision.content.trim() !== '' &&
        !sameText(revision.content, shown),
    )
    .sort((one, other) => other.revision_number - one.revision_number)
  return newest ? { ...sourceOf(newest), id: newest.id, source: 'revision' } : null
}

/** An earlier version, to be compared with the text. */
export function versionProposal(revision: ScriptRevision): ProposalSource {
  // The prefix keeps this id apart from the bare revision id that findRevisionProposal gives for
  // the same version.
  return { ...sourceOf(revision), id: `version-${revision.id}`, source: 'version' }
}

const sourceOf = ({ id, content, revision_number }: ScriptRevision) => ({
  text: content,
  label: `Version ${revision_number}`,
  revisionId: id,
})

export function generatedProposal(text: string, id: string): ProposalSource | null {
  // A text of blanks alone proposes nothing; any other is passed on untrimmed.
  return text.trim() ? { id, source: 'generation', text, label: ravosDraft } : null
}
