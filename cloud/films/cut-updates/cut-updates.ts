/*
 * Compares a Cut with its composition and brings it up to date by merging three films: the one the
 * Cut was based on, the newest one and the Cut as edited. The Cut stores the ids of its
 * composition and base, and findLink turns them into the records that the rest works on. A preview
 * records the newest film and returns ids and a hash, which applying has to send back unchanged.
 * Applying merges again and stores the target as the new base, so the next comparison starts from
 * there.
 */
import { contentHash } from '@/cloud/records/content-hash'
import { Refusal } from '@/cloud/records/refusal'
import { sentRecord } from '@/cloud/records/sent-values'
import type { Fields, Store, StoredRecord } from '@/cloud/records/store'
import type {
  CompositionUpdatePreview,
  ConflictOption,
  ConflictResolutions,
  CutCompositionCompatibility,
} from '@/frontend/lib/films/compositions/composition-update'
import type { Cut, CutData } from '@/frontend/lib/films/cut-document/cut-types'
import { compileComposition, compileIn, compileNow, findLatestFilm } from '../compositions/compile-records'
import { keepUpWithScenes } from '../compositions/keep-up'
import { shownCut, withSummary } from '../cuts/stored-cuts'
import { type MergedCut, mergeCut } from './merge-cut'
import { clipsIn } from './read-edits'

/** A Cut with the composition that it was made from. */
interface Link {
  cut: StoredRecord
  composition: StoredRecord
  /**
   * The compiled film that the Cut last took up. Differences between it and the Cut are the
   * person's edits; differences between it and the target come from the composition.
   */
  base: StoredRecord
}

const cutIn = ({ fields }: StoredRecord) => fields as unknown as Cut

function findLink(cut: StoredRecord, store: Store): Link | undefined {
  // Both records must still exist, or there is no link. The empty defaults stand for a Cut that
  // was never given these ids.
  const { source_composition_id: compositionId = '', source_compile_record_id: compileId = '' } = cutIn(cut)
  const composition = store.find('composition', compositionId)
  const base = store.find('renderComposition', compileId)
  return composition && base && { cut, composition: keepUpWithScenes(composition, store), base }
}

/**
 * A base record without a film is replaced by the target, so that both sides of the comparison are
 * the same film.
 */
const merge = ({ cut, base }: Link, target: CutData, choices?: ConflictResolutions): MergedCut =>
  mergeCut({ base: compileIn(base).data ?? target, target, cut: cutIn(cut).data }, choices)

/** What a Cut would become if its composition were this film. Nothing for a Cut that follows none. */
export function compareCut(cut: StoredRecord, film: CutData, store: Store): MergedCut | undefined {
  const link = findLink(cut, store)
  return link && merge(link, film)
}

/** How a Cut stands to the composition as it is now, whether that was compiled already or not. */
export function cutCompatibility(cut: StoredRecord, store: Store): CutCompositionCompatibility {
  const link = findLink(cut, store)
  if (!link) {
    // A Cut that names a composition but can't be linked is unknown; one that names none has
    // nothing to fall behind and is current.
    const isLinked = Boolean(cutIn(cut).source_composition_id)
    return isLinked
      ? { state: 'unknown', classification: { class: 'legacy_unknown' } }
      : { state: 'current', classification: { class: 'render_only' } }
  }
  const latest = findLatestFilm(link.composition, store) ?? link.base
  // Prefers the composition as it would compile now. If that gives no film, the last compiled one
  // serves, then the Cut's own data.
  const target = compileNow(link.composition, store).film.data ?? compileIn(latest).data
  const { changes, report, overrides, isDetached } = merge(link, target ?? cutIn(cut).data)
  // A detached Cut counts as current whatever has changed. Otherwise changes make it stale, and a
  // conflict among them outranks that: two new Takes, one on a trimmed clip, give “conflict”.
  const isStale = changes.length > 0 && !isDetached
  return {
    state: !isStale ? 'current' : report.conflicts.length > 0 ? 'conflict' : 'stale',
    classification: {
      class: isDetached ? 'detached' : 'linked',
      composition_id: link.composition.id,
      overrides,
    },
  }
}

