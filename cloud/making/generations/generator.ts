import type { Work } from '@/cloud/jobs/job-kind'
import type { MediaPrefix } from '@/cloud/records/media-folder'
import type { Fields, Store } from '@/cloud/records/store'
import type { Errand } from '@/cloud/requests/family'

/** One medium that people have generated. */
export interface Generator<Task = unknown> {
  /** What the history calls it, as in "image_generation". */
  operation: string
  /** Names its jobs, where another one makes the same medium. */
  jobKind?: string
  /** Reads a request. What can't be made is refused here, before anything is charged. */
  order(call: Errand): Promise<Order<Task>>
  make(task: Task, work: Work): Promise<Made>
  /** Whether what it is made for is still there. */
  isWanted?(task: Task, store: Store): boolean
}

export interface Order<Task = unknown> {
  model: string
  prompt: string
  /** In dollars: the most that it may cost. */
  price: number
  /** All that the work needs, as plain data. */
  task: Task
  /** Address of the file that the result is a version of. */
  source?: string
}

export interface Made {
  files: MadeFile[]
  /** The answer's members that hold the results. Runs in the transaction that stores them. */
  answer: (urls: string[]) => Fields
  /** In dollars; without it, the whole price. */
  cost?: number
  tokens?: { input: number; output: number }
}

export interface MadeFile {
  path: string
  prefix: MediaPrefix
  /** Path of the picture that lists show of it, when it is neither picture nor film. */
  thumbnailOf?: string
}
