import type { Shelf } from '@/frontend/lib/records/shelves'

/** Where a run belongs. */
export interface RunPlace {
  universeId: string
  projectId: string
  runId: string
  shelf: Shelf
  /** The address of the project's page. */
  projectPath: string
}
