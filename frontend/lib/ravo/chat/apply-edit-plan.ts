/*
 * Applies a prepared edit of a Cut on the service and brings the result into the open editor. The
 * editor must show the plan's exact base, which is checked before and again after pending saves
 * are flushed, with autosave paused meanwhile. The answer is then either adopted as one undoable
 * step or, if the timeline has moved on, recorded as a save conflict. The store is read afresh
 * after each wait, since the person can go on editing or open another Cut.
 */
import { apiPath } from '@/frontend/lib/api/api-client'
import { changeRecord, saidIn } from '@/frontend/lib/api/record-request'
import { rereadWhenOpened } from '@/frontend/lib/cache/query-client'
import type { Cut } from '@/frontend/lib/films/cut-document/cut-types'
import type { CutEditorState } from '@/frontend/lib/films/cut-editor/cut-editor-state'
import { readCutEditor } from '@/frontend/lib/films/cut-editor/cut-editor-store'
import { openedCut } from '@/frontend/lib/films/cut-editor/load-cut'
import { text } from '@/frontend/lib/language/text'
import type { CutEditPlan } from './agent-records'

type Plan = CutEditPlan['plan']
type Scope = CutEditPlan['scope']

interface AppliedPlan {
  cut?: Cut
  applied_version: number
  after_hash: string
}

const changedSince = text('The Cut changed since this preview. Review the edit again.')

/** Whether the editor shows, saved, the very Cut that a plan was made for. */
export function isAtBaseOf({ base_version, base_hash }: Plan, editor: CutEditorState): boolean {
  // Version and hash must both be equal: a plan for version 1 is refused at version 2, even if the
  // content is the same again.
  const { hasUnsavedChanges, saveConflict, cutVersion, cutContentHash } = editor
  return !hasUnsavedChanges && !saveConflict && cutVersion === base_version && cutContentHash === base_hash
}

/** Messages that were read before still say that these wait. */
const appliedHere = new Set<string>()

/**
 * The set lives in this module, so after a reload it is empty and the stored `status` alone
 * decides.
 */
export const isPlanApplied = ({ id, status }: Plan) => status === 'applied' || appliedHere.has(id)

const cutEditPlansPath = ({ universeId, projectId, cutId }: Scope) =>
  apiPath`/api/universes/${universeId}/movies/${projectId}/cuts/${cutId}/edit-plans`

/**
 * The body holds just the hash of the preview that was shown. The base version and hash are
 * compared in the editor and aren't sent.
 */
const applyCutEditPlan = (scope: Scope, { id, preview_hash }: Plan) =>
  changeRecord<AppliedPlan | undefined>(`${cutEditPlansPath(scope)}${apiPath`/${id}/apply`}`, {
    method: 'POST',
    body: { preview_hash },
    failure: async (answer) => saidIn(['message', 'error'], `Cut edit failed (${answer.status})`)(answer),
  })

/** Applies a plan on the service and shows the result in the open editor, as one step of Undo. Rejects with a sentence. */
export async function applyCutEditPlanToEditor(scope: Scope, plan: Plan): Promise<void> {
  // `edits` is remembered from before the first wait. Comparing it later reveals an edit even if
  // that has been saved in the meantime.
  const { project, edits, setAutosavePaused } = readCutEditor()
  if (!isAtBaseOf(plan, readCutEditor())) throw new Error(changedSince)
  if (!project) throw new Error(text('Open this Cut in the editor before applying the edit.'))
  const isOpen = () => readCutEditor().cutId === scope.cutId
  // An autosave in the middle of this could move the Cut past the version that the plan was made
  // for.
  setAutosavePaused(true)
  try {
    if (!(await readCutEditor().flushAutosave(scope.cutId))) {
      throw new Error(text('The Cut could not finish saving. Resolve the save before applying this edit.'))
    }
    // The flush takes time, so what was true above may no longer hold.
    if (readCutEditor().edits !== edits || !isAtBaseOf(plan, readCutEditor())) throw new Error(changedSince)
    const answer = await applyCutEditPlan(scope, plan)
    // Marked before the editor takes the result: the service has applied the plan even if the next
    // step throws, and it must not be offered again.
    appliedHere.add(plan.id)
    rereadWhenOpened()
    takeAppliedPlan(scope, plan, answer, edits)
  } finally {
    // Another Cut may be open by now, and hold back its saving for a reason of its own.
    if (isOpen()) setAutosavePaused(false)
  }
}

function takeAppliedPlan(
  { cutId }: Scope,
  { kind }: Plan,
  answer: AppliedPlan | undefined,
  seenEdits: number,
): void {
  const { project, edits, cutId: openId, adoptCompositionUpdate, recordSaveConflict } = readCutEditor()
  // Whoever opens the Cut later reads it as it is by then.
  if (openId !== cutId) return
  const { cut, applied_version: currentVersion = 0, after_hash: currentContentHash } = answer ?? {}
  // Without a Cut in the answer, without a project, or with a newer edit, adopting would fail or
  // overwrite local work. The conflict is recorded before the error is thrown, so the editor can
  // offer the choice that the sentence speaks of.
  if (!cut || !project || edits !== seenEdits) {
    recordSaveConflict({
      kind: 'version',
      currentVersion,
      currentContentHash,
      message: text('The Cut edit was applied while the local timeline changed.'),
    })
    throw new Error(
      text(
        'The edit was saved, but your local timeline changed too. Resolve the save conflict to load the saved Cut.',
      ),
    )
  }
  const { version, content_hash: contentHash, source_compile_record_id: baseRecordId } = cut
  // The project goes in as the new content, and what else `openedCut` gives is spread first, so
  // that `cut` and the message below take precedence.
  const { project: opened, ...look } = openedCut(project, project.media, cut)
  adoptCompositionUpdate(
    { ...opened, lacksLibrary: project.lacksLibrary },
    {
      ...look,
      cut: { id: cutId, version, contentHash, baseRecordId },
      feedbackMessage:
        kind === 'restore' ? text('Cut edit restored') : text('Cut edit applied — undo to go back'),
    },
  )
}