/** What taking up the newest composition would change. Whatever changed since it was last compiled is compiled first. */
export function previewUpdate(cut: StoredRecord, sent: Fields, store: Store): CompositionUpdatePreview {
  const link = requireLink(cut, store)
  // Recorded before planning, because planUpdate takes its target from the recorded films. If the
  // composition gives no film now, the last recorded one or the base is the target.
  if (compileNow(link.composition, store).film.data) compileComposition(link.composition, store)
  return planUpdate(link, sentChoices(sent), store).preview
}

/** Applies what was previewed, to the very Cut and composition that it was previewed for. */
export function applyUpdate(cut: StoredRecord, sent: Fields, store: Store): Fields {
  const link = requireLink(cut, store)
  // Version and base are compared before merging, so each kind of outdated request gets its own
  // error code.
  if (sent.expected_cut_version !== cut.version) throw stale('cut_version_conflict')
  if (sent.expected_base_compile_record_id !== link.base.id) throw stale('cut_base_changed')
  const choices = sentChoices(sent)
  const { preview, merged } = planUpdate(link, choices, store)
  const target = preview.target_compile_record_id
  // Nothing is compiled here. If a newer film was recorded since the preview, the target differs
  // and the person has to look again.
  if (sent.target_compile_record_id !== target || sent.preview_hash !== preview.preview_hash) {
    throw stale('preview_stale')
  }
  // Conflicts stay in the report after a choice was made, so a conflict is open when no choice was
  // sent for its id.
  const isOpen = merged.report.conflicts.some(({ id }) => !choices[id])
  if (isOpen && sent.accept_unresolved !== true) {
    throw new Refusal(409, 'Some of your edits still need a decision.', { error: 'unresolved_conflicts' })
  }
  // With nothing to take up, the Cut keeps its data and just its base moves on to the target.
  const data = preview.up_to_date ? cutIn(cut).data : merged.data
  const updated = store.change(cut, { ...withSummary({ data }), source_compile_record_id: target })
  return { ...shownCut(updated), base_compile_record_id: target }
}

function planUpdate(link: Link, choices: ConflictResolutions, store: Store) {
  const { cut, composition, base } = link
  const target = findLatestFilm(composition, store) ?? base
  const film = compileIn(target).data ?? cutIn(cut).data
  const merged = merge(link, film, choices)
  const { changes, report, isDetached } = merged
  const ids = {
    cut_version: cut.version,
    base_compile_record_id: base.id,
    target_compile_record_id: target.id,
  }
  // The hash covers the ids and the conflicts but not the choices. So a preview made without
  // choices can be applied with them, as long as the same conflicts come up.
  const preview: CompositionUpdatePreview = {
    ...ids,
    up_to_date: changes.length === 0 || isDetached,
    outcome: report.conflicts.length > 0 ? 'conflicts' : 'compatible',
    preview_hash: contentHash([ids, report.conflicts.map(({ id }) => id)]),
    titles: titlesOf(compileIn(base).data, film),
    semantic_changes: changes,
    report,
  }
  return { preview, merged }
}

function titlesOf(...films: (CutData | undefined)[]): Record<string, string> {
  const clips = films.flatMap((film) => (film ? [...clipsIn(film).values()] : []))
  const titles = clips.map(({ id, sourceName = '' }) => [id, sourceName])
  // For a clip in both films the name in the target wins, since it comes later; the base adds
  // names of clips that are gone. The order of the shots is no clip and needs its own title.
  return { ...Object.fromEntries(titles), order: 'Order of the shots' }
}

function requireLink(cut: StoredRecord, store: Store): Link {
  const link = findLink(cut, store)
  if (link) return link
  throw new Refusal(409, 'This cut is not linked to a composition.', { error: 'cut_not_linked' })
}

const stale = (code: string) =>
  new Refusal(409, 'This update is out of date. Review it again.', { error: code })

/**
 * Typed as unknown so that includes takes whatever was sent, while satisfies still checks the
 * entries against ConflictOption.
 */
const options: readonly unknown[] = [
  'keep_mine',
  'take_compiled',
  'keep_mine_clamped',
] satisfies ConflictOption[]

function sentChoices({ resolutions }: Fields): ConflictResolutions {
  const choices = Object.entries(sentRecord(resolutions))
  // One unknown option refuses the whole request, which is what makes the cast below hold.
  if (choices.some(([, option]) => !options.includes(option))) {
    throw new Refusal(400, 'Choose one of the ways that are offered.')
  }
  return Object.fromEntries(choices) as ConflictResolutions
}
