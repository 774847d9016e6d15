/*
 * Settles, for one clip, whether the composition's newer version or the person's edit wins, and
 * which conflict to report. decideClip goes from the plain cases to the hard ones: the shot is
 * gone, the source is the same or no edit depends on it, the person put in a file, the person
 * trimmed. A conflict is returned even when a choice was made, so the decision stays visible in
 * the report.
 */
import type {
  CompositionUpdateConflict,
  ConflictOption,
} from '@/frontend/lib/films/compositions/composition-update'
import type { TimelineClip } from '@/frontend/lib/films/cut-document/cut-types'
import { clampTrim, type EditKind, mergeClip, replacement, trim } from './clip-edits'

interface Meeting {
  /** The clip as the composition made it, as it makes it now, and as the person has it. */
  before: TimelineClip
  compiled: TimelineClip | undefined
  mine: TimelineClip
  edits: readonly EditKind[]
}

interface Decision {
  /** Missing when the clip goes. */
  clip?: TimelineClip
  /** Those of the person's edits that stay. */
  kept: readonly EditKind[]
  adapted?: boolean
  conflict?: CompositionUpdateConflict
}

/** What becomes of a clip that the composition and the person both know. Without a choice, the person's edit stays. */
export function decideClip({ before, compiled, mine, edits }: Meeting, choice?: ConflictOption): Decision {
  if (!compiled) {
    // Nothing of the person's is lost here, so the clip goes without a conflict.
    if (edits.length === 0) return { kept: [] }
    const conflict = conflictOf(
      mine,
      'item_removed',
      'The composition no longer has this shot, but you edited it.',
    )
    return choice === 'take_compiled' ? { conflict, kept: [] } : { conflict, clip: mine, kept: edits }
  }
  const isReplaced = edits.includes(replacement)
  // In and out points count within one source file. They can only clash when the composition
  // changed the file and the person trimmed or replaced it.
  if (compiled.mediaId === before.mediaId || !(isReplaced || edits.includes(trim))) {
    return { clip: mergeClip(mine, compiled, edits), kept: edits }
  }

  const others = edits.filter((edit) => edit !== trim && edit !== replacement)
  if (isReplaced) {
    const reason = 'The composition now uses another Take, and you put in a file of your own.'
    const conflict = conflictOf(mine, 'source_changed', reason)
    // Keeping the person's file also keeps its in and out, even without a trim, because the
    // compiled ones belong to another file. The added trim isn't listed in kept.
    return choice === 'take_compiled'
      ? { conflict, clip: mergeClip(mine, compiled, others), kept: others }
      : { conflict, clip: mergeClip(mine, compiled, [...edits, trim]), kept: edits }
  }
  const reason = 'The composition now uses another Take, and you trimmed the earlier one.'
  const conflict = conflictOf(mine, 'source_changed', reason, 'keep_mine_clamped')
  if (choice === 'take_compiled') return { conflict, clip: mergeClip(mine, compiled, others), kept: others }
  if (choice === 'keep_mine_clamped') {
    const clip = mergeClip(mine, clampTrim(mine, compiled), others)
    // A trim of 1-3 on a Take of 2 seconds becomes 1-2, so adapted is true. A trim that fits is
    // left as it was and gives false.
    return { conflict, clip, kept: edits, adapted: clip.out !== mine.out || clip.in !== mine.in }
  }
  // The trim was made on the earlier Take, so that source has to stay with it.
  return { conflict, clip: mergeClip(mine, compiled, [...edits, replacement]), kept: edits }
}

function conflictOf(
  { id }: TimelineClip,
  name: string,
  reason: string,
  ...further: ConflictOption[]
): CompositionUpdateConflict {
  const options: ConflictOption[] = ['keep_mine', 'take_compiled', ...further]
  // The clip's id is also the key under which mergeCut looks up the choice. The default names what
  // decideClip does without one.
  return { id, item_id: id, class: name, reason, options, default: 'keep_mine' }
}
