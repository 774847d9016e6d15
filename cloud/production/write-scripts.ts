import { text } from '@/frontend/lib/language/text'
import { splitBeforeVerbs } from '../artists/directing/shot-verbs'
import { sentencesOf } from '../artists/talk/sentences'
import { changePanels } from '../artists/texts/change-panels'
import { Refusal } from '../records/refusal'
import { sentRecord, sentText, sentTexts } from '../records/sent-values'
import type { Store, StoredRecord } from '../records/store'
import { notFollowed } from '../writing/not-followed'
import { approveScript, saveScriptVersion, writtenByPeople } from '../writing/scripts'
import { type Cast, castOf, eventOf, noteCast } from './cast-of-part'
import { followPanels } from './paper/follow-panels'
import { writtenText } from './paper/lay-out-chapter'
import { givenTitle, titleOf } from './part-title'
import { scriptToApprove } from './script-to-approve'
import { partsOf, type Step, type StepMaker } from './step-maker'
import { isForWriter, priceOfTexts, textWriter } from './write-text'

export type Write = ReturnType<typeof textWriter>['write']

interface Written {
  part: StoredRecord
  title: string
  /** What it is changed from. */
  former?: StoredRecord
  /** Nothing where it stays as it is. */
  content?: string
  /** What of a wish couldn't be done. */
  findings?: string[]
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
      const withNote = (note: string) => ({ ...step, task: { ...task, note } })
      const scripts = partsOf(step).map((part): Written => {
        const own = writtenByPeople(part, store)
        if (own && !task.note) return { part, title: titleOf(part) }
        // Another attempt without a note gives another wording.
        const version = task.note && versionsOf(step).find(({ parentId }) => parentId === part.id)
        const former = version ? scriptToApprove(version, store) : own
        const cast = castOf(part, step)
        const event = eventOf(part, cast, step)
        const proposed = sentText(sentRecord(task.output.titles)[part.id])
        const title = givenTitle(part) || proposed || write({ kind: 'title', context: event })
        const assignment = { part, title, cast, event, former: '' }
        const content = sentText(former?.fields.content) || undefined
        const written = content ?? writeNew(assignment, write, withNote(''))
        const followed = followNote(written, task.note, (former, note) =>
          writeNew({ ...assignment, former }, (order) => write({ ...order, note }), withNote(note)),
        )
        return {
          part,
          title,
          former,
          ...followed,
          content: followed.content ?? (content ? undefined : written),
        }
      })
      if (scripts.length === 0) throw new Refusal(422, text('There is nothing left to write on.'))

      const isNew = (version: StoredRecord | undefined, { content }: Written) =>
        content !== undefined && version?.fields.source_task_id === task.id
      return {
        ...bill(),
        record() {
          const versions = scripts.map(({ part, former, content }) => {
            // They may have begun to write while the work went on.
            const kept = content === undefined ? former : undefined
            const own = task.note ? kept : writtenByPeople(part, store)
            if (own?.kind === 'scriptRevision') return own
            if (own) return saveScriptVersion(part, { content: own.fields.content }, store)
            // What they have typed stays as a version of its own.
            const draft = former && store.find('scriptDraft', former.id)
            if (draft) saveScriptVersion(part, { content: draft.fields.content }, store)
            const source = { source_run_id: run.id, source_task_id: task.id }
            const version = saveScriptVersion(part, { content, ...source }, store)
            supersedeVersionsBefore(version, part, store)
            return version
          })
          const [only] = versions.length === 1 ? versions : []
          return {
            output: {
              script_revisions: versions.map(({ id }) => id),
              titles: Object.fromEntries(scripts.map(({ part, title }) => [part.id, title])),
            },
            made: scripts.flatMap((script, index) => {
              const { id, kind } = script.part
              return isNew(versions[index], script)
                ? { kind: `${kind}_script`, entity_type: kind, entity_id: id }
                : []
            }),
            review: {
              ...(only
                ? { title: scripts[0]?.title, script_revision_id: only.id }
                : { preview: { kind: 'text', text: joined(scripts, versions) } }),
              findings: [...new Set(scripts.flatMap(({ findings = [] }) => findings))],
            },
            decisions: scripts.map((script, index) =>
              isNew(versions[index], script)
                ? `“${script.title}” got a script of its own.`
                : `“${script.title}” keeps the script that it has.`,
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
        const chosen = scriptToApprove(version, store)
        const counts =
          chosen.kind === 'scriptDraft'
            ? saveScriptVersion(owner, { content: chosen.fields.content }, store)
            : chosen
        const former = writtenText(owner, store)
        if (counts.fields.status !== 'approved') approveScript(counts, owner, store)
        if (owner.kind === 'chapter') followPanels(owner, former, store)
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

/** What a task wrote before is no proposal any more, and whoever opens the script finds the newer one. */
function supersedeVersionsBefore(newest: StoredRecord, part: StoredRecord, store: Store): void {
  const former = store
    .children('scriptRevision', part)
    .filter(
      ({ id, fields }) =>
        id !== newest.id &&
        fields.source_task_id === newest.fields.source_task_id &&
        fields.status === 'draft',
    )
  for (const [place, version] of former.toReversed().entries()) {
    store.change(version, { status: 'superseded' }, newest.position - 1 - place)
  }
}

/**
 * Does to a text what a note says, and tells what wasn't followed. Told as a part of the story, "Less talk" would become a
 * Shot that is drawn and filmed.
 */
function followNote(
  text: string,
  note: string,
  write: (former: string, note: string) => string,
): Pick<Written, 'content' | 'findings'> {
  const changed = changePanels(text, note)
  const left = changed?.unread ?? sentencesOf(note).map((sentence) => sentence.replace(/[.!?]+$/, ''))
  let content = changed?.content
  const findings = left.flatMap(splitBeforeVerbs).flatMap((words) => {
    if (!isForWriter(words)) return [notFollowed(words)]
    try {
      const former = content ?? text
      const next = write(former, `${words}.`)
      if (next === former) return [notFollowed(words)]
      content = next
      return []
    } catch (problem) {
      if (problem instanceof Refusal) return [notFollowed(words)]
      throw problem
    }
  })
  return { content, findings }
}

const joined = (scripts: readonly Written[], versions: readonly StoredRecord[]) =>
  scripts.map(({ title }, index) => `${title}\n\n${sentText(versions[index]?.fields.content)}`).join('\n\n\n')
