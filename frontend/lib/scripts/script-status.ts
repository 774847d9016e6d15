/*
 * Turns the status of a script version into its label; a status without an entry in the table
 * reads as 'Draft'.
 */
import { text } from '../language/text'
import type { ScriptRevisionStatus } from './script-records'

const labels: Partial<Record<ScriptRevisionStatus, string>> = {
  in_review: text('In review'),
  needs_changes: text('Needs changes'),
  approved: text('Approved'),
  superseded: text('Superseded'),
}

export function scriptStatusLabel(status: ScriptRevisionStatus): string {
  return labels[status] ?? text('Draft')
}
