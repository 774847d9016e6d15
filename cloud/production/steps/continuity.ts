/*
 * Checks scripts against the world they belong to and reports mismatches as findings for a review.
 * The scripts come from the task's parts, while the characters they are measured by come from the
 * whole world. Nothing is corrected or stored here beyond that report.
 */
import { namesOf } from '@/cloud/artists/talk/names'
import { readWorld, type World, type WorldRecord } from '@/cloud/writing/read-world'
import { spokenLines } from '@/cloud/writing/spoken-lines'
import { storyProblems } from '@/cloud/writing/story-problems'
import { partsOf, type StepMaker } from '../step-maker'
import { tellFindings } from '../tell-findings'

/** Compares what is written in the scenes or chapters with what is known of their world. */
export const continuity: StepMaker = {
  async make(step) {
    const world = readWorld(step.universe, step.store)
    const ids = new Set(partsOf(step).map(({ id }) => id))
    // Parts with a blank script are left out, so they don't count among the compared scripts
    // either.
    const works = world.records.filter(({ id, script }) => ids.has(id) && script.trim())
    const found = [
      ...works.flatMap((work) => unknownSpeakers(work, world)),
      ...storyProblems(world, works).map(
        ({ problem, text, work, place }) => `${problem}: “${text}” (${work.name}${place})`,
      ),
    ]
    // Findings are plain sentences by now, so equal wording is what makes two of them one.
    const findings = [...new Set(found)]
    const compared = works.length === 1 ? 'one script' : `${works.length} scripts`
    const summary =
      findings.length > 0
        ? `${findings.length === 1 ? 'One thing doesn’t' : `${findings.length} things don’t`} match what is written of the world.`
        : `The names, eyes and hair in ${compared} match what is written of the world.`
    return { record: () => ({ review: tellFindings(summary, findings) }) }
  },
}

/** The world knows nobody of that name. */
function unknownSpeakers({ script, name }: WorldRecord, { records }: World): string[] {
  // Holds full names and what namesOf makes of them, in lower case, so a script may use either and
  // write it in capitals.
  const known = new Set(
    records
      .filter(({ kind }) => kind === 'character')
      .flatMap((person) => [person.name, ...namesOf(person.name)])
      .map((name) => name.toLowerCase()),
  )
  // Speakers are told apart by exact spelling: an unknown “TOVE” and “Tove” in one script give two
  // findings.
  const speakers = new Set(spokenLines(script).map(({ speaker }) => speaker))
  return Array.from(speakers)
    .filter((speaker) => !known.has(speaker.toLowerCase()))
    .map((speaker) => `“${speaker}” speaks in “${name}”, but no character is called that.`)
}
