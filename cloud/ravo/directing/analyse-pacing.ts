/*
 * Measures the shots of a stored sequence and turns what stands out into ready sentences. The
 * total and the average length are worked out once, then four checks return sentences of their
 * own: too short for the script, too long against the average, alike in length, alike in framing.
 * The last two share one search for runs. The order of the checks decides what survives the cut,
 * and nothing is written to the store.
 */
import { readDirection } from '@/cloud/artists/directing/read-direction'
import { shownStoryboard } from '@/cloud/films/shots/stored-shots'
import type { Store, StoredRecord } from '@/cloud/records/store'
import type { Shot, Storyboard } from '@/frontend/lib/films/shots/shot'
import {
  formatClockTime,
  formatSecondsTenth,
  sequenceDurationSeconds,
  shotDurationSeconds,
} from '@/frontend/lib/films/storyboards/sequence-timing'
import type { SequenceAnalysis } from '@/frontend/lib/ravo/chat/agent-records'

const mostFindings = 6

/** Where the rhythm of a sequence drags, hurries or stands still, by the lengths of its shots and their script. */
export function analysePacing(sequence: StoredRecord, store: Store): SequenceAnalysis {
  const { shots } = shownStoryboard(sequence, store) as unknown as Storyboard
  const total = sequenceDurationSeconds(shots)
  // A sequence without shots is divided by 1, so its average is 0 rather than NaN.
  const usual = total / Math.max(1, shots.length)
  // This order is a ranking, since the cut keeps the front: five short shots and two long ones
  // leave room for just one of the long ones.
  const off = [...tooShort(shots), ...tooLong(shots, usual), ...evenRuns(shots), ...sameFraming(shots)]
  const length = `${formatClockTime(total)} in ${shots.length} ${shots.length === 1 ? 'Shot' : 'Shots'}, ${formatSecondsTenth(usual)} each on average.`
  const nothing = 'No Shot drags or hurries, and no three in a row last the same.'
  return {
    workspace: 'sequence',
    headline: 'Pacing',
    storyboard_id: sequence.id,
    findings: [length, ...(off.length > 0 ? off.slice(0, mostFindings) : [nothing])],
  }
}

const nameOf = (shots: readonly Shot[], shot: Shot) =>
  `Shot ${shots.indexOf(shot) + 1}${shot.label ? `, “${shot.label}”,` : ''}`

function tooShort(shots: readonly Shot[]): string[] {
  return shots.flatMap((shot) => {
    const seconds = shotDurationSeconds(shot)
    const needed = readDirection(shot.scene_script_panel?.script ?? '', []).duration ?? 0
    // A shot of 4 seconds is told of once its script needs more than 5.2. A script that yields no
    // duration counts as 0 and passes.
    return needed > seconds * 1.3
      ? `${nameOf(shots, shot)} lasts ${formatSecondsTenth(seconds)}, but its script takes about ${Math.round(needed)} seconds.`
      : []
  })
}

function tooLong(shots: readonly Shot[], usual: number): string[] {
  // The average includes the long shot itself. Lengths of 2, 2 and 8 seconds average 4, so the
  // limit is 6.4 and the last is told as 2.0 times the average.
  return shots
    .filter((shot) => shots.length > 2 && shotDurationSeconds(shot) > usual * 1.6)
    .map((shot) => {
      const seconds = shotDurationSeconds(shot)
      return `${nameOf(shots, shot)} lasts ${formatSecondsTenth(seconds)}, ${(seconds / usual).toFixed(1)} times the average.`
    })
}

/**
 * Neighbours are compared, not the ends of the run: 4.0, 4.2 and 4.4 seconds count as even
 * although first and last are 0.4 apart.
 */
const evenRuns = (shots: readonly Shot[]) =>
  runsOf(shots, (one, next) => Math.abs(shotDurationSeconds(one) - shotDurationSeconds(next)) < 0.3).map(
    ([first, last]) =>
      `Shots ${first} to ${last} last about the same. A short one among them would wake the rhythm.`,
  )

const sameFraming = (shots: readonly Shot[]) =>
  runsOf(shots, (one, next) => Boolean(one.shot_size) && one.shot_size === next.shot_size).map(
    ([first, last]) =>
      `Shots ${first} to ${last} are all framed the same, so the cuts between them say little.`,
  )

/** Three or more in a row that are alike, from the number of the first to that of the last. */
function runsOf(shots: readonly Shot[], isAlike: (one: Shot, next: Shot) => boolean): [number, number][] {
  const runs: [number, number][] = []
  let first = 0
  for (const [at, shot] of shots.entries()) {
    const next = shots[at + 1]
    if (next && isAlike(shot, next)) continue
    // With indexes 1, 2 and 3 alike, first is 1 and at is 3, which gives Shots 2 to 4. The last
    // shot has no next one, so a run that reaches the end is closed here as well.
    if (at - first >= 2) runs.push([first + 1, at + 1])
    first = at + 1
  }
  return runs
}
