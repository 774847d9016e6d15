/*
 * Works out what a proposal would do to the composition as it stands now, without storing
 * anything. The steps of the newest revision are carried out on the composition, which gives a
 * plan and the list of changes. The film is then compiled twice, from the composition and from the
 * plan, so that findings and readiness can be compared. Counts and preserved things rest on the
 * effective changes, while the preview shows all changes, including those without effect.
 */
import { contentHash } from '@/cloud/records/content-hash'
import type { Store, StoredRecord } from '@/cloud/records/store'
import type {
  CompositionProposalChange,
  CompositionProposalPreview,
  ProposalCounts,
} from '@/frontend/lib/films/compositions/composition-proposal'
import { lowerFirstLetter } from '@/frontend/lib/films/compositions/composition-text'
import { type CompiledFilm, compileFilm } from '../compositions/compile-composition'
import type { Plan } from '../compositions/neighbours'
import { resolveItems } from '../compositions/resolve-items'
import { compositionIn, itemsOf } from '../compositions/stored-composition'
import { cutImpact } from '../cut-updates/cut-impact'
import { carryOut, effectiveChanges } from './carry-out'
import { joinNames } from './describe-operation'
import { type ReadComposition, stalenessOf } from './show-proposal'
import { latestRevision } from './stored-proposal'

export interface PreviewedProposal {
  preview: CompositionProposalPreview
  /**
   * Returned even when `can_apply` is false, so the preview has to be looked at before the plan is
   * used.
   */
  plan: Plan
}

/** What applying the newest version would do now, with the removals that the person includes. */
export function previewProposal(
  proposal: StoredRecord,
  record: StoredRecord,
  read: ReadComposition,
  included: readonly string[],
  store: Store,
): PreviewedProposal {
  const revision = latestRevision(proposal)
  const composition = compositionIn(record)
  const titles = new Map(read.names.map(({ id, title }) => [id, title]))
  const { plan, changes } = carryOut(composition, revision.steps, titles, included)
  const applied = effectiveChanges(changes)
  // Only a conflict blocks. A proposal that still does the same on a newer composition can be
  // applied.
  const isOutdated = stalenessOf(revision, read).rebase_disposition === 'CONFLICT'
  const before = compileFilm(resolveItems(composition, store), composition.relations)
  // The plan is laid over the composition, so anything it doesn't hold comes from the stored one.
  const after = compileFilm(resolveItems({ ...composition, ...plan }, store), plan.relations)
  // The hash is given only with a proposal that can be applied. It covers the revision, the
  // version of the composition and the changes, so it differs once one of them does.
  const canApply = !isOutdated && applied.length > 0
  return {
    plan,
    preview: {
      can_apply: canApply,
      ...(canApply && {
        preview_hash: contentHash([revision.id, composition.semantic_version, changes]),
      }),
      counts: countChanges(applied),
      semantic_changes: changes,
      preserved: keptBy(applied, composition, plan),
      review: lostRelations(composition, plan),
      blocked_reason: canApply ? null : whyNot(isOutdated, changes),
      render: {
        summary: after.summary,
        lines: [],
        blockers: after.blockers,
        warnings: after.warnings,
      },
      cut_impact: cutImpact(read.cutId, after.data, store),
      readiness: {
        before: readinessWords[before.status],
        after: readinessWords[after.status],
        added_findings: findingsOf(after).filter((sentence) => !findingsOf(before).includes(sentence)),
      },
    },
  }
}

const readinessWords = { ok: 'Ready', needs_review: 'Needs review', blocked: 'Blocked' }

/**
 * Findings are compared by their sentence alone, so one that the film already had isn't listed as
 * added.
 */
const findingsOf = ({ blockers, warnings }: CompiledFilm) =>
  [...blockers, ...warnings].map(({ message }) => message)

function whyNot(isOutdated: boolean, changes: readonly CompositionProposalChange[]): string {
  if (isOutdated) return 'The composition changed while you were reviewing this proposal.'
  // Here no change had an effect, so a removal among them is one that wasn't included.
  return changes.some(({ removal }) => removal)
    ? 'Include a removal to apply this proposal.'
    : 'The composition already is as this proposal wants it.'
}

function countChanges(applied: readonly CompositionProposalChange[]): ProposalCounts {
  const count = (...categories: string[]) =>
    applied.filter(({ category }) => categories.includes(category)).length
  // Counted by title, so moving and holding “The lamp” make one item, while a join has a title of
  // its own made of both names. Dissolves and hard cuts are counted nowhere else.
  return {
    items: new Set(applied.map(({ title }) => title)).size,
    reordered: count('ORDER'),
    audio_offsets: count('AUDIO'),
    timing_changes: count('TIMING'),
    match_cuts: count('MATCH CUT'),
    groups: count('GROUP'),
    removals_included: count('STRUCTURE'),
  }
}

function keptBy(applied: readonly CompositionProposalChange[], composition: Plan, after: Plan): string[] {
  const pinned = itemsOf(after).filter((item) => item.pinned).length
  // Joins and holds leave every item in its place; these three categories are the ones that can
  // change the order.
  const keepsOrder = !applied.some(({ category }) => ['ORDER', 'GROUP', 'STRUCTURE'].includes(category))
  return [
    ...(keepsOrder ? ['The order of all shots'] : []),
    ...(pinned > 0 ? [pinned === 1 ? 'Your pinned Take' : `Your ${pinned} pinned Takes`] : []),
    ...(itemsOf(after).length === itemsOf(composition).length ? ['Every shot of the film'] : []),
  ]
}

/** Shots that are moved apart have nothing to go over into. */
function lostRelations(before: Plan, after: Plan): CompositionProposalPreview['review'] {
  // The kind is left out of the key: a dissolve that becomes a match cut between the same two
  // shots isn't lost.
  const stillJoined = new Set(after.relations.map(({ from, to }) => `${from} ${to}`))
  const lost = before.relations.filter(
    ({ kind, from, to }) => kind !== 'hard_cut' && !stillJoined.has(`${from} ${to}`),
  )
  const [first] = lost
  if (!first) return []
  // Two lost dissolves read “2 dissolves go”, a dissolve and a match cut “2 transitions go”.
  const isOneKind = lost.every(({ kind }) => kind === first.kind)
  const name = isOneKind ? lowerFirstLetter(joinNames[first.kind]) : 'transition'
  const what = lost.length === 1 ? `A ${name} goes` : `${lost.length} ${name}s go`
  return [{ severity: 'review', text: `${what}, since the shots no longer follow each other.` }]
}
