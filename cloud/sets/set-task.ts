import type { AtlasCamera } from '@/frontend/lib/sets/building/atlas-camera'
import type { AtlasJob } from '@/frontend/lib/sets/building/set-job'
import type { World } from '../artists/pictures/sets/photograph-world'
import type { Work } from '../jobs/job-kind'
import type { StoredRecord } from '../records/store'
import type { Call } from '../requests/family'

/** One step on the way to a set. */
export interface SetTask<Task = unknown> {
  /** Names its jobs. */
  kind: string
  /** Reads a request. What can't be made is refused here, before anybody sees a price. */
  order(call: Call, owner: StoredRecord): Promise<SetOrder<Task>>
  make(task: Task, work: Work): Promise<MadeSet>
}

export interface SetOrder<Task = unknown> {
  /** Where its price stands in the catalogue. */
  price: string
  /** All that the work needs, as plain data. */
  task: Task
  /** What the job's list tells of it. */
  about?: Pick<AtlasJob, 'quality' | 'source_job_id' | 'source_frames' | 'scene_revision'>
}

/** A picture of a set, as it was just made or by its storage keys. Where distances are known, it can become a set. */
export interface SetView {
  picture: string
  depth?: string
  camera: AtlasCamera
  /** It shows the world of its job, which can be photographed from elsewhere, too. */
  isInWorld?: boolean
}

export type DeepView = SetView & { depth: string }

export type MadeSet =
  | {
      views: readonly SetView[]
      world?: World
      /** A set needs them, and people have such pictures already. */
      areForSetOnly?: boolean
    }
  /** Paths of the set and of the picture that stands for it. */
  | { splat: string; picture?: string }
