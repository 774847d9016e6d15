/*
 * Provides the Cut that a run exports. An existing one is returned untouched; otherwise the
 * movie's composition, seeded if there is none, is compiled, made into a Cut and brought into the
 * run's aspect ratio.
 */
import { compileComposition } from '@/cloud/films/compositions/compile-records'
import type { Told } from '@/cloud/films/compositions/read-storyboards'
import { seedComposition } from '@/cloud/films/compositions/seed-composition'
import { createCutOf } from '@/cloud/films/cuts/cut-of-composition'
import { withSummary } from '@/cloud/films/cuts/stored-cuts'
import { sentText } from '@/cloud/records/sent-values'
import type { StoredRecord } from '@/cloud/records/store'
import { cutFormats } from '@/frontend/lib/films/cut-document/cut-formats'
import type { CutData } from '@/frontend/lib/films/cut-document/cut-types'
import type { Step } from '../step-maker'
import { runIn } from '../stored-run'
import type { EditProgress } from './edit-progress'

/** The Cut that a run exports. One that follows the composition already is a person's own, and stays as it is. */
export function makeCut(
  { composition, cut }: EditProgress,
  { project, parts, run, store }: Step,
): StoredRecord {
  if (cut) return cut
  // A scene outside this run with 3 clips for 5 Shots is left for later; the run's own scenes
  // never are.
  const isForLater = ({ scene, shots, clips }: Told) =>
    clips < shots.length && !parts.some(({ id }) => id === scene.id)
  const plan = composition ?? seedComposition(project, store, { isForLater })
  const { record } = compileComposition(plan, store)
  const made = createCutOf(record, `${sentText(project.fields.name)} — Cut`, project, store)
  return inFormat(made, runIn(run).aspect_ratio, store)
}

/** Wide films are cut out of clips in 16:9. */
function inFormat(cut: StoredRecord, aspectRatio: string, store: Step['store']): StoredRecord {
  // The run's '2.39:1' goes by the id '21:9' among the Cut formats.
  const id = aspectRatio === '2.39:1' ? '21:9' : aspectRatio
  const format = cutFormats.find((known) => known.id === id)
  const data = cut.fields.data as CutData
  // A ratio without a known format, or one the Cut has already, causes no write.
  if (!format || data.format?.id === id) return cut
  const { width, height } = format
  // Timeline and format change together, so that their sizes agree.
  const timeline = { ...data.timeline, width, height, aspectRatio: id }
  return store.change(cut, withSummary({ data: { ...data, timeline, format } }))
}
