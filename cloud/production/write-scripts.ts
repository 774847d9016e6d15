import { text } from '@/frontend/lib/language/text'
import { approveScript, saveScriptVersion, writtenByPeople } from '../families/scripts'
import { sentText, sentTexts } from '../records/sent-values'
import type { Store, StoredRecord } from '../records/store'
import { Refusal } from '../refusal'
import { type Cast, castOf, eventOf, noteCast } from './cast-of-part'
import { givenTitle, titleOf } from './part-title'
import type { Step, StepMaker } from './step-maker'
import { priceOfTexts, textWriter } from './write-text'

export type Write = ReturnType<typeof textWriter>['write']

/** The scenes or chapters that a task works on: its own, or all of the run. */
export const partsOf = ({ part, parts }: Step): StoredRecord[] => (part ? [part] : parts)

interface Written {
  part: StoredRecord
  title: string
  /** Nothing where people have written it. */
  content?: string
}

/** What a script is written from. */
export interface Assignment {
  part: StoredRecord
  title: string
  cast: Cast
  /** What happens, in whole sentences. */
  event: string
  /** The text that is to be changed; empty where there is none yet. */
  former: string
}

/**
 * Writes the scripts of scenes or chapters, each as a version that counts once it is approved. What people have written
 * stays as it is, unless they ask for another version of it.
 */
export function scriptMaker(
  writeNew: (assignment: Assignment, write: Write, step: Step) => string,
): StepMaker {
  return {
    price: (step) => priceOfTexts(step, 4 * Math.max(1, partsOf(step).length)),

    async make(step) {
      const { task, run, store } = step
      const { write, bill } = textWriter(step)
      const scripts = partsOf(step).map((part): Written => {
        const own = writtenByPeople(part, store)
        if (own && !task.note) return { part, title: titleOf(part) }
        const former = versionsOf(step).find(({ parentId }) => parentId === part.id) ?? own
        const cast = castOf(part, step)
        const event = eventOf(part, cast, step)
        const title = givenTitle(part) || write({ kind: 'title', context: event })
        const assignment = { part, title, cast, event, former: sentText(former?.fields.content) }
        return { part, title, content: writeNew(assignment, write, step) }
      })
      if (scripts.length === 0) throw new Refusal(422, text('There is nothing left to write on.'))

      const isNew = (version: StoredRecord | undefined) => version?.fields.source_task_id === task.id
      return {
        ...bill(),
        record() {
          const versions = scripts.map(({ part, content }) => {
            // They may have begun to write while the work went on.
            const own = task.note ? undefined : writtenByPeople(part, store)
            if (own?.kind === 'scriptRevision') return own
            if (own) return saveScriptVersion(part, { content: own.fields.content }, store)
            supersedeVersionsOf(step, part)
            return saveScriptVersion(part, { content, source_run_id: run.id, source_task_id: task.id }, store)
          })
          const [only] = versions.length === 1 ? versions : []
          return {
            output: {
              script_revisions: versions.map(({ id }) => id),
              titles: Object.fromEntries(scripts.map(({ part, title }) => [part.id, title])),
            },
            made: scripts.flatMap(({ part: { id, kind } }, index) =>
              isNew(versions[index]) ? { kind: `${kind}_script`, entity_type: kind, entity_id: id } : [],
            ),
            review: only
              ? { title: scripts[0]?.title, script_revision_id: only.id }
              : { preview: { kind: 'text', text: joined(scripts, versions) } },
            decisions: scripts.map(({ title }, index) =>
              isNew(versions[index])
                ? `“${title}” got a script of its own.`
                : `“${title}” keeps the script that it has.`,
            ),
          }
        },
      }
    },

    approve(step) {
      const { task, store } = step
      for (const version of versionsOf(step)) {
        const owner = store.find(['scene', 'chapter'], version.parentId ?? '')
        if (!owner) continue
        if (version.fields.status !== 'approved') approveScript(version, owner, store)
        const { [owner.id]: title } = (task.output.titles ?? {}) as Record<string, string>
        if (title && !givenTitle(owner)) store.change(owner, { title })
        if (version.fields.source_task_id === task.id) noteCast(owner, step)
      }
    },
  }
}

/** What this task has written before. */
const versionsOf = ({ task, store }: { task: Step['task']; store: Store }): StoredRecord[] =>
  sentTexts([task.output.script_revisions].flat()).flatMap((id) => store.find('scriptRevision', id) ?? [])

/** What this task wrote before is no proposal any more, once it has written something else. */
function supersedeVersionsOf({ task, store }: Step, part: StoredRecord): void {
  for (const version of store.children('scriptRevision', part)) {
    const { source_task_id: source, status } = version.fields
    if (source === task.id && status === 'draft') store.change(version, { status: 'superseded' })
  }
}

const joined = (scripts: readonly Written[], versions: readonly StoredRecord[]) =>
  scripts.map(({ title }, index) => `${title}\n\n${sentText(versions[index]?.fields.content)}`).join('\n\n\n')
