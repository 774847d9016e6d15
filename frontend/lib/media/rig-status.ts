import { text } from '@/frontend/lib/language/text'
import type { RigJob } from './rig-job'

/** While one of these holds, the service still works on a run. */
const activeRigStatuses: ReadonlySet<string> = new Set([
  ...['import', 'check', 'rig'].flatMap((phase) => [
    `pending_${phase}`,
    `${phase}_submitting`,
    `${phase}_running`,
    `${phase}_polling`,
  ]),
  'persisting',
  'failed_settling',
  'unsupported_settling',
])

export const isRigging = (job: RigJob | undefined) => Boolean(job && activeRigStatuses.has(job.status))

/** A run that is held for its bill has to be settled first. */
export const allowsNewRig = (job: RigJob | undefined) =>
  !job || ['failed', 'complete', 'unsupported'].includes(job.status)

const phases = [
  ['import', text('Importing original model')],
  ['check', text('Checking rig compatibility')],
  ['rig', text('Generating skeleton and skin weights')],
] as const

const words = new Map([
  ['persisting', text('Validating and saving rigged model')],
  ['complete', text('Rigged character ready')],
  ['failed', text('Rigging failed')],
  ['unsupported', text('Unsupported geometry')],
  ['manual_review', text('Needs billing review')],
])

export function rigStatusText(status: string): string {
  const [, phase] = phases.find(([part]) => status.includes(part)) ?? []
  return phase ?? words.get(status) ?? status
}
