import { text } from '@/frontend/lib/language/text'

const sheetStatuses: Record<string, string> = {
  queued: text('Queued'),
  running: text('Running'),
  failed: text('Failed'),
  canceled: text('Canceled'),
  deleted: text('Deleted'),
}

/** What becomes of a sheet that has no picture yet. */
export const sheetStatusWord = (status: string | undefined) =>
  status ? (sheetStatuses[status] ?? status) : text('Preparing')

const frameStatuses: Record<string, string> = {
  planned: text('Not reviewed yet'),
  cropped: text('Ready to upscale'),
  linked: text('Uses previous end · no extra upscale'),
  upscaling: text('Upscaling'),
  inserted: text('Inserted'),
  preserved: text('Existing selection kept'),
  failed: text('Failed'),
  deleted: text('The Shot was deleted'),
}

/** How far a frame is on its way into its Shot. Words of another service are shown as they come. */
export const frameStatusWord = (status: string) => frameStatuses[status] ?? status
